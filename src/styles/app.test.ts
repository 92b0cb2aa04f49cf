import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const css = readFileSync('src/styles/app.css', 'utf8')
const token = (name: string) => new RegExp(`--${name}: #(\\w+);`).exec(css)![1]!

/** The relative luminance of a colour, as the guidelines on accessible contrast define it. */
function luminance(name: string): number {
  const hex = token(name)
  const full = hex.length === 3 ? hex.replace(/./g, '$&$&') : hex
  const [red, green, blue] = full.match(/../g)!.map((part) => {
    const value = parseInt(part, 16) / 255
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!
}
function contrast(one: string, other: string): number {
  const [light, dark] = [luminance(one), luminance(other)].sort((a, b) => b - a)
  return (light! + 0.05) / (dark! + 0.05)
}

test.each([
  [4.5, 'card', 'text-1 text-2 text-3 accent-text good warn danger link'],
  [4.5, 'ground', 'text-1 text-2 accent-text'],
  [4.5, 'accent-soft', 'accent-text'],
  [4.5, 'link-soft', 'link'],
  [4.5, 'gold', 'on-gold'],
  [4.5, 'accent-text', 'on-dark'],
  // Large bold words, and icons
  [3, 'accent', 'on-dark'],
  [3, 'card', 'accent'],
])('at a contrast of %d, one reads on --%s: %s', (least, ground, words) => {
  for (const word of words.split(' ')) expect(contrast(word, ground), word).toBeGreaterThanOrEqual(least)
})

test('words on a main button count as large', () => {
  expect(Number(/--text-main: ([\d.]+)px/.exec(css)![1])).toBeGreaterThanOrEqual(18.7)
})
