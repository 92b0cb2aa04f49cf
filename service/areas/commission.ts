import { noteLineNames, noteLines } from '../commission/lines'
import { details, groups, judge, listed, report, submitNote } from '../commission/notes'
import '../commission/samples'
import { drawConfig } from '../commission/settings'
import type { Handler, Handlers } from '../endpoint'
import { clients } from '../house/clients'
import { listings } from '../house/listings'
import { paged } from '../records'

/** Commission notes: every line has the same calls under names of its own. */
export const endpoints: Handlers = {
  ...Object.fromEntries(
    noteLineNames.flatMap((line): [string, Handler][] => {
      const { calls } = noteLines[line]
      return [
        [calls.settings, (fields, { who }) => who() && drawConfig(line, fields)],
        [calls.submit, (fields, { who }) => void submitNote(line, fields, who())],
        [calls.report, (fields, { who }) => report(line, fields, who())],
        [calls.list, (fields, { who }) => paged(listed(line, fields, who()), fields)],
        [calls.details, (fields, caller) => details(line, fields, caller)],
        [calls.approve, (fields, caller) => judge(line, fields, caller)],
      ]
    }),
  ),
  'api/fwfwagent/get_store_group': () => groups,
  /** Tells that a deal is about to be written for a listing or a client. */
  'api/fwfwagent/add_commission_q': ({ house_id, visitor_id }, { who }) =>
    void (who() && (house_id ? listings.get(house_id) : clients.get(visitor_id))),
}
