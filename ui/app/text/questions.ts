import type { EditorDoc } from '../../editor/document/types'
import { hasQuestion } from '../../editor/reading/readPaper'
import type { Correction } from '../../exams/reading/answerMemo'
import type { DocQuestion } from '../../exams/reading/docQuestions'
import { bankForExam } from '../../exams/reading/examBank'
import type { App } from '../app'

/** What the open document asks. */
export async function openQuestions({ editor }: App): Promise<DocQuestion[]> {
  const doc = editor.getJSON() as EditorDoc
  if (!hasQuestion(doc)) return []
  const { docQuestions } = await import('../../exams/reading/docQuestions')
  return docQuestions(doc, await bankForExam(doc), editor.schema)
}

/** Marks corrected answers in the open document; an undo takes them back. Answers how many it says now. */
export async function correctOpenExam({ editor }: App, corrections: readonly Correction[]): Promise<number> {
  const { correctDocument } = await import('../../exams/reading/correctDocument')
  const { tr, count } = correctDocument(editor.state, corrections)
  if (count) editor.view.dispatch(tr)
  return count
}
