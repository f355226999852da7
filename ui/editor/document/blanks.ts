import { type Editor, Extension } from '@tiptap/core'
import { type EditorState, Plugin, PluginKey, type Selection, TextSelection } from '@tiptap/pm/state'

/** What stands on a line of its own in a form until somebody writes who it is. */
export const UNNAMED = {
  parent: 'TÊN CQ, TC CHỦ QUẢN',
  agency: 'TÊN CƠ QUAN, TỔ CHỨC',
  unit: 'TÊN ĐƠN VỊ',
  issuer: 'THẨM QUYỀN BAN HÀNH',
  signer: 'QUYỀN HẠN, CHỨC VỤ NGƯỜI KÝ',
} as const

/** The dots of a form and its unnamed lines, which somebody's words will take the place of. */
const BLANK = new RegExp(`…{2,}|^(?:${Object.values(UNNAMED).join('|')})$`, 'g')

/** Below a signature; in a table with lines it is the title of a column. */
const SIGNED = /^Họ và tên$/g

interface Place {
  from: number
  to: number
  /** It was an empty cell. */
  isCell?: boolean
}

/** Where the words stand that took the place of dots or fill a cell that Tab led to, as long as the caret is among them. */
const filledPlace = new PluginKey<Place | null>('filledPlace')

/**
 * A click into a form's dots selects them, so that what is typed takes their place; a second one sets the caret there.
 * From there Tab goes to the next ones, and to the empty cells of tables on the way.
 */
export const Blanks = Extension.create({
  name: 'blanks',
  // In tables and lists Tab has a use of its own.
  priority: 200,
  addKeyboardShortcuts: () => ({
    Tab: ({ editor }) => leaveBlank(editor, 1),
    'Shift-Tab': ({ editor }) => leaveBlank(editor, -1),
  }),
  addProseMirrorPlugins: () => [
    new Plugin<Place | null>({
      key: filledPlace,
      state: {
        init: () => null,
        apply(tr, filled, before, { selection }) {
          const { docChanged, mapping } = tr
          const reached: Place | undefined = tr.getMeta(filledPlace)
          if (reached) return reached
          const place = docChanged ? (selectedBlank(before) ?? filled) : filled
          if (!place) return null
          const [from, to] = [mapping.map(place.from, -1), mapping.map(place.to, 1)]
          const isThere = selection.$from.sameParent(selection.$to) && selection.$from.start() <= from
          return isThere && from <= selection.from && selection.to <= to
            ? { from, to, isCell: filled?.isCell }
            : null
        },
      },
      props: {
        handleClick(view, pos, { shiftKey }) {
          const { state } = view
          const blank = view.editable && !shiftKey && blanksIn(state, pos).find((one) => one.to >= pos)
          if (!blank || blank.from > pos || blank.eq(state.selection)) return false
          view.dispatch(state.tr.setSelection(blank))
          return true
        },
      },
    }),
  ],
})

/** Those of the paragraph at this place. */
function blanksIn({ doc }: EditorState, pos: number): Selection[] {
  const place = doc.resolve(pos)
  const { parent, parentOffset } = place
  if (!parent.isTextblock) return []
  const start = pos - parentOffset
  const text = parent.textBetween(0, parent.content.size, null, ' ')
  const isSignature = place.depth > 3 && place.node(-3).attrs.plain
  return [...text.matchAll(BLANK), ...(isSignature ? text.matchAll(SIGNED) : [])].map(({ 0: dots, index }) =>
    TextSelection.create(doc, start + index, start + index + dots.length),
  )
}

const selectedBlank = (state: EditorState): Selection | undefined =>
  state.selection.empty
    ? undefined
    : blanksIn(state, state.selection.from).find((blank) => blank.eq(state.selection))

/** Whether the paragraph behind this place is all of a cell with lines, and empty. */
function isEmptyCell({ doc }: EditorState, pos: number): boolean {
  const place = doc.resolve(pos)
  const cell = place.parent
  return cell.type.name === 'tableCell' && cell.content.size === 2 && !place.node(-2).attrs.plain
}

/** All that is to be filled in: dots, and the empty cells of tables. */
function allBlanks(state: EditorState): Selection[] {
  const blanks: Selection[] = []
  state.doc.descendants((node, pos) => {
    if (!node.isTextblock) return true
    if (node.content.size) blanks.push(...blanksIn(state, pos + 1))
    else if (isEmptyCell(state, pos)) blanks.push(TextSelection.create(state.doc, pos + 1))
    return false
  })
  return blanks
}

function goTo({ state, view }: Editor, blank: Selection): void {
  const { from, to, empty } = blank
  const tr = state.tr.setSelection(blank).scrollIntoView()
  view.dispatch(empty ? tr.setMeta(filledPlace, { from, to, isCell: true }) : tr)
}

/** A form that has just been opened is filled in from its first place on. */
export function selectFirstBlank(editor: Editor): void {
  const [first] = allBlanks(editor.state)
  if (first) goTo(editor, first)
}

function leaveBlank(editor: Editor, way: 1 | -1): boolean {
  const { state } = editor
  const filled = filledPlace.getState(state)
  const place = selectedBlank(state) ?? filled
  // Back from a cell is the one before it, also when that is filled in.
  if (!place || (filled?.isCell && way < 0)) return false
  const blanks = allBlanks(state).filter(({ from, to }) => from !== place.from || to !== place.to)
  const next =
    way > 0 ? blanks.find(({ from }) => from >= place.to) : blanks.findLast(({ to }) => to <= place.from)
  if (next) goTo(editor, next)
  // Behind the last cell of all the table grows, as elsewhere.
  return Boolean(next) || !filled?.isCell
}
