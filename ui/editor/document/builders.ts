import type { EditorNode } from './types'

export type Alignment = 'center' | 'right' | 'justify'

/** A run of text; the marks are named, such as "bold". */
export const textJson = (text: string, ...marks: string[]): EditorNode => ({
  type: 'text',
  text,
  ...(marks.length ? { marks: marks.map((type) => ({ type })) } : {}),
})

/** Documents hold no empty runs, so those are left out. */
export function paragraphJson(runs: EditorNode[] = [], textAlign?: Alignment): EditorNode {
  const content = runs.filter((run) => run.text !== '')
  return {
    type: 'paragraph',
    ...(textAlign ? { attrs: { textAlign } } : {}),
    ...(content.length ? { content } : {}),
  }
}

export const tableCellJson = (content: EditorNode[], header = false): EditorNode => ({
  type: header ? 'tableHeader' : 'tableCell',
  content,
})

export const tableRowJson = (content: EditorNode[]): EditorNode => ({ type: 'tableRow', content })

/** The last line of an exam, centred and bold: pupils see that no page is missing. */
export const END_OF_EXAM = '------ HẾT ------'

/** A column of an answer table with ten of them, in pixels. */
export const KEY_WIDTH = 66

/** A plain table lays out its cells and shows no lines. */
export const tableJson = (content: EditorNode[], plain = false): EditorNode => ({
  type: 'table',
  attrs: { plain },
  content,
})
