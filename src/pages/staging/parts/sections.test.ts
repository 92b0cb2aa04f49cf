import { expect, test } from 'vitest'
import { sectionsOf } from './sections'

test('the workbench follows the memberships', () => {
  const shown = (...args: Parameters<typeof sectionsOf>) => sectionsOf(...args).map(({ name, tiles }) => `${name} ${tiles.length}`)

  expect(
    shown(
      [
        { id: 7, map: false },
        { id: 1, map: true },
        { id: 2, map: true },
      ],
      true,
    ),
  ).toEqual(['开锁换锁 1', '红娘 5', '房屋经纪人 6'])
  expect(shown([{ id: 2, map: false }], false)).toEqual(['房屋经纪人 5'])
  expect(sectionsOf([{ id: 5, map: true }], false)[0]!.tiles.at(-1)).toMatchObject({
    link: '/pages/mapScheduling/mapNvue',
    query: { id: 5 },
  })
})
