import { expect, test } from 'vitest'
import { mapPictureUrl } from './mapPicture'

test('a label can neither change the query nor its own fields, and stays short', () => {
  const labels = (label: string) =>
    new URL(mapPictureUrl({ lat: 23.1, lng: 113.3 }, label, { staticMapUrl: 'http://maps/v3/staticmap', staticMapKey: 'k' })).searchParams.get('labels')!.split(',')[0]
  expect(labels('A&B#座=1')).toBe('A&B#座=1')
  expect(labels('东门,北侧:2|3')).toBe('东门 北侧 2 3')
  expect(labels('广州市番禺区市桥路一百号')).toBe('广州市番禺区市桥路一...')
})
