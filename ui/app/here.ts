import type { Editor } from '@tiptap/core'
import { NodeSelection, Selection } from '@tiptap/pm/state'
import { choicesAround, isStatement } from '../editor/questions/markAnswer'
import { roleFeatures } from '../shell/roles'
import type { App } from './app'
import { clipboard } from './commands/clipboard'
import { type Command, isFor, isReady } from './commands/command'
import { exam } from './commands/exam'
import { format } from './commands/format'
import { insert } from './commands/insert'
import { math } from './commands/math'
import { describeSelection } from './text/selection'

/** A right-click means what lies under it, unless that is part of what is selected already. */
export function selectHere({ view, state }: Editor, { clientX, clientY }: MouseEvent): void {
  const place = view.posAtCoords({ left: clientX, top: clientY })
  const { ranges } = state.selection
  if (
    !place ||
    ranges.some(({ $from, $to }) => $from.pos < $to.pos && $from.pos <= place.pos && place.pos <= $to.pos)
  )
    return
  const under = place.inside < 0 ? null : state.doc.nodeAt(place.inside)
  const selection =
    under?.isAtom && NodeSelection.isSelectable(under)
      ? NodeSelection.create(state.doc, place.inside)
      : Selection.near(state.doc.resolve(place.pos))
  view.dispatch(state.tr.setSelection(selection))
}

const edit: Command = {
  id: 'edit',
  title: 'Sửa',
  icon: 'edit',
  key: 'Enter',
  run: ({ editor }) => editor.chain().focus().keyboardShortcut('Enter').run(),
}

const tableCommands = (editor: Editor): Command[][] => [
  [insert.rowAbove, insert.rowBelow, insert.columnLeft, insert.columnRight],
  [
    ...(editor.can().mergeCells() ? [insert.mergeCells] : []),
    ...(editor.can().splitCell() ? [insert.splitCell] : []),
    insert.tableBorders,
  ],
  [insert.deleteRow, insert.deleteColumn, insert.deleteTable],
]

/** The commands for an element of the page, in sections; none where there is nothing to do. */
export function commandsHere({ editor, state }: App, target: Element): Command[][] {
  const copying: Command[] = Object.values(clipboard)
  if (target.matches('input, textarea')) return [copying]
  if (!editor.view.dom.contains(target)) return []
  const { selection, doc } = editor.state
  const node = selection instanceof NodeSelection ? selection.node : null
  const isPicture = node !== null && 'ox' in node.attrs
  const isEditable = node !== null && ('latex' in node.attrs || 'source' in node.attrs)
  const isAnswer = isStatement(selection.$from.parent) || choicesAround(doc, selection.from) !== null
  const info = describeSelection(editor.state)
  const sections: Command[][] = [
    isEditable ? [edit] : [],
    isAnswer ? [exam.markAnswer] : [],
    copying,
    isPicture ? [format.alignLeft, format.alignCenter, format.alignRight] : [],
    node ? [] : [math.quick, format.clearFormat],
    ...(info.table && !info.plainTable ? tableCommands(editor) : []),
  ]
  const now = { ...state.get(), selection: info }
  const features = roleFeatures(now.role)
  return sections
    .map((commands) => commands.filter((command) => isFor(command, features) && isReady(command, now)))
    .filter((commands) => commands.length)
}
