/*
 * Builds SVG pictures from plain strings: the small helpers each give an element, callers join
 * them, and the canvas wraps the result. Nothing is measured or checked, so order and coordinates
 * are up to the caller. The gradient has the fixed id "g", so a picture can hold only one blend.
 */
import { createRequire } from 'node:module'
import { Dice } from '../random'

/** Draws one picture of a kind; the same number gives the same picture. */
export type Drawing = (dice: Dice, number: number) => string

/**
 * The index starts at 0, and a count of 0 gives an empty string, which leaves the picture as it
 * is.
 */
export const times = (count: number, draw: (at: number) => string): string => Array.from({ length: count }, (_, at) => draw(at)).join('')

export const box = (x: number, y: number, width: number, height: number, fill: string, round = 0): string =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`
export const disc = (x: number, y: number, radius: number, fill: string): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`
export const shape = (path: string, fill: string): string => `<path d="${path}" fill="${fill}"/>`
export const words = (text: string, x: number, y: number, size: number, fill: string, more = ''): string =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif" ${more}>${text}</text>`

/** A ground that runs from one colour to the other. */
export const blend = (width: number, height: number, from: string, to: string, slant = false): string =>
  `<defs><linearGradient id="g" x2="${slant ? 1 : 0}" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>` +
  box(0, 0, width, height, 'url(#g)')

export const canvas = (width: number, height: number, content: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

let set: { icons: Record<string, { body: string }> } | undefined

/** A glyph of the icon set that the app uses, too. */
export function icon(name: string, x: number, y: number, size: number, colour: string, opacity = 1): string {
  // The set is read at the first icon and then kept. An ES module has no require of its own, so
  // one is made here to load the JSON.
  set ??= createRequire(import.meta.url)('@iconify-json/ph/icons.json') as NonNullable<typeof set>
  // Glyphs are drawn on a grid of 256, so a size of 128 scales them by half. A name that the set
  // lacks throws here.
  return `<g transform="translate(${x} ${y}) scale(${size / 256})" color="${colour}" opacity="${opacity}">${set.icons[name]!.body}</g>`
}
