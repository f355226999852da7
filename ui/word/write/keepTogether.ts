import { isTextblock, textWithMath } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { isKeptWithNext, type Line } from '../../editor/questions/keptLines'

/** Whether each block stays on one page with the next one, as on our own pages. */
export function findKeptBlocks(blocks: EditorNode[]): boolean[] {
  const lines = blocks.map(
    (block): Line => ({
      type: block.type,
      cols: block.attrs?.cols,
      text: isTextblock(block) ? textWithMath(block) : '',
    }),
  )
  return lines.map((_, i) => isKeptWithNext((at) => lines[at], i))
}

/** Keeps the paragraphs of finished body XML whole, and on one page with what follows them. */
export const keepWithNext = (xml: string): string =>
  xml
    .replaceAll('<w:p/>', '<w:p></w:p>')
    .replace(
      /<w:p>(<w:pPr>(<w:pStyle [^>]*>)?(?:<w:keepNext\/>(?:<w:keepLines\/>)?)?)?/g,
      (_, properties, style = '') =>
        `<w:p><w:pPr>${style}<w:keepNext/><w:keepLines/>${properties ? '' : '</w:pPr>'}`,
    )

/** Begins a page with the first paragraph of finished body XML. */
export const onNewPage = (xml: string): string =>
  xml
    .replace(/^<w:p\/>/, '<w:p></w:p>')
    .replace(
      /^<w:p>(<w:pPr>(<w:pStyle [^>]*>)?)?/,
      (_, properties, style = '') =>
        `<w:p><w:pPr>${style}<w:pageBreakBefore/>${properties ? '' : '</w:pPr>'}`,
    )
