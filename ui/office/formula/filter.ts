import type { SheetFilter } from '../values/sheet'

/** Whether a filter leaves a row in view, by what the row shows in the filter's column. */
export function passesFilter({ vals }: SheetFilter): (text: string) => boolean {
  const tests = vals.map(({ text: wanted, isPart }) => {
    const part = wanted.toLowerCase()
    return (text: string) => (isPart ? text.toLowerCase().includes(part) : text === wanted)
  })
  return (text) => tests.some((test) => test(text))
}
