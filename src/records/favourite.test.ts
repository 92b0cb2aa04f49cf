import { expect, test, vi } from 'vitest'
import { api } from '@/api/client'
import { useFavourite, type Favourite } from './favourite'

vi.mock('@/api/client', () => ({ api: { add_collection: vi.fn(async () => null), del_collection: vi.fn(async () => null) } }))

test('a favourite is dropped by the id that only the reloaded record tells', async () => {
  const replies: (() => void)[] = []
  const record = {
    data: { id: 7, is_collection: 0 } as Favourite,
    failure: '',
    reload: () => new Promise<void>((resolve) => replies.push(resolve)),
  }
  const loaded = async (failure: string, data = record.data) => {
    await vi.waitFor(() => expect(replies).toHaveLength(1))
    Object.assign(record, { failure, data })
    replies.pop()!()
  }
  const { toggle } = useFavourite(record, 2, 1)

  const first = toggle()
  await toggle() // the second tap of an impatient thumb
  await loaded('网络连接失败')
  await first
  expect(api.add_collection).toHaveBeenCalledExactlyOnceWith({ industry_id: 2, detail_id: 7, type: 1 })
  expect(record.data.is_collection).toBe(1)

  const second = toggle() // nothing can be dropped before the id is known
  await loaded('', { id: 7, is_collection: 1, collection: 31 })
  await second
  expect(api.del_collection).not.toHaveBeenCalled()

  const third = toggle()
  await loaded('')
  await third
  expect(api.del_collection).toHaveBeenCalledExactlyOnceWith({ id_arr: '31' })
})
