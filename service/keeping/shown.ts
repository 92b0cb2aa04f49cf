/*
 * Turns stored keeping records into the objects that replies carry. shownRecord builds the common
 * shape, and recommendation and keptRow lay their own fields over it. For the home tab
 * recommendedKeeping has to run first: it notes the kind of each record in a WeakMap, from which
 * recommendation reads it back.
 */
import { keepingKinds, keepingNames, type KeepingKind, type KeepingName } from './kinds'
import { depositOf } from '../deposits'
import { text } from '../endpoint'
import { keeping, shownKeeping, type KeepingRecord } from './records'

/** Records as replies carry them. */

const depositTypes: Partial<Record<KeepingName, number>> = { cleaning: 1, moving: 2, lock: 3 }

/** Companies and schools tell their region as one text, and what they offer as a list. */
const lists: Partial<Record<KeepingName, string>> = { company: 'service_type', training: 'training_type' }

/** What owner and company keep to themselves. */
const hidden = Object.fromEntries(['keeper', 'shared', 'uid', 'contacts'].map((field) => [field, undefined]))

/**
 * The order of the spreads matters: `hidden` follows the record and overwrites its private fields
 * with undefined, which JSON leaves out. A region "a/b/c" goes out as a list of three, but stays
 * text for the kinds in `lists`.
 */
export function shownRecord(kind: KeepingName, record: KeepingRecord) {
  const offered = lists[kind]
  return {
    ...record,
    ...hidden,
    ...(depositTypes[kind] && depositOf(depositTypes[kind], record.id)),
    ...(offered ? { [offered]: text(record[offered]).split(',').filter(Boolean) } : { region: record.region.split('/') }),
    publish_type: record.identity,
    publisher_text: `${record.publisher_name}（${record.identity === 1 ? '公司' : '个人'}）`,
  }
}

// Recommendations of the home tab

const recommended = keepingNames.filter((name) => 'home' in keepingKinds[name])
const kindOf = new WeakMap<KeepingRecord, KeepingName>()

/**
 * Each kind gives at most 12 records, and only then are all of them sorted together, newest first.
 */
export const recommendedKeeping = (): KeepingRecord[] =>
  recommended
    .flatMap((kind) =>
      shownKeeping(kind)
        .slice(0, 12)
        .map((record) => (kindOf.set(record, kind), record)),
    )
    .sort((a, b) => b.createtime - a.createtime)

export function recommendation(record: KeepingRecord) {
  // The map goes by identity, so this needs the very object that recommendedKeeping returned; a
  // copy has no kind.
  const kind = kindOf.get(record)!
  return { ...shownRecord(kind, record), industry: (keepingKinds[kind] as KeepingKind).home }
}

/** What the favourites and appointments show of a record; companies call everything differently. */
export function keptRow(kind: KeepingName, id: unknown) {
  const record = keeping[kind].find(id)
  if (!record) return undefined
  const shown = shownRecord(kind, record) as Record<string, unknown>
  // A minimum of 3000 and a maximum of 5000 give "3000-5000".
  const wages = record.salary_min && `${String(record.salary_min)}-${String(record.salary_max)}`
  return {
    ...shown,
    title: record.title ?? record.company_name,
    fees: record.fees ?? wages ?? record.salary ?? record.low_price,
    mesure: record.mesure ?? (wages || record.salary ? '月' : ''),
    service_type: [shown.service_type ?? shown.training_type].flat().join(' '),
    images: record.images ? record.images.split(',') : [],
  }
}
