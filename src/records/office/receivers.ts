import { custom, record, type FormRow } from '@/forms/rows'
import { pick } from '@/platform/screens'
import type { Route } from '@/routes'
import { idsOf, nameOf, type Colleague, type ColleagueChoice } from './colleagues'
import ColleaguesField from './ColleaguesField.vue'

/** The receivers of a reminder, chosen in a panel. */
export const receiversInSheet = (choice: ColleagueChoice, required = '请选择提醒人'): FormRow =>
  custom('remind_object', '提醒对象', ColleaguesField, { props: { choice }, required })

/** The same, chosen on a screen that answers with the colleagues. */
export function receiversOnScreen(screen: Route, required = '请选择提醒人'): FormRow {
  async function choose() {
    const people = await pick<Colleague[]>(screen)
    return people && { id: idsOf(people), name: people.map(nameOf).join(',') }
  }
  return record('remind_object', '提醒对象', choose, { required })
}
