import { noteLineNames, noteLines } from '@/pages/commissionNote/parts/notes/lines'
import { details, groups, judge, listed, report, submitNote } from '../commission/notes'
import '../commission/samples'
import { drawConfig } from '../commission/settings'
import type { Endpoint } from '../endpoint'
import { clients } from '../house/clients'
import { listings } from '../house/listings'
import { paged } from '../records'

/** Commission notes: every line has the same calls under names of its own. */
export const endpoints: Record<string, Endpoint> = {
  ...Object.fromEntries(
    noteLineNames.flatMap((line): [string, Endpoint][] => {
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
