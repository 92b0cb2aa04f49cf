import { beCurrent } from '@/api/client'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { useScreen } from '@/platform/screens'
import type { OfficeKind } from './changes'

interface Shown {
  data: { id: number | string; status: number | string } | undefined
  reload: () => Promise<void>
}

/** `RevalidationOrder`: brings an invalid record back, tells the lists what state it has now, and closes its screen. */
export function useRevival(of: OfficeKind, record: Shown, endpoint: string): () => Promise<void> {
  const { later, leave } = useScreen()
  const { submit } = useSubmit()
  return () =>
    submit({
      send: () => beCurrent(endpoint, { id: record.data?.id }),
      done: '已转为内网展示',
      after: async () => {
        await record.reload()
        later(() => {
          if (record.data) emit('editStatus', { of, id: record.data.id, status: record.data.status })
          leave()
        }, 1000)
      },
    })
}
