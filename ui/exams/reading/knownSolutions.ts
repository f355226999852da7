import { documentSchema, htmlToDoc } from '../../editor/document/html'
import type { EditorHtml } from '../../editor/document/types'
import { docQuestions } from './docQuestions'
import { bankForExam } from './examBank'

/** The solutions that the bank has of these very questions, each of which has its label. */
export async function knownSolutions(
  questions: readonly EditorHtml[],
): Promise<readonly (EditorHtml | undefined)[]> {
  const doc = htmlToDoc(questions.join(''))
  const found = docQuestions(doc, await bankForExam(doc), documentSchema())
  return found.length === questions.length ? found.map(({ solution }) => solution) : []
}
