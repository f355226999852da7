/** How a key press is written in commands and shown to the user: "Ctrl+Shift+S", "Alt+1", "F1". */
export function keyName(event: KeyboardEvent): string {
  const { code } = event
  const hasModifier = event.altKey || event.ctrlKey || event.metaKey
  // With Alt, Shift or an input method the key may write another sign; its place then tells.
  const placed = hasModifier && (/^(?:Digit|Key)(.)$/.exec(code)?.[1] ?? SIGNS[code])
  const key = placed || NAMES[event.key] || event.key
  return [
    (event.ctrlKey || event.metaKey) && 'Ctrl',
    event.altKey && 'Alt',
    event.shiftKey && 'Shift',
    key.length === 1 ? key.toUpperCase() : key,
  ]
    .filter(Boolean)
    .join('+')
}

const SIGNS: Record<string, string> = {
  Equal: '=',
  Minus: '-',
  Comma: ',',
  Period: '.',
  BracketLeft: '[',
  BracketRight: ']',
}

const NAMES: Record<string, string> = { ' ': 'Space' }

/**
 * The keys whose meaning to the engine is ours too: those that write, choose and delete in fields, and those that close
 * the window. All its others lead out of the program: to its developer tools, its find bar, a new window, a new start.
 */
const WANTED = new RegExp(
  [
    /Ctrl\+(?:[ACVXYZ]|Shift\+[VZ]|(?:Shift\+)?(?:Arrow\w+|Home|End|Backspace|Insert|Enter)|Delete)/,
    /Ctrl\+(?:W|F4)|Shift\+F10|Alt\+(?:F4|Space|Tab|ArrowDown|ArrowUp)/,
  ]
    .map(({ source }) => `^(?:${source})$`)
    .join('|'),
)

export function leadsIntoEngine(event: KeyboardEvent): boolean {
  // It writes letters of other keyboards.
  if (event.getModifierState('AltGraph')) return false
  const name = keyName(event)
  return /^(?:Ctrl|Alt)\+.|^(?:Shift\+)?F\d|^Shift\+Escape$|^Browser|^Launch/.test(name) && !WANTED.test(name)
}
