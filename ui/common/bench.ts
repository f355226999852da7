/** A file `*.bench.ts` anywhere under `ui/` exports one of these by default; `npm run bench` runs them all in one page. */
export type Bench = (bench: BenchTools) => Promise<void>

export interface BenchTools {
  /** One line of the table. */
  row(...row: Parameters<typeof benchRow>): void
  /** Something else that is worth knowing, for who runs this bench alone. */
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

export interface BenchRow {
  area: string
  what: string
  figure: number
  unit: string
  under?: number
  reference: [name: string, figure: number]
}

declare global {
  /** What was measured in this page or process, and the area that is being measured. */
  var benchRows: BenchRow[]
  var benchArea: string
}
globalThis.benchRows ??= []
globalThis.benchArea ??= ''

/** The same for every row that has no reference of its own: it tells how fast and how busy the computer is just then. */
function reckon(): number {
  const time = () => {
    const begun = performance.now()
    Array.from({ length: 50_000 }, (_, i) => (i * 7919) % 50_021).sort((a, b) => a - b)
    return performance.now() - begun
  }
  const times = [time(), time(), time()]
  return times.reduce((sum, one) => sum + one) - Math.min(...times) - Math.max(...times)
}

/** A figure, what it should stay under, and what to compare it with. */
export function benchRow(
  what: string,
  figure: number,
  under?: number,
  reference: BenchRow['reference'] = ['reckoning', reckon()],
  unit = 'ms',
): void {
  benchRows.push({ area: benchArea, what, figure, unit, under, reference })
}

const format = (figure: number, unit: string): string =>
  `${figure.toLocaleString('en', { maximumFractionDigits: figure < 10 ? 1 : 0 })} ${unit}`

/** The table of all that was measured. */
export function benchTable(rows: readonly BenchRow[]): string {
  const lines = rows.map(({ what, figure, unit, under, reference: [name, other] }) => [
    what,
    format(figure, unit),
    under === undefined ? '' : `under ${format(under, unit)}`,
    under !== undefined && figure >= under ? 'MISSED' : '',
    `${name} ${format(other, name === 'reckoning' ? 'ms' : unit)}`,
  ])
  const widthOf = (column: number) => Math.max(...lines.map((line) => line[column]?.length ?? 0))
  const widths = [0, 1, 2, 3].map(widthOf)
  /** Figures stand on the right. */
  const write = (line: readonly string[]) =>
    line
      .map((text, i) => (i === 1 ? text.padStart(widths[i] ?? 0) : text.padEnd(widths[i] ?? 0)))
      .join('   ')
      .trimEnd()
  return lines
    .map((line, i) => (rows[i]?.area === rows[i - 1]?.area ? '' : `\n${rows[i]?.area}\n`) + write(line))
    .join('\n')
}
