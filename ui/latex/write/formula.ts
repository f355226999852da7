import { normalizeMathLatex } from '../../editor/math/latexText'
import { isValidLatex } from '../../editor/math/typeset'
import { joinScripts } from '../../word/equations/latexTables'
import { mathSign, textSign } from './signs'

const BEGINS_TEXT = /^\\(?:text|textrm|textbf|textit|mbox)\{/

/** The signs of a formula as LaTeX has them; words in it are set as text. */
function writeSigns(latex: string, onMissing: (sign: string) => void): string {
  let out = ''
  let depth = 0
  const write = (sign: string, written: string | undefined) => {
    if (written === undefined) onMissing(sign)
    else out += written
  }
  for (let at = 0; at < latex.length; ) {
    const opened = depth ? null : BEGINS_TEXT.exec(latex.slice(at, at + 9))
    if (opened) {
      out += opened[0]
      depth = 1
      at += opened[0].length
      continue
    }
    const sign = String.fromCodePoint(latex.codePointAt(at)!)
    at += sign.length
    if (depth) {
      const isEscaped = latex[at - 2] === '\\'
      if (sign === '{' && !isEscaped) depth++
      if (sign === '}' && !isEscaped) depth--
      write(sign, sign < '\x7f' ? sign : textSign(sign))
      continue
    }
    const word = sign > '\x7f' && mathSign(sign) === undefined && /^\p{Script=Latin}/u.test(sign)
    if (!word) {
      write(sign, mathSign(sign))
      continue
    }
    // "dương": the letters before the first accent belong to the word too.
    const before = /(?<![\\a-zA-Z])[a-zA-Z]+$/.exec(out)?.[0] ?? ''
    const rest = /^[\p{Script=Latin} ]*\p{Script=Latin}/u.exec(latex.slice(at))?.[0] ?? ''
    const letters = [...(sign + rest)].map((letter) => textSign(letter) ?? '').join('')
    out = `${out.slice(0, out.length - before.length)}\\text{${before}${letters}}`
    at += rest.length
  }
  return joinScripts(out)
}

const countOf = (latex: string, pattern: RegExp): number => latex.match(pattern)?.length ?? 0

/** Closes what was left open: half a formula must not stop the whole paper. */
function balanced(latex: string): string {
  let open = 0
  let out = ''
  for (const [piece] of latex.matchAll(/\\.|[^\\]|\\$/gsu)) {
    if (piece === '{') open++
    if (piece === '}' && !open) continue
    if (piece === '}') open--
    out += piece === '\\' ? '' : piece
  }
  out += '}'.repeat(open)
  const [left, right] = [countOf(out, /\\left(?![a-zA-Z])/g), countOf(out, /\\right(?![a-zA-Z])/g)]
  return '\\left.'.repeat(Math.max(0, right - left)) + out + '\\right.'.repeat(Math.max(0, left - right))
}

/** A bracket that begins a row would be taken for its distance from the one above. */
const ROW_BRACKET = /\\\\(?=\s*\[(?!\s*-?[\d.]+\s*(?:pt|em|ex|mm|cm|in|mu)\s*\]))/g

/** Words within a formula, or a sign that means something else to TeX. */
const OPEN_SIGN = /\\(?:text\w*|mbox|ce)\{(?:[^{}]|\{(?:[^{}]|\{[^{}]*\})*\})*\}|(?<!\\)[#$]/g

/** Words may hold formulas again: "\text{nếu $x>0$}", "\ce{->[$t$]}". A dollar without its fellow is money. */
function withFormulas(words: string): string {
  // In chemistry "#" is a triple bond.
  const escaped = words.startsWith('\\ce') ? words : words.replace(/(?<!\\)#/g, '\\#')
  return countOf(escaped, /(?<!\\)\$/g) % 2 ? escaped.replace(/(?<!\\)\$/g, '\\$') : escaped
}

/** A formula as the editor keeps it, in a form that every LaTeX takes. One that makes no sense stands as it was typed. */
export function adaptMathLatex(
  source = '',
  onMissing: (what: string) => void = () => {},
  display = false,
): string {
  const plain = normalizeMathLatex(source)
    .normalize('NFC')
    .trim()
    .replace(/\\math[rl]lap(?![a-zA-Z])/g, '')
    .replace(/\\([dt]frac)\s*(?=[^{\s])/g, '\\$1 ')
    .replace(/\\operatorname\*(?=\{)/g, '\\operatorname')
    .replace(/\\(begin|end)\{(aligned|gathered|split)\*\}/g, '\\$1{$2}')
    .replace(ROW_BRACKET, '\\\\{}')
    // A blank line ends a formula.
    .replace(/\n\s*\n/g, '\n')
    .replace(/\t/g, ' ')
    .replace(/(?<!\\)%/g, '\\%')
    .replace(OPEN_SIGN, (found) => (found.length > 1 ? withFormulas(found) : `\\${found}`))
  const missing: string[] = []
  const latex = balanced(writeSigns(plain, (sign) => missing.push(sign)))
  if (!isValidLatex(source, display) && !isValidLatex(latex, display)) {
    onMissing(source)
    return `\\texttt{${[...source].map((sign) => textSign(sign) ?? '').join('')}}`
  }
  for (const sign of missing) onMissing(sign)
  return latex
}
