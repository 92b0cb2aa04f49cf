/** The same choices at every start, so that a record looks alike each time. */
export class Dice {
  constructor(private seed: number) {}

  /** A whole number from `from` to `to`, both included. */
  roll(from: number, to: number): number {
    this.seed = (this.seed * 1_103_515_245 + 12_345) % 2_147_483_648
    return from + (Math.floor(this.seed / 65_536) % (to - from + 1))
  }

  pick<T>(list: readonly T[]): T {
    return list[this.roll(0, list.length - 1)]!
  }

  some<T>(list: readonly T[], count: number): T[] {
    const from = this.roll(0, list.length - 1)
    return Array.from({ length: Math.min(count, list.length) }, (_, at) => list[(from + at) % list.length]!)
  }
}
