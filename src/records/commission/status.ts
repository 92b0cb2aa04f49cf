export const NoteStatus = { waiting: 1, approved: 2, rejected: 3 } as const

/** The approval state of a note as a screen shows it. Without a tone it has the plain text colour. */
export interface State {
  text: string
  tone?: 'warn' | 'good' | 'danger'
}

const plain: Record<number, string> = { 1: '待审批', 2: '审批通过', 3: '审批不通过' }
const coloured: Record<number, State> = {
  1: { text: '待审批', tone: 'warn' },
  2: { text: '审核通过', tone: 'good' },
  3: { text: '审批不通过', tone: 'danger' },
}

export const plainState = (status: unknown): State => ({ text: plain[Number(status)] ?? '' })
export const colouredState = (status: unknown): State => coloured[Number(status)] ?? { text: '' }
export const isWaiting = (status: unknown): boolean => Number(status) === NoteStatus.waiting
