import { type Habit, matches } from './habits'

const RULE = '[\\s\\-–—_.…*=/]*'
const CODE = '(?:[Mm](?:ã|Ã) *[Đđ](?:ề|Ề)(?: *(?:thi|THI))?[ :.…]*\\d*)?'
export const END_MARKS: readonly Habit[] = [
  [
    new RegExp(`^${RULE}(?:HẾT|Hết|(?:THE )?END)${RULE}${CODE}${RULE}$`, 'u'),
    '------ HẾT ------',
    'HẾT. Mã đề 101',
    'THE END',
  ],
  [
    /^[\s*–-]*(?:good luck|chúc (?:các )?(?:em|con|bạn|thí sinh) .{0,20}(?:bài|thi) tốt)\s*[!.]*\s*$/iu,
    'Good luck!',
    'Chúc các em làm bài tốt!',
  ],
  [new RegExp(`^\\s*[-–—]${RULE}(?:hết|(?:the )?end)${RULE}[-–—]\\s*$`, 'iu'), '--- hết ---'],
  [
    /^\s*(?:stop\s*$|if you finish before time is called(?!\w))/iu,
    'STOP',
    'If you finish before time is called, you may check your work',
  ],
  [
    /^[\s(*–-]*(?:thí sinh không (?:được )?(?:sử dụng|mang) tài liệu|(?:cán bộ|giám thị) coi thi không)/iu,
    'Thí sinh không được sử dụng tài liệu.',
    '(Cán bộ coi thi không giải thích gì thêm)',
  ],
]

/** "HẾT" and the notes printed below it, in English papers also those of a module. */
export const isEndMark = (text: string): boolean => matches(END_MARKS, text)
