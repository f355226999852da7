/** HTML of the page on the sheet. All its classes begin with "tx-", and blocks never stand within a `p`. */
export type PreviewHtml = string

export interface PreviewOptions {
  /** Marks right choices and shows short answers. */
  showAnswers: boolean
  showSolutions: boolean
  /** Pictures as data URLs, by the names that `\includegraphics` calls them. */
  images: Readonly<Record<string, string>>
  /** Other files that the source reads, by the names it calls them; packages with their ".sty". */
  texts?: Readonly<Record<string, string>>
}

/** The sheet is always A4. */
export interface PreviewPage {
  marginMm: { top: number; right: number; bottom: number; left: number }
  fontPt: number
  columns: 1 | 2
}

/** A figure that TeX has to draw: a small source of its own, without `\documentclass`. */
export interface TikzJob {
  /** Equal figures have equal keys; `data-k` of the places that wait for the drawing. */
  key: string
  src: string
}

export interface LatexPreview {
  html: PreviewHtml
  /** The same page, block by block: `showPreview` puts only those on the sheet that have changed. */
  blocks: readonly PreviewHtml[]
  /** One for each key, in the order of the page. */
  tikz: readonly TikzJob[]
  page: PreviewPage
  /** The text of `\title`, "" without one. */
  title: string
  /** Commands that weren't understood, without their backslash. */
  warnings: readonly string[]
  stats: { questions: number; math: number; figures: number }
}
