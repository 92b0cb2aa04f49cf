/*
 * Answers requests by path from local data: a region tree, drawn pictures, a sample video, a
 * sound, a policy page, payment notices, uploads and maps. Both middlewares test the paths from
 * top to bottom and return true once they have written the response. What serveStatic does not
 * know it leaves untouched and reports as false, while servePlatforms passes its remainder on to
 * serveMaps. Uploads go through the map `stored`, so a file posted to `/oss/` can be fetched by
 * its key afterwards.
 */
import { randomUUID } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { areaList } from '@vant/area-data'
import type { Region } from '@/utils/location'
import { agreements } from '../areas/account'
import type { Middleware } from './app'
import { settle } from '../orders'
import { serveMaps } from './maps'
import { drawPicture } from '../pictures'
import { bodyOf, formOf } from './body'
import { noticeSound } from './sound'
import { isSigned, keepFile, maxBytes, stored } from './storage'

/**
 * Read synchronously while the module loads, so a missing file stops the start instead of failing
 * a later request.
 */
const sampleVideo = readFileSync(new URL('../drawings/room.mp4', import.meta.url))

/** Cities that are not divided into districts. */
const undivided = ['441900', '442000', '460400', '620200']

/** Codes of six digits: provinces end in 0000, cities in 00. */
export function regionTree(): Region[] {
  // Keeps the entries whose code starts with the prefix; the empty prefix keeps the whole list.
  const nodes = (list: Record<string, string>, prefix: string) => Object.entries(list).filter(([code]) => code.startsWith(prefix))
  return nodes(areaList.province_list, '').map(([province, name]) => {
    // Two digits name the province: 440000 gives `44`, which keeps 440103. Narrowing the counties
    // here spares each city a search through the whole country.
    const counties = nodes(areaList.county_list, province.slice(0, 2)).map(([code, name]) => ({ code, name }))
    // Four digits name the city, so 440100 takes the counties that start with 4401. An undivided
    // city gets `undefined`, which JSON.stringify leaves out: it arrives without `children`, not
    // with an empty list.
    const cities = nodes(areaList.city_list, province.slice(0, 2)).map(([city, name]) => ({
      code: city,
      name,
      children: undivided.includes(city) ? undefined : counties.filter(({ code }) => code.startsWith(city.slice(0, 4))),
    }))
    return { code: province, name, children: cities }
  })
}

const svg = { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600', 'access-control-allow-origin': '*' }

/** The region tree and the static pictures, which the app also needs beside a real service. */
export const serveStatic: Middleware = (request, response) => {
  // The request carries only a path and a query, which URL cannot parse without a base. The host
  // in the base is not used.
  const url = new URL(request.url ?? '/', 'http://platform')
  const path = url.pathname

  if (path === '/frondend/regions.json') {
    response.writeHead(200, { 'content-type': 'application/json', 'cache-control': 'max-age=3600' }).end(JSON.stringify(regionTree()))
    return true
  }
  // `/frondend/static/house/room/3.png` becomes drawPicture('room', 3), and without a number the
  // second argument is 0. A `.png` address gets SVG as well, because the content type decides how
  // it is shown.
  const sample = /^\/frondend\/static\/(?:sample\/|recruitment\/|house\/)?(\w+)(?:\/(\d+))?\.(?:svg|png)$/.exec(path)
  if (sample) {
    response.writeHead(200, svg).end(drawPicture(sample[1]!, Number(sample[2] ?? 0)))
    return true
  }
  if (path === '/frondend/static/sample/video/1.mp4') {
    // The mere presence of `x-oss-process` asks for a still picture of the video; its value is not
    // read.
    if (url.searchParams.has('x-oss-process')) response.writeHead(200, svg).end(drawPicture('video', 4))
    else response.writeHead(200, { 'content-type': 'video/mp4', 'cache-control': 'max-age=3600' }).end(sampleVideo)
    return true
  }
  if (path === '/frondend/static/notice.wav') {
    response.writeHead(200, { 'content-type': 'audio/wav', 'cache-control': 'max-age=3600' }).end(noticeSound())
    return true
  }
  return false
}

/** Simulates what surrounds the service: the policy page, WeChat's payment notice, the object storage and the maps. */
export const servePlatforms: Middleware = async (request, response) => {
  const url = new URL(request.url ?? '/', 'http://platform')
  const path = url.pathname

  if (path === '/policy') {
    // The two fields differ by one letter: id 1 selects `contents`, any other or absent id selects
    // `content`.
    const terms = url.searchParams.get('id') === '1' ? agreements.contents : agreements.content
    response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
      .end(`<meta name="viewport" content="width=device-width" />${terms}`)
    return true
  }
  if (path === '/wechat/paid' && request.method === 'POST') {
    const { prepayid } = JSON.parse(String(await bodyOf(request))) as { prepayid: string }
    // The status carries the result of settle: 200 when it is truthy, otherwise 409.
    response.writeHead(settle(prepayid) ? 200 : 409).end()
    return true
  }
  // Must stand before the `/oss/` prefix test below, which would otherwise take the upload for a
  // download.
  if (path === '/oss/' && request.method === 'POST') {
    const form = await formOf(request)
    const file = form.get('file') as File
    // The signature is checked before the size, and a refused file is never stored. A file of
    // exactly maxBytes still passes.
    if (!isSigned(form)) response.writeHead(403).end('AccessDenied')
    else if (file.size > maxBytes) response.writeHead(400).end('EntityTooLarge')
    else {
      // Awaited before the 200, so the file can be fetched as soon as the client has its answer. A
      // key used twice keeps the later file.
      await keepFile(String(form.get('key') ?? randomUUID()), file)
      response.writeHead(200).end()
    }
    return true
  }
  if (path.startsWith('/oss/')) {
    const file = stored.get(path.slice('/oss/'.length))
    if (!file) response.writeHead(404).end()
    else if (url.searchParams.has('x-oss-process')) response.writeHead(200, svg).end(drawPicture('video', 1))
    // Sandboxed, or an uploaded page could read the app's storage.
    else
      response
        .writeHead(200, { 'content-type': file.type, 'content-security-policy': 'sandbox', 'access-control-allow-origin': '*' })
        .end(file.bytes)
    return true
  }
  return serveMaps(request, response)
}
