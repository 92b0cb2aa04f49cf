/** What came of recommending somebody. Records keep the names of what was chosen. */
export interface Outcome {
  content?: string
  follow_mode?: string
  follow_result?: string
  notes?: string
}

export const outcomeLines = ({ content, follow_mode, follow_result, notes }: Outcome): (string | undefined)[] => [
  content && `结果说明：${content}`,
  follow_mode && `推荐方式：${follow_mode}`,
  follow_result && `推荐结果：${follow_result}`,
  notes && `备注：${notes}`,
]
