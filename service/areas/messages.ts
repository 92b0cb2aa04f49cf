/*
 * Serves the message centre: a greeting, a summary of unread messages for each group, and one
 * paged list per group. The summary only looks at unread messages, while the lists fetch theirs
 * through `read`. Asking for the greeting also marks a signed-in user's notices as read.
 */
import type { Handler, Handlers } from '../endpoint'
import { read, unread, type Message, type MessageGroup } from '../messages'
import { markRead } from '../server/notices'
import { paged } from '../records'
import { timeText } from '@/utils/dates'
import { contract, pageOf } from '../contract'

const summary = `type title name images room hall kitchen toilet balcony floorage price refer_total_price rent become_due service_type
  service_skills fees mesure region regionalism address sex age hun jobex recruit_company visitor_type content publisher_name publisher_phone`
/**
 * Puts a question mark after every word of `summary`, so "type title" becomes "type? title?": a
 * message carries only the fields that suit its kind.
 */
const row = `information_type information_id title createtime f_user_name datas { ${summary.replace(/\w+/g, '$&?')} }`

const list = (group: MessageGroup, shown?: (message: Message) => object): Handler =>
  contract({ reads: 'keyword page pageNum', gives: pageOf(row) }, (fields, { who }) => paged(read(who().id, group), fields, shown))
const notice = (message: Message) => ({ ...message, createtime: timeText(message.createtime) })

/** The message centre and its lists. */
export const endpoints: Handlers = {
  'api/Messages/msgSystem': contract({ reads: '', gives: 'title' }, (_, { user }) => {
    if (user) markRead(user.id)
    return { title: user ? `${user.nickname || '您好'}，欢迎回到禾岚平台` : '欢迎来到禾岚平台，登录后查看您的消息' }
  }),
  'api/Messages/msgBroker': contract({ reads: '', gives: 'become_due team my become_due_list team_list my_list' }, (_, { who }) =>
    Object.fromEntries(
      (['become_due', 'team', 'my'] as const).flatMap((group) => {
        // The count and the preview come from the same rows. The first row supplies the preview,
        // and a group without any reports 0 and the fallback text.
        const rows = unread(who().id, group)
        const [last] = rows
        return [
          [group, rows.length],
          [`${group}_list`, last ? `${last.f_user_name} ${last.title}` : '暂无新消息'],
        ]
      }),
    ),
  ),
  'api/Messages/msgBrokerDetail': list('become_due'),
  'api/Messages/msgBrokerDetail2': list('team', notice),
  'api/Messages/msgBrokerDetail3': list('my', notice),
}
