/** How to speak, which is not to be read aloud. "Nói cách khác" and "tiếng Anh là" belong to what is said. */
const DIRECTION =
  '(?:(?:tạm |hơi )?(?:cười|giọng|nhấn|ngừng|dừng|thở|hắng|vỗ tay|im lặng|thì thầm|hào hứng|vui vẻ|hạ giọng|lên giọng)|' +
  'nghỉ (?:một )?(?:nhịp|chút|lát|\\d)|nói (?:nhỏ|to|thầm|chậm|nhanh|khẽ|đùa|vui|nhấn|giọng)|tiếng (?!anh|việt|pháp))'
const BRACKETED = new RegExp(
  `\\[${DIRECTION}[^\\]]{0,40}\\]|\\(${DIRECTION}[^)]{0,40}\\)|\\*+${DIRECTION}[^*]{0,40}\\*+`,
  'giu',
)
const EMPHASIS = /(?<![\p{L}\p{N}*])(\*{1,3})(?=\S)([^*]{1,200}?)(?<=\S)\1(?![\p{L}\p{N}*])/gu
const SPEAKER = /^\s*(?:thầy|cô)(?: giáo)?[^:：]{0,40}(?:giọng|miền)[^:：]{0,40}[:：]\s*/iu
const FILLER = /(^|[\s,.;:!?])(?:ừ+m+|ờ+|hừm+|hm+|uhm+)(?=[\s,.;:!?]|$)[,.]?/giu

/** What is read aloud, without directions, fillers and signs that no voice can say. */
export const cleanSpeech = (text: string): string =>
  text
    .normalize()
    .replace(/\$([^$]*)\$/g, '$1')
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
