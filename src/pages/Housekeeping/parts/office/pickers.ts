import { pick } from '@/platform/screens'
import type { OfficeName } from './kinds'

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
interface PickMode {
  kind: OfficeName
  event: 'followInfo' | 'followInfo2' | 'followInfo3'
}

/** By the `tj` of the list's query. */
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

/** Opens the list of a kind in a picker mode; resolves to the id of the picked record, if any. */
export async function pickRecord(kind: OfficeName, tj: number): Promise<number | undefined> {
  const list = kind === 'worker' ? '/pages/Housekeeping/broker/personnelb' : '/pages/Housekeeping/broker/personnela'
  return (await pick<Picked>(list, { tj }))?.id
}
