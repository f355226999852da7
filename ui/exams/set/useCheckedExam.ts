import type { Editor } from '@tiptap/core'
import { useEffect, useMemo, useState } from 'react'
import { isAnswerComplete } from '../../bank/answer'
import type { BankQuestion } from '../../bank/record'
import type { EditorDoc } from '../../editor/document/types'
import { questionsOf } from '../../editor/reading/paper'
import { questionLabels } from '../../editor/reading/readPaper'
import { ownQuestions } from '../../editor/reading/sharedText'
import { type GivenAnswer, rememberAnswers, rememberedAnswers } from '../reading/answerMemo'
import { bankForExam, storeAnswers } from '../reading/examBank'
import { answeredRecords, withAnswers } from '../reading/givenAnswers'
import { answerDoubt, oddQuestions } from '../reading/oddQuestions'
import { parseExam } from '../reading/parseExam'

type Given = ReadonlyMap<number, GivenAnswer>

/** The open exam with the answers that its teacher adds, and what is still to be looked at. */
export function useCheckedExam(editor: Editor) {
  const source = useMemo(() => editor.getJSON() as EditorDoc, [editor])
  const [bank, setBank] = useState<BankQuestion[]>()
  useEffect(() => {
    bankForExam(source).then(setBank)
  }, [source])

  const read = useMemo(() => bank && parseExam(source, bank), [bank, source])
  const asked = useMemo(() => (read ? questionsOf(read) : []), [read])
  const shown = useMemo(() => (read ? ownQuestions(read).map(({ nodes }) => nodes) : []), [read])
  const remembered = useMemo(() => rememberedAnswers(asked), [asked])
  const [own, setOwn] = useState<Given>(new Map())
  const given = useMemo(() => new Map([...remembered, ...own]), [remembered, own])

  const odd = useMemo(() => (read ? oddQuestions(read) : new Map<number, string>()), [read])
  const doubts = useMemo(() => {
    const looks = (i: number) => (odd.has(i) ? `Đề của học sinh có thể còn dấu đáp án: ${odd.get(i)}.` : '')
    const found = asked.map((question, i) =>
      [given.has(i) ? '' : answerDoubt(question), looks(i)].filter(Boolean).join(' '),
    )
    return new Map(found.flatMap((text, i) => (text ? [[i, text] as const] : [])))
  }, [asked, given, odd])

  const exam = useMemo(() => read && withAnswers(read, given), [read, given])
  const questions = exam ? questionsOf(exam) : []
  const labels = exam ? questionLabels(exam) : []
  const ask = exam?.habits.ask
  return {
    /** Missing while it is being read. */
    exam,
    questions,
    labels,
    /** What each question shows, without the text of the next ones. */
    shown,
    given,
    missing: questions.filter(({ type, answer }) => !isAnswerComplete(type, answer)).length,
    doubts,
    /** The labels of questions whose answers don't agree, or may still be seen on the papers. */
    doubtful: [...doubts.keys()].filter((i) => odd.has(i) || questions[i].answer).map((i) => labels[i]),
    /** What only the teacher knows of the marks, while it matters. */
    ask: ask && [...ask.marks.keys()].some((i) => !questions[i]?.answer) ? ask : undefined,
    give: (answers: Given) => setOwn(new Map([...own, ...answers])),
    /** The same exam has these answers the next time, and so have its questions in the bank. */
    async keepAnswers() {
      rememberAnswers([...given].map(([i, answer]) => [asked[i], answer] as const))
      const completed = answeredRecords(asked, given)
      if (completed.length) await storeAnswers(completed)
    },
  }
}
