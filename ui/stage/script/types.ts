/** What the co-teacher says, writes, draws, asks and reveals. An AI writes it, the teacher has the last word. */
export interface LessonScript {
  title: string
  intro: LessonStep[]
  qs: LessonQuestionScript[]
  outro: LessonStep[]
  /** Talk while pupils are still coming in; absent when there is none. */
  wait?: WaitStep[]
}

export interface LessonQuestionScript {
  /** The place of the question in the list that the lesson was made for, from 1. */
  q: number
  title: string
  steps: LessonStep[]
}

export interface WaitStep {
  say: string
  emo?: LessonEmotion
}

export interface LessonStep {
  /** Empty when the step only writes or shows something. */
  say: string
  /** A line on the board, formulas between dollars. */
  write?: string
  emo?: LessonEmotion
  fig?: LessonFigure
  ask?: LessonAsk
  /** The answer that is announced after the step: "B", "Đ-S-S-Đ", "2,5". */
  reveal?: string
  fx?: LessonSound
  calc?: LessonCalculation
  model?: RealWorldModelSpec
  mark?: LessonMark[]
  /** What pupils should take along, large on the board. */
  key?: string
  theory?: LessonTheory
  /** A saved simulation that opens here; only the teacher puts it there. */
  sim?: LessonSim
}

export interface LessonFigure {
  type: LessonFigureKind
  /** The function or the wording that it is built from. */
  src: string
}

export interface LessonAsk {
  text: string
  /** How long pupils have for it. */
  sec: number
}

export interface LessonCalculation {
  /** The names of the keys, in their order. */
  keys: string[]
  result: string
  /** What the display shows, as LaTeX without dollars. */
  expr?: string
}

export interface LessonTheory {
  title: string
  lines: string[]
}

export interface LessonSim {
  id: string
  title: string
  /** How long pupils may guess. */
  sec: number
}

/** A mark with the red pen. */
export interface LessonMark {
  /** The words that it marks. */
  t: string
  k: LessonMarkKind
  /** A short note beside it. */
  n?: string
  /** Where the words are looked for, `de` in the question and `bang` on the board; absent: the board first. */
  w?: 'de' | 'bang'
}

export interface RealWorldModelSpec {
  type: RealWorldModelType
  p: Record<string, unknown>
  /** Stands above the model in place of its name. */
  note?: string
}

export const EMOTION_LABELS = {
  normal: '🙂 bình thường',
  happy: '😄 vui',
  think: '🤔 suy nghĩ',
  surprise: '😲 bất ngờ',
  wink: '😉 nháy mắt',
  cool: '😎 ngầu',
  laugh: '🤣 cười lớn',
} as const

export type LessonEmotion = keyof typeof EMOTION_LABELS
export const LESSON_EMOTIONS = Object.keys(EMOTION_LABELS) as LessonEmotion[]

export const FIGURE_KIND_LABELS = {
  bbt: 'Bảng biến thiên',
  sign: 'Bảng xét dấu',
  graph: 'Đồ thị',
  solid: 'Hình không gian',
  plane: 'Hình phẳng',
  oxyz: 'Oxyz',
  unitCircle: 'Đường tròn LG',
  region: 'Miền nghiệm',
  tree: 'Sơ đồ cây',
} as const

export type LessonFigureKind = keyof typeof FIGURE_KIND_LABELS
export const LESSON_FIGURE_KINDS = Object.keys(FIGURE_KIND_LABELS) as LessonFigureKind[]

export const REAL_WORLD_MODEL_NAMES = {
  ladder: 'Thang tựa tường',
  shadow: 'Bóng cây / tòa nhà',
  tower: 'Đo chiều cao tháp',
  river: 'Kéo dây qua sông',
  box: 'Gấp hộp từ tấm bìa',
  fence: 'Rào vườn hình chữ nhật',
  tank: 'Bồn / bể chứa nước',
  cone: 'Cuộn phễu hình nón',
  projectile: 'Ném vật / quỹ đạo',
  arch: 'Cổng parabol',
  growth: 'Lãi suất / tăng trưởng',
  motion: 'Chuyển động – quãng đường',
  can: 'Lon sữa tốn ít vật liệu',
  urn: 'Lấy bi trong hộp',
  ferris: 'Vòng đu quay',
  drone: 'Máy bay / drone trong Oxyz',
} as const

export type RealWorldModelType = keyof typeof REAL_WORLD_MODEL_NAMES
export const REAL_WORLD_MODEL_TYPES = Object.keys(REAL_WORLD_MODEL_NAMES) as RealWorldModelType[]

export const LESSON_SOUNDS = ['ding', 'drum', 'tada', 'boing'] as const
export type LessonSound = (typeof LESSON_SOUNDS)[number]

export const LESSON_MARK_KINDS = ['circle', 'underline', 'box', 'cross', 'arrow'] as const
export type LessonMarkKind = (typeof LESSON_MARK_KINDS)[number]
