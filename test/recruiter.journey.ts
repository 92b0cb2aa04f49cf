import { expect, test, type Phone } from './app'
import { choose, row, sentTo, sign, tapAnew } from './filling'

interface Row {
  id: number
  title: string
  [field: string]: unknown
}
const type = ({ front }: Phone, label: string, text: string) => front.getByRole('textbox', { name: new RegExp(`^${label}`) }).fill(text)
const orders = async ({ service }: Phone, status: number, token = 'sample-agent') =>
  (await service.call<{ data: Row[] }>('api/zpqz/agent_get_job', { status, createtime_desc: 1 }, token)).data

test('a job order goes from its entry over a recommendation and a share to a signed confirmation', async ({ phone }) => {
  test.slow()
  const { page, front } = phone
  await phone.open('pages/recruitment/recruitingSpecialist/recruitingSpecialist', 'sample-agent')
  await phone.tap('录入')
  await tapAnew(phone, '发布')
  await phone.sees('请输入标题')
  await type(phone, '标题', '早班咖啡师')
  await type(phone, '姓名', '温老板')
  await type(phone, '公司名称', '晨光咖啡')
  await type(phone, '手机号', '13500007788')
  await row(phone, '职位名称').getByRole('button').click()
  await phone.tap('餐饮')
  await phone.tap('餐厅服务员')
  await type(phone, '职位详情', '六点开店，会拉花优先')
  await choose(phone, '工作开始时间')
  await choose(phone, '工作地址')
  await type(phone, '年龄最低', '15')
  await tapAnew(phone, '发布')
  await phone.sees('年龄不得小于16岁或大于76岁')
  await type(phone, '年龄最低', '18')
  await tapAnew(phone, '发布')
  await phone.sees('发布成功')

  // The list below has it at once.
  await phone.tap('早班咖啡师')
  await phone.isAt('pages/recruitment/recruitingSpecialist/myDetails')
  const [order] = await orders(phone, 1)
  expect(order).toMatchObject({ title: '早班咖啡师', status: 3 })

  await phone.tap('写跟进')
  await type(phone, '结果说明', '推荐一位做过咖啡的')
  await row(phone, '匹配客户').getByRole('button').click()
  const candidate = front.getByRole('article').first()
  const opener = candidate.getByRole('heading').getByRole('button').last()
  const name = (await opener.textContent())!.trim()
  await opener.click()
  await front.getByRole('tab', { name: '共享给我的' }).click() // the choice stays
  await phone.tap('确定')
  await phone.sees(name)
  await phone.tap('确定')
  await phone.sees('添加成功')
  await phone.isAt('pages/recruitment/recruitingSpecialist/myDetails')
  await expect(front.getByRole('button', { name: '动态' })).toBeHidden()
  // The candidate opens without a tab, which would grant rights.
  await phone.tap(name)
  await phone.isAt('pages/recruitment/talentInformation/resumeTale')
  expect(page.url()).toMatch(/resumeTale\?id=\d+$/)
  await phone.backKey()

  await phone.tap('更多')
  await phone.tap('共享工作')
  await phone.tap('周敏')
  await phone.tap('确定')
  await phone.sees('共享成功')
  await phone.isAt('pages/recruitment/recruitingSpecialist/myDetails')
  expect((await orders(phone, 2, 'sample-manager')).map(({ id }) => id)).toContain(order!.id)

  await phone.tap('更多')
  await phone.tap('工作确认书')
  await choose(phone, '日期')
  await choose(phone, '委托事项', '代招员工')
  await row(phone, '求职方').getByRole('button').click()
  await phone.tap(name)
  await row(phone, '招聘方').getByRole('button').click()
  await phone.sees('不可更改')
  await type(phone, '工资', '5200')
  await row(phone, '工作人员').getByRole('button').click()
  await phone.tap('陈志远')
  await phone.tap('确定')
  await phone.tap('确定')
  await phone.sees('请上传签名')
  await sign(phone)
  await row(phone, '写提醒').getByRole('button').click()
  await row(phone, '提醒对象').getByRole('button').click()
  await phone.tap('周敏')
  await phone.tap('确定')
  await choose(phone, '提醒日期')
  await choose(phone, '提醒时间')
  await front.getByPlaceholder('请输入内容').fill('记得回访')
  await phone.tap('确定')
  await phone.isAt('pages/recruitment/recruitingSpecialist/jobConfirmation/jobConfirmation')
  const letter = page.waitForRequest(/add_jobconfirm$/)
  await phone.tap('确定')
  expect((await letter).postDataJSON()).toMatchObject({
    job_id: String(order!.id),
    customer_resume_job_id: expect.any(Number),
    salary: '5200',
    content: '记得回访',
    remind_object: '3',
  })
  await phone.sees('添加成功')

  await phone.tap('确认书')
  await phone.sees('早班咖啡师')
  await phone.sees(name)
})

test('who may not see the phone of an order asks for it, and its recruiter hears of that', async ({ phone }) => {
  const { service } = phone
  const [order] = await orders(phone, 1, 'sample-manager')
  await phone.open(`pages/recruitment/recruitingSpecialist/myDetails?id=${order!.id}&type=3`, 'sample-agent')
  await phone.tap('查看招聘方信息')
  await phone.sees('暂无查看该信息权限')
  await phone.tap('我知道了')
  await phone.tap('确定')
  await phone.sees('请输入访问信息')
  await phone.page.getByPlaceholder('请输入您的访问信息').fill('有合适的人选')
  await phone.tap('确定')
  await phone.sees('添加成功')
  const { data } = await service.call<{ data: Row[] }>('api/Messages/msgBrokerDetail3', {}, 'sample-manager')
  expect(data[0]).toMatchObject({ information_id: order!.id, title: '申请查看招聘方信息：有合适的人选' })
})

test('a call to a candidate is noted, and a note that fails holds nobody up', async ({ phone }) => {
  const [candidate] = (await phone.service.call<{ data: Row[] }>('api/zpqz/agent_get_resume', { type: 1 }, 'sample-agent')).data
  await phone.open(`pages/recruitment/talentInformation/resumeTale?id=${candidate!.id}&type=1`, 'sample-agent')
  await phone.tap('立即联系')
  await phone.sees('人才名称')
  await phone.trouble('api/zpqz/agent_call_resume', 'break')
  const noted = phone.page.waitForRequest(/agent_call_resume$/)
  await phone.page.getByRole('button', { name: /^联系 / }).click()
  expect((await noted).postDataJSON()).toEqual({ resume_id: String(candidate!.id) })
  await phone.calls(/^1\d{10}$/)
})

test('a candidate becomes invalid, and comes back for the office only', async ({ phone }) => {
  const { service } = phone
  const list = async (type: number) => (await service.call<{ data: Row[] }>('api/zpqz/agent_get_resume', { type }, 'sample-agent')).data
  const [candidate] = await list(1)
  await phone.open(`pages/recruitment/talentInformation/resumeTale?id=${candidate!.id}&type=1`, 'sample-agent')
  await phone.tap('更多')
  await phone.tap('转为无效')
  await phone.tap('确定')
  await phone.sees('请选择原因')
  await choose(phone, '无效原因', '已入职')
  await phone.page.getByPlaceholder('请输入备注').fill('入职了别家')
  await phone.tap('确定')
  await phone.sees('转无效备注：入职了别家')
  expect((await list(4)).map(({ id }) => id)).toContain(candidate!.id)

  await phone.tap('更多')
  await phone.tap('转为有效')
  await expect(phone.front.getByRole('textbox', { name: '人才姓名' })).toHaveValue(String(candidate!.name))
  await phone.tap('确定')
  await phone.sees('已转内网')
  await phone.isAt('pages/recruitment/talentInformation/resumeTale')
  expect((await list(1)).find(({ id }) => id === candidate!.id)).toMatchObject({ is_open: '0' })
  await expect(phone.front.getByText('转无效备注')).toBeHidden()
  // The record screen that opened the form is still below.
  await expect(phone.page.locator('.screen')).toHaveCount(2)
})

test('a page that the phone has dropped comes back with its way back, and holds the back key as before', async ({ phone }) => {
  const { page } = phone
  const [order] = await orders(phone, 1)
  const sent = sentTo(phone, 'agent_edit_job')
  await phone.open(`pages/recruitment/recruitingSpecialist/myDetails?id=${order!.id}&type=1`, 'sample-agent')
  await phone.tap('更多')
  await phone.tap('编辑信息')
  await phone.sees('最低学历')
  await page.reload()

  await row(phone, '最低学历').getByRole('button').click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await phone.backKey()
  await expect(page.getByRole('dialog')).toBeHidden()

  await phone.tap('保存')
  await phone.sees('提交中')
  await phone.backKey()
  await phone.sees('修改成功')
  expect(sent).toHaveLength(1)
  await phone.isAt('pages/recruitment/recruitingSpecialist/myDetails')
  await phone.sees(order!.title)
  await phone.tap('返回')
  await phone.isAt('pages/home/home')
})

test('a draft is opened from its menu and saved', async ({ phone }) => {
  const [draft] = await orders(phone, 4)
  const sent = sentTo(phone, 'agent_edit_job')
  await phone.open('pages/recruitment/recruitingSpecialist/recruitingSpecialist', 'sample-agent')
  await phone.front.getByRole('tab', { name: '草稿箱' }).click()
  await phone.front.getByRole('article').filter({ hasText: draft!.title }).getByRole('button', { name: '更多操作' }).first().click()
  await phone.tap('编辑上架')
  await type(phone, '标题', '夜班保安')
  await phone.tap('保存')
  await phone.sees('修改成功')
  expect(sent).toMatchObject([{ title: '夜班保安', status: 5, draft: 2, is_draft: 2 }])
})

test('the order list pages by the service’s size, shares public orders, and starts over on a return', async ({ phone }) => {
  const { page, front } = phone
  const bodies = sentTo(phone, 'agent_get_job')
  await phone.open('pages/recruitment/recruitingSpecialist/recruitingSpecialist', 'sample-agent')
  await front.getByRole('tab', { name: '全公司的' }).click()
  await phone.tap('外网展示')
  await phone.sees('立即分享')
  await front.evaluate((screen) => screen.scrollTo(0, screen.scrollHeight))
  await expect(page.getByText('立即分享')).toBeHidden()

  await front.getByRole('article').last().getByRole('heading').getByRole('button').last().click()
  await phone.isAt('pages/recruitment/recruitingSpecialist/myDetails')
  await phone.backKey()
  await expect(front.getByRole('tab', { name: '我负责的' })).toHaveAttribute('aria-selected', 'true')
  const first = { keyword: '', status: 1, page: 1 }
  expect([...bodies.slice(0, 3), bodies.at(-1)]).toEqual([first, { ...first, status: 3 }, { ...first, status: 3, page: 2 }, first])

  await phone.tap('外网展示')
  await phone.tap('全选')
  await phone.tap('立即分享')
  await phone.tap('微信')
  await phone.sees(/向您发送了\d+条招聘信息/)
})

test('a note is edited as it stands now, and a failed one leaves the candidate on show', async ({ phone }) => {
  const [candidate] = (await phone.service.call<{ data: Row[] }>('api/zpqz/agent_get_resume', { type: 1 }, 'sample-agent')).data
  await phone.trouble('api/zpqz/get_resume_notes')
  await phone.open(`pages/recruitment/talentInformation/resumeTale?id=${candidate!.id}&type=1`, 'sample-agent')
  await phone.sees('期望薪资')

  await phone.trouble()
  await phone.service.call('api/zpqz/add_resume_notes', { resume_id: candidate!.id, notes: '同事刚写的' }, 'sample-manager')
  const asked = sentTo(phone, 'get_resume_notes')
  await phone.trouble('api/zpqz/get_resume_notes', 'slow')
  await phone.front.getByRole('button', { name: '添加备注' }).dblclick() // a late second reply would empty the panel
  await expect(phone.page.getByPlaceholder('请输入备注')).toHaveValue('同事刚写的')
  expect(asked).toHaveLength(1)
})

test('a job order that was made invalid isn’t shared from the matching jobs', async ({ phone }) => {
  const { front } = phone
  const [order] = (await orders(phone, 1, 'sample-manager')).filter(({ status }) => status === 3)
  const { jobtype_id_id } = await phone.service.call<Row>('api/zpqz/agent_get_job_detail', { job_id: order!.id }, 'sample-manager')
  await phone.open(`pages/recruitment/talentInformation/matchingWork?id=${String(jobtype_id_id)}`, 'sample-manager')
  const shareable = front.getByRole('article').filter({ has: phone.page.getByRole('button', { name: /^(批量分享|选择)$/ }) })
  await phone.tap('批量分享')
  const before = await shareable.count()
  const marked = front.getByRole('button', { name: '选择', pressed: true })
  await shareable.first().getByRole('button', { name: '选择' }).click()
  await expect(marked).toHaveCount(1)
  await shareable.first().getByRole('heading').getByRole('button').last().click()
  await phone.tap('更多')
  await phone.tap('转为无效')
  await choose(phone, '无效原因', '已招满')
  await phone.page.getByPlaceholder('请输入备注').fill('招到人了')
  await phone.tap('确定')
  await phone.sees('转无效备注：招到人了')
  await phone.backKey()
  await phone.sees('取消分享')
  await expect(shareable).toHaveCount(before - 1)
  await expect(marked).toHaveCount(0)
})

test('a new candidate may have a known phone, and sends nothing of what was never set', async ({ phone }) => {
  const { service } = phone
  await service.call('api/zpqz/agent_add_resume', { name: '何先', phone: '13500009911', job: 301 }, 'sample-agent')
  await phone.open('pages/recruitment/talentInformation/NewJob', 'sample-agent')
  await type(phone, '人才电话', '13500009911')
  await phone.tap('取消录入')
  const added = phone.page.waitForRequest(/agent_add_resume$/)
  await tapAnew(phone, '发布')
  const body = (await added).postDataJSON() as object
  expect(body).toMatchObject({ phone: '13500009911', sex: 1, is_open: 1, ageOne: '', notes: '', describe: null, job: null })
  expect(body).not.toHaveProperty('weight')
})

test('job orders are sent to chosen candidates with a message', async ({ phone }) => {
  const [order] = await orders(phone, 1)
  await phone.open(`pages/recruitment/recruitingSpecialist/ShareGuests?id=${order!.id}`, 'sample-agent')
  await phone.tap('立即分享')
  await phone.tap('发送')
  await phone.sees('请选择人员')
  await phone.tap('取消')
  await phone.tap('选择')
  await phone.tap('立即分享')
  await phone.page.getByPlaceholder('请输入内容').fill('看看这份工作')
  const sent = phone.page.waitForRequest(/rightoff_share$/)
  await phone.tap('发送')
  expect((await sent).postDataJSON()).toEqual({
    id_arr: expect.stringMatching(/^\d+$/),
    job_id: String(order!.id),
    message: '看看这份工作',
  })
  await phone.sees('分享成功')
})

test('the older send screen has no tabs, and sends its list query along', async ({ phone }) => {
  const sent = sentTo(phone, 'rightoff_share')
  await phone.open('pages/houseBroker/source/share?id=150', 'sample-agent')
  await phone.tap('选择')
  await expect(phone.front.getByRole('tab')).toHaveCount(0)
  await phone.tap('立即分享')
  await phone.tap('发送')
  await expect.poll(() => sent).toEqual([{ job_id: '150', id_arr: expect.stringMatching(/^\d+$/), message: '', type: 1, page: 1 }])
})
