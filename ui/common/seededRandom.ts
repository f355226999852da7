/** Numbers in [0, 1) that follow from the seed alone (Mulberry32). */
export function seededRandom(seed: number): () => number {
  // A seed may be a time in milliseconds, beyond 32 bits.
  let state = (Math.trunc(seed) % 2 ** 32) >>> 0
  return () => {
    state = (state + 0x6d2b79f5) >>> 0
    let z = state
    z = Math.imul(z ^ (z >>> 15), z | 1)
    z ^= z + Math.imul(z ^ (z >>> 7), z | 61)
    return ((z ^ (z >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Shuffles the list in place and returns it. */
export function seededShuffle<T>(list: T[], random: () => number): T[] {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1))
    ;[list[i], list[j]] = [list[j] as T, list[i] as T]
  }
  return list
}
