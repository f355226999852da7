import type { BankQuestion } from '../../bank/record'
import { textOf } from '../../editor/document/nodes'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import { answerAs } from '../../editor/reading/keys/answerTables'
import { readPaperKeeping } from '../../editor/reading/readPaper'
import { bankFinder, isSameQuestion, questionKey } from './identity'
import type { ParsedExam } from './types'

function knownAnswer(asked: readonly EditorNode[], type: QuestionType, record: BankQuestion): string {
  const answer = record.type === type && isSameQuestion(asked, record) ? (record.answer ?? '') : ''
  return type === 'tn' ? answerAs(type, answer) : answer
}

/** An exam as it stands in the editor, with what the bank knows of its questions; `kept` notes stay in them. */
export function parseExam(
  doc: EditorDoc,
  bank: readonly BankQuestion[],
  kept: ReadonlySet<string> = new Set(),
): ParsedExam {
  const paper = readPaperKeeping(doc, kept)
  const findRecord = bankFinder(bank)
  const parts = paper.parts.map((part) => ({
    ...part,
    qs: part.qs.map((question) => {
      const { nodes, type, answer, from } = question
      const record = findRecord(nodes)
      // The number that ends an English question is the least sure.
      const known = record && (!answer || from === 'end') ? knownAnswer(nodes, type, record) : ''
      return { ...question, answer: known || answer, bank: record, key: questionKey(textOf(nodes)) }
    }),
  }))
  return { ...paper, parts }
}
