/*
 * Manages a job seeker's single resume and sells access to the phone numbers on the public market.
 * `isOpenTo` decides who may see a resume, both for its details and for its phone number. A number
 * costs one view from `left` the first time, and `seen` remembers the pair of user and resume so
 * that later requests are free. Both live in memory and start afresh when the module is loaded
 * again. Buying a package opens an order whose payment adds views.
 */
import { number, refuse } from '../endpoint'
import { underContract } from '../jobs/contracts'
import { jobs } from '../jobs/jobs'
import { addOwnResume, foundResumes, ownResume, resumeFields, resumes, shownResume, type Resume } from '../jobs/resumes'
import { keeperOf } from '../office'
import { openOrder } from '../orders'
import { demand, paged } from '../records'
import type { User } from '../users'
import { signUps } from './jobs'

/** Phone views on sale, and what each user has left of them. */
const packages = [
  { id: 1, number: 1, money: '5' },
  { id: 2, number: 10, money: '39' },
  { id: 3, number: 50, money: '150' },
  { id: 4, number: 200, money: '480' },
]
/**
 * User 3 starts with three views; anyone missing from the map has none.
 */
const left = new Map<number, number>([[3, 3]])
const viewsOf = ({ id }: User): number => left.get(id) ?? 0
/** A number that was shown once stays free for that user. */
const seen = new Set<string>()

/** What isn't public is for its owner, and for those whom the owner has called or signed up with. */
const isOpenTo = ({ type, uid, is_open }: Resume, user: User | undefined): boolean =>
  is_open === 1 ||
  (type === 1 &&
    is_open === 0 &&
    !!user &&
    (uid === user.id || signUps.rows.some((row) => row.uid === uid && keeperOf(jobs.get(row.job_id)) === user.id)))

const asked = { name: '请输入姓名', sex: '请选择性别', from_where: '请选择地址', job: '请选择求职意向', phone: '请输入手机号' }

/** Resumes: one's own, and the market of the public ones with their paid numbers. */
export const endpoints = underContract({
  'api/zpqz/get_my_resume': ({ uid }, { who }) => {
    // Only the owner gets the phone number this way; asking for another user's id gives null, not
    // a refusal.
    const own = who().id === number(uid) ? ownResume(uid) : undefined
    return own ? { ...shownResume(own), phone: own.phone, uid: own.uid, is_open: String(own.is_open) } : null
  },
  'api/zpqz/add_resume': (fields, { who }) => {
    demand(fields, asked)
    // One resume per user: `edit_resume` finds it by owner alone and depends on this.
    if (ownResume(who().id)) refuse('您已有一份简历，请直接修改')
    return addOwnResume(who(), fields).id
  },
  'api/zpqz/edit_resume': (fields, { who }) => {
    demand(fields, asked)
    const own = ownResume(who().id)
    // The id must match as well, so a form opened for a different resume can't overwrite this one.
    if (!own || own.id !== number(fields.id)) refuse('只能修改自己的简历')
    Object.assign(own, resumeFields(fields))
  },

  'api/zpqz/get_resume': (fields) =>
    paged(
      foundResumes(
        resumes.rows.filter(({ is_open }) => is_open === 1),
        fields,
      ),
      fields,
      shownResume,
    ),
  'api/zpqz/get_resume_detail': ({ resume_id }, { user }) => {
    // Missing and closed resumes both answer null, so the reply doesn't tell which it was.
    const resume = resumes.find(resume_id)
    return resume && isOpenTo(resume, user) ? shownResume(resume) : null
  },
  'api/zpqz/get_showphone_config': () => packages,
  'api/zpqz/get_showphone_number': (_, { user }) => (user ? viewsOf(user) : 0),
  'api/zpqz/show_phone': ({ resume_id }, { who }) => {
    const user = who()
    const resume = resumes.get(resume_id)
    // Has to come before the counting, so that a refused request costs no view.
    if (!isOpenTo(resume, user)) refuse('简历未公开')
    const { id, phone } = resume
    // For user 3 with three views, the first request for a resume leaves two, and asking for the
    // same one again still leaves two.
    if (!seen.has(`${user.id}/${id}`)) {
      // Checked only for numbers not seen before, so a user with no views left can still reopen
      // old ones.
      if (!viewsOf(user)) refuse('剩余查看次数不足，请先购买')
      left.set(user.id, viewsOf(user) - 1)
      seen.add(`${user.id}/${id}`)
    }
    return phone
  },
  'api/zpqz/show_phone_addOrd': ({ shou_buy_id }, { who }) => {
    const user = who()
    const { number: count, money } = packages.find(({ id }) => id === number(shou_buy_id)) ?? refuse('请选择次数')
    // Package 2 costs "39" and is charged as "39.00".
    const pay_money = Number(money).toFixed(2)
    const { order_no } = openOrder({
      uid: user.id,
      title: `查看简历电话${count}次`,
      money: pay_money,
      // The balance is read when the payment arrives, not when the order is opened. With 3 views
      // at opening, 1 spent meanwhile and 10 bought, the result is 12.
      paid: () => left.set(user.id, viewsOf(user) + count),
    })
    return { is_pay: 1, order_no, pay_money }
  },
})
