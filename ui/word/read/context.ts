import type { XmlElement } from '../../common/xml'
import type { Note } from './notes'
import type { Numbering } from './numbering'
import type { PicturesApart } from './picturesApart'
import type { Style } from './styles'

export interface Picture {
  /** A data URL. */
  src: string
  /** Of a metafile. */
  sizePx?: [width: number, height: number]
  /** What the equation in the picture says, when it shows one. */
  equationText?: string
}

/** The pictures and equation objects of a document, by their relationship ids. */
export interface Media {
  picture(id: string): Picture | undefined
  /** The formula of an equation object with this preview; undefined when it can't be read for certain. */
  equation(object: string, preview: string): string | undefined
}

/** What a file's pages have and documents can't hold. */
export type LeftOut = 'landscape' | 'columns' | 'firstLines' | 'shading' | 'singleLines' | 'frames'

/** What the reading of one file knows and gathers. */
export interface DocxReadContext {
  media: Media
  num: Map<string, Numbering>
  /** style id → what the reader needs of it */
  styles: Map<string, Style>
  /** Of the paragraph that is being read. */
  style?: Style
  /** Where the links of the text lead, by their relationship ids. */
  links: ReadonlyMap<string, string>
  /** Links have a look of their own here. */
  isInLink?: boolean
  /** How long its lines are here. */
  lineMm: number
  /** How long the lines between the margins are, in pixels. */
  textWidthPx: number
  /** How much text has which size, in half-points; undefined where the file leaves it open. */
  sizes: Map<number | undefined, number>
  /** How much text has its lines so far apart, as a factor; short cells and headings tell little. */
  lineHeights: Map<number | undefined, number>
  /** Those that the text hasn't referred to yet, by their reference. */
  notes: Map<string, Note>
  /** The text boxes and notes of the paragraph that is being read, which follow it. */
  asides: XmlElement[]
  stats: DocxStats
  leftOut: Set<LeftOut>
  /**
   * An opened document keeps what sets its text apart from the rest, such as the size of titles. Of questions for the bank
   * nothing of that is kept: they come to other papers.
   */
  isWhole: boolean
  /** Written here and not changed since: its tables are what they look like, and its styles say what its page was. */
  isOwn: boolean
  apart?: PicturesApart
}

export interface DocxStats {
  /** Formulas that can be edited. */
  math: number
  /** Equation objects that can only be shown, by their preview pictures. */
  mathType: number
  images: number
  tables: number
}
