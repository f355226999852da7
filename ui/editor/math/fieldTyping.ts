import type { MathfieldElement } from 'mathlive'
import { keyInField } from '../input/vietnameseKey'
import { expandShortcuts } from './shortcuts'
import { groupKeys } from './typedGroups'

/**
 * How a formula is typed here, on top of what math fields do by themselves: a backslash command is finished by the
 * blank key as in running text, words between quotation marks are Vietnamese, exponents and denominators end by themselves, and Tab
 * leaves a fraction whose boxes are filled. The answer is true for a key that the field must not see any more.
 */
export function typingRules(field: MathfieldElement): (event: KeyboardEvent) => boolean {
  const typeGroup = groupKeys(field)
  return (event) => typeGroup(event.key) || handleKey(field, event)
}

function handleKey(field: MathfieldElement, { key, shiftKey }: KeyboardEvent): boolean {
  if (field.mode === 'latex') return commandKey(field, key)
  if (key === 'Enter' && shiftKey) return field.executeCommand('addRowAfter') || true
  if (key === '"')
    return field.executeCommand(['switchMode', field.mode === 'text' ? 'math' : 'text']) || true
  if (key === 'Tab' && !shiftKey) return leaveGroup(field)
  if (key === 'Backspace') return deleteBackward(field)
  if (field.mode === 'text') return key.length === 1 && typeVietnamese(field, key)
  if (key === '|') return isChance(field) && field.insert('\\mid ', { format: 'latex' })
  // A blank right behind words would take the caret back into them.
  return key === ' ' && (!!before(field, textCharacter) || isEmptyRoot(field) || lowerLimit(field))
}

/** "P(B|A)": behind an event the bar is a condition, and begins no absolute value. */
function isChance(field: MathfieldElement): boolean {
  const event = /P([^P|]+)$/.exec(field.getValue(0, field.position, 'latex'))?.[1]
  return !!event && field.value.includes(`P\\left(${event}`)
}

/** "can 3": the blank would leave the root before anything stands in it. */
const isEmptyRoot = (field: MathfieldElement): boolean =>
  !field.selectionIsCollapsed && /\\(?:sqrt|overrightarrow)\{\\placeholder\{\}\}/.test(field.value)

/** "lim x->0 " was typed as it is read: what the letter goes to belongs below. */
function lowerLimit(field: MathfieldElement): boolean {
  const end = field.position
  const typed = /\\lim_\{\}([a-z]\\to.+)$/.exec(field.getValue(0, end, 'latex'))
  if (!typed) return false
  let start = end
  while (!field.getValue(start, end, 'latex').startsWith('\\lim')) start--
  field.selection = { ranges: [[start, end]] }
  return field.insert(`\\lim_{${typed[1]}}`, { format: 'latex', selectionMode: 'after' })
}

function commandKey(field: MathfieldElement, key: string): boolean {
  // Every character of the command has a place of its own before the caret.
  const typed = before(field, (latex) => latex)
  // "60\do+1": a sign behind a finished command belongs to the formula again.
  const sign = /^[-+=<>]$/.test(key) && !/\\(?:begin|left)/.test(typed) && isBalanced(typed)
  if (!sign && key !== ' ' && key !== 'Enter' && key !== 'Tab') return false
  const expanded = expandShortcuts(typed)
  if (expanded !== typed) {
    field.executeCommand(['complete', 'reject'])
    insertLatex(field, expanded)
    return !sign
  }
  if (sign) field.executeCommand(['complete', 'accept'])
  return false
}

const isBalanced = (latex: string) =>
  (latex.match(/[([{]/g)?.length ?? 0) === (latex.match(/[)\]}]/g)?.length ?? 0)

/** The run of characters before the caret that `read` finds in the LaTeX of single places. */
function before(field: MathfieldElement, read: (latex: string) => string | undefined): string {
  let text = ''
  for (let at = field.position; at > 0; at--) {
    const character = read(field.getValue(at - 1, at, 'latex'))
    if (!character) break
    text = character + text
  }
  return text
}

const textCharacter = (latex: string) => /^\\text\{(.)\}$/.exec(latex)?.[1]

function typeVietnamese(field: MathfieldElement, key: string): boolean {
  const change = keyInField(before(field, textCharacter), key)
  if (!change) return false
  for (let i = 0; i < change.back; i++) field.executeCommand('deleteBackward')
  return field.insert(change.text, { mode: 'text', format: 'latex' })
}

/** An exponent goes with its last sign: one that is empty can't be seen, and the next "^" would stand inside it. */
function deleteBackward(field: MathfieldElement): boolean {
  const emptyScripts = () => field.value.match(/[\^_]\{\}/g)?.length ?? 0
  const before = emptyScripts()
  field.executeCommand('deleteBackward')
  if (emptyScripts() > before) field.executeCommand('deleteBackward')
  return true
}

/** Goes to the next empty box, else out of the group around the caret; false at the outermost level, where Tab leaves the field. */
function leaveGroup(field: MathfieldElement): boolean {
  const stay = (event: Event) => event.preventDefault()
  field.addEventListener('move-out', stay)
  const start = field.position
  field.executeCommand('moveToNextPlaceholder')
  if (field.position === start) field.executeCommand('moveAfterParent')
  field.removeEventListener('move-out', stay)
  return field.position !== start
}

/** Puts LaTeX at the caret and selects its first empty box. */
export function insertLatex(field: MathfieldElement, latex: string): void {
  if (latex === '\\text{#?}') field.executeCommand(['switchMode', 'text'])
  else field.insert(latex, { format: 'latex', selectionMode: 'placeholder', scrollIntoView: true })
}

interface TemplateKey {
  /** As the guide shows it. */
  key: string
  code: string
  title: string
  act: (field: MathfieldElement) => unknown
}

const template = (key: string, code: string, title: string, latex: string): TemplateKey => ({
  key,
  code,
  title,
  act: (field) => insertLatex(field, latex),
})

/** The keys of the equation editor that Word had for twenty years; hands still know them. */
export const TEMPLATE_KEYS: readonly TemplateKey[] = [
  template('Ctrl+F', 'KeyF', 'Phân số', '\\frac{#?}{#?}'),
  template('Ctrl+R', 'KeyR', 'Căn bậc hai', '\\sqrt{#?}'),
  { key: 'Ctrl+H', code: 'KeyH', title: 'Số mũ', act: (field) => field.executeCommand('moveToSuperscript') },
  {
    key: 'Ctrl+L',
    code: 'KeyL',
    title: 'Chỉ số dưới',
    act: (field) => field.executeCommand('moveToSubscript'),
  },
  template('Ctrl+J', 'KeyJ', 'Chỉ số dưới và số mũ', '#@_{#?}^{#?}'),
  template('Ctrl+I', 'KeyI', 'Tích phân', '\\int_{#?}^{#?}'),
  template('Ctrl+9', 'Digit9', 'Ngoặc tròn', '\\left(#?\\right)'),
  template('Ctrl+[', 'BracketLeft', 'Ngoặc vuông', '\\left[#?\\right]'),
]

export function obeyTemplateKey(field: MathfieldElement, event: KeyboardEvent): boolean {
  if (!event.ctrlKey || event.altKey || event.shiftKey) return false
  const found = TEMPLATE_KEYS.find(({ code }) => code === event.code)
  found?.act(field)
  return found !== undefined
}
