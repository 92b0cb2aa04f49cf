import type { Point } from './coordinates'

export interface Place extends Point {
  name: string
  address: string
}

/** Lets the user choose a place on the map; nothing when the choice was called off. */
export async function chooseLocation(start?: Point): Promise<Place | undefined> {
  void start
  return undefined
}
