/** A file `*.bench.ts` anywhere under `ui/` exports one of these by default; `npm run bench` runs them all in one page. */
export type Bench = (bench: BenchTools) => Promise<void>

export interface BenchTools {
  /** Prints one line of the table. */
  row(...row: Parameters<typeof benchRow>): void
  /** Prints something else that is worth knowing. */
  say(text: string): void
  /** The Word files and their descriptions named on the command line. */
  files: { name: string; bytes: Uint8Array }[]
  /** Median run time in milliseconds, after a warm-up run. */
  median(run: () => unknown, times?: number): Promise<number>
  /** Types with real keys into what has the focus. */
  type(text: string): Promise<Typing>
}

/** Milliseconds of the processor, which a busy computer disturbs less than those of the clock. */
export interface Typing {
  /** For each key, from its press until the page is ready to paint its letter. */
  keys: number[]
  /** The longest piece of other work, painting included. A key pressed just then would wait for it. */
  between: number
}

const format = (ms: number): string =>
  `${ms.toLocaleString('en', { maximumFractionDigits: ms < 10 ? 1 : 0 })} ms`

/** A figure in milliseconds, what it should stay under, and what to compare it with. */
export function benchRow(
  what: string,
  ms: number,
  under?: number,
  reference?: [name: string, ms: number],
): string {
  const aim = under === undefined ? '' : `under ${format(under)}${ms < under ? '' : ', missed'}`
  const other = reference ? `${reference[0]} ${format(reference[1])}` : ''
  return `${what.padEnd(62)}${format(ms).padStart(10)}   ${aim.padEnd(24)}${other}`.trimEnd()
}
