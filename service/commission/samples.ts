/*
 * Fills the notes table when the module loads, with 26 notes for each line, written by the people
 * of one store about records that they look after. Each entry of `samples` builds the form that
 * its line would send, and the loop at the end passes it through `submitNote`, so the samples meet
 * the same checks as real forms. Verdicts are then set on the older notes. The record lists are
 * picked from by remainder, so each must hold at least one row: a remainder by zero is NaN, finds
 * nothing, and loading fails.
 */
import { IndustryId } from '@/api/types'
import { NoteStatus, type NoteLineName } from './lines'
import type { Fields } from '../endpoint'
import { clients } from '../house/clients'
import { dictionary } from '../house/dictionaries'
import { listings, type Listing } from '../house/listings'
import { installers } from '../install/listings'
import { jobDictionary } from '../jobs/dictionaries'
import { orders } from '../jobs/office'
import { resumes } from '../jobs/resumes'
import { keeping } from '../keeping/records'
import { profiles } from '../marriage/profiles'
import { colleaguesOf, keeperOf, type OfficeRecord } from '../office'
import { picture } from '../pictures'
import { Dice } from '../random'
import { days, now } from '../records'
import { users } from '../users'
import { submitNote } from './notes'
import { drawConfig, roles } from './settings'

/** Deals that the store closed in the last weeks. */

const people = colleaguesOf(users.get(3), IndustryId.house).filter(({ nickname }) => nickname)
const own = <Row extends OfficeRecord>(rows: Row[]): Row[] => rows.filter((row) => people.some(({ id }) => id === keeperOf(row)))

const sales = own(listings.rows).filter(({ type, status }) => type === 1 && status === 3)
const buyers = own(clients.rows).filter(({ visitor_type }) => visitor_type === 1)
const candidates = own(resumes.rows.filter(({ type }) => type === 2))
const installed = own(installers.rows.filter(({ store_id }) => store_id))
const customers = (sex: string) => own(profiles.rows).filter((row) => row.sex === sex)
const [men, women] = [customers('男'), customers('女')]
/**
 * Keyed by the `type` that the note will carry, which `kept` later turns back into the same table.
 */
const services = { 1: own(keeping.cleaning.rows), 2: own(keeping.job.rows), 7: own(keeping.moving.rows) }
const workers = own(keeping.worker.rows)

const first = (type: number) => dictionary(type)[0]!.id
const firstJob = (type: number) => jobDictionary(type)[0]!.id
const remark = ['', '客户当场付清', '尾款已收齐', '']

/** Two colleagues share by the store's settings. */
function shares(line: NoteLineName, commission: number, at: number) {
  // Taken by position, so the settings must list their draws in the order of `roles`.
  const draws = Object.values(drawConfig(line, { money: commission })) as { name: string; draw: number }[]
  // The first share goes to the note's author, who is picked by the same `at`, and the second to
  // the next colleague. A role without an id is named by its name.
  return roles(line)
    .slice(0, 2)
    .map(({ id, name }, role) => ({
      type: id ?? name,
      person: people[(at + role) % people.length]!.id,
      draw: draws[role]!.draw.toFixed(2),
    }))
}

/** How far a home's price is from what was paid. */
const offBy = ({ price }: Listing, money: number) => Math.abs(Number(price) * 10_000 - money)

type Sample = (at: number, commission: number) => Fields
/**
 * JSON text, as the form sends it, in the keys that the details of house and recruitment read;
 * `byName` does the same for the other lines.
 */
const byRole = (line: NoteLineName, commission: number, at: number) =>
  JSON.stringify(
    shares(line, commission, at).map(({ type, person, draw }) => ({ type, broker_id: person, draw, money: String(commission) })),
  )
const byName = (line: NoteLineName, commission: number, at: number) =>
  JSON.stringify(
    shares(line, commission, at).map(({ type, person, draw }) => ({
      type,
      commission_user: person,
      commission_user_price: draw,
      commission_money: String(commission),
    })),
  )

const samples: Record<NoteLineName, Sample> = {
  house: (at, commission) => {
    // The deal is worth fifty times the commission. A commission of 20000 makes 1000000, so the
    // home whose price is nearest to 100 is taken, as prices count in units of 10000. On a tie the
    // earlier listing stays. Owner and client then pay 10000 each.
    const money = commission * 50
    const client = buyers[at % buyers.length]!
    const listing = sales.reduce((best, row) => (offBy(row, money) < offBy(best, money) ? row : best))
    const paid = { matter_id: first(56), money: String(commission / 2), notes: '' }
    return {
      house_id: listing.id,
      visitor_id: client.id,
      income_id: first(54),
      payment_type_id: first(55),
      deal_money: String(money),
      from_group: (at % 3) + 1,
      payment: JSON.stringify([
        { type: 1, detail_id: listing.id, ...paid },
        { type: 2, detail_id: client.id, ...paid },
      ]),
      draw: byRole('house', commission, at),
    }
  },
  recruitment: (at, commission) => {
    // Both lists wrap around. The employer pays the whole commission here, hence the single payer
    // of type 1.
    const [job, resume] = [orders()[at % orders().length]!, candidates[at % candidates.length]!]
    return {
      job_id: job.id,
      customer_resume_id: resume.id,
      income_id: firstJob(15),
      payment_type_id: firstJob(16),
      salary: String(commission * 5),
      payment: JSON.stringify([{ type: 1, customer_id: job.id, matter_id: firstJob(17), money: String(commission), notes: '' }]),
      draw: byRole('recruitment', commission, at),
    }
  },
  housekeeping: (at, commission) => {
    // Goes round the three kinds: `at` 4 leaves 1, which is type 2. That is the one kind whose
    // note names a worker in `visitor_id`; `jz_user` is filled for all, since the form requires
    // it.
    const type = ([1, 2, 7] as const)[at % 3]!
    const record = services[type][at % services[type].length]!
    const worker = workers[at % workers.length]!
    return {
      type,
      custom_id: record.id,
      visitor_id: type === 2 ? worker.id : '',
      jz_user: worker.publisher_name,
      pay_types: '服务费',
      pay_type: '微信',
      price: String(commission * 4),
      basic_information: JSON.stringify([
        {
          type: type === 2 ? 1 : 0,
          payment_user: record.id,
          payment_name: record.publisher_name,
          payment_price: String(commission),
          payment_notes: '微信转账',
        },
      ]),
      commission_information: byName('housekeeping', commission, at),
    }
  },
  install: (at, commission) => {
    const record = installed[at % installed.length]!
    return {
      custom_id: record.id,
      jz_user_name: record.publisher_name,
      pay_types: '',
      pay_type: '支付宝',
      price: String(commission * 3),
      basic_information: JSON.stringify([{ payment_user: record.id, payment_price: String(commission), payment_notes: '' }]),
      commission_information: byName('install', commission, at),
    }
  },
  marriage: (at, commission) => {
    const [man, woman] = [men[at % men.length]!, women[at % women.length]!]
    // Each side pays half of the commission, the man as type 1 and the woman as type 2.
    const payer = (type: number, { id, name }: typeof man) => ({
      type,
      payment_user: id,
      payment_name: name,
      payment_price: String(commission / 2),
      payment_notes: '会员服务',
    })
    return {
      custom_id_man: man.id,
      custom_id_woman: woman.id,
      pay_types: '婚姻服务',
      pay_type: '微信',
      price: String(commission),
      basic_information: JSON.stringify([payer(1, man), payer(2, woman)]),
      commission_information: byName('marriage', commission, at),
    }
  },
}

const count = 26
for (const [line, sample] of Object.entries(samples) as [NoteLineName, Sample][]) {
  // Counts down, so that each line's notes are added from the oldest, about 52 days back, to the
  // newest, about two.
  for (let at = count; at > 0; at--) {
    // The seed depends on the note and the length of the line's name, which differs for all five,
    // so the lines don't repeat each other's rolls. Moving a roll below changes the values that
    // follow it.
    const dice = new Dice(at * 31 + line.length)
    const time = now() - days(at * 2) - dice.roll(0, 9) * 3600
    // The time is given under both names, as house and recruitment read `date_time` and the others
    // `time`.
    const common = { time, date_time: time, images: picture('receipt', at), notes: dice.pick(remark) }
    // A roll of 20 makes 2000, or 20000 for a house.
    const commission = dice.roll(4, 40) * 100 * (line === 'house' ? 10 : 1)
    // Written an hour after the money came in.
    const note = submitNote(line, { ...common, ...sample(at, commission) }, people[at % people.length]!, time + 3600)
    // One note of each line holds next to nothing: its parties are gone, and its lists are empty.
    if (at === 12) Object.assign(note, { said: { time, date_time: time, type: note.said.type }, payers: [], shares: [] })
    // Notes 1 to 4 stay waiting, 9 and 18 are rejected, the rest approved. This bypasses `judge`,
    // so the reason that a rejection needs is given here.
    if (at > 4)
      Object.assign(
        note,
        at % 9 === 0
          ? { status: NoteStatus.rejected, operate_notes: '收款凭证不清楚，请重新提交' }
          : { status: NoteStatus.approved, operate_notes: at % 2 ? '' : '已核对到账' },
      )
  }
}
