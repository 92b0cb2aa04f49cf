import { pick } from '@/platform/screens'
import type { Route } from '@/routes'
import type { OfficeRow } from './cards'
import { loadRecord, type DemandName, type OfficeName } from './kinds'

type Picked = { id: number }
declare module '@/platform/events' {
  interface AppEvents {
    /** A record was picked for a recommendation, or for the letter of another record. */
    followInfo: Picked
    /** The worker of a letter was picked. */
    followInfo2: Picked
    /** The demand of a letter was picked. */
    followInfo3: Picked
  }
}

/** What a form wants picked in a list, and how the choice is told. */
export interface PickMode {
  kind: OfficeName
  event: 'followInfo' | 'followInfo2' | 'followInfo3'
}

/** `ServicePickMode`: the `tj` of the list's address. */
export const demandPicks: Partial<Record<string, PickMode>> = {
  1: { kind: 'job', event: 'followInfo' },
  2: { kind: 'job', event: 'followInfo' },
  3: { kind: 'job', event: 'followInfo3' },
  4: { kind: 'cleaning', event: 'followInfo3' },
  5: { kind: 'recycling', event: 'followInfo3' },
  6: { kind: 'moving', event: 'followInfo3' },
  7: { kind: 'job', event: 'followInfo3' },
}
export const workerPicks: Partial<Record<string, PickMode>> = {
  1: { kind: 'worker', event: 'followInfo' },
  2: { kind: 'worker', event: 'followInfo' },
  3: { kind: 'worker', event: 'followInfo2' },
}

/** Has a record picked, and gives it whole. */
async function choose(kind: OfficeName, screen: Route, tj: number): Promise<OfficeRow | undefined> {
  const picked = await pick<Picked>(screen, { tj })
  return picked && loadRecord(kind, picked.id)
}
export const chooseDemand = (kind: DemandName, tj: number) => choose(kind, '/pages/Housekeeping/broker/personnela', tj)
export const chooseWorker = (tj: number) => choose('worker', '/pages/Housekeeping/broker/personnelb', tj)
