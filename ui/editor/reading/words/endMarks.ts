const RULE = '[\\s\\-–—_.…*=/]*'
const CODE = '(?:[Mm](?:ã|Ã) *[Đđ](?:ề|Ề)(?: *(?:thi|THI))?[ :.…]*\\d*)?'
const END_MARKS = [
  new RegExp(`^${RULE}(?:HẾT|Hết|(?:THE )?END)${RULE}${CODE}${RULE}$`, 'u'),
  new RegExp(`^\\s*[-–—]${RULE}(?:hết|(?:the )?end)${RULE}[-–—]\\s*$`, 'iu'),
  /^\s*(?:stop\s*$|if you finish before time is called(?!\w))/iu,
  /^[\s(*–-]*(?:thí sinh không (?:được )?(?:sử dụng|mang) tài liệu|(?:cán bộ|giám thị) coi thi không)/iu,
]

/** "HẾT" and the notes printed below it, in English papers also those of a module. */
export const isEndMark = (text: string): boolean => END_MARKS.some((mark) => mark.test(text))
