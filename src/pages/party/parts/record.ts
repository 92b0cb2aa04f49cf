import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { useSubmit } from '@/forms/submit'
import { Failure } from '@/platform/failure'
import { show } from '@/platform/notices'
import { screenAddress, useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { useShare } from '@/utils/share'
import type { Directory } from './directories'

interface Shown {
  id?: number
  title?: string
  images?: string[] | null
  cang_status: number
}

/** A merchant or an offer on its screen: loaded, ready to be shared, kept and joined. */
export function useMerchantRecord<Row extends Shown>(
  { calls, words }: Directory,
  endpoint: Endpoint,
  fields: Fields,
  title: (row: Row) => string,
) {
  const { screen } = useScreen()
  const share = useShare()
  const { submit } = useSubmit()

  const record = useLoaded(async () => {
    const row = await beCurrent<Row | null>(endpoint, fields)
    if (!row?.id && !row?.title) throw new Failure('找不到记录')
    Object.assign(share, { title: title(row), imageUrl: row.images?.[0] ?? '', path: `/${screenAddress(screen)}` })
    return row
  })
  const isKept = () => Number(record.data?.cang_status) === 1

  /** One call marks and unmarks; only the record then tells which it was. */
  const keep = (id: unknown) =>
    submit({
      mask: '处理中...',
      send: () => beCurrent(calls.favourite, { id }),
      after: async () => {
        await record.reload()
        if (!record.failure) show(isKept() ? '收藏成功' : words.dropped)
      },
      stays: true,
    })

  return { record, isKept, keep, submit }
}
