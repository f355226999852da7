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
  '‰': '\\textperthousand{}',
  '§': '\\S{}',
  '©': '\\textcopyright{}',
  '®': '\\textregistered{}',
  '™': '\\texttrademark{}',
  ...Object.fromEntries([...'&%$#_{}'].map((sign) => [sign, `\\${sign}`])),
}

/** Signs that formulas lack in the common table. */
const IN_MATH: Record<string, string> = {
  '☐': '\\square ',
  '□': '\\square ',
  '■': '\\blacksquare ',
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
  '★': '\\bigstar ',
  '☆': '\\star ',
  '♥': '\\heartsuit ',
  '♦': '\\diamondsuit ',
  '♣': '\\clubsuit ',
  '♠': '\\spadesuit ',
  '↗': '\\nearrow ',
  '↘': '\\searrow ',
  '⇄': '\\rightleftarrows ',
  '⇆': '\\leftrightarrows ',
  '∃': '\\exists ',
  '∄': '\\nexists ',
  '∑': '\\sum ',
  '∏': '\\prod ',
  '∫': '\\int ',
  '∮': '\\oint ',
  '≃': '\\simeq ',
  '⊄': '\\not\\subset ',
  '⌊': '\\lfloor ',
  '⌋': '\\rfloor ',
  '⟨': '\\langle ',
  '⟩': '\\rangle ',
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

/** Latin letters, Vietnamese ones among them: the fonts have them all. */
const isLetter = (sign: string): boolean =>
  /[\p{Script=Latin}]/u.test(sign) && sign < 'Ɐ' && sign !== 'ª' && sign !== 'º'

/** ① to ⑳ and Ⓐ to ⓩ. */
function circled(sign: string): string | undefined {
  const code = sign.codePointAt(0)!
  const inside =
    code >= 0x2460 && code <= 0x2473
      ? String(code - 0x245f)
      : code >= 0x24b6 && code <= 0x24e9
        ? String.fromCharCode(code < 0x24d0 ? code - 0x24b6 + 65 : code - 0x24d0 + 97)
        : ''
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
  // "ﬁ" out of a PDF file is "fi".
  const plain = sign.normalize('NFKC')
  const signs = plain === sign ? [] : [...plain].map(textSign)
  return signs.length && signs.every((one) => one !== undefined) ? signs.join('') : undefined
}
