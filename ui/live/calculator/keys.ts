import { type TemplateLetter, type Token, template } from './tokens'

/** What a key does: it writes tokens, with the cursor so far into them, or something that the machine knows. */
export type KeyAction = { write: readonly Token[]; caret?: number } | KeyCommand | 'unsupported'

export type KeyCommand =
  | 'shift'
  | 'alpha'
  | 'left'
  | 'right'
  | 'older'
  | 'newer'
  | 'on'
  | 'off'
  | 'menu'
  | 'setup'
  | 'clear'
  | 'delete'
  | 'nothing'
  | 'fraction'
  | 'store'
  | 'recall'
  | 'addToMemory'
  | 'takeFromMemory'
  | 'switchForm'
  | 'random'
  | 'calc'
  | 'solve'
  | 'equals'
  | 'equalsDecimal'

export interface CalculatorKey {
  id: string
  label: string
  does: KeyAction
  /** The legend for SHIFT, and what the key does then. */
  shift?: [legend: string, does: KeyAction]
  /** The legend for ALPHA; a capital letter is the variable that it writes, also after STO and RCL. */
  alpha?: string
}

type Legends = Pick<CalculatorKey, 'shift' | 'alpha'>

const key = (id: string, label: string, does: KeyAction, legends: Legends = {}): CalculatorKey => ({
  id,
  label,
  does,
  ...legends,
})
const write = (...tokens: Token[]): KeyAction => ({ write: tokens })
const inside = (letter: TemplateLetter, ...before: Token[]): KeyAction => ({
  write: [...before, ...template(letter)],
  caret: before.length + 1,
})
const digit = (n: string) => key(n, n, write(n))
const UNSUPPORTED = 'unsupported'

export const PAD: readonly CalculatorKey[] = [
  key('U', '▲', 'older'),
  key('L', '◀', 'left'),
  key('R', '▶', 'right'),
  key('D', '▼', 'newer'),
]

export const TOP_LEFT: readonly CalculatorKey[] = [
  key('shift', 'SHIFT', 'shift'),
  key('alpha', 'ALPHA', 'alpha'),
  key('optn', 'OPTN', UNSUPPORTED),
  key('calc', 'CALC', 'calc', { shift: ['SOLVE', 'solve'], alpha: '=' }),
]

export const TOP_RIGHT: readonly CalculatorKey[] = [
  key('menu', 'MENU', 'menu', { shift: ['SETUP', 'setup'] }),
  key('on', 'ON', 'on'),
  key('intg', '∫▭', UNSUPPORTED, { shift: ['d/dx', UNSUPPORTED] }),
  key('x', 'x', write('vx'), { alpha: 'X' }),
]

export const FUNCTION_KEYS: readonly CalculatorKey[] = [
  key('frac', '▭/▭', 'fraction', { shift: ['▭▭/▭', UNSUPPORTED] }),
  key('sqrt', '√▭', inside('r'), { shift: ['∛▭', inside('c')] }),
  key('sq', 'x²', write('²'), { shift: ['x³', write('³')] }),
  key('pow', 'x▭', inside('p'), { shift: ['▭√▭', inside('n')] }),
  key('logb', 'log▭▭', inside('L'), { shift: ['10▭', inside('p', '1', '0')] }),
  key('ln', 'ln', write('ln('), { shift: ['e▭', inside('p', 'ee')] }),
  key('neg', '(−)', write('~'), { shift: ['∠', UNSUPPORTED], alpha: 'A' }),
  key('dms', '°′″', write('°'), { shift: ['FACT', UNSUPPORTED], alpha: 'B' }),
  key('inv', 'x⁻¹', write('⁻'), { shift: ['x!', write('!')], alpha: 'C' }),
  key('sin', 'sin', write('sin('), { shift: ['sin⁻¹', write('asin(')], alpha: 'D' }),
  key('cos', 'cos', write('cos('), { shift: ['cos⁻¹', write('acos(')], alpha: 'E' }),
  key('tan', 'tan', write('tan('), { shift: ['tan⁻¹', write('atan(')], alpha: 'F' }),
  key('sto', 'STO', 'store', { shift: ['RCL', 'recall'] }),
  key('eng', 'ENG', UNSUPPORTED, { shift: ['←', UNSUPPORTED] }),
  key('lp', '(', write('('), { shift: ['%', write('%')] }),
  key('rp', ')', write(')'), { shift: [',', write(',')], alpha: 'X' }),
  key('sd', 'S⇔D', 'switchForm', { shift: ['a b/c⇔d/c', UNSUPPORTED], alpha: 'Y' }),
  key('mplus', 'M+', 'addToMemory', { shift: ['M−', 'takeFromMemory'], alpha: 'M' }),
]

export const NUMBER_KEYS: readonly CalculatorKey[] = [
  ...['7', '8', '9'].map(digit),
  key('del', 'DEL', 'delete', { shift: ['INS', 'nothing'] }),
  key('ac', 'AC', 'clear', { shift: ['OFF', 'off'] }),
  ...['4', '5', '6'].map(digit),
  key('mul', '×', write('*'), { shift: ['nPr', write('P')] }),
  key('div', '÷', write('/'), { shift: ['nCr', write('C')] }),
  ...['1', '2', '3'].map(digit),
  key('add', '+', write('+'), { shift: ['Pol', UNSUPPORTED] }),
  key('sub', '−', write('-'), { shift: ['Rec', UNSUPPORTED] }),
  { ...digit('0'), shift: ['Rnd', UNSUPPORTED] },
  key('dot', '.', write('.'), { shift: ['Ran#', 'random'] }),
  key('exp', '×10ˣ', inside('e'), { shift: ['π', write('pi')], alpha: 'e' }),
  key('ans', 'Ans', write('Ans'), { shift: ['DRG▸', UNSUPPORTED] }),
  key('eq', '=', 'equals', { shift: ['≈', 'equalsDecimal'] }),
]

const ALL = [...PAD, ...TOP_LEFT, ...TOP_RIGHT, ...FUNCTION_KEYS, ...NUMBER_KEYS]

export const keyById = (id: string): CalculatorKey => ALL.find((one) => one.id === id)!
