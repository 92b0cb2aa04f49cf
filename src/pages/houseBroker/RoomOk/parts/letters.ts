import { shallowReactive } from 'vue'
import { api } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import type { CardContent } from '@/components/RecordCard.vue'
import { sameId } from '@/components/options'
import { keepingBy, keepingKinds } from '@/records/keepingKinds'
import { moneyText, type OfficeRow } from '@/pages/Housekeeping/parts/office/cards'
import { recordScreen, type OfficeName } from '@/pages/Housekeeping/parts/office/kinds'
import { openTo, payText, placeText } from '@/pages/recruitment/parts/jobs'
import { open, type Target } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { layoutText, listingName } from '@/records/listings'
import { timeText } from '@/utils/dates'
import { beside, feeText, plainNumber, split } from '@/utils/text'
import { doorText, type BrokerListing } from '../../parts/listing'
import { brokerScreen, priceOf } from '../../parts/listings'

/** A signed letter as its list shows it. */
export interface LetterContent {
  createtime: number
  staff?: string | false
  facts: Fact[]
  /** Between whom it was signed, each with its record's screen. */
  parties: { heading?: string; card: CardContent; open: Target }[]
  /** What a tap unfolds, from here on. */
  more: Fact[]
  terms?: { title: string; html?: string }
  pictures: { label: string; images?: string }[]
  /** Under the signatures. */
  last: Fact[]
}

/** What is one line's own in the list of its letters. */
export interface LetterLine<Row> {
  list: Endpoint
  /** Kinds of letter, each in a tab. */
  types?: { key: number; title: string }[]
  /** What the query says of records while it asks for all letters. */
  unfiltered?: Fields
  /** The query for the letters of one record; nothing where the list was opened for all. */
  of: (id: string | undefined, type: number) => Fields | undefined
  /** The forms that write a letter. */
  forms: { title: string; form: Target }[]
  letter: (row: Row) => LetterContent
}

type Value = string | number | null | undefined
type Party = Record<string, Value>

/** What letters of every line say. */
interface Signed {
  id: number
  createtime: number
  datetime?: number | string
  entrust_id_name?: string
  autograph_images?: string
  images?: string
}
/** What all lines but houses say alike. */
interface Noted extends Signed {
  notes?: string
  entrust_id_contnet?: string
  broker_id_arr?: { nickname?: string }
  add_id_arr?: { nickname?: string }
}

const dateAndMatter = (date: Value, matter: Value): Fact[] => [
  ...(Number(date) ? [{ label: '日期', value: timeText(date!) }] : []),
  { label: '委托事项', value: matter },
]
const signature = ({ autograph_images }: Signed) => ({ label: '签名', images: autograph_images })
const photos = ({ images }: Signed, label = '上传图片') => ({ label, images })
const notesBy = (notes: Value, author?: { nickname?: string }): Fact[] => [
  { label: '备注', value: notes, wide: true },
  ...(author?.nickname ? [{ label: '录入人', value: author.nickname }] : []),
]
const cover = (images: Value) => split(images as string)[0] ?? null
/** Two ends of a range, when both are known. */
const span = (min: Value, max: Value, unit: string) => (Number(min) && Number(max) ? `${Number(min)}~${Number(max)}${unit}` : '')
/** The parts of a letter that may lack a party. */
const parties = (...found: (LetterContent['parties'][number] | false | undefined)[]) => found.filter((party) => !!party)

const noted = (row: Noted, words: { staff: string; terms: string; photos?: string }, more: Fact[]): Omit<LetterContent, 'parties'> => ({
  createtime: row.createtime,
  staff: row.broker_id_arr?.nickname && `${words.staff} ${row.broker_id_arr.nickname}`,
  facts: dateAndMatter(row.datetime, row.entrust_id_name),
  more,
  terms: { title: words.terms, html: row.entrust_id_contnet },
  pictures: [signature(row), photos(row, words.photos)],
  last: notesBy(row.notes, row.add_id_arr),
})

// Houses

interface ViewingRow extends Signed {
  take_look_id_name?: string
  house_id_detail?: BrokerListing & { rq_id_name?: string }
  visitor_id?: number | string
  visitor_id_detail?: { name?: string; phone?: string }
  visitor_name?: string
  visitor_phone?: string
  show_house_address?: string
  rates_statement?: string
  viewing_results_name?: string
  results_description?: string
}

const listingKinds: Record<number, string> = { 1: '二手房', 2: '租房', 4: '店铺转让' }
const listingParty = (listing: NonNullable<ViewingRow['house_id_detail']>): LetterContent['parties'][number] => ({
  heading: '房源信息',
  card: {
    picture: cover(listing.images),
    title: listingName({ ...listing, rq_name: listing.rq_id_name }),
    lines: [doorText(listing), beside(layoutText(listing), `${plainNumber(listing.floorage)}m²`)],
    tags: [listingKinds[listing.type], listing.house_type_id_name],
    price: priceOf(listing).price,
  },
  open: [brokerScreen(listing.type), { id: listing.id, sb: 3 }],
})

const clientFact = ({ visitor_id, visitor_id_detail: client }: ViewingRow): Fact => ({
  label: '客源信息',
  value: beside(client?.name, client?.phone),
  wide: true,
  open: () => open('/pages/houseBroker/visitor/details', { id: visitor_id, type: 3 }),
})

export const houseLetters: LetterLine<ViewingRow> = {
  list: 'api/fwfwagent/add_confirm_show_house_list',
  of: (id, type) => (type ? { house_detail_id: id } : undefined),
  forms: [{ title: '看房确认书', form: ['/pages/houseBroker/RoomOk/addOk'] }],
  letter: (row) => ({
    createtime: row.createtime,
    staff: row.take_look_id_name && `带看人 ${row.take_look_id_name}`,
    facts: dateAndMatter(row.datetime, row.entrust_id_name),
    parties: parties(!!row.house_id_detail?.id && listingParty(row.house_id_detail)),
    more: [
      ...(row.visitor_id ? [clientFact(row)] : []),
      { label: '看房人姓名', value: row.visitor_name },
      { label: '看房人手机号', value: row.visitor_phone },
      { label: '带看房地址', value: row.show_house_address, wide: true },
    ],
    terms: { title: '收费标准及声明', html: row.rates_statement },
    pictures: [signature(row), photos(row)],
    last: [
      { label: '看房结果', value: row.viewing_results_name },
      { label: '结果说明', value: row.results_description, wide: true },
    ],
  }),
}

// Housekeeping

interface KeepingRow extends Noted {
  /** `LetterKind` */
  type: number | string
  phone?: string
  region?: string
  address?: string
  service_id?: number | string
  service_id_arr?: Party
  visitor_id?: number | string
  visitor_id_arr?: Party
}
const place = ({ phone, region, address }: { phone?: string; region?: string; address?: string }): Fact[] => [
  { label: '电话', value: phone },
  { label: '城市', value: region, wide: true },
  { label: '地址', value: address, wide: true },
]
const identity = ({ identity }: Party) => (Number(identity) === 1 ? '公司' : '个人')

/** Records tell their kind by other numbers than letters. */
const letterOf = (office: unknown) => keepingKinds[keepingBy('office', office) as OfficeName].letter
const demandOf = (letter: unknown) => keepingBy('letter', letter) as OfficeName

function demandCard(demand: Party, isJob: boolean): CardContent {
  const { publisher_name, service_type, service_skills, title } = demand
  return {
    picture: cover(demand.images),
    title: isJob ? beside(publisher_name, service_type) : String(title ?? ''),
    lines: isJob
      ? [
          String(service_skills ?? ''),
          beside(span(demand.age_min, demand.age_max, '岁'), demand.experience, demand.education),
          beside(demand.jobtime, demand.jobtime_a, demand.jobtime_b, demand.local_community),
        ]
      : [beside(service_type, service_skills), beside(demand.experience, demand.service_time, demand.service_commitment)],
    tags: [identity(demand)],
    price: moneyText(isJob ? 'job' : 'cleaning', demand as unknown as OfficeRow),
  }
}
const workerCard = (worker: Party): CardContent => ({
  picture: cover(worker.images),
  title: String(worker.publisher_name ?? ''),
  lines: [
    beside(worker.service_type, worker.service_skills),
    beside(worker.age && `${worker.age}岁`, worker.local_community, worker.jobtime, worker.jobtime_a, worker.jobtime_b),
  ],
  price: moneyText('worker', worker as unknown as OfficeRow),
})

export const keepingLetters: LetterLine<KeepingRow> = {
  list: 'api/jzs/add_confirm_show_house_list',
  types: ['保洁清洗', '家政人员和工作', '物品回收', '搬家'].map((title, at) => ({ key: at + 1, title })),
  unfiltered: { service_detail_id: '', visitor_detail_id: '' },
  of: (id, type) => (type ? { type: letterOf(type), [type === 10 ? 'visitor_detail_id' : 'service_detail_id']: id } : undefined),
  forms: Object.entries({ 家政工作确认书: 1, 家政人员确认书: 10, 保洁确认书: 2, 物品回收确认书: 4, 搬家确认书: 5 }).map(
    ([title, type]) => ({ title, form: ['/pages/Housekeeping/broker/ConfirmationLetter2', { type }] }),
  ),
  letter: (row) => ({
    ...noted(row, { staff: '家政服务人员', terms: '委托事项说明', photos: '图片' }, place(row)),
    parties: parties(
      !!row.service_id &&
        !!row.service_id_arr?.id && {
          card: demandCard(row.service_id_arr, Number(row.type) === 2),
          open: recordScreen(demandOf(row.type), { id: row.service_id, from: 3 }),
        },
      !!row.visitor_id &&
        !!row.visitor_id_arr?.id && { card: workerCard(row.visitor_id_arr), open: recordScreen('worker', { id: row.visitor_id, from: 3 }) },
    ),
  }),
}

// Recruitment

interface WorkRow extends Signed {
  date_time?: number | string
  notes?: string
  is_remind?: number | string
  salary?: string
  admin_storeconfig_id_name?: string
  autograph_images_a?: string
  info_staff_id?: { nickname?: string }
  info_record?: { nickname?: string }
  info_job?: Party
  info_resume?: Party
}

/** Jobs and résumés hold ids; their names are shown as soon as they are known. */
const names = shallowReactive<Record<'education' | 'salary' | 'experience' | 'job', Option[]>>({
  education: [],
  salary: [],
  experience: [],
  job: [],
})
const nameOf = (list: keyof typeof names, id: Value) => names[list].find((option) => sameId(option.id, id))?.name ?? ''
export async function loadWorkNames(): Promise<void> {
  const ask = (type_id: number) => api.get_configtype<Option[]>({ type_id })
  const [education, salary, experience, job] = await Promise.all([ask(1), ask(2), ask(3), api.get_jobtype<Option[]>()])
  Object.assign(names, { education, salary, experience, job })
}
const sexes: Record<number, string> = { 0: '性别不限', 48: '男' }

const jobCard = (job: Party): CardContent => ({
  picture: cover(job.company_images),
  title: String(job.title ?? ''),
  lines: [
    [job.recruit_company, job.recruit_name].filter(Boolean).join('·'),
    beside(
      `${job.age_min}-${job.age_max}岁`,
      sexes[Number(job.sex)] ?? '女',
      openTo('经验', nameOf('experience', job.experience)),
      openTo('学历', nameOf('education', job.education)),
    ),
  ],
  tags: [Number(job.type) === 1 ? '普通工作' : '劳务市场', nameOf('job', job.jobtype_id)],
  price: payText(nameOf('salary', job.salary)),
})
const resumeCard = (resume: Party): CardContent => ({
  picture: cover(resume.images),
  title: String(resume.name ?? ''),
  lines: [
    beside(`${resume.age}岁`, resume.jobex && `${resume.jobex}年`, openTo('学历', nameOf('education', resume.education))),
    placeText(String(resume.address ?? '')),
  ],
})

export const workLetters: LetterLine<WorkRow> = {
  list: 'api/zpqz/add_confirm_show_house_list',
  types: [
    { key: 1, title: '工作' },
    { key: 2, title: '简历' },
  ],
  unfiltered: { detail_id: '' },
  of: (id, type) => (type ? { detail_id: id, type } : undefined),
  forms: [
    { title: '添加工作确认书', form: ['/pages/recruitment/recruitingSpecialist/jobConfirmation/jobConfirmation'] },
    { title: '添加简历确认书', form: ['/pages/recruitment/talentInformation/jobConfirmation/jobConfirmation'] },
  ],
  letter: (row) => ({
    createtime: row.createtime,
    staff: row.info_staff_id?.nickname && `工作人员 ${row.info_staff_id.nickname}`,
    facts: dateAndMatter(row.date_time, row.entrust_id_name),
    parties: parties(
      !!row.info_job?.id && {
        card: jobCard(row.info_job),
        open: ['/pages/recruitment/recruitingSpecialist/myDetails', { id: row.info_job.id, type: 3 }],
      },
      !!row.info_resume?.id && {
        card: resumeCard(row.info_resume),
        open: ['/pages/recruitment/talentInformation/resumeTale', { id: row.info_resume.id, type: 3 }],
      },
    ),
    more: [
      { label: '是否提醒', value: Number(row.is_remind) === 1 ? '是' : '否' },
      { label: '工资', value: row.salary },
    ],
    terms: { title: '声明', html: row.admin_storeconfig_id_name },
    pictures: [signature(row), { label: '追加签名', images: row.autograph_images_a }, photos(row)],
    last: notesBy(row.notes, row.info_record),
  }),
}

// Installation and matchmaking

const byRecord = { unfiltered: { detail_id: '' }, of: (id: string | undefined) => (id ? { detail_id: id } : undefined) }

interface InstallRow extends Noted {
  detail_id?: number | string
  detail_id_arr?: Party
  name?: string
  phone?: string
  region?: string
  address?: string
}
export const installLetters: LetterLine<InstallRow> = {
  list: 'api/az/add_confirm_show_house_list',
  ...byRecord,
  forms: [{ title: '安装维修确认书', form: ['/pages/maintenance/Confirmation'] }],
  letter: (row) => {
    const { detail_id_arr: record = {} } = row
    const { images, title, region, regionalism, service_type, service_skills } = record
    return {
      ...noted(row, { staff: '工作人员', terms: '事项说明' }, [{ label: '姓名', value: row.name }, ...place(row)]),
      parties: parties(
        !!row.detail_id &&
          !!record.id && {
            card: {
              picture: cover(images),
              title: String(title ?? ''),
              lines: [`${region ?? ''}${regionalism ?? ''}`, beside(service_type, service_skills)],
              price: feeText(record),
            },
            open: ['/pages/maintenance/details', { id: row.detail_id, type: 3 }],
          },
      ),
    }
  },
}

interface MatchRow extends Noted {
  detail_id_arr?: Party
  introducer_id_arr?: Party
}
const member = (person: Party | undefined): LetterContent['parties'][number] | false =>
  !!person?.id && {
    card: {
      picture: cover(person.images),
      title: String(person.name ?? ''),
      lines: [
        beside(person.sex, person.hun, person.age && `${person.age}岁`, person.height && `${person.height}cm`),
        beside(person.education, person.asde),
      ],
    },
    open: ['/pages/matchmaker/details', { id: person.id, type: 3 }],
  }
export const matchLetters: LetterLine<MatchRow> = {
  list: 'api/hy/add_confirm_show_house_list',
  ...byRecord,
  forms: [{ title: '红娘确认书', form: ['/pages/matchmaker/Confirmation'] }],
  letter: (row) => ({
    ...noted(row, { staff: '红娘', terms: '事项说明' }, []),
    parties: parties(member(row.detail_id_arr), member(row.introducer_id_arr)),
  }),
}
