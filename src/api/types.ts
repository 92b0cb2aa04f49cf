/** The body of every reply of the service. */
export interface ReplyEnvelope<T = unknown> {
  /** 0 refused, 1 done, 401 session expired; some endpoints have further codes. */
  code: number
  msg: string
  data: T
}

export interface PagedList<Row> {
  data: Row[]
  total: number
  current_page: number | string
  last_page: number | string
}

/** An entry of a dictionary. */
export interface Option<Id = number | string> {
  id: Id
  name: string
}

/** The session that a login returns. */
export interface SessionUser {
  token: string
  uid: number | string
  phone?: string
  nickname?: string
  unionID?: string
}

export interface UserProfile {
  id: number
  avatar: string
  nickname: string
  mobile: string
  /** Remaining contact views in the matchmaking line. */
  hy_look_num: number
}

/** A business line in which the user works for a company. */
export interface AgentMembership {
  id: IndustryId
  /** 房屋服务, 家政服务, … */
  name: string
  /** The role; 店长 manages the store. */
  agent: string
  map: boolean
  idea: number
  store_id: number
}

/** The business lines. */
export const IndustryId = { recruitment: 1, house: 2, housekeeping: 3, renovation: 4, install: 5, merchants: 6, marriage: 7 } as const
export type IndustryId = (typeof IndustryId)[keyof typeof IndustryId]

/** The lines that have agents, by the names that memberships carry. Rights depend on them. */
export const Business = {
  recruitment: '招聘求职',
  house: '房屋服务',
  housekeeping: '家政服务',
  install: '安装维修',
  marriage: '婚姻介绍',
} as const
export type Business = (typeof Business)[keyof typeof Business]

export interface Banner {
  images: string
  content?: string
}

export interface OssSettings {
  cdnurl: string
  accessKeyId: string
  accessKeySecret: string
}

/** A price plan for the display time or top placement of a publication. */
export interface DisplayPlan {
  id: number
  day: number
  money: string
}
