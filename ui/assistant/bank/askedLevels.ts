import type { CognitiveLevel } from '../../bank/record'
import { findPhrase, isSame, phrase, type Word } from '../wording'

const LEVEL_PHRASES: readonly [CognitiveLevel, readonly string[]][] = [
  ['NB', ['nhận biết', 'mức dễ', 'câu dễ', 'dễ', 'cơ bản']],
  ['TH', ['thông hiểu', 'th', 'mức trung bình', 'câu trung bình']],
  ['VD', ['vận dụng', 'mức khá', 'câu khá']],
  ['VDC', ['vận dụng cao', 'câu khó', 'mức khó', 'khó', 'nâng cao', 'học sinh giỏi']],
]

/** Without marks "cau de on tap" is no easy question but one to practise with. */
const FOR_SOMETHING = phrase('ôn luyện làm kiểm giao cho thi phát in dạy học')

export function levelsIn(typed: readonly Word[]): CognitiveLevel[] {
  const names = (text: string) => {
    const at = findPhrase(typed, text)
    const next = typed[at + phrase(text).length]
    // "de" alone is "đề" more often than "dễ".
    if (text === 'dễ' || text === 'khó') return at >= 0 && typed[at].marks !== ''
    if (at < 0 || !next) return at >= 0
    if (text === 'vận dụng') return !isSame(next, phrase('cao')[0])
    if (text === 'câu dễ')
      return typed[at + 1].marks !== '' || !FOR_SOMETHING.some((one) => isSame(next, one))
    return text !== 'câu khó' || typed[at + 1].marks !== '' || next.plain !== 'de'
  }
  return LEVEL_PHRASES.filter(([, phrases]) => phrases.some(names)).map(([level]) => level)
}
