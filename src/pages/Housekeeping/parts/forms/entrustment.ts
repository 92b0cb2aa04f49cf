import type { PagedList } from '@/api/types'
import { beCurrent } from '@/api/client'
import type { Manner } from '@/forms/submit'
import { Failure } from '@/platform/failure'
import { useQuery } from '@/platform/screens'
import { readRecord } from '@/utils/text'
import { releaseCalls } from './release'

export interface Company {
  id: number
  name: string | null
  region: string | null
  company_images: string | null
  main_road: string | null
  main_road_name: string | null
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/jz/cleanAddGetStore': PagedList<Company>
  }
}

/** The publication that a form handed over in the query, and how it is sent with a company in `field`. */
export function useEntrustment(field: 'entrust_store_id' | 'store_id', manner: Manner) {
  const query = useQuery<'data' | 'url'>()
  const record = readRecord<{ region: string }>(query.data)
  const calls = Object.values(releaseCalls)
  // The address can name any endpoint; only those of the forms are accepted.
  const call = calls.flatMap(({ add, edit }) => [add, edit]).find((url) => url === query.url)

  async function send(company: number): Promise<void> {
    if (!call) throw new Failure('请重新填写发布信息')
    await beCurrent(call, { ...record, is_entrust: 1, [field]: company })
  }

  const screen = {
    title: '公司列表',
    send,
    edits: calls.some(({ edit }) => edit === call),
    manner: { question: '确定要委托吗?', done: '委托成功', leavesAfter: 1000, ...manner },
    returnsAfter: 1000,
  }
  return { record, screen }
}
