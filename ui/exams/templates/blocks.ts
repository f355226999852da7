import {
  type Alignment,
  paragraphJson,
  tableCellJson,
  tableJson,
  tableRowJson,
  textJson,
} from '../../editor/document/builders'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { questionHead } from '../../editor/questions/stubs'

export const docJson = (content: EditorNode[]): EditorDoc => ({ type: 'doc', content })

export const emptyLine = () => paragraphJson()

/** A paragraph of one run. */
export const line = (text: string, align?: Alignment, ...marks: string[]) =>
  paragraphJson([textJson(text, ...marks)], align)

export const headingJson = (level: 1 | 2 | 3, text: string, textAlign?: Alignment): EditorNode => ({
  type: 'heading',
  attrs: { level, ...(textAlign ? { textAlign } : {}) },
  ...(text ? { content: [textJson(text)] } : {}),
})

export const bulletListJson = (texts: string[]): EditorNode => ({
  type: 'bulletList',
  content: texts.map((text) => ({ type: 'listItem', content: [line(text)] })),
})

/** "**Ví dụ 1.** text" */
export const labelParagraphJson = (label: string, text = '') =>
  paragraphJson([textJson(label, 'bold'), textJson(` ${text}`)])

export const italicParagraphJson = (text: string) => line(text, undefined, 'italic')

/** Blocks side by side, without lines around them; `share` of the line goes to the left ones. */
export function besideJson(left: EditorNode[], right: EditorNode[], share = 50): EditorNode {
  const column = (blocks: EditorNode[], width: number): EditorNode => ({
    ...tableCellJson(blocks),
    attrs: { colwidth: [width] },
  })
  // Widths are in pixels of the page, whose text is about 660 wide.
  return tableJson([tableRowJson([column(left, 6.6 * share), column(right, 6.6 * (100 - share))])], true)
}

/** A framed text, such as a definition. */
export const boxTableJson = (title: string, lines: string[]) =>
  tableJson([
    tableRowJson([tableCellJson([line(title, undefined, 'bold'), ...lines.map((text) => line(text))])]),
  ])

/** A row of headings over rows of cells. */
export const headedTableJson = (headings: string[], rows: EditorNode[][][]) =>
  tableJson([
    tableRowJson(headings.map((text) => tableCellJson([line(text, 'center', 'bold')], true))),
    ...rows.map((cells) => tableRowJson(cells.map((cell) => tableCellJson(cell)))),
  ])

/** An essay question whose topic is set and whose wording is still to be written. */
export const buildEssayOutlineStub = (
  n: number,
  points: string,
  topic: string,
  items = 'ab',
): EditorNode[] => [
  questionHead(n, textJson(`(${points} điểm)`, 'italic'), textJson(' '), textJson(topic, 'italic')),
  ...[...items].map((letter) => line(`${letter}) `)),
]
