import { latexToSpokenVietnamese } from '../../simulations/spoken'

/** How to speak, which is not to be read aloud. "Nói cách khác" and "tiếng Anh là" belong to what is said. */
const DIRECTION =
  '(?:(?:tạm |hơi )?(?:cười|giọng|nhấn|ngừng|dừng|thở|hắng|vỗ tay|im lặng|thì thầm|hào hứng|vui vẻ|hạ giọng|lên giọng)|' +
  'nghỉ (?:một )?(?:nhịp|chút|lát|\\d)|nói (?:nhỏ|to|thầm|chậm|nhanh|khẽ|đùa|vui|nhấn|giọng)|tiếng (?!anh|việt|pháp))'
const BRACKETED = new RegExp(
  `\\[${DIRECTION}[^\\]]{0,40}\\]|\\(${DIRECTION}[^)]{0,40}\\)|\\*+${DIRECTION}[^*]{0,40}\\*+`,
  'giu',
)
const EMPHASIS = /(?<![\p{L}\p{N}*])(\*{1,3})(?=\S)([^*]{1,200}?)(?<=\S)\1(?![\p{L}\p{N}*])/gu
/** "Thầy giáo miền Nam, giọng trầm ấm:"; "Thầy tìm miền xác định trước:" is said. */
const SPEAKER =
  /^\s*(?:thầy|cô)(?: giáo)?(?: (?:nam|nữ|trẻ|vui tính|đeo mặt nạ))*(?:[\s,;(–-]+(?:miền (?:bắc|trung|nam)|giọng(?:\s+\p{L}+){1,4}))+\s*\)?\s*[:：]\s*/iu
/** LaTeX that an AI has written without its dollars. */
const BARE_LATEX =
  /(?:[\w)(+=^-]|\s(?=[=+\\-]|\d))*\\[a-zA-Z]+(?:\s*\{(?:[^{}]|\{[^{}]*\})*\}|[_^]\{?[\w+-]+\}?|\s*[=+-]\s*[\w.,]+(?!\p{L}))*/gu
const FILLER = /(^|[\s,.;:!?])(?:ừ+m+|ờ+|hừm+|hm+|uhm+)(?=[\s,.;:!?]|$)[,.]?/giu

/** What is read aloud, without directions, fillers and signs that no voice can say. */
export const cleanSpeech = (text: string): string =>
  text
    .normalize()
    .replace(/(\$\$?)[^$]*\1/g, latexToSpokenVietnamese)
    .replace(BARE_LATEX, (latex) => ` ${latexToSpokenVietnamese(`$${latex.trim()}$`)} `)
    .replace(BRACKETED, ' ')
    .replace(EMPHASIS, '$2')
    .replace(SPEAKER, '')
    .replace(FILLER, '$1')
    .replace(/\s*(?:…|\.{3,})\s*/g, ', ')
    .replace(/,(?:\s*,)+/g, ',')
    .replace(/[\s,]+([.!?](?!\p{L}))/gu, '$1')
    .replace(/^[\s,]+/, '')
    .replace(/,\s*$/, '.')
    .replace(/\s{2,}/g, ' ')
    .trim()
