import type { OmrClassList } from './classList'

export interface SheetMark {
  name: string
  cls?: string
  /** The pupil's code in the class book, and the pupil there. */
  code?: string
  pupil?: string
  /** On 10. */
  score: number
  /** The book had it before: what stands in its place since then is the teacher's. */
  isOld?: boolean
}

/** The class book as the sheets see it. */
export interface SheetBook {
  /** Its classes with a candidate number for every pupil. */
  classes: readonly OmrClassList[]
  /**
   * Enters the marks of an exam, again and again as they change, and takes back those that were entered by mistake;
   * answers whose pupil the book doesn't have.
   */
  takeScores(
    exam: { id: string; title: string },
    marks: readonly SheetMark[],
    mistaken: readonly SheetMark[],
  ): SheetMark[]
}
