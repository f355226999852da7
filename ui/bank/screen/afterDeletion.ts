import { formatNumber } from '../../common/numbers'
import type { BankQuestion } from '../record'
import { originOf } from './filters'

/** What of these questions can be had again once they are deleted, and what is lost. */
export function afterDeletion(questions: readonly BankQuestion[]): string {
  const count = (test: (question: BankQuestion) => unknown) => questions.filter(test).length
  const from = (wanted: string) => count((question) => originOf(question) === wanted)
  const read = from('ai')
  const edited = count((question) => question.origin !== 'ai' && (question.manual || question.solTyped))
  return [
    from('word') && 'Câu lấy từ file Word: file ấy còn trên máy thì nhập lại là có.',
    from('pembra') && 'Câu có sẵn: bấm “Nhập đề” → “Câu có sẵn lớp 6–9” là có lại.',
    read && `${formatNumber(read)} câu nhập bằng AI (ảnh chụp, PDF) sẽ mất hẳn.`,
    edited && `Đáp án, lời giải, chủ đề thầy/cô đã sửa ở ${formatNumber(edited)} câu sẽ mất.`,
  ]
    .filter(Boolean)
    .join(' ')
}
