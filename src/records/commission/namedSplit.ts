import { reactive } from 'vue'
import type { Option } from '@/api/types'
import { once } from '@/components/options'
import { show } from '@/platform/notices'
import { asSent, listOf } from '@/utils/text'
import type { Colleague } from '../office/colleagues'
import { createDrawRequests, notConfigured, toCent } from './draws'

/** The share of each role, by its name. */
export type NamedDraws = { name: string; draw: number }[] | null

export interface NamedRow {
  role: string
  colleague: number | string
  nickname: string
  share: string
  /** The row as it was last saved, which is what is sent. */
  saved?: { commission_money: string; commission_user: number | string; commission_user_price: string; type: string }
}

/** Added, but never filled in: such a row is neither kept nor missed. */
const isUntouched = ({ colleague, share }: NamedRow): boolean => colleague === '' && share === ''

interface NamedRules {
  draws: (money: number) => Promise<NamedDraws>
  staff: () => Promise<Colleague[] | null>
  /** Stands for a colleague without a nickname. */
  unnamed?: string
  /** The toast for asking for the colleagues before there is a total; without it they are offered at once. */
  totalFirst?: string
  /** Returns the toast that keeps the editor closed. */
  refusal?: () => string | undefined
}

/** The split of the lines whose roles go by name: installation, matchmaking and housekeeping. */
export function createNamedSplit(rules: NamedRules) {
  const split = reactive({ shown: false, total: '', roles: [] as string[], rows: [] as NamedRow[] })
  const requests = createDrawRequests<NamedRow>(({ share }) => share)
  const askRoles = () => once(async () => listOf(await rules.draws(1)).map(({ name }) => name))
  let roles = askRoles()
  let askedTotal = ''

  /** Reads the roles anew and empties the split, which belongs to the old ones. */
  async function loadRoles(): Promise<void> {
    split.rows = []
    roles = askRoles()
    await roles()
  }

  const add = () => void split.rows.push({ role: split.roles[0]!, colleague: '', nickname: '', share: '' })

  async function open(): Promise<void> {
    const refusal = rules.refusal?.()
    if (refusal) return show(refusal)
    const asked = roles
    const found = await asked()
    if (asked !== roles) return
    split.roles = found
    if (!split.roles.length) return show(notConfigured)
    if (!split.shown) add()
    split.shown = true
  }

  /** Asks for the shares of those rows that have a colleague. A reply for an earlier total is dropped. */
  function recompute(some: readonly NamedRow[]): void {
    const rows = some.filter(({ colleague }) => colleague !== '')
    if (!rows.length) return
    const { total } = split
    requests.add(
      rules.draws(Number(total)).then((draws) => {
        if (total !== split.total) return
        for (const row of rows) {
          const entry = listOf(draws).find(({ name }) => name === row.role)
          if (entry) row.share = toCent(entry.draw)
        }
      }),
      rows,
    )
  }

  /** Shares of an old total are never saved beside a new one. */
  function takeTotal(): void {
    if (split.total === askedTotal) return
    askedTotal = split.total
    if (Number(split.total) !== 0) recompute(split.rows)
  }

  function change(row: NamedRow, changes: Partial<NamedRow>): void {
    recompute([Object.assign(row, changes)])
  }

  const asSaved = ({ colleague, share, role }: NamedRow): NamedRow['saved'] => ({
    commission_money: split.total,
    commission_user: colleague,
    commission_user_price: share,
    type: role,
  })

  async function save(): Promise<void> {
    if (split.total === askedTotal) recompute(requests.lacking(split.rows))
    else takeTotal()
    const { total } = split
    if (!(await requests.succeeded())) return
    if (total !== split.total) return save()
    if (split.total === '') return show('佣金不能为空')
    const rows = split.rows.filter((row) => !isUntouched(row))
    if (!rows.length || rows.some(({ colleague, share }) => colleague === '' || share === '')) return show('你有佣金信息未完善')
    for (const row of rows) row.saved = asSaved(row)
    close()
  }

  function close(): void {
    split.rows = split.rows.filter((row) => !isUntouched(row))
    split.shown = false
  }

  return Object.assign(split, {
    loadRoles,
    open,
    add,
    takeTotal,
    change,
    save,
    close,
    staff: async (): Promise<Option[]> =>
      listOf(await rules.staff()).map(({ user_id, nickname }) => ({ id: user_id, name: asSent(nickname || rules.unnamed) })),
    staffRefusal: () => (split.total === '' ? rules.totalFirst : undefined),
    isSaved: (row: NamedRow) => JSON.stringify(row.saved) === JSON.stringify(asSaved(row)),
    sent: () => split.rows.flatMap(({ saved }) => saved ?? []),
  })
}

export type NamedSplit = ReturnType<typeof createNamedSplit>
