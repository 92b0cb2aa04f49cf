/** A form's fields with the service's flag and the prompt for a gap, in the order of the prompts. */
export type RequiredFieldRules = Record<string, { isTrue: unknown; title: string }>

export function mergeObjects(prompts: Record<string, string>, flags: Record<string, unknown>): RequiredFieldRules {
  return Object.fromEntries(Object.entries(prompts).map(([field, title]) => [field, { isTrue: flags[field] || '', title }]))
}

/** The prompts of the required fields that the form leaves empty; 0 and false count as filled. */
export function checkFieldsMatch(rules: RequiredFieldRules, form: Record<string, unknown>): string[] {
  return Object.entries(rules)
    .filter(([field, { isTrue }]) => Number(isTrue) === 1 && (form[field] ?? '') === '')
    .map(([, { title }]) => title)
}
