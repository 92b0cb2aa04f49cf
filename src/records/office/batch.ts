import { store } from '@/store/session'
import { shareCard } from '@/utils/share'

/** `CrmShareCard`: sends the chosen records to a chat as one card, which opens them at `path`. */
export const shareBatch = (rows: readonly { id: number }[], what: string, path: string, picture?: string | null): Promise<void> =>
  shareCard({
    title: `${store.user?.nickname || store.profile?.nickname || ''}向您发送了${rows.length}条${what}`,
    imageUrl: picture ?? '',
    path: `${path}${path.includes('?') ? '&' : '?'}ids=${rows.map(({ id }) => id).join(',')}`,
  })
