import { Fragment, type Node, Slice } from '@tiptap/pm/model'
import type { EditorView } from '@tiptap/pm/view'
import { notify } from '../../common/notice'

/** So many cells come at a time; more would hold up the window for too long. */
const CELLS = 20_000

/** A pasted table that is too long to come at once; undefined for anything else. */
export function longTable({ content }: Slice): Node | undefined {
  const table = content.childCount === 1 ? content.firstChild! : undefined
  if (table?.type.name !== 'table' || table.childCount * table.firstChild!.childCount <= CELLS)
    return undefined
  // Cells that hang down over several rows can't be parted.
  const isPlain = table.children.every((row) => row.children.every(({ attrs }) => attrs.rowspan === 1))
  return isPlain ? table : undefined
}

/** Until what came is seen and keys are heard. */
const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** Pastes the table part by part and tells how far it is; Escape ends it, and one undo takes all of it back. */
export async function pasteLongTable(view: EditorView, table: Node, cells = CELLS): Promise<void> {
  const atOnce = Math.ceil(cells / table.firstChild!.childCount)
  const rows = (from: number) => Fragment.from(table.children.slice(from, from + atOnce))
  const others = new Set(view.dom.querySelectorAll('table'))
  const first = new Slice(Fragment.from(table.copy(rows(0))), 0, 0)
  view.dispatch(view.state.tr.replaceSelection(first).scrollIntoView().setMeta('paste', true))
  const body = [...view.dom.querySelectorAll('table')].find((one) => !others.has(one))?.tBodies[0]

  const stop = new AbortController()
  const { signal } = stop
  const hear = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return
    event.stopPropagation()
    stop.abort()
    notify('Đã dừng dán bảng.')
  }
  addEventListener('keydown', hear, { capture: true, signal })
  let from = atOnce
  for (; from < table.childCount; from += atOnce) {
    notify(`Đang dán bảng: ${Math.round((100 * from) / table.childCount)} %. Thầy/cô bấm Esc để dừng.`)
    await painted()
    // Its user may have taken the table away, or closed the document.
    if (signal.aborted || !body?.isConnected) break
    const end = view.posAtDOM(body, body.childNodes.length)
    view.dispatch(view.state.tr.insert(end, rows(from)).setMeta('addToHistory', false))
  }
  if (from >= table.childCount) notify('Đã dán xong bảng.')
  stop.abort()
}
