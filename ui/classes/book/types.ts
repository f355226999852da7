import type { PupilField } from './pupilFields'

/** Everything that a teacher keeps about classes. Days are texts such as "2026-03-07", times milliseconds since 1970. */
export interface ClassBook {
  v: 1
  /** In the order of their tabs. */
  classes: BookClass[]
  /** Of all classes; `order` tells a pupil's place in the class. */
  students: BookStudent[]
  /** At most one for a class and a day. */
  lessons: BookLesson[]
  tests: BookTest[]
  /** Absent until the first one is written. */
  notices?: BookNotice[]
  settings: BookSettings
  /** Whose an online result is, as the teacher has said: by exam code, "|" and the result's id; empty for a stranger's. */
  links: Record<string, string>
  /**
   * The numbers of the last operations taken over from the phone and from the bank. They are stored together with
   * what the operations changed, so that none is lost and none counts twice.
   */
  taken?: Partial<Record<OperationSource, number>>
  /** Paid fees whose pupil the book doesn't have, until the teacher has seen them. */
  strayFees?: StrayFee[]
}

export type OperationSource = 'phone' | 'bank'

export interface StrayFee {
  month: number
  at: number
}

export interface BookColumn {
  id: string
  name: string
}

export interface BookClass {
  id: string
  name: string
  /** Such as "2026-2027". */
  year: string
  subject: string
  /** The class's own columns; one named "Tháng 9" holds fee marks. */
  cols: BookColumn[]
  created: number
  /** The first day of its present school year, when it was there before: lessons and tests from then on count. */
  begins?: string
  /** The built-in columns that the list leaves out; absent for those hidden at first. */
  hide?: string[]
  /** Of the list's columns, in pixels. */
  widths?: Record<string, number>
}

/** A `name` begins with the family name; `dob` is a day, or what a file had in its place. */
export interface BookStudent extends Record<PupilField, string> {
  id: string
  classId: string
  gender: 'Nam' | 'Nữ' | ''
  /** By column id; under the id and "@t" lies when a month was marked as paid. */
  extra: Record<string, string>
  order: number
  /** The day on which the pupil came into a class that had begun before. */
  since?: string
}

/** With leave, without leave, late. Who has no mark was there. */
export type AttendanceMark = 'P' | 'K' | 'M'

export interface BookLesson {
  id: string
  classId: string
  date: string
  marks: Record<string, AttendanceMark>
  /** When each pupil's mark was given, here or on the phone. */
  times?: Record<string, number>
}

export interface BookTest {
  id: string
  classId: string
  title: string
  date: string
  weight: number
  /** Typed by hand, or fetched from an online exam. */
  kind: 'tay' | 'online'
  /** The exam that its marks came from: the code of an online one, the key set of answer sheets. */
  examCode?: string
  /** On 10, by pupil. */
  scores: Record<string, number>
  meta?: Record<string, TestMeta>
  /**
   * The absent pupils have had their 0, which happens once; false when the test wasn't this class's own, and nobody else
   * has missed it.
   */
  zeros?: boolean
  unmatched?: UnmatchedResult[]
  /** Who has written essays that only the teacher can mark, with the points of the other questions and how many there were. */
  essays?: Record<string, [score: number, max: number, sub?: string]>
}

/** How a pupil took an online exam. */
export interface TestMeta {
  /** From its start to its end, in seconds. */
  sec: number
  /** How often the pupil left the page. */
  lv: number
  /** The pupil didn't take it and was given 0. */
  ab?: 1
  /** The result that the mark came from. */
  sub?: string
  /** The teacher has typed another mark, which stays. */
  own?: 1
}

/** The result of an online exam that no pupil was found for, or more than one. */
export interface UnmatchedResult {
  /** The result's id; in older books what its pupil had typed. */
  key: string
  name: string
  cls: string
  scode: string
  score: number
  /** When it was handed in, in seconds. */
  at?: number
  took?: Pick<TestMeta, 'sec' | 'lv'>
  /** Its essays wait for the teacher: these are the points of the other questions, and how many there were. */
  essays?: [score: number, max: number]
  /** Its pupil could hand in only once. */
  once?: true
}

export interface BookNotice {
  id: string
  title: string
  body: string
  date: string
  /** Ids of classes; empty for the whole centre. */
  cls: string[]
  pin: boolean
}

export interface BookSettings {
  school: string
  teacher: string
  phone: string
  /** The centre's name and note on the parents' page. */
  center?: string
  centerNote?: string
  /** When online results were fetched last. */
  lastPull?: number
  /** The columns that parents see; absent for the usual ones. */
  tcShow?: string[]
  hp?: TuitionSettings
}

/** Fees by bank transfer. */
export interface TuitionSettings {
  on: boolean
  bin: string
  acc: string
  holder: string
  /** By class, in dong a month. */
  fees: Record<string, number>
  bonus: boolean
  key: string
}
