import { groupBy } from '../../common/groupBy'
import type { PracticeQuestion, PracticeType } from './question'

export const PARTS: Record<PracticeType, { title: string; name: string; how: string }> = {
  tn: {
    title: 'Trắc nghiệm nhiều lựa chọn',
    name: 'Trắc nghiệm',
    how: 'Mỗi câu chỉ có một phương án đúng. Bấm vào phương án, hoặc gõ chữ A, B, C, D.',
  },
  ds: {
    title: 'Trắc nghiệm đúng – sai',
    name: 'Đúng – sai',
    how: 'Ở mỗi ý a), b), c), d) chọn Đúng hoặc Sai, hoặc gõ chữ Đ, S.',
  },
  tln: {
    title: 'Trả lời ngắn',
    name: 'Trả lời ngắn',
    how: 'Ghi đáp số vào ô. Số thập phân dùng dấu phẩy, ví dụ 2,5 hoặc −0,75.',
  },
}

export interface PartOfTest {
  type: PracticeType
  /** "PHẦN I" */
  label: string
  /** Each with its place in the whole test. */
  questions: { question: PracticeQuestion; place: number }[]
}

export const partsOf = (questions: readonly PracticeQuestion[]): PartOfTest[] =>
  [
    ...groupBy(
      questions.map((question, place) => ({ question, place })),
      ({ question }) => question.type,
    ),
  ].map(([type, own], i) => ({ type, label: `PHẦN ${'I'.repeat(i + 1)}`, questions: own }))
