import { IndustryId } from '@/api/types'
import { number, text, type Fields } from './endpoint'
import { colleaguesOf } from './office'
import { dateText } from '@/utils/dates'
import { now, paged, Table } from './records'
import { users, type User } from './users'

/** What was signed, in the words of its line, and as its parties were at that time. */
export interface Letter {
  id: number
  line: IndustryId
  /** Who entered it. */
  uid: number
  createtime: number
  /** The fields of the form, and the parties as lists show them. */
  [field: string]: unknown
}
export const letters = new Table<Letter>()

/** Puts a signed letter into the list of its line. `parties` are small copies of the records that it names. */
export const writeLetter = (line: IndustryId, user: User, fields: Fields, parties: Fields): Letter =>
  letters.add({ ...fields, ...parties, line, uid: user.id, createtime: now() })

/** Facts in which a search looks. */
const said = (letter: Letter): string => JSON.stringify(Object.entries(letter).filter(([field]) => !field.includes('images')))

const people = (letter: Letter) => ({
  broker_id_arr: { nickname: users.find(letter.broker_id)?.nickname ?? '' },
  add_id: letter.uid,
  add_id_arr: { nickname: users.find(letter.uid)?.nickname ?? '' },
})

/** The company's letters of a range of days, of a kind, or of one record. `records` are the fields that may name it. */
export function listLetters(line: IndustryId, fields: Fields, user: User, records: Record<string, string>) {
  const company = colleaguesOf(user, line).map(({ id }) => id)
  const { datetime: from, datetimes: to, type, keyword } = fields
  const rows = letters.rows.filter((letter) => {
    const day = dateText(letter.createtime)
    return (
      letter.line === line &&
      company.includes(letter.uid) &&
      (!text(from) || day >= text(from)) &&
      (!text(to) || day <= text(to)) &&
      (!text(type) || letter.type === undefined || number(letter.type) === number(type)) &&
      Object.entries(records).every(
        ([asked, field]) => !text(fields[asked]) || field.split(' ').some((name) => number(letter[name]) === number(fields[asked])),
      ) &&
      said(letter).includes(text(keyword).trim())
    )
  })
  const page = paged(rows, fields)
  return { ...page, data: page.data.map((letter) => ({ ...letter, ...people(letter) })) }
}
