import { store } from '@/store/session'
import { shareCard, type Share } from '@/utils/share'

/** Sends the chosen records to a chat as one card, which opens them at `path`. `storedIn` gets a copy of the card. */
export function shareBatch(
  rows: readonly { id: number }[],
  what: string,
  path: string,
  picture?: string | null,
  storedIn?: Share,
): Promise<void> {
  const card = {
    title: `${store.user?.nickname || store.profile?.nickname || ''}向您发送了${rows.length}条${what}`,
    imageUrl: picture ?? '',
    path: `${path}${path.includes('?') ? '&' : '?'}ids=${rows.map(({ id }) => id).join(',')}`,
  }
  if (storedIn) Object.assign(storedIn, card)
  return shareCard(card)
}
