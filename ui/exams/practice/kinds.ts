import {
  CHAPTER_INDEX,
  type ChapterId,
  CURRICULUM,
  type CurriculumChapter,
  chapterSubject,
} from '../../bank/curriculum/curriculum'

/** What pupils practise for: a school's term tests, the whole year, or one chapter. */
export type PracticeKind = 'gk1' | 'ck1' | 'gk2' | 'ck2' | 'canam' | `ch:${ChapterId}`

export const TERM_KINDS: readonly PracticeKind[] = ['gk1', 'ck1', 'gk2', 'ck2', 'canam']

const KIND_NAME: Record<string, string> = {
  gk1: 'Giữa học kì I',
  ck1: 'Cuối học kì I',
  gk2: 'Giữa học kì II',
  ck2: 'Cuối học kì II',
  canam: 'Tổng hợp cả năm',
}

export const kindName = (kind: PracticeKind): string =>
  KIND_NAME[kind] ?? `Chương ${CHAPTER_INDEX.get(kind.slice(3))?.name ?? ''}`.trim()

/** The chapters of mathematics in a grade, in the order in which they are taught. */
export const gradeChapters = (grade: number): CurriculumChapter[] =>
  CURRICULUM.filter((chapter) => chapter.grade === grade && chapterSubject(chapter) === 'toan')

/** The first term teaches half of a year's chapters, its mid-term test asks for half of these. */
const half = <Item>(items: readonly Item[]) => Math.ceil(items.length / 2)

export function chaptersOfKind(grade: number, kind: PracticeKind): CurriculumChapter[] {
  const all = gradeChapters(grade)
  const [first, second] = [all.slice(0, half(all)), all.slice(half(all))]
  if (kind === 'gk1') return first.slice(0, half(first))
  if (kind === 'ck1') return first
  if (kind === 'gk2') return second.slice(0, half(second))
  if (kind === 'ck2') return second
  return kind === 'canam' ? all : all.filter(({ id }) => kind === `ch:${id}`)
}

export interface Recipe {
  tn: number
  ds: number
  tln: number
  minutes: number
}

export function recipeOf(grade: number, kind: PracticeKind): Recipe {
  if (kind.startsWith('ch:')) return { tn: 10, ds: 2, tln: 3, minutes: 30 }
  return grade >= 10 ? { tn: 12, ds: 4, tln: 6, minutes: 90 } : { tn: 12, ds: 2, tln: 4, minutes: 60 }
}
