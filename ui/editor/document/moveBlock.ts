import { type Editor, Extension } from '@tiptap/core'
import { TextSelection } from '@tiptap/pm/state'
import type { Direction } from './lines'

/** A paragraph, an item of a list or a row of a table changes places with its neighbour, with all that is selected. */
export const MoveBlock = Extension.create({
  name: 'moveBlock',
  addKeyboardShortcuts: () => ({
    'Alt-Shift-ArrowUp': ({ editor }) => move(editor, -1),
    'Alt-Shift-ArrowDown': ({ editor }) => move(editor, 1),
  }),
})

const MOVABLE_IN = /^(?:doc|table|bulletList|orderedList)$/

function move({ state, view }: Editor, way: Direction): boolean {
  const { $from, $to, anchor, head } = state.selection
  const range = $from.blockRange($to, (parent) => MOVABLE_IN.test(parent.type.name))
  if (!range) return false
  const { parent, startIndex, endIndex, start, end } = range
  const neighbour = parent.maybeChild(way < 0 ? startIndex - 1 : endIndex)
  if (!neighbour) return true
  const distance = way * neighbour.nodeSize
  const tr = state.tr.delete(
    way < 0 ? start - neighbour.nodeSize : end,
    way < 0 ? start : end + neighbour.nodeSize,
  )
  tr.insert(way < 0 ? end - neighbour.nodeSize : start, neighbour)
  const selection = TextSelection.between(tr.doc.resolve(anchor + distance), tr.doc.resolve(head + distance))
  view.dispatch(tr.setSelection(selection).scrollIntoView())
  return true
}
