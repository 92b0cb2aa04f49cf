import { inject, provide, reactive, ref, type InjectionKey, type Ref } from 'vue'
import { beCurrent } from '@/api/client'
import type { EndpointFor, OptionsEndpoint } from '@/api/endpoints'
import { isRefusal } from '@/api/request'
import type { Option } from '@/api/types'
import { useLoaded } from '@/utils/loaded'
import { listOf } from '@/utils/text'
import { skillsOf } from '../skillsOf'

/** A type of work with the names of its skills, once they have arrived. */
export interface SkillType {
  name: string
  skills?: string[]
}
/** Loads the types of a form. Their skills may arrive later, one type after the other. */
export type SkillTree = (types: Ref<SkillType[]>) => Promise<void>

const ask = async (call: OptionsEndpoint, pid: Option['id']) => listOf(await beCurrent<Option[] | null>(call, { pid }))
const namesOf = (skills?: readonly Option[] | null): string[] => listOf(skills).map(({ name }) => name)

/** One request for the types, and one for the skills of each. `any` puts the type "不限", which has no skills, first. */
export const skillTree =
  (call: OptionsEndpoint, { any = false } = {}): SkillTree =>
  async (types) => {
    const found = await ask(call, 0)
    const own = reactive(found.map(({ name }): SkillType => ({ name })))
    types.value = any ? [{ name: '不限', skills: [] }, ...own] : own
    await skillsOf(
      found,
      (pid) => ask(call, pid),
      (type, skills) => (own[found.indexOf(type)]!.skills = skills),
    )
  }

/** One request for the types, and one for all their skills. */
export const joinedSkillTree =
  (call: OptionsEndpoint & EndpointFor<Record<string, Option[] | null> | null>): SkillTree =>
  async (types) => {
    const found = await ask(call, '0')
    types.value = found.map(({ name }) => ({ name }))
    const skills = await beCurrent<Record<string, Option[] | null> | null>(call, { pid: found.map(({ id }) => id).join(',') }).catch(
      (cause: unknown) => {
        if (!isRefusal(cause)) throw cause
      },
    )
    types.value = found.map(({ id, name }) => ({ name, skills: namesOf(skills?.[id]) }))
  }

const skillsKey: InjectionKey<{ loaded: ReturnType<typeof useLoaded<void>>; types: Ref<SkillType[]> }> = Symbol('skills')

/** Loads the tree of a form for its skill picker, which may be hidden until a type is chosen. */
export function provideSkills(tree: SkillTree, { lazy = false } = {}) {
  const types = ref<SkillType[]>([])
  const loaded = useLoaded(() => tree(types), { lazy })
  provide(skillsKey, { loaded, types })
  return loaded
}
export const useSkills = () => inject(skillsKey)!
