import { htmlToDoc } from '../../editor/document/html'
import { type EditorDoc, type EditorNode, type PageSetup, USUAL_BELOW_PT } from '../../editor/document/types'
import { stampPageCount } from '../../editor/questions/pageCount'
import { countPages } from '../../word/write/countPages'
import type { ParsedExam } from '../reading/types'
import type { QuestionPoints } from './dossier'
import { answerGuide } from './guide'
import { type DossierRow, numeralsOf, paperOf, withFixedPageCount } from './rows'

/** The exam's distances of lines would make its tables pages longer. */
const withUsualDistances = (node: EditorNode): EditorNode => ({
  ...node,
  ...(node.type === 'paragraph' && { attrs: { ...node.attrs, below: node.attrs?.below ?? USUAL_BELOW_PT } }),
  ...(node.content && { content: node.content.map(withUsualDistances) }),
})

/** The exam as pupils get it, its number of pages filled in, and behind it the answer guide. */
export async function paperWithGuide(
  exam: ParsedExam,
  rows: readonly DossierRow[],
  points: QuestionPoints,
  page: PageSetup,
): Promise<EditorDoc> {
  const paper: EditorDoc = { type: 'doc', content: paperOf(exam) }
  const stamped = await stampPageCount(paper, async () => countPages(paper, page))
  const guide = htmlToDoc(answerGuide(rows, points, numeralsOf(exam)))
  return {
    type: 'doc',
    content: [
      ...(withFixedPageCount(stamped).content ?? []),
      { type: 'pageBreak' },
      ...(guide.content ?? []).map(withUsualDistances),
    ],
  }
}
