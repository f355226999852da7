import { UNICODE_TO_LATEX } from '../../word/equations/latexTables'

/** What running text writes otherwise than a formula does. */
const IN_TEXT: Record<string, string> = {
  '\\': '\\textbackslash{}',
  '~': '\\textasciitilde{}',
  '^': '\\textasciicircum{}',
  '<': '\\textless{}',
  '>': '\\textgreater{}',
  '|': '\\textbar{}',
  '`': '\\textasciigrave{}',
  '\t': '\\quad ',
  '\u00a0': '~',
  '\u2009': '\\,',
  '\u200b': '',
  '\ufeff': '',
  '‐': '-',
  '‑': '-',
  '‒': '-',
  '⁃': '-',
  '−': '-',
  '–': '--',
  '—': '---',
  '―': '---',
  '…': '\\dots{}',
  // Vietnamese typesetting has given the plain one a meaning of its own.
  '"': '\\textquotedbl{}',
  '“': '``',
  '”': "''",
  '„': '\\quotedblbase{}',
  '‘': '`',
  '’': "'",
  '′': "$'$",
  '•': '\\textbullet{}',
  '€': '\\texteuro{}',
  '£': '\\textsterling{}',
  '¥': '\\textyen{}',
  '₫': '\\textdong{}',
  '‰': '\\textperthousand{}',
  '§': '\\S{}',
  '©': '\\textcopyright{}',
  '®': '\\textregistered{}',
  '™': '\\texttrademark{}',
  // Old fonts and keyboards leave the Icelandic letter, which looks the same.
  Ð: 'Đ',
  ð: 'đ',
  ...Object.fromEntries([...'&%$#_{}'].map((sign) => [sign, `\\${sign}`])),
}

/** Signs that the common table lacks or means otherwise. */
const IN_MATH: Record<string, string> = {
  '«': '\\ll ',
  '»': '\\gg ',
  '▪': '\\blacksquare ',
  '▫': '\\square ',
  '❑': '\\square ',
  '❒': '\\square ',
  '☑': '\\checkmark ',
  '☒': '\\boxtimes ',
  '✕': '\\times ',
  '✖': '\\times ',
  '◦': '\\circ ',
  '◯': '\\bigcirc ',
  '▼': '\\blacktriangledown ',
  '▽': '\\triangledown ',
  '◄': '\\blacktriangleleft ',
  '◀': '\\blacktriangleleft ',
  '‣': '\\blacktriangleright ',
  '➢': '\\blacktriangleright ',
  '➤': '\\blacktriangleright ',
  '◆': '\\blacklozenge ',
  '❖': '\\blacklozenge ',
  '◇': '\\lozenge ',
  '➔': '\\rightarrow ',
  '➜': '\\rightarrow ',
  '➞': '\\rightarrow ',
  '⟷': '\\longleftrightarrow ',
  '‖': '\\Vert ',
  '⌒': '\\frown ',
  '∟': '\\llcorner ',
  '⋃': '\\bigcup ',
  '⋂': '\\bigcap ',
  '⌀': '\\varnothing ',
  '∕': '/',
  '☐': '\\square ',
  '∎': '\\blacksquare ',
  '✓': '\\checkmark ',
  '✔': '\\checkmark ',
  '✗': '\\times ',
  '✘': '\\times ',
  '▲': '\\blacktriangle ',
  '►': '\\blacktriangleright ',
  '▶': '\\blacktriangleright ',
  '●': '\\bullet ',
  '○': '\\circ ',
  '☆': '\\star ',
  '♥': '\\heartsuit ',
  '♦': '\\diamondsuit ',
  '♣': '\\clubsuit ',
  '♠': '\\spadesuit ',
  '∑': '\\sum ',
  '∏': '\\prod ',
  '∫': '\\int ',
  '∮': '\\oint ',
  '≃': '\\simeq ',
  '℃': '^{\\circ}\\mathrm{C}',
  '½': '\\tfrac{1}{2}',
  '¼': '\\tfrac{1}{4}',
  '¾': '\\tfrac{3}{4}',
  '⅓': '\\tfrac{1}{3}',
  '⅔': '\\tfrac{2}{3}',
  '\u2061': '',
  '\u2062': '',
  '\u200b': '',
  ' ': ' ',
}

const DIGITS = '0123456789+−=()'
const RAISED = '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾'
const LOWERED = '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎'
const LETTERS_RAISED: Record<string, string> = { ⁿ: 'n', ⁱ: 'i', ª: 'a', º: 'o' }
const LETTERS_LOWERED: Record<string, string> = {
  ₐ: 'a',
  ₑ: 'e',
  ₒ: 'o',
  ₓ: 'x',
  ₙ: 'n',
  ₘ: 'm',
  ₖ: 'k',
  ᵢ: 'i',
  ⱼ: 'j',
}

function script(sign: string): string | undefined {
  const up = LETTERS_RAISED[sign] ?? DIGITS[RAISED.indexOf(sign)]
  if (up) return `^{${up.replace('−', '-')}}`
  const down = LETTERS_LOWERED[sign] ?? DIGITS[LOWERED.indexOf(sign)]
  return down && `_{${down.replace('−', '-')}}`
}

/** A sign within a formula; undefined for one that LaTeX can't have. Letters and usual signs stand for themselves. */
export function mathSign(sign: string): string | undefined {
  if (/[\x20-\x7e\n]/.test(sign)) return sign
  return IN_MATH[sign] ?? script(sign) ?? UNICODE_TO_LATEX.get(sign)
}

/** Those that the fonts have: Vietnamese letters, and most others of European names. */
const isLetter = (sign: string): boolean =>
  /[\u00c0-\u017e\u01a0\u01a1\u01af\u01b0\u01cd-\u01d4\u1ea0-\u1ef9]/.test(sign) &&
  !/[×÷ÞþĄąĘęĦħĮįĸĿŀŉŊŋŦŧŲų]/.test(sign)

/** ① to ⑳, ❶ to ❿ and Ⓐ to ⓩ. */
function circled(sign: string): string | undefined {
  const code = sign.codePointAt(0)!
  let inside = ''
  if (code >= 0x2460 && code <= 0x2473) inside = String(code - 0x245f)
  else if (code >= 0x2776 && code <= 0x2793) inside = String(((code - 0x2776) % 10) + 1)
  else if (code >= 0x24b6 && code <= 0x24cf) inside = String.fromCharCode(code - 0x24b6 + 65)
  else if (code >= 0x24d0 && code <= 0x24e9) inside = String.fromCharCode(code - 0x24d0 + 97)
  return inside && `\\textcircled{\\small ${inside}}`
}

/** A sign within running text; undefined for one that LaTeX can't have. */
export function textSign(sign: string): string | undefined {
  const own = IN_TEXT[sign]
  if (own !== undefined) return own
  if (/[\x20-\x7e\n]/.test(sign) || isLetter(sign)) return sign
  const inMath = mathSign(sign)
  if (inMath !== undefined) return inMath.trim() ? `$${inMath.trim()}$` : inMath
  const known = circled(sign) || (/\s/u.test(sign) ? ' ' : undefined)
  if (known !== undefined) return known
  // "ﬁ" out of a PDF file is "fi", and "Ⅱ" is "II".
  const plain = sign.normalize('NFKC')
  const [, above, below] = /^(\d+)⁄(\d+)$/.exec(plain) ?? []
  if (above) return `$\\tfrac{${above}}{${below}}$`
  const signs = plain === sign ? [] : [...plain].map(textSign)
  if (signs.length && signs.every((one) => one !== undefined)) return signs.join('')
  // A letter without its accent is better than none.
  return /^[a-z]/i.exec(sign.normalize('NFD'))?.[0]
}
