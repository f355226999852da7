import { foldVietnamese } from '../../common/vietnamese'
import { parseExpression } from '../../figures/functions/expression'
import { expressionLatex } from '../../figures/functions/expressionLatex'
import { normalizeInput } from '../../figures/functions/readInput'

const SIGNS: Record<string, string> = { '≥': '\\ge ', '≤': '\\le ' }
/** They stand for numbers; x, y, t and e have their own meanings. */
const LETTERS = 'abcdfghklmnpqrsuvw'

const NAME = /^\s*([a-z]\s*\(\s*x\s*\)|[a-z](?:_?\d)?|delta|Δ)\s*(?==)/i

const nameLatex = (name: string): string =>
  name
    .replace(/\s/g, '')
    .replace(/^(\w)_?(\d)$/, '$1_{$2}')
    .replace(/^(?:delta|Δ)$/i, '\\Delta ')

/** "4ac" is a product, "toán" and "hóa học" are words that nobody took for signs. */
function hasWords(text: string, latex: string): boolean {
  const letters = latex.replace(/\\[a-zA-Z]+/g, ' ').toLowerCase()
  const marked = (text.toLowerCase().match(/\p{L}{2,}/gu) ?? []).filter(
    (word) => foldVietnamese(word) !== word,
  )
  return /[a-z]{4}/.test(letters) || marked.some((word) => letters.includes(foldVietnamese(word)))
}

/** The LaTeX of a formula that was typed or spoken; null when it is none. */
export function typeFormula(text: string): string | null {
  const parts = text
    .normalize()
    .replace(/>=/g, '≥')
    .replace(/<=/g, '≤')
    .replace(/\s(?:bằng|bang)\s/gi, ' = ')
    .trim()
    .split(/([=<>≤≥])/)
  try {
    const latex = parts
      .map((part, i) => {
        if (i % 2) return SIGNS[part] ?? part
        const [, name] = (i === 0 && NAME.exec(`${part}=`)) || []
        if (name && parts.length > 1) return nameLatex(name)
        return expressionLatex(parseExpression(normalizeInput(part, LETTERS).expr))
      })
      .join('')
    return hasWords(text.normalize(), latex) ? null : latex
  } catch {
    return null
  }
}
