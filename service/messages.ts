import { markRead, notify } from './server/notices'
import { days, now, Table } from './records'
import { picture } from './pictures'
import { shownListing, shownListings, type Listing } from './house/listings'
import { aboutJob, jobs } from './jobs/jobs'
import { aboutResume, resumes } from './jobs/resumes'
import { keeping } from './keeping/records'
import { users } from './users'

/** The lists of an agent's messages: records about to expire, the team's notices, the agent's own. */
export type MessageGroup = 'become_due' | 'team' | 'my'

export interface Message {
  id: number
  uid: number
  group: MessageGroup
  /** 1 a listing, 2 a job, 4 a matchmaking profile, 5 an installer, 8 to 12 housekeeping, 14 a résumé, 15 a client. */
  information_type: number
  information_id: number
  title: string
  f_user_name: string
  createtime: number
  /** What the message shows of its record; null when that is gone. */
  datas: Record<string, unknown> | null
  read: boolean
}
export type News = Pick<Message, 'group' | 'information_type' | 'information_id' | 'title' | 'f_user_name' | 'datas'>

export const aboutListing = (listing: Listing) => {
  const shown = shownListing(listing)
  return { information_type: 1, information_id: listing.id, datas: { ...shown, name: listing.rq_name, refer_total_price: listing.price } }
}

/** Puts a message into an agent's list and lights the dot on their phones. */
export function tell(uid: number, news: News): void {
  messages.add({ ...news, uid, createtime: now(), read: false })
  notify(uid)
}

export const unread = (uid: number, group: MessageGroup) =>
  messages.rows.filter((row) => row.uid === uid && row.group === group && !row.read)

/** The messages of one list; looking at them is reading them. */
export function read(uid: number, group: MessageGroup): Message[] {
  const rows = messages.rows.filter((row) => row.uid === uid && row.group === group)
  for (const row of rows) row.read = true
  markRead(uid)
  return rows
}

// What the lists hold at the start

const others: Pick<Message, 'information_type' | 'information_id' | 'title' | 'datas'>[] = [
  {
    information_type: 1,
    information_id: 2,
    title: '录入了一条房源',
    datas: { type: 1, name: null, title: '待完善的房源', floorage: null, price: null },
  },
  {
    information_type: 15,
    information_id: 1,
    title: '共享了一位客户',
    datas: {
      title: '曾先生求购四房',
      name: '曾先生',
      visitor_type: 1,
      room: 4,
      hall: 2,
      toilet: 1,
      region: '广东省/广州市/番禺区',
      address: '南大公路',
      images: '',
    },
  },
  { information_type: 10, information_id: 3, title: '更新了家政人员资料', datas: { ...keeping.worker.get(3) } },
  { ...aboutJob(jobs.get(3)), title: '写了跟进' },
  {
    information_type: 4,
    information_id: 1,
    title: '登记了新会员',
    datas: { name: '周先生', sex: '男', age: 34, hun: '未婚', images: picture('person', 9) },
  },
  {
    information_type: 5,
    information_id: 1,
    title: '修改了服务价格',
    datas: {
      title: '空调安装移机 明码标价',
      fees: '120.00',
      mesure: '台',
      service_type: '安装',
      service_skills: '空调安装,空调加氟',
      region: '广东省/广州市/番禺区',
      regionalism: '钟村',
      images: picture('work', 5),
    },
  },
  { ...aboutResume(resumes.get(5)), title: '推荐了一位人才' },
  { information_type: 8, information_id: 6, title: '有新的保洁需求', datas: { ...keeping.cleaning.get(6) } },

  { information_type: 1, information_id: 9999, title: '删除了一条房源', datas: null },
]

const agents = users.rows.filter(({ memberships }) => memberships.length > 0)
const samples = agents.flatMap(({ id: uid }) => {
  const own = shownListings().filter((listing) => listing.uid === uid)
  const due = own.slice(0, 24).map((listing, at) => {
    const about = aboutListing(listing)
    return {
      ...about,
      datas: { ...about.datas, become_due: 5 - at },
      group: 'become_due' as const,
      title: '展示时间即将到期，请及时续费',
      f_user_name: '系统提醒',
    }
  })
  const team = Array.from({ length: 26 }, (_, at) => ({
    ...(at % 3 ? others[Math.floor((at * 2) / 3) % others.length]! : { ...aboutListing(shownListings()[at]!), title: '修改了价格' }),
    group: 'team' as const,
    f_user_name: ['周敏', '刘倩', '黄俊杰'][at % 3]!,
  }))
  const mine = own
    .slice(24, 30)
    .map((listing) => ({ ...aboutListing(listing), group: 'my' as const, title: '有用户收藏了您的房源', f_user_name: '林晓禾' }))
  return [due, team, mine].flatMap((rows) =>
    rows.map((row, at) => ({ ...row, uid, createtime: now() - days(at) - at * 733 - 600, read: at > 2 })),
  )
})

const messages = new Table<Message>(samples)
