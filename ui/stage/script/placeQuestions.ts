import type { LessonQuestionScript } from './types'

/**
 * Which of the chosen questions each explanation is for: by the exam's numbers if they fit, else by the order if there
 * is one for each. Null when only the teacher can tell. In a script `q` counts the chosen questions from 1.
 */
export function placeQuestions(
  qs: readonly LessonQuestionScript[],
  numbers: readonly number[],
): LessonQuestionScript[] | null {
  const named = qs.map(({ q }) => q)
  const isNamed = new Set(named).size === named.length && named.every((q) => numbers.includes(q))
  if (isNamed)
    return qs.map((entry) => ({ ...entry, q: numbers.indexOf(entry.q) + 1 })).sort((a, b) => a.q - b.q)
  return qs.length === numbers.length ? inOrder(qs) : null
}

export const inOrder = (qs: readonly LessonQuestionScript[]): LessonQuestionScript[] =>
  qs.map((entry, i) => ({ ...entry, q: i + 1 }))
