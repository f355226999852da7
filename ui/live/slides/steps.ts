import type { Slide } from './deck'

/** What a click shows: an element, or the next answer inside a document. */
type Step = { id: string; level?: number }

const steps = new WeakMap<Slide, readonly Step[]>()

/** The clicks that a slide takes, in order. */
export function stepsOf(slide: Slide): readonly Step[] {
  const known = steps.get(slide)
  if (known) return known
  const found = slide.els.flatMap(({ id, type, anim, steps: answers = 0 }): Step[] => [
    ...(anim?.click ? [{ id }] : []),
    ...(type === 'doc' ? Array.from({ length: answers }, (_, i) => ({ id, level: i + 1 })) : []),
  ])
  steps.set(slide, found)
  return found
}

/** What is seen after so many clicks. */
export function seenAfter(slide: Slide, clicks: number): { shown: Set<string>; levels: Map<string, number> } {
  const done = stepsOf(slide).slice(0, clicks)
  return {
    shown: new Set(done.filter(({ level }) => level === undefined).map(({ id }) => id)),
    levels: new Map(done.flatMap(({ id, level }) => (level === undefined ? [] : [[id, level] as const]))),
  }
}

/** Where a lesson stands. */
export interface Place {
  index: number
  clicks: number
  isBack: boolean
}

export function next(slides: readonly Slide[], { index, clicks, isBack }: Place): Place {
  if (clicks < stepsOf(slides[index]).length) return { index, clicks: clicks + 1, isBack }
  return index < slides.length - 1
    ? { index: index + 1, clicks: 0, isBack: false }
    : { index, clicks, isBack }
}

/** One click back; a slide that is left forwards is found again as it was. */
export function previous(slides: readonly Slide[], { index, clicks, isBack }: Place): Place {
  if (clicks > 0) return { index, clicks: clicks - 1, isBack }
  if (index === 0) return { index, clicks, isBack }
  return { index: index - 1, clicks: stepsOf(slides[index - 1]).length, isBack: true }
}
