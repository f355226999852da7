/** A press of a key as the system's hook reports it. */
export interface PressedKey {
  keycode: number
  ctrlKey: boolean
  altKey: boolean
  shiftKey: boolean
  metaKey: boolean
}

const LABELS: Record<string, string> = {
  ArrowLeft: '←',
  ArrowRight: '→',
  ArrowUp: '↑',
  ArrowDown: '↓',
  Escape: 'Esc',
  Backspace: '⌫ Xóa',
  Delete: 'Del',
  Enter: 'Enter ⏎',
  PageUp: 'PgUp',
  PageDown: 'PgDn',
  Equal: '=',
  Minus: '-',
  Comma: ',',
  Period: '.',
  Slash: '/',
  Semicolon: ';',
  Quote: "'",
  BracketLeft: '[',
  BracketRight: ']',
  Backslash: '\\',
  Backquote: '`',
}

const MODIFIER = /^(Ctrl|Alt|Shift|Meta)/
/** They write nothing, and so are shown alone too. */
const SPECIAL = /^(F\d+|Escape|Tab|Enter|Delete|Insert|Home|End|PageUp|PageDown|Arrow.*|PrintScreen)$/

/** The names of an engine of hooks by their codes; the first of several counts. */
export function keyNames(codes: Record<string, number>): Map<number, string> {
  const names = new Map<number, string>()
  for (const [name, code] of Object.entries(codes)) if (!names.has(code)) names.set(code, name)
  return names
}

/** What the class sees of a key; nothing of what is typed. */
export function keyLabel(names: ReadonlyMap<number, string>, key: PressedKey): string[] | null {
  const name = names.get(key.keycode)
  if (!name || MODIFIER.test(name)) return null
  if (!key.ctrlKey && !key.altKey && !key.metaKey && !SPECIAL.test(name)) return null
  const modifiers = [
    key.ctrlKey && 'Ctrl',
    key.altKey && 'Alt',
    key.shiftKey && 'Shift',
    key.metaKey && 'Win',
  ].filter((one) => one !== false)
  return [...modifiers, LABELS[name] ?? name.replace(/^Numpad/, 'Num ')]
}
