import type { Drawing } from '../drawings/drawing'

export interface LabDrawOptions {
  /** The colour of the liquid; white prints without any. */
  c: string
  /** That of a second liquid in the same picture. */
  c2: string
  /** With the names of the parts. */
  lb: boolean
}

export interface LabPictureRow {
  id: string
  /** The subject: chemistry, physics, biology. */
  s: 'hoa' | 'ly' | 'sinh'
  /** The category within the subject. */
  cat: string
  /** The grades that it is for, such as "6-9" or "8-10, 12". */
  lop: string
  name: string
  /** What else people look for it by. */
  kw?: string
  draw: (options: LabDrawOptions) => Drawing
}
