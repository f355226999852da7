/** The class book as the maker's service keeps it for parents and for the teacher's phone. */
export interface ClassActions {
  'tc-publish': { body: { data: ClassPage }; reply: { url: string; students?: number } }
  'tc-off': { body: object; reply: object }
  'tc-ws-push': { body: { sheets: SentSheet[] }; reply: { n?: number } }
  'gv-link': { body: { label: string }; reply: { url: string } }
  'gv-unlink': { body: object; reply: object }
  'gv-sync': {
    body: { data: PhoneSnapshot; ack: number }
    reply: {
      ops?: PhoneOperation[]
      devices?: LinkedPhone[]
      /** Tells that the parents' page was opened or closed on the phone. */
      tc?: { url?: string } | null
    }
  }
  'hp-pull': { body: { ack: number }; reply: { ops?: PhoneOperation[] } }
}

/** What parents can look up. All of it leaves this computer, so nothing stands in it that the teacher hides. */
export interface ClassPage {
  /** The columns that parents see. */
  show: string[]
  center: { name: string; phone: string; teacher: string; note: string }
  classes: string[]
  /** How fees are paid by bank transfer. */
  hp: PageFees | null
  /** `cls` holds names of classes; empty for the whole centre. */
  notices: { id: string; title: string; body: string; date: string; pin: boolean; cls: string[] }[]
  students: PagePupil[]
}

export interface PageFees {
  on: true
  bin: string
  acc: string
  holder: string
  bonus: boolean
  key: string
  /** By the class's name, in dong a month. */
  fees: Record<string, number>
}

export interface PagePupil {
  id: string
  /** Name and class. */
  n: string
  k: string
  code: string
  info: [label: string, value: string][]
  att: {
    total: number | null
    present: number | null
    P: number | null
    K: number | null
    /** Per cent. */
    rate: number | null
    abs: { d: string; m: 'P' | 'K' }[]
  }
  /** Title, date, score, weight; `a`: was absent, `s` and `l`: seconds, and how often the page was left. */
  tests: { t: string; d: string; v: number | null; w: number; a?: 1; s?: number; l?: number }[]
  /** By month: "R" paid, "X" not paid, or a short note. */
  fee?: Record<number, string>
  avg: number | null
  rank: [rank: number, of: number] | null
  grade: string
}

/** Practice for one pupil, shown on the parents' page to that pupil alone. */
export interface SentSheet {
  sid: string
  t: string
  tp: [topic: string, rate: number][]
  ex: [title: string, date: string, score: number][]
  qs: { y: string; h: string }[]
}

export interface LinkedPhone {
  label?: string
  /** When it last opened the data, in seconds or milliseconds. */
  last?: number
}

export interface PhoneSnapshot {
  v: 1
  at: number
  teacher: string
  school: string
  phone: string
  classes: { id: string; name: string; year: string; subject: string }[]
  students: PhonePupil[]
  lessons: { classId: string; date: string; marks: Record<string, string> }[]
  tests: { classId: string; title: string; date: string; weight: number; scores: Record<string, number> }[]
  notices: PhoneNotice[]
  tc: ClassPage
  exams: PhoneExam[]
}

/** An online exam, whose results the phone can follow. */
export interface PhoneExam {
  code: string
  token: string
  title: string
  url: string
  /** Milliseconds since 1970. */
  created: number
  count: number
  game?: object
  /** The classes whose pupils are expected. */
  classIds?: string[]
}

export interface PhonePupil {
  id: string
  classId: string
  code: string
  name: string
  dob: string
  gender: string
  parent: string
  phone: string
  fee: Record<number, string>
}

export interface PhoneNotice {
  id: string
  title: string
  body: string
  date: string
  cls: string[]
  pin: boolean
}

/** What was done on the phone, or paid. It comes again until its number is acknowledged. */
export type PhoneOperation = { id: number; at?: number } & (
  | { type: 'fee'; sid: string; mon: number; v: string }
  | { type: 'student'; st: Partial<PhonePupil> }
  | { type: 'notice'; n: Partial<PhoneNotice>; act?: string }
  | { type: 'mark'; classId: string; date: string; sid?: string; m?: string }
  | { type: 'lesson'; classId: string; date: string }
  | { type: 'exam'; exam: Partial<PhoneExam> & { src?: string } }
)
