/** A key of the picture; `shift` and `alpha` stand above it. */
export interface CalculatorKey {
  id: string
  face?: string
  shift?: string
  alpha?: string
  look?: 'sh' | 'al' | 'nav' | 'del' | 'eq'
}

const key = (id: string, rest: Omit<CalculatorKey, 'id'> = {}): CalculatorKey => ({ id, ...rest })

/** Six small keys in a row, for functions. */
export const UPPER_KEYS: readonly CalculatorKey[] = [
  key('SHIFT', { look: 'sh' }),
  key('ALPHA', { look: 'al' }),
  key('◀', { look: 'nav' }),
  key('▶', { look: 'nav' }),
  key('MENU', { shift: 'SETUP' }),
  key('ON'),
  key('OPTN'),
  key('CALC', { shift: 'SOLVE', alpha: '=' }),
  key('▲', { look: 'nav' }),
  key('▼', { look: 'nav' }),
  key('∫', { face: '∫▫', shift: 'd/dx' }),
  key('x', { alpha: 'Σ' }),
  key('□/□', { face: '▫⁄▫' }),
  key('√', { face: '√▫' }),
  key('x²'),
  key('x^', { face: 'x▫' }),
  key('log'),
  key('ln', { shift: 'e▫' }),
  key('(-)', { face: '(−)', alpha: 'A' }),
  key('°', { face: '° ′ ″', alpha: 'B' }),
  key('x⁻¹'),
  key('sin', { alpha: 'D' }),
  key('cos', { alpha: 'E' }),
  key('tan', { alpha: 'F' }),
  key('STO'),
  key('ENG'),
  key('('),
  key(')', { alpha: 'X' }),
  key('S⇔D', { alpha: 'Y' }),
  key('M+', { alpha: 'M' }),
]

/** Five large keys in a row, for numbers. */
export const LOWER_KEYS: readonly CalculatorKey[] = [
  ...['7', '8', '9'].map((id) => key(id)),
  key('DEL', { look: 'del' }),
  key('AC', { look: 'del' }),
  ...['4', '5', '6', '×', '÷', '1', '2', '3', '+', '−', '0', '.'].map((id) => key(id)),
  key('×10ˣ', { shift: 'π', alpha: 'e' }),
  key('Ans'),
  key('=', { look: 'eq' }),
]

/** The keys for a token of a script, and what they add to the line that is typed. */
interface Typed {
  keys: readonly string[]
  text: string
}

const typed = (keys: string, text = ''): Typed => ({ keys: keys.split(' '), text })

const TOKENS: readonly (readonly [tokens: string, typed: Typed])[] = [
  ['* x ×', typed('×', '×')],
  ['/ : ÷', typed('÷', '÷')],
  ['- −', typed('−', '−')],
  ['+', typed('+', '+')],
  [', .', typed('.', '.')],
  ['(-) neg', typed('(-)', '−')],
  ['x² x^2 ^2', typed('x²', '²')],
  ['x^ ^', typed('x^', '^')],
  ['□/□ frac a/b', typed('□/□', '⁄')],
  ['√ sqrt', typed('√', '√(')],
  ['∫ int', typed('∫', '∫(')],
  ['d/dx', typed('SHIFT ∫', 'd/dx(')],
  ...['log', 'ln', 'sin', 'cos', 'tan'].map((name) => [name, typed(name, `${name}(`)] as const),
  ['(', typed('(', '(')],
  [')', typed(')', ')')],
  ['X', typed('ALPHA )', 'X')],
  ['Y', typed('ALPHA S⇔D', 'Y')],
  ['π pi', typed('SHIFT ×10ˣ', 'π')],
  ['e', typed('ALPHA ×10ˣ', 'e')],
  ['Ans', typed('Ans', 'Ans')],
  ['SOLVE', typed('SHIFT CALC')],
  ['EQ', typed('ALPHA CALC', '=')],
  ['×10ˣ', typed('×10ˣ', '×10^')],
  ['x⁻¹', typed('x⁻¹', '⁻¹')],
  ['◀ ← LEFT', typed('◀')],
  ['▶ → RIGHT', typed('▶')],
  ['▲ ↑ UP', typed('▲')],
  ['▼ ↓ DOWN', typed('▼')],
  ['°', typed('°', '°')],
  ...['=', 'AC', 'DEL', 'SHIFT', 'ALPHA', 'MENU', 'OPTN', 'CALC', 'STO', 'ENG', 'ON', 'M+', 'S⇔D'].map(
    (name) => [name, typed(name)] as const,
  ),
]
const BY_TOKEN = new Map(
  TOKENS.flatMap(([tokens, found]) => tokens.split(' ').map((token) => [token, found])),
)

/** Unknown tokens are typed without a key. */
export function mapCalcToken(token: string): Typed {
  const text = token.trim()
  if (/^\d+(?:[.,]\d+)?$/.test(text)) {
    const digits = text.replace(',', '.')
    return { keys: [...digits], text: digits }
  }
  return BY_TOKEN.get(text) ?? { keys: [], text }
}
