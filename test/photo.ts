/** A grey JPEG as a camera stores it that was held upright: lying on its side, with a note that tells how to turn it. */
export function photoHeldUpright(width: number, height: number): Buffer {
  const hex = (value: number) => value.toString(16).padStart(4, '0')
  const none = '00'.repeat(16)
  const blocks = Math.ceil(width / 8) * Math.ceil(height / 8)
  return Buffer.from(
    'ffd8' +
      'ffe1002245786966000049492a0008000000010012010300010000000600000000000000' + // Exif: turn by 90°
      `ffdb004300${'01'.repeat(64)}` +
      `ffc0000b08${hex(height)}${hex(width)}01011100` +
      `ffc400140001${none}ffc400141001${none}` +
      `ffda0008010100003f00${'00'.repeat(Math.ceil(blocks / 4))}ffd9`,
    'hex',
  )
}
