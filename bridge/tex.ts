import { request } from './request'

export type TikzReply =
  /** A drawing in outlines, at its natural size. */
  | { svg: string }
  /** Why there is none, in our words and TeX's. */
  | { error: string }
  /** Given up by `dropTikz`. */
  | { dropped: true }

/** TeX within the program, for figures alone. */
export const tex = {
  /** Draws a figure: a small LaTeX document without its class, from the first \usepackage to \end{document}. */
  tikz: request<[source: string], TikzReply>('tex:tikz'),
  /** Nobody waits for this figure any more. */
  dropTikz: request<[source: string], void>('tex:drop'),
}
