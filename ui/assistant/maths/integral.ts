import { integral } from '../../figures/functions/calculus'
import { compile } from '../../figures/functions/evaluate'
import type { AssistantCard } from '../card'
import { equalsNumber, numberText, shownNumber } from './numbers'
import { factorLatex, readExpression } from './read'

const BOUND = '([-−]?\\s*[\\p{L}\\d_.,/()π√^]+)'
const TO = '\\s*(?:đến|den|tới|toi|->|→)\\s*'
const OF = '(?:của|cua)?'
const FORMS = [
  new RegExp(`t[íi]ch ph[âa]n\\s+(?:từ|tu)?\\s*${BOUND}${TO}${BOUND}\\s+${OF}\\s*(?<expr>.+)$`, 'isu'),
  new RegExp(`t[íi]ch ph[âa]n\\s+${OF}\\s*(?<expr>.+?)\\s+(?:từ|tu)\\s+${BOUND}${TO}${BOUND}$`, 'isu'),
  /t[íi]ch ph[âa]n\s*_\{?([^{}^]+)\}?\^\{?([^{}\s]+)\}?\s*(?<expr>.+)$/isu,
]

export function solveIntegral(text: string): AssistantCard | null {
  const plain = text
    .replace(/∫|\\int/g, 'tích phân ')
    .replace(/\s+/g, ' ')
    .replace(/[\s?.]+$/, '')
  const match = FORMS.map((form) => form.exec(plain)).find(Boolean)
  if (!match) return null
  const bounds = match.slice(1).filter((part) => part !== match.groups!.expr)
  const expr = readExpression(match.groups!.expr.replace(/\s*\bd\s*x\s*$/i, ''))
  const [a, b] = bounds.map((bound) => compile(readExpression(bound, []))(Number.NaN))
  if (!Number.isFinite(a) || !Number.isFinite(b)) return null
  const [low, high] = [a, b].map((x) => shownNumber(x).latex)
  const shown = `\\int_{${low}}^{${high}}${factorLatex(expr)}\\,dx`
  const [from, to] = [Math.min(a, b), Math.max(a, b)]
  const area = from === to ? 0 : integral(expr, from, to)
  if (area === null)
    return {
      text: `Hàm số không liên tục trên đoạn [${numberText(from)}; ${numberText(to)}] nên không có tích phân này.`,
      math: shown,
    }
  const value = a > b ? -area : area
  const math = shown + equalsNumber(shownNumber(Math.abs(value) < 1e-13 ? 0 : value))
  return {
    text: 'Giá trị tích phân:',
    math,
    acts: [{ act: 'insertMath', arg: math, label: 'Chèn vào bài' }],
  }
}
