/*
 * Checks that directoryQuery flattens picked filters into query fields: ranges join with a comma,
 * and dates given in Unix seconds become calendar days.
 */
import { expect, test } from 'vitest'
import { directoryQuery, joinedColumn, regionColumn, servedColumn } from './directories'

test('filters become the fields that the directories understand', () => {
  const filters = [regionColumn, servedColumn, joinedColumn]
  // Without an offset the string parses as local midnight.
  const days = ['2024-03-01', '2024-04-30'].map((day) => String(new Date(`${day}T00:00`).getTime() / 1000)) as [string, string]
  expect(directoryQuery(filters, { region: '广东省/广州市', service_nums: ['90', '10'], createtime: days })).toEqual({
    region: '广东省/广州市',
    service_nums: '90,10',
    createtime: '2024-03-01,2024-04-30',
  })
  expect(directoryQuery(filters, { region: '' })).toEqual({ service_nums: '', createtime: '' })
})
