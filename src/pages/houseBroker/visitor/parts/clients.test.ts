import { createApp, shallowReactive } from 'vue'
import { expect, test } from 'vitest'
import { useForm } from '@/forms/form'
import { screenKey, type Screen } from '@/platform/screens'
import { actionsOf } from '@/records/actions'
import type { Standing } from '@/records/office/rights'
import { clientActions, clientFacts, type Client } from './client'
import { matchingLines, pickerLines, wishText } from './clients'
import { buyerDuplicates, buyerForm, renterDuplicates, renterForm, type ClientForm } from './forms'

const client = (fields: Partial<Client> = {}): Client => ({
  id: 1,
  title: '陈女士',
  visitor_type: 1,
  status: 3,
  disc_type: 3,
  house_type_id: 1,
  publisher: 2,
  createtime: 0,
  ...fields,
})

const others = '写提醒 匹配房源 编辑客源 转为无效 共享客源 取消共享'
test.each<[Partial<Standing>, Partial<Client>, main: string, more: string]>([
  [{ scope: 1 }, {}, '写跟进 分享 查看电话', `${others} 转移客源`],
  [{ scope: 2, own: true }, {}, '写跟进 分享 查看电话', others],
  [{ scope: 3 }, { status: 4 }, '写跟进 查看电话', others],
  [{ scope: 3, own: true }, {}, '写跟进 分享 查看电话', `${others} 转移客源`],
  [{}, { disc_type: '1' }, '写跟进 分享 查看电话', '转为私客'],
  [{ manager: true }, {}, '写跟进 分享 查看电话', `${others} 转移客源`],
  [{ scope: 5 }, { status: 6, disc_type: 1 }, '查看电话', '无效转内网展示 转为私客'],
  [{}, { status: 6 }, '查看电话', ''],
])('standing %o, client %o', (standing, fields, main, more) => {
  const held = { ...client(fields), standing: { scope: 0, manager: false, own: false, ...standing } }
  const labels = (table: typeof clientActions.main) => actionsOf(table, held).map(({ label }) => label)
  expect(labels(clientActions.main)).toEqual(main.split(' '))
  expect(labels([...clientActions.top, ...clientActions.more]).sort()).toEqual(more.split(' ').filter(Boolean).sort())
})

test('only the client list cuts budgets to whole numbers, and facts follow the type of property', () => {
  const renter = client({ visitor_type: 2, rent_min: '0.80', rent_max: '1.50', rent_unit: '元/平/天', floorage_max: '90.50' })
  expect(wishText(client({ price_min: '0.00', price_max: '300.50' }))).toMatch(/^-300万/)
  expect(matchingLines(renter)[0]).toBe('0.80 - 1.50 元/平/天 ·  - 90.50m²')
  expect(pickerLines(renter, 2)[0]).toMatch(/^0.80 - 1.50元/)

  const facts = Object.fromEntries(clientFacts(client({ house_type_id: 6, room: '3' })).map(({ label, value }) => [label, value]))
  expect(facts).toMatchObject({ '价格：': '0-0万', '经纪人备注：': '无' })
  expect(facts).not.toHaveProperty('户型：')
})

test("a duplicate shows the budget of the form's kind, which its row doesn't tell", () => {
  const row = { id: 5, price_min: '100.50', price_max: '150.00', rent_min: '900', rent_max: '1200', room: 3, floorage_max: '120.00' }
  expect(buyerDuplicates.card(row)).toMatchObject({ price: '100.5-150万', lines: ['3室 0-120平', '录入'] })
  expect(renterDuplicates.card(row).price).toBe('900-1200')
})

/** What stops a save, in order, while the service asks for everything or for nothing. */
function gaps({ record, sections }: ClientForm, house_type_id: number, asked: boolean): string {
  let form!: ReturnType<typeof useForm<typeof record>>
  const setup = () => {
    form = useForm({
      record: { ...record, house_type_id },
      rows: Object.values(sections({ units: () => [], supporting: async () => [], furniture: async () => [] })).flat(),
    })
    return () => null
  }
  createApp({ setup })
    .provide(screenKey, shallowReactive({}) as Screen)
    .mount(document.createElement('div'))
  if (asked) form.flags.value = Object.fromEntries(Object.keys(record).map((field) => [field, 1]))
  const found: string[] = []
  for (let gap = form.gap(); gap; gap = form.gap()) {
    found.push(gap.message.replace('不能为空', ''))
    const [field, at, part] = gap.field.split('.')
    if (part) form.record.contacts[Number(at)]![part as 'name'] = '1'
    else Object.assign(form.record, { [field!]: '1' })
  }
  return found.join(' ')
}

const area = '联系人 联系电话 城市 区域 最小面积 最大面积'
const home = '室 厅 厨 卫 阳 最小楼层 最大楼层 装修情况 附带配套'
const more = '备注 心态 信息来源 来源方式 更多事项'
const terms = '最小预算租金 最大预算租金 租房付款方式 租房用途 看房时间 租房年限'
const forms = { buyerForm, renterForm }
test.each<[keyof typeof forms, number, boolean, string]>([
  ['buyerForm', 1, true, `${area} 最小价格 最大价格 ${home} 买房付款方式 买房用途 ${more}`],
  ['buyerForm', 4, true, `${area} 最小价格 最大价格 买房付款方式 买房用途 附带配套 ${more}`],
  ['buyerForm', 1, false, '联系人 联系电话 城市 买房付款方式 买房用途'],
  ['renterForm', 2, true, `${area} ${terms} ${home} 家具家电 ${more}`],
  ['renterForm', 6, true, `${area} ${terms} ${more}`],
])('%s for property type %i, everything asked: %s', (form, type, asked, expected) => expect(gaps(forms[form], type, asked)).toBe(expected))
