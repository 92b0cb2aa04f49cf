import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { sameId } from '@/components/options'
import type { CardContent } from '@/components/RecordCard.vue'
import type { ListEndpoint } from '@/lists/pagedList'
import type { Target } from '@/platform/addresses'
import { open } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { keepingBy, keepingKinds } from '@/records/keepingKinds'
import { listingKindOf, officeOf, type RecordKindName } from '@/records/kinds'
import { layoutText, ListingKind, listingName } from '@/records/listings'
import { OwnershipTab } from '@/records/office/rights'
import { timeText } from '@/utils/dates'
import { asSent, beside, joined, listOf, txt, withUnit } from '@/utils/text'
import { doorText } from '../../parts/listing'
import { coverOf, type Text, type Value } from '../../parts/listings'

interface Party {
  heading?: string
  card: CardContent
  open?: Target
}

/** A signed letter as its list shows it. */
export interface LetterContent {
  createtime: Value
  staff: string
  facts: Fact[]
  parties: Party[]
  /** This and all below shows once the letter is unfolded. */
  more: Fact[]
  terms: { title: string; html: Text }
  /** `signed` ones are shown whole. */
  pictures: { label: string; images: Text; signed?: boolean }[]
  last: Fact[]
}

/** The description of one business line's letter list. */
export interface LetterLine<Row> {
  list: ListEndpoint<Row>
  /** The standard paged list, back at the default period on every showing. The others page by `pagenum` and load once. */
  current?: boolean
  /** The tabs of `type` 1, 2 and so on. */
  types?: string[]
  /** The record filter while all letters are asked for. */
  unfiltered?: Fields
  /** The record filter for the screen's query; undefined where the list was opened for all letters. */
  of: (query: { id?: string; type?: string }) => Fields | undefined
  /** Loads what the cards need, before the first page. */
  prepare?: () => Promise<void>
  /** The forms that write a letter. */
  forms: { title: string; form: Target }[]
  letter: (row: Row) => LetterContent
}

/** The small copy of a record that a letter carries. */
type Copy = Record<string, Value>
type Person = { nickname?: Text } | null

interface Signed {
  createtime?: Value
  datetime?: Value
  entrust_id_name?: Text
  autograph_images?: Text
  images?: Text
}
/** The shared part of the housekeeping, installation and matchmaking letters. */
interface Noted extends Signed, Partial<Record<'notes' | 'entrust_id_contnet' | 'name' | 'phone' | 'region' | 'address', Text>> {
  broker_id?: Value
  broker_id_arr?: Person
  add_id?: Value
  add_id_arr?: Person
}

const lines = (values: Record<string, Value>): Fact[] => Object.entries(values).map(([label, value]) => ({ label, value, wide: true }))
const dateAndMatter = (date: Value, matter: Value) => lines({ ...(Number(date) > 0 && { 日期: timeText(date) }), 委托事项: matter })
const signature = (images: Text, label = '签名') => ({ label, images, signed: true })
const photos = ({ images }: Signed, label = '上传图片') => ({ label, images })
const dotted = (...values: Value[]) => joined('·', ...values)

/** A party that the letter lacks is left out. */
const party = (kind: RecordKindName | undefined, id: Value, copy: Copy | null | undefined, card: (copy: Copy) => CardContent): Party[] =>
  id && copy?.id ? [{ card: card(copy), open: kind && officeOf(kind, id, OwnershipTab.company) }] : []

const noted = (row: Noted, words: { staff: string; terms: string; photos?: string }, more: Fact[]): Omit<LetterContent, 'parties'> => ({
  createtime: row.createtime,
  staff: row.broker_id ? txt`${words.staff} ${row.broker_id_arr?.nickname}` : '',
  facts: dateAndMatter(row.datetime, row.entrust_id_name),
  more,
  terms: { title: words.terms, html: row.entrust_id_contnet },
  pictures: [signature(row.autograph_images), photos(row, words.photos)],
  last: lines({ 备注: row.notes, ...(!!row.add_id && { 录入人: row.add_id_arr?.nickname }) }),
})
const place = ({ phone, region, address }: Noted) => lines({ 电话: phone, 城市: region, 地址: address })

// Houses

type ViewingText = 'take_look_id_name' | 'visitor_name' | 'visitor_phone' | 'show_house_address' | 'rates_statement'
interface ViewingRow extends Signed, Partial<Record<ViewingText | 'viewing_results_name' | 'results_description', Text>> {
  house_id_detail?: Copy | null
  visitor_id?: Value
  visitor_id_detail?: { name?: Text; phone?: Text } | null
}

const kindTags: Record<number, string> = { 1: '二手房', 2: '租房', 4: '店铺转让' }
const listingCard = (listing: Copy): CardContent => ({
  picture: coverOf(listing.images),
  title: listingName({
    house_type_id_name: asSent(listing.house_type_id_name),
    rq_name: asSent(listing.rq_id_name),
    title: asSent(listing.title),
  }),
  lines: [doorText(listing), beside(layoutText(listing), withUnit(listing.floorage, 'm²'))],
  tags: [kindTags[Number(listing.type)], asSent(listing.house_type_id_name)],
  price: Number(listing.type) === ListingKind.rental ? withUnit(listing.rent, asSent(listing.rent_unit)) : withUnit(listing.price, '万'),
})

export const houseLetters: LetterLine<ViewingRow> = {
  list: 'api/fwfwagent/add_confirm_show_house_list',
  current: true,
  of: ({ id, type }) => (type ? { house_detail_id: id } : undefined),
  forms: [{ title: '看房确认书', form: ['/pages/houseBroker/RoomOk/addOk'] }],
  letter: ({ house_id_detail: listing, visitor_id_detail: client, ...row }) => ({
    createtime: row.createtime,
    staff: txt`带看人 ${row.take_look_id_name}`,
    facts: dateAndMatter(row.datetime, row.entrust_id_name),
    parties: party(listingKindOf(listing?.type), listing?.id, listing, listingCard).map((found) => ({ ...found, heading: '房源信息' })),
    more: [
      {
        label: '客源信息',
        value: beside(client?.name, client?.phone),
        wide: true,
        open: row.visitor_id ? () => open(...officeOf('houseClient', row.visitor_id, OwnershipTab.company)) : undefined,
      },
      ...lines({ 看房人姓名: row.visitor_name, 看房人手机号: row.visitor_phone, 带看房地址: row.show_house_address }),
    ],
    terms: { title: '收费标准及声明', html: row.rates_statement },
    pictures: [signature(row.autograph_images), photos(row)],
    last: lines({ 看房结果: row.viewing_results_name, 结果说明: row.results_description }),
  }),
}

// Housekeeping

interface KeepingRow extends Noted {
  type?: Value
  service_id?: Value
  service_id_arr?: Copy | null
  visitor_id?: Value
  visitor_id_arr?: Copy | null
}

const identity = (demand: Copy) => (Number(demand.identity) === 1 ? '公司' : '个人')
const span = (min: Value, max: Value, unit: string) => (min && max ? `${min}~${max}${unit}` : '')

const jobCard = (job: Copy): CardContent => ({
  picture: coverOf(job.images),
  title: joined(' ', job.publisher_name, job.service_type),
  lines: [
    beside(identity(job), job.service_skills),
    dotted(
      span(job.age_min, job.age_max, '岁'),
      span(job.salary_min, job.salary_max, '/月'),
      ...['experience', 'education', 'jobtime', 'jobtime_a', 'jobtime_b', 'local_community'].map((field) => job[field]),
    ),
  ],
})
const demandCard = (demand: Copy): CardContent => ({
  picture: coverOf(demand.images),
  title: asSent(demand.title),
  lines: [
    beside(identity(demand), demand.service_type, demand.service_skills),
    dotted(demand.experience, joined('/', demand.fees, demand.mesure), demand.service_time, demand.service_commitment),
  ],
})
const workerCard = (worker: Copy): CardContent => ({
  picture: coverOf(worker.images),
  title: asSent(worker.publisher_name),
  lines: [
    joined(' ', worker.service_type, worker.service_skills),
    dotted(
      joined(' · ', withUnit(worker.age, '岁'), worker.local_community),
      worker.jobtime,
      joined(' ', worker.jobtime_a, worker.jobtime_b),
      worker.salary === '面议' ? '面议' : withUnit(worker.salary, '/月'),
    ),
  ],
})

type KeepingName = RecordKindName & keyof typeof keepingKinds

export const keepingLetters: LetterLine<KeepingRow> = {
  list: 'api/jzs/add_confirm_show_house_list',
  types: ['保洁清洗', '家政人员和工作', '物品回收', '搬家'],
  unfiltered: { service_detail_id: '', visitor_detail_id: '' },
  of({ id, type }) {
    if (!type) return undefined
    const kind = keepingBy('office', type) as KeepingName | undefined
    return kind ? { type: keepingKinds[kind].letter, [kind === 'worker' ? 'visitor_detail_id' : 'service_detail_id']: id } : {}
  },
  forms: Object.entries({ 家政工作确认书: 1, 家政人员确认书: 10, 保洁确认书: 2, 物品回收确认书: 4, 搬家确认书: 5 }).map(
    ([title, type]) => ({ title, form: ['/pages/Housekeeping/broker/ConfirmationLetter2', { type }] }),
  ),
  letter(row) {
    const kind = keepingBy('letter', row.type) as KeepingName | undefined
    return {
      ...noted(row, { staff: '家政服务人员', terms: '委托事项说明', photos: '图片' }, place(row)),
      parties: [
        ...party(kind, row.service_id, row.service_id_arr, kind === 'job' ? jobCard : demandCard),
        ...party('worker', row.visitor_id, row.visitor_id_arr, workerCard),
      ],
    }
  },
}

// Recruitment

interface WorkRow extends Signed, Partial<Record<'notes' | 'admin_storeconfig_id_name' | 'autograph_images_a', Text>> {
  date_time?: Value
  is_remind?: Value
  salary?: Value
  info_staff_id?: Person
  info_record?: Person
  info_job?: Copy | null
  info_resume?: Copy | null
}

const sexes: Record<string, string> = { '': '', 0: '性别不限', 48: '男' }

/** Jobs and résumés hold ids, whose names the list loads first. */
export function workLetters(): LetterLine<WorkRow> {
  const names: Partial<Record<'salary' | 'job' | 'education' | 'experience', Option[] | null>> = {}
  const nameOf = (list: keyof typeof names, id: Value) => listOf(names[list]).find((option) => sameId(option.id, id))?.name

  const orderCard = (job: Copy): CardContent => ({
    picture: coverOf(job.company_images),
    title: asSent(job.title),
    lines: [
      dotted(job.recruit_company, job.recruit_name),
      beside(Number(job.type) === 1 ? '普通工作' : '劳务市场', nameOf('job', job.jobtype_id), nameOf('salary', job.salary)),
      beside(
        withUnit(joined('-', job.age_min, job.age_max), '岁'),
        sexes[asSent(job.sex)] ?? '女',
        nameOf('experience', job.experience),
        nameOf('education', job.education),
      ),
    ],
  })
  const resumeCard = (resume: Copy): CardContent => ({
    picture: coverOf(resume.images),
    title: asSent(resume.name),
    lines: [
      joined(' · ', withUnit(resume.age, '岁'), withUnit(resume.jobex, '年'), nameOf('education', resume.education)),
      asSent(resume.address),
    ],
  })

  return {
    list: 'api/zpqz/add_confirm_show_house_list',
    types: ['工作', '简历'],
    unfiltered: { detail_id: '' },
    of: ({ id, type }) => (type ? { detail_id: id, type } : undefined),
    async prepare() {
      names.salary = await api.get_configtype({ type_id: 2 })
      names.job = await api.get_jobtype()
      names.education = await api.get_configtype({ type_id: 1 })
      names.experience = await api.get_configtype({ type_id: 3 })
    },
    forms: [
      { title: '添加工作确认书', form: ['/pages/recruitment/recruitingSpecialist/jobConfirmation/jobConfirmation'] },
      { title: '添加简历确认书', form: ['/pages/recruitment/talentInformation/jobConfirmation/jobConfirmation'] },
    ],
    letter: (row) => ({
      createtime: row.createtime,
      staff: row.info_staff_id ? txt`工作人员 ${row.info_staff_id.nickname}` : '',
      facts: dateAndMatter(row.date_time, row.entrust_id_name),
      parties: [
        ...party('jobOrder', row.info_job?.id, row.info_job, orderCard),
        ...party('resume', row.info_resume?.id, row.info_resume, resumeCard),
      ],
      more: lines({ 是否提醒: Number(row.is_remind) === 1 ? '是' : '否', 工资: row.salary }),
      terms: { title: '声明', html: row.admin_storeconfig_id_name },
      pictures: [signature(row.autograph_images), signature(row.autograph_images_a, '追加签名'), photos(row)],
      last: lines({ 备注: row.notes, ...(row.info_record && { 录入人: row.info_record.nickname }) }),
    }),
  }
}

// Installation and matchmaking

const byRecord = { unfiltered: { detail_id: '' }, of: ({ id }: { id?: string }) => (id ? { detail_id: id } : undefined) }

interface RecordRow extends Noted {
  detail_id?: Value
  detail_id_arr?: Copy | null
}

const serviceCard = (record: Copy): CardContent => ({
  picture: coverOf(record.images),
  title: asSent(record.title),
  lines: [txt`${record.region}${record.regionalism}`],
  lead: [asSent(record.service_type), asSent(record.service_skills)],
  price: joined('/', record.fees, record.mesure),
})
export const installLetters: LetterLine<RecordRow> = {
  list: 'api/az/add_confirm_show_house_list',
  ...byRecord,
  forms: [{ title: '安装维修确认书', form: ['/pages/maintenance/Confirmation'] }],
  letter: (row) => ({
    ...noted(row, { staff: '工作人员', terms: '事项说明' }, [...lines({ 姓名: row.name }), ...place(row)]),
    parties: party('install', row.detail_id, row.detail_id_arr, serviceCard),
  }),
}

const memberCard = (person: Copy): CardContent => ({
  picture: coverOf(person.images),
  title: asSent(person.name),
  lines: [beside(person.sex, person.hun, withUnit(person.age, '岁'), withUnit(person.height, 'cm'), person.education, person.asde)],
})
export const matchLetters: LetterLine<RecordRow & { introducer_id?: Value; introducer_id_arr?: Copy | null }> = {
  list: 'api/hy/add_confirm_show_house_list',
  ...byRecord,
  forms: [{ title: '红娘确认书', form: ['/pages/matchmaker/Confirmation'] }],
  letter: (row) => ({
    ...noted(row, { staff: '红娘', terms: '事项说明' }, []),
    parties: [
      ...party('marriage', row.detail_id, row.detail_id_arr, memberCard),
      ...party('marriage', row.introducer_id, row.introducer_id_arr, memberCard),
    ],
  }),
}
