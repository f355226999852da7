import './letters' // math fields use them too
import { type InlineShortcutDefinitions, MathfieldElement } from 'mathlive'
import { obeyTemplateKey, typingRules } from './fieldTyping'
import { normalizeFormulaOutput, withoutNeedlessBrackets } from './latexText'
import { SHORTCUT_MACROS } from './shortcuts'
import { GREEK_NAMES } from './textFormula'
import './mathField.css'

MathfieldElement.fontsDirectory = null
MathfieldElement.soundsDirectory = null
MathfieldElement.decimalSeparator = ','
MathfieldElement.strings = {
  vi: {
    'keyboard.tooltip.symbols': 'Kí hiệu',
    'keyboard.tooltip.greek': 'Chữ Hi Lạp',
    'keyboard.tooltip.numeric': 'Số và phép tính',
    'keyboard.tooltip.alphabetic': 'Chữ cái',
    'tooltip.copy to clipboard': 'Chép',
    'tooltip.cut to clipboard': 'Cắt',
    'tooltip.paste from clipboard': 'Dán',
    'tooltip.redo': 'Làm lại',
    'tooltip.undo': 'Hoàn tác',
    'tooltip.toggle virtual keyboard': 'Bàn phím Toán',
    'tooltip.menu': 'Trình đơn',
  },
}
MathfieldElement.locale = 'vi'

const functions = 'sin cos tan cot arcsin arccos arctan ln min max'.split(' ')

/** What turns into mathematics while it is typed. Few on purpose: "or", "in" or "dx" are letters to a teacher. */
const INLINE_SHORTCUTS: InlineShortcutDefinitions = {
  ...Object.fromEntries(functions.map((name) => [name, `\\${name}`])),
  ...GREEK_NAMES,
  sqrt: '\\sqrt{#?}',
  can: '\\sqrt{#?}',
  int: '\\int_{#?}^{#?}',
  sum: '\\sum_{#?}^{#?}',
  lim: '\\lim_{#?}',
  log: '\\log',
  vec: '\\overrightarrow{#?}',
  '*': '\\cdot',
  '+-': '\\pm',
  '<>': '\\ne',
  '<=': '\\le',
  '>=': '\\ge',
  '~~': '\\approx',
  '->': '\\to',
  '=>': '\\Rightarrow',
  '<=>': '\\Leftrightarrow',
  '...': '\\ldots',
  '%': '\\%',
}

/** How a displayed formula's number, \tag{1.2}, looks there. */
const NUMBER = { def: '\\qquad(\\text{#1})', args: 1, expand: false, captureSelection: true }

/** Teaches a math field the program's shortcuts and typing rules. */
function installMathFieldMacros(field: MathfieldElement): void {
  const configure = () => {
    field.macros = { ...field.macros, ...SHORTCUT_MACROS, tag: NUMBER }
    field.inlineShortcuts = INLINE_SHORTCUTS
    field.menuItems = []
    field.smartSuperscript = false // the typing rules do it without breaking "x^10"
  }
  // Only a field that stands in the page can be configured.
  if (field.isConnected) configure()
  else field.addEventListener('mount', configure, { once: true })
  const handle = typingRules(field)
  field.addEventListener(
    'keydown',
    (event) => {
      const isCommand = event.ctrlKey || event.altKey || event.metaKey
      if (!(isCommand ? obeyTemplateKey(field, event) : handle(event))) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}

/** Firefox leaves the caret in the document when a script gives the field the focus, and writes the letters there. */
function bringCaretAlong(field: MathfieldElement): void {
  field.addEventListener('focus', () => {
    const place = field.shadowRoot!.activeElement
    if (place && navigator.userAgent.includes('Firefox')) getSelection()!.collapse(place, 0)
  })
}

/** What the field holds, as documents store it. */
export const fieldLatex = (field: MathfieldElement): string =>
  withoutNeedlessBrackets(normalizeFormulaOutput(field.getValue('latex-expanded')))

/** A field ready for Vietnamese school mathematics; its keyboard on the screen opens only on request. */
export function createMathField(latex = ''): MathfieldElement {
  const field = new MathfieldElement()
  field.popoverPolicy = 'off'
  field.mathVirtualKeyboardPolicy = 'manual'
  installMathFieldMacros(field)
  bringCaretAlong(field)
  field.value = latex
  return field
}

export const hideMathKeyboard = (): void => window.mathVirtualKeyboard.hide()

export function toggleMathKeyboard(field: MathfieldElement): void {
  const keyboard = window.mathVirtualKeyboard
  if (keyboard.visible) keyboard.hide()
  else keyboard.show()
  field.focus()
}

// Fetched before the first large root or bracket needs them, which would otherwise jump when they arrive.
for (const font of document.fonts) if (font.family.startsWith('KaTeX_')) void font.load()
