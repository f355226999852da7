import type { Editor } from '@tiptap/core'
import type { ModelEditRequest } from '../../editor/document/events'
import { isEmptyLine, leaveSelectedBlock } from '../../editor/document/leaveBlock'
import type { FigureNodeType } from '../../figures/types'
import { type App, openScreen, writtenNow } from '../app'
import type { FigureToEdit } from '../screenArgs'

export const NEW_FIGURE: FigureToEdit = { pos: null, source: '', model: null }

/** Puts a figure at the caret, or a changed one back in its place. */
export function placeFigure(
  editor: Editor,
  { pos }: Pick<FigureToEdit, 'pos'>,
  type: FigureNodeType,
  data: unknown,
  source: string,
): void {
  if (pos === null) {
    editor.view.focus()
    leaveSelectedBlock(editor)
    editor.commands.insertContent({ type, attrs: { data, source } })
    const { doc, selection } = editor.state
    if (isEmptyLine(doc.resolve(selection.to).nodeAfter)) leaveSelectedBlock(editor)
    return
  }
  const node = editor.state.doc.nodeAt(pos)
  if (!node || !('source' in node.attrs)) return
  const { schema, tr } = editor.state
  editor.view.dispatch(tr.setNodeMarkup(pos, schema.nodes[type], { ...node.attrs, data, source }))
}

function editFigure(app: App, { pos, type, data, source }: ModelEditRequest): void {
  const figure = { pos, source, model: data }
  const isSign = (data as { kind?: string } | null)?.kind === 'sign'
  if (type === 'graph') openScreen(app, 'function', { ...figure, mode: 'graph' })
  if (type === 'variationTable')
    openScreen(app, 'function', { ...figure, mode: isSign ? 'sign' : 'variationTable' })
  if (type === 'solid') openScreen(app, 'solid', figure)
  if (type === 'figure') openScreen(app, 'figure', figure)
}

/** A double click on a figure opens its dialog; answers how to stop listening. */
export function answerFigureEvents(app: App): () => void {
  const edit = ({ detail }: WindowEventMap['model:edit']) => editFigure(writtenNow(app), detail)
  window.addEventListener('model:edit', edit)
  return () => window.removeEventListener('model:edit', edit)
}
