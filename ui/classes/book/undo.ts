import { isRecord } from '../../common/stored'
import type { ClassBook } from './types'

/** What the teacher did, to be taken back: the whole book before and after it, which share all that stayed. */
interface Step {
  before: ClassBook
  after: ClassBook
}

const MOST = 100

let done: Step[] = []
let undone: Step[] = []
let isNewStep = true

const beginStep = () => {
  isNewStep = true
}
// What happens while one field or button has the focus is one step, and so is what was pasted.
document.addEventListener('focusin', beginStep, true)
document.addEventListener('paste', beginStep, true)
document.addEventListener('paste', beginStep)

export function remember(before: ClassBook, after: ClassBook): void {
  undone = []
  const last = done.at(-1)
  // Others may have changed the book in between.
  if (!isNewStep && last?.after === before) last.after = after
  else done = [...done.slice(1 - MOST), { before, after }]
  isNewStep = false
}

type Listed = { id: string }

const isList = (value: unknown): value is Listed[] =>
  Array.isArray(value) && value.every((one) => isRecord(one) && 'id' in one)

const byId = (list: readonly Listed[]) => new Map(list.map((one) => [one.id, one]))

function putBackList(now: readonly Listed[], before: readonly Listed[], after: readonly Listed[]): Listed[] {
  const [current, old, changed] = [byId(now), byId(before), byId(after)]
  const known = before.flatMap((was): Listed[] => {
    const one = current.get(was.id)
    const became = changed.get(was.id)
    if (!became) return [one ?? was]
    return one ? [putBack(one, was, became)] : []
  })
  return [...known, ...now.filter(({ id }) => !old.has(id) && !changed.has(id))]
}

/** What stood there before a step, with all that has changed since apart from it. */
export function putBack<Value>(now: Value, before: Value, after: Value): Value {
  if (before === after) return now
  if (isList(now) && isList(before) && isList(after)) return putBackList(now, before, after) as Value
  if (!isRecord(now) || !isRecord(before) || !isRecord(after)) return before
  const next: Record<string, unknown> = { ...now }
  for (const key of Object.keys({ ...before, ...after })) {
    if (before[key] === after[key]) continue
    if (key in before) next[key] = putBack(now[key], before[key], after[key])
    else delete next[key]
  }
  return next as Value
}

/** The change that takes the last step back, or brings back the one taken back last; null when there is none. */
export function takeStep(direction: 'back' | 'forth'): ((book: ClassBook) => ClassBook) | null {
  const [from, to] = direction === 'back' ? [done, undone] : [undone, done]
  const step = from.pop()
  if (!step) return null
  to.push(step)
  isNewStep = true
  const { before, after } = step
  return (book) => (direction === 'back' ? putBack(book, before, after) : putBack(book, after, before))
}
