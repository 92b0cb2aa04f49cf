import { expect, test, vi } from 'vitest'
import { ApiFailure, sendRequest } from '@/api/request'
import type { TreeOption } from '@/lists/filters'
import { branches } from './lists'

vi.mock('@/api/request', async (original) => ({ ...(await original<object>()), sendRequest: vi.fn() }))

test('the types of a column join as their skills arrive: one without any, a slow or a lost reply holds back no other', async () => {
  const types = ['家电清洗', '深度清洁', '织物清洗'].map((name, at) => ({ id: at + 1, name }))
  const refused = Promise.reject(new ApiFailure('refused', '暂无数据'))
  const lost = Promise.reject(new ApiFailure('offline', '网络连接失败'))
  let arrive = (): void => undefined
  const slow = new Promise<object[]>((resolve) => (arrive = () => resolve([{ id: 21, name: '地板打蜡' }])))
  const replies = [types, refused, slow, lost]
  vi.mocked(sendRequest).mockImplementation(async ({ data }) => ({ code: 1, msg: '', data: await replies[Number(data!.pid)] }) as never)

  const { options } = branches('类型', 'api/jz/clearTypeof') as unknown as {
    options: (() => Promise<TreeOption[]>) & { meanwhile: TreeOption[] }
  }
  const offered = () => options.meanwhile.map(({ name, children }) => [name, ...children.map((skill) => skill.name)].join(' '))
  const first = options()
  await vi.waitFor(() => expect(offered()).toEqual(['家电清洗', '织物清洗']))
  arrive()
  await expect(first).rejects.toThrow('网络')
  // The next opening asks again.
  replies[3] = [{ id: 31, name: '地毯清洗' }]
  await options()
  expect(offered()).toEqual(['家电清洗', '织物清洗 地毯清洗', '深度清洁 地板打蜡'])
})
