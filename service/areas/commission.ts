/*
 * Gives each commission line six calls, for settings, submitting, report, list, details and
 * approval, by looping over the line names. The handlers hold no rules of their own: they pass the
 * line, the fields and the user on to the notes and settings modules. The bare import of the
 * samples is there for what it does on loading, as nothing is taken from it by name.
 */
import { contracts, listContract } from '../commission/contracts'
import { noteLineNames, noteLines } from '../commission/lines'
import { details, groups, judge, listed, report, submitNote } from '../commission/notes'
import '../commission/samples'
import { drawConfig } from '../commission/settings'
import { contract } from '../contract'
import { number, type Handler, type Handlers } from '../endpoint'
import { clients } from '../house/clients'
import { listings } from '../house/listings'
import { paged } from '../records'

/** Commission notes: every line has the same calls under names of its own. */
export const endpoints: Handlers = {
  ...Object.fromEntries(
    noteLineNames.flatMap((line): [string, Handler][] => {
      // The endpoint names and the name of the id field differ by line and come from noteLines, so
      // a new line needs an entry there and one in contracts.
      const { calls, key } = noteLines[line]
      const promised = contracts[line]
      // The pairs become object keys, so two lines sharing an endpoint name would leave just the
      // later handler. In the settings call, who() stands first so that drawConfig runs once there
      // is a user.
      return [
        [calls.settings, contract({ reads: promised.settings }, (fields, { who }) => who() && drawConfig(line, fields))],
        [calls.submit, contract({ reads: promised.submit }, (fields, { who }) => void submitNote(line, fields, who()))],
        [calls.report, contract(promised.report, (fields, { who }) => report(line, fields, who()))],
        [calls.list, contract(listContract(line), (fields, { who }) => paged(listed(line, fields, who()), fields))],
        [calls.details, contract({ reads: key, gives: promised.details }, (fields, caller) => details(line, fields, caller))],
        [calls.approve, contract({ reads: 'commission_id status operate_notes' }, (fields, caller) => judge(line, fields, caller))],
      ]
    }),
  ),
  'api/fwfwagent/get_store_group': contract({ gives: 'id name' }, () => groups),
  /** Tells that a deal is about to be written for a listing or a client. */
  'api/fwfwagent/add_commission_q': contract(
    { reads: 'type house_id visitor_id' },
    ({ type, house_id, visitor_id }, { who }) => void (who() && (number(type) === 1 ? listings.get(house_id) : clients.get(visitor_id))),
  ),
}
