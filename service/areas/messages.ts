import type { Handler, Handlers } from '../endpoint'
import { read, unread, type Message, type MessageGroup } from '../messages'
import { markRead } from '../server/notices'
import { paged } from '../records'
import { timeText } from '@/utils/dates'

const list =
  (group: MessageGroup, shown = (message: Message): object => message): Handler =>
  (fields, { who }) => {
    const page = paged(read(who().id, group), fields)
    return { ...page, data: page.data.map(shown) }
  }
const notice = (message: Message) => ({ ...message, createtime: timeText(message.createtime) })

/** The message centre and its lists. */
export const endpoints: Handlers = {
  'api/Messages/msgSystem': (_, { user }) => {
    if (user) markRead(user.id)
    return { title: user ? `${user.nickname || '您好'}，欢迎回到禾岚平台` : '欢迎来到禾岚平台，登录后查看您的消息' }
  },
  'api/Messages/msgBroker': (_, { who }) =>
    Object.fromEntries(
      (['become_due', 'team', 'my'] as const).flatMap((group) => {
        const rows = unread(who().id, group)
        const [last] = rows
        return [
          [group, rows.length],
          [`${group}_list`, last ? `${last.f_user_name} ${last.title}` : '暂无新消息'],
        ]
      }),
    ),
  'api/Messages/msgBrokerDetail': list('become_due'),
  'api/Messages/msgBrokerDetail2': list('team', notice),
  'api/Messages/msgBrokerDetail3': list('my', notice),
}
