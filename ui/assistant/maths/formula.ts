import { namesIn, parseExpression } from '../../figures/functions/expression'
import { expressionLatex } from '../../figures/functions/expressionLatex'
import { normalizeInput } from '../../figures/functions/readInput'

const SIGNS: Record<string, string> = { '≥': '\\ge ', '≤': '\\le ' }
/** They stand for numbers; x, y, t and e have their own meanings. */
const LETTERS = 'abcdfghklmnpqrsuvw'

const NAME = /^\s*([a-z]\s*\(\s*x\s*\)|[a-z](?:_?\d)?)\s*(?==)/i

/** The LaTeX of a formula that was typed or spoken; null when it is none. */
export function typeFormula(text: string): string | null {
  const parts = text
    .replace(/>=/g, '≥')
    .replace(/<=/g, '≤')
    .trim()
    .split(/([=<>≤≥])/)
  try {
    return parts
      .map((part, i) => {
        if (i % 2) return SIGNS[part] ?? part
        const [, name] = (i === 0 && NAME.exec(`${part}=`)) || []
        if (name && parts.length > 1) return name.replace(/\s/g, '').replace(/^(\w)_?(\d)$/, '$1_{$2}')
        const words = namesIn(parseExpression(normalizeInput(part).expr)).filter((one) => one !== 'pi')
        // "4ac" is a product, "hóa học" no formula.
        if (words.some((one) => one.length > 3)) throw new SyntaxError(part)
        return expressionLatex(parseExpression(normalizeInput(part, LETTERS).expr))
      })
      .join('')
  } catch {
    return null
  }
}
