import { house, plan, room } from './drawings/homes'
import { office, person, recycling, shop, work } from './drawings/people'
import type { Drawing } from './drawings/svg'
import {
  banner,
  blank,
  chores,
  hall,
  hiring,
  jobs,
  market,
  materials,
  notice,
  receipt,
  shops,
  sign,
  signature,
  tile,
} from './drawings/words'
import { drawInvitation } from './invitation'
import { anyStreets } from './server/maps'
import { Dice } from './random'

const drawings = {
  house,
  room,
  plan,
  shop,
  office,
  person,
  work,
  recycling,
  banner,
  chores,
  market,
  materials,
  jobs,
  shops,
  notice,
  signature,
  receipt,
  tile,
  chuzu: sign('key-duotone'),
  maifang: sign('house-line-duotone'),
  xaiyi: sign('arrow-circle-right-fill'),
  map: anyStreets,
  /** By the name of its static file. */
  zijin: hall,
  Management: hiring,
  invite: (_, number) => drawInvitation(number),
  /** The frame that the storage cuts from a video. */
  video: room,
} satisfies Record<string, Drawing>
export type PictureKind = keyof typeof drawings

/** The address of a sample picture; the same number always gives the same one. */
export const picture = (kind: PictureKind, number: number): string => `/frondend/static/sample/${kind}/${number}.svg`

/** Several pictures as records keep them. */
export const pictures = (kind: PictureKind, from: number, count = 3): string =>
  Array.from({ length: count }, (_, at) => picture(kind, from + at)).join(',')

/** An unknown kind gives the neutral picture, `default` by its address. */
export const drawPicture = (kind: string, number: number): string =>
  (Object.hasOwn(drawings, kind) ? drawings[kind as PictureKind] : blank)(new Dice(number * 77 + 3), number)
