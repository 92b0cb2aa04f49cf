/**
 * Computes a short WAV file sample by sample; the rate sets both the header and the time of each
 * sample, so changing it keeps pitch and duration.
 */
const rate = 22_050

/** Two soft bells, the second one higher: a WAV file of one channel with 16 bits. */
export function noticeSound(): Buffer {
  const length = Math.floor(rate * 0.7)
  // Silent before its start, then fading exponentially, with a weaker overtone at three times the
  // frequency.
  const bell = (frequency: number, since: number) =>
    since < 0 ? 0 : Math.exp(-since * 7) * (Math.sin(2 * Math.PI * frequency * since) + 0.3 * Math.sin(6 * Math.PI * frequency * since))
  const file = Buffer.alloc(44 + length * 2)
  file.write('RIFF', 0)
  // Counts the file without its first 8 bytes: 44 - 8 = 36, plus the samples.
  file.writeUInt32LE(36 + length * 2, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(rate * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(length * 2, 40)
  for (let at = 0; at < length; at++) {
    const time = at / rate
    // Each bell stays within 1.3, so the sum stays within 9000 * 2.6 = 23400 and fits 16 bits;
    // writeInt16LE throws beyond that range.
    file.writeInt16LE(Math.round(9000 * (bell(784, time) + bell(1175, time - 0.14))), 44 + at * 2)
  }
  return file
}
