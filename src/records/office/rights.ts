import { isStoreManager } from '@/store/session'

/** `OwnershipTab`: whose records a list of the back office shows. */
export const OwnershipTab = { mine: 1, shared: 2, company: 3, drafts: 4, invalid: 5 } as const
export type OwnershipTab = (typeof OwnershipTab)[keyof typeof OwnershipTab]

export const ownershipTabs = [
  { key: OwnershipTab.mine, title: '我负责的' },
  { key: OwnershipTab.shared, title: '共享给我的' },
  { key: OwnershipTab.company, title: '全公司的' },
] as const

/** An agent works on own and shared records; the store manager of the line on all. */
export const mayWorkOn = (line: string, tab: number): boolean => tab === OwnershipTab.mine || tab === OwnershipTab.shared || isStoreManager(line)
