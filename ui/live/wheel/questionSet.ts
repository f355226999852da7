/** A question that the wheel asks. */
export interface WheelQuestion {
  q: string
  ans: string
  sol: string
  num: number
}

/** Questions kept for the next lesson; slides carry them along too. */
export interface QuestionSet {
  id: string
  title: string
  /** Milliseconds since 1970. */
  created: number
  qs: readonly WheelQuestion[]
  /** The letters of the document that they come from. */
  vars: { '--fs'?: string; '--lh'?: string }
}
