import type { EditorNode } from '../../editor/document/types'
import { partTypeOf } from '../../editor/questions/outline'
import { createQuestionMatcher } from '../../editor/questions/qDetect'

/** A question of no more blocks than these above its choices goes to the next page as a whole. */
const SHORT_QUESTION = 4

/** Whether each block stays on one page with the next one: the heads of parts and questions, and what stands above choices. */
export function findKeptBlocks(blocks: EditorNode[]): boolean[] {
  const texts = blocks.map(({ content = [] }) => content.map(({ text = '' }) => text).join(''))
  const questions = createQuestionMatcher(texts)
  const kept = blocks.map(() => false)
  let start = 0
  blocks.forEach(({ attrs }, i) => {
    const isQuestion = questions.match(texts[i]) !== undefined
    if (isQuestion) start = i
    kept[i] = isQuestion || partTypeOf(texts[i]) !== undefined
    if (!attrs?.cols) return
    kept.fill(true, i - start > SHORT_QUESTION ? i - 1 : start, i)
    start = i + 1
  })
  return kept
}

/** Keeps the paragraphs of finished body XML on one page with what follows them. */
export const keepWithNext = (xml: string): string =>
  xml
    .replaceAll('<w:p/>', '<w:p></w:p>')
    .replace(
      /<w:p>(<w:pPr>(<w:pStyle [^>]*>)?(?:<w:keepNext\/>)?)?/g,
      (_, properties, style = '') => `<w:p><w:pPr>${style}<w:keepNext/>${properties ? '' : '</w:pPr>'}`,
    )
