import { number, refuse, type Fields } from '../endpoint'
import { districts } from '../house/places'
import { picture } from '../pictures'
import { Dice } from '../random'
import { days, demand, now, Table } from '../records'
import { users, type User } from '../users'
import { jobName } from './dictionaries'

/** A company that recruits, with its review: 1 waiting, 2 rejected, 3 approved. */
export interface Company {
  id: number
  /** Who registered it; nobody has two. */
  uid: number
  /** 1 an agency, whose agents recruit for others; 2 an employer. */
  store_type: number
  show_name: string
  show_phone: string
  fr_name: string
  phone: string
  company_name: string
  ctd_id: number
  company_type: string
  company_brief: string
  company_address: string
  address_detail: string
  company_images: string
  sz_images: string
  sf_images: string
  images: string
  status: number
  reject: string
  createtime: number
}

const kinds = ['餐饮服务', '电子商务', '物流仓储', '教育培训', '文化传媒', '生活服务', '制造业', '商贸零售']
const names = '广源 新禾 宏达 粤盛 嘉和 星河 万顺 锦程 百味 云帆 乐途 恒信 明德 佳悦 风行 聚鑫'.split(' ')
const people = '李经理 王主管 陈小姐 何先生 黄经理 郑女士'.split(' ')

function sample(at: number): Omit<Company, 'id'> {
  const dice = new Dice(at * 41 + 13)
  const kind = kinds[at % kinds.length]!
  const name = names[at % names.length]! + (at >= names.length ? '兴' : '')
  const contact = dice.pick(people)
  return {
    uid: 1000 + at,
    store_type: 2,
    show_name: contact,
    show_phone: `136${String(20_000_000 + at * 48_611).slice(0, 8)}`,
    fr_name: '',
    phone: '',
    company_name: `${name}${kind.slice(0, 2)}有限公司`,
    ctd_id: 901 + dice.roll(0, 4),
    company_type: kind,
    company_brief: `${name}成立于${dice.roll(2006, 2021)}年，专注${kind}，在广州、佛山设有多个网点。欢迎踏实肯干的你加入。`,
    company_address: dice.pick(districts).region,
    address_detail: `${dice.pick(['创业路', '兴业大道', '广场西路'])}${dice.roll(1, 200)}号`,
    company_images: picture('office', at + 4),
    sz_images: '',
    sf_images: '',
    images: picture('receipt', 1),
    status: 3,
    reject: '',
    createtime: now() - days(at * 9 + 30),
  }
}

/** Id 1 is the agency of the sample agents; the manager has a company of her own, the agent's was rejected. */
export const companies = new Table<Company>([
  ...Array.from({ length: 28 }, (_, at) => ({
    ...sample(at + 2),
    ...(at === 5 && { ctd_id: 0, company_type: '', company_brief: '', company_images: '' }),
  })),
  {
    ...sample(1),
    uid: 2,
    company_name: '志远家电维修部',
    show_name: '陈志远',
    show_phone: '13800000002',
    status: 2,
    reject: '营业执照照片不清晰，请重新上传',
  },
  { ...sample(0), uid: 3, company_name: '敏记餐饮有限公司', show_name: '周敏', show_phone: '13800000003' },
  {
    ...sample(9),
    uid: 0,
    store_type: 1,
    company_name: '禾岚人才服务市桥店',
    company_type: '人力资源',
    show_name: '周敏',
    show_phone: '13800000003',
  },
])
export const agency = companies.get(1)

export const companyOf = ({ id }: User): Company | undefined => companies.rows.find(({ uid }) => uid === id)
export const shownCompany = (company: Company) => ({ ...company, ctd_name: jobName(9, company.ctd_id) })

/** What an employer may say of the company; the rest is the service's. */
const said = `show_name show_phone fr_name phone company_name ctd_id company_type company_brief company_address address_detail
  company_images sz_images sf_images images`.split(/\s+/) as (keyof Company)[]

/** Somebody looks through it; without a licence it comes back. */
export function review(work: () => void): void {
  setTimeout(work, 3000).unref()
}

/** Registers the company or corrects it; either way it is reviewed. */
export function register(user: User, fields: Fields): Company {
  demand(fields, {
    show_name: '请输入联系人姓名',
    show_phone: '请输入联系人手机号',
    company_name: '请输入公司名称',
    ctd_id: '请选择公司规模',
    company_address: '请输入公司地址',
    company_images: '请上传公司封面图',
  })
  const given = {
    ...Object.fromEntries(said.map((name) => [name, fields[name] ?? ''])),
    ctd_id: number(fields.ctd_id),
    status: 1,
    reject: '',
  } as Company
  const known = companyOf(user)
  if (known?.status === 3) refuse('公司已通过审核，如需修改请联系客服')
  if (known && fields.store_id === undefined) refuse('您已提交过公司信息')
  const company = known ? Object.assign(known, given) : companies.add({ ...given, uid: user.id, store_type: 2, createtime: now() })
  review(() => Object.assign(company, company.images ? { status: 3 } : { status: 2, reject: '请上传营业执照' }))
  return company
}

export const publisherName = (uid: number, company: Company): string => users.find(uid)?.nickname || company.show_name
/** Whom a seeker calls about a job of the company. */
export const recruiterOf = (company: Company) => ({
  recruit_name: company.show_name,
  recruit_company: company.company_name,
  recruit_phone: company.show_phone,
})
