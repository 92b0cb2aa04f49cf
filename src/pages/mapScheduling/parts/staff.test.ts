import { expect, test } from 'vitest'
import { staffMarkers } from './staff'

test('everybody with a position is on the map, latitude first', () => {
  const markers = staffMarkers([
    { position: '30.2741234,120.1551234', avatar: 'a.png', nickname: '周敏', mobile: '138' },
    { position: '', nickname: '没有位置' },
    { position: '30.3,120.2', avatar: '', nickname: null, mobile: '139' },
    { position: '30.3', nickname: '半个位置' },
    { position: '30.3,120.2', avatar: '', nickname: '同店', mobile: '137' },
  ])
  expect(markers).toEqual([
    { id: 0, lat: 30.274123, lng: 120.155123, text: '店员：周敏 138', picture: 'a.png' },
    { id: 2, lat: 30.3, lng: 120.2, text: '店员： 139\n店员：同店 137', picture: expect.stringMatching(/static\/header\.png$/) },
  ])
})
