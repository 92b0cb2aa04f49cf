/* eslint-disable no-restricted-globals -- where an engine lacks one of them, the page does the work */
import type { PhotoWork } from './media'

/** What a camera writes into a JPEG to tell that it was held upright. */
const heldUpright = 'ffe1002245786966000049492a0008000000010012010300010000000600000000000000'

async function jpegOf(picture: CanvasImageSource, width: number, height: number, quality?: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')!.drawImage(picture, 0, 0, width, height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}

/** Whether bitmaps come upright. Some engines decode them as the camera was held. */
async function turnsPhotos(): Promise<boolean> {
  const lying = await jpegOf(new OffscreenCanvas(2, 1), 2, 1)
  const note = Uint8Array.from(heldUpright.match(/../g)!, (byte) => parseInt(byte, 16))
  const { width } = await createImageBitmap(new Blob([lying.slice(0, 2), note, lying.slice(2)]))
  return width === 1
}

async function compress({ file, pixels, quality }: PhotoWork): Promise<Blob | undefined> {
  if (!(await turnsPhotos())) return undefined
  const photo = await createImageBitmap(file)
  const scale = Math.min(1, pixels / Math.max(photo.width, photo.height))
  return jpegOf(photo, Math.round(photo.width * scale), Math.round(photo.height * scale), quality)
}

onmessage = ({ data }: MessageEvent<PhotoWork>) =>
  void compress(data)
    .catch(() => undefined)
    .then((photo) => postMessage(photo))
