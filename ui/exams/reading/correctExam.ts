import { notify } from '../../common/notice'
import { type Correction, correctSources } from './answerMemo'

/** Corrects answers in the open document, as far as it is their exam. Answers how many. */
export type CorrectOpen = (corrections: readonly Correction[]) => Promise<number>

/** Once the teacher has agreed: keys that were corrected where pupils are marked hold wherever the exam is used. */
export async function correctExam(
  corrections: readonly Correction[],
  correctOpen: CorrectOpen,
): Promise<void> {
  await correctSources(corrections)
  const ofDocuments = corrections.filter(({ memo }) => memo)
  const isOpen = ofDocuments.length > 0 && (await correctOpen(ofDocuments)) === ofDocuments.length
  const where = isOpen
    ? ', cả trong đề đang mở – nhớ lưu (Ctrl+S).'
    : ofDocuments.length
      ? ' cho lần sau dùng lại đề trên máy này. File đề vẫn đánh dấu đáp án cũ: thầy/cô sửa lại trước khi gửi đồng nghiệp.'
      : ' trong Kho đề.'
  notify(`Đã sửa ${corrections.length} đáp án${where}`)
}
