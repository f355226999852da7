import type { CurriculumChapter } from './curriculum'

export type Term = 1 | 2

/** How many chapters of mathematics most schools teach in the first term. */
const FIRST_TERM: Record<string, number> = { 'toan-12': 3, 'toan-11': 5, 'toan-10': 5 }

/** The chapters of a term, of those that a subject has in a grade; its id is as "toan-12". */
export function chaptersOfTerm(
  { id, chapters }: { id: string; chapters: readonly CurriculumChapter[] },
  term: Term,
): readonly CurriculumChapter[] {
  const first = FIRST_TERM[id] ?? Math.ceil(chapters.length / 2)
  return term === 1 ? chapters.slice(0, first) : chapters.slice(first)
}
