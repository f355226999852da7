import { isAnswerComplete, isSameKey } from '../../bank/answer'
import { ask } from '../../common/ask'
import type { Correction } from '../../exams/reading/answerMemo'
import { type CorrectOpen, correctExam } from '../../exams/reading/correctExam'
import type { ExamStats } from '../../service/actions'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { shownAnswer } from '../onlineQuestions'
import { placesOf } from '../publish/publishExam'

/** The new keys of questions whose document or record of the bank still has another one. */
export function correctionsOf(
  { qmap }: Pick<OnlineExamEntry, 'qmap'>,
  questions: ExamStats['exam']['questions'],
  keys: Readonly<Record<string, string>>,
): Correction[] {
  const known = new Map(qmap.map((question) => [question.id, placesOf(question)]))
  return questions.flatMap(({ id, type, answer: old }) => {
    const [answer, before, places] = [keys[id]?.trim() ?? '', shownAnswer(type, old), known.get(id)]
    const isNew = answer && isAnswerComplete(type, answer) && !isSameKey(type, before, answer)
    return isNew && places && (places.memo || places.bankId) ? { ...places, type, answer, before } : []
  })
}

/** The next class would be marked by the old keys: the teacher is asked once they have changed. */
export async function offerCorrections(
  corrections: readonly Correction[],
  correctOpen: CorrectOpen,
): Promise<void> {
  if (!corrections.length) return
  const answer = await ask({
    title: 'Sửa luôn đáp án của đề gốc?',
    text: `Đề gốc và Kho đề vẫn còn đáp án cũ của ${corrections.length} câu vừa sửa: lần sau dùng lại đề, lớp khác sẽ bị chấm theo đáp án đó.`,
    buttons: ['Sửa luôn cho lần sau', 'Chỉ sửa lần thi này'],
  })
  if (answer === 0) await correctExam(corrections, correctOpen)
}
