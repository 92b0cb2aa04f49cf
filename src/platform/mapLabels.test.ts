import { expect, test } from 'vitest'
import { arrange, labelSize } from './mapLabels'

test('labels move aside for one another, and leave a bare pin where no side has room', () => {
  const spot = (x: number, y: number) => ({ x, y, text: '天河区12套' })
  expect(arrange([spot(100, 100), spot(160, 100)], 390)).toEqual(['top', 'right'])
  expect(arrange([spot(100, 100), spot(100, 100), spot(100, 100)], 390)).toEqual(['top', 'bottom', 'none'])
  expect(arrange([spot(5, 100), spot(385, 100)], 390)).toEqual(['right', 'left'])
})

test('a crowd is thinned out, so that the work of drawing has a limit', () => {
  const spots = Array.from({ length: 3000 }, (_, at) => ({ x: (at * 37) % 390, y: (at * 91) % 800, text: `小区${at}` }))
  const drawn = arrange(spots, 390).filter(Boolean).length
  expect(drawn).toBeGreaterThan(50)
  expect(drawn).toBeLessThan(200)
})

test('a label is as wide as its longest line', () => {
  expect(labelSize('天河区12套').width).toBe(10 * 7 + 20)
  expect(labelSize('甲\n乙乙乙')).toEqual({ width: 6 * 7 + 20, height: 48 })
})
