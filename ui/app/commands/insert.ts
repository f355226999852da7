import { TextSelection, type Transaction } from '@tiptap/pm/state'
import { CellSelection, selectedRect } from '@tiptap/pm/tables'
import type { IconName } from '../../common/Icon'
import { notify } from '../../common/notice'
import { chooseFiles } from '../../shell/fileChooser'
import { buttonToCome } from '../buttons'
import { insertPictures } from '../text/pictures'
import { type Change, changeText } from '../text/repeat'
import type { Command, DocumentCommand } from './command'

const tableCommand = (
  id: string,
  title: string,
  label: string,
  icon: IconName,
  change: Change,
): DocumentCommand => ({
  id,
  title,
  label,
  icon,
  when: (state) => state.selection.table,
  run: (app) => changeText(app, change),
})

/** The cell in which a selection begins would be looked for where it ends, perhaps below the table. */
const startOfSelection = ({ tr }: { tr: Transaction }): boolean => {
  const { $from, $to } = tr.selection
  if (tr.selection instanceof TextSelection && !$from.sameParent($to))
    tr.setSelection(TextSelection.near($from))
  return true
}

/** With all rows or all columns goes the table. In a cell that lies on several, all there are, nobody knows which one is meant. */
const deleteLines =
  (which: 'hàng' | 'cột'): Change =>
  (c) =>
    c.command(({ state, commands }) => {
      const { map, top, bottom, left, right } = selectedRect(state)
      const [lines, all] = which === 'hàng' ? [bottom - top, map.height] : [right - left, map.width]
      if (lines < all) return which === 'hàng' ? commands.deleteRow() : commands.deleteColumn()
      const { selection } = state
      const isOneCell =
        !(selection instanceof CellSelection) || selection.$anchorCell.pos === selection.$headCell.pos
      if (all === 1 || !isOneCell) return commands.deleteTable()
      notify(`Ô này nằm trên mọi ${which}. Thầy/cô bấm vào một ô khác của ${which} cần xóa.`)
      return false
    })

export const insert = {
  table: {
    id: 'table',
    title: 'Chèn bảng: chọn số hàng, số cột',
    label: 'Bảng',
    icon: 'table',
    /** Rows and columns are chosen under its button. */
    async run({ state }) {
      state.set({ tab: 'insert' })
      const button = await buttonToCome('table')
      button?.focus()
      if (button?.ariaExpanded !== 'true') button?.click()
    },
  },
  picture: {
    id: 'picture',
    title: 'Chèn ảnh từ máy',
    label: 'Ảnh',
    icon: 'image',
    async run({ editor }) {
      const files = await chooseFiles({ accept: 'image/*', multiple: true })
      const inserted = await insertPictures(editor, files)
      if (inserted < files.length) notify('Có file không phải là ảnh hoặc bị hỏng nên chưa chèn được.')
    },
  },
  pageBreak: {
    id: 'pageBreak',
    title: 'Ngắt sang trang mới',
    label: 'Ngắt trang',
    icon: 'pageBreak',
    key: 'Ctrl+Enter',
    editorKey: true,
    run: ({ editor }) => editor.chain().focus().insertPageBreak().run(),
  },
  line: {
    id: 'line',
    title: 'Kẻ một đường ngang',
    label: 'Đường kẻ',
    icon: 'minus',
    run: ({ editor }) => editor.chain().focus().setHorizontalRule().run(),
  },
  rowAbove: tableCommand('rowAbove', 'Thêm hàng phía trên', 'Hàng trên', 'rowAbove', (c) => c.addRowBefore()),
  rowBelow: tableCommand('rowBelow', 'Thêm hàng phía dưới', 'Hàng dưới', 'rowBelow', (c) => c.addRowAfter()),
  columnLeft: tableCommand('columnLeft', 'Thêm cột bên trái', 'Cột trái', 'columnLeft', (c) =>
    c.addColumnBefore(),
  ),
  columnRight: tableCommand('columnRight', 'Thêm cột bên phải', 'Cột phải', 'columnRight', (c) =>
    c.addColumnAfter(),
  ),
  mergeCells: tableCommand('mergeCells', 'Gộp các ô đang chọn', 'Gộp ô', 'tableMerge', (c) => c.mergeCells()),
  splitCell: tableCommand('splitCell', 'Tách ô đã gộp', 'Tách ô', 'tableSplit', (c) =>
    c.command(startOfSelection).splitCell(),
  ),
  headerRow: tableCommand('headerRow', 'Hàng đầu là tiêu đề bảng', 'Tiêu đề', 'headerRow', (c) =>
    c.toggleHeaderRow(),
  ),
  deleteRow: tableCommand('deleteRow', 'Xóa hàng', 'Xóa hàng', 'trash', deleteLines('hàng')),
  deleteColumn: tableCommand('deleteColumn', 'Xóa cột', 'Xóa cột', 'trash', deleteLines('cột')),
  deleteTable: tableCommand('deleteTable', 'Xóa cả bảng', 'Xóa bảng', 'trash', (c) => c.deleteTable()),
  tableBorders: {
    id: 'tableBorders',
    title: 'Hiện hoặc ẩn đường viền của bảng',
    label: 'Viền bảng',
    icon: 'table',
    when: (state) => state.selection.table,
    active: (state) => state.selection.table && !state.selection.plainTable,
    run: ({ editor, state }) =>
      editor.chain().focus().updateAttributes('table', { plain: !state.get().selection.plainTable }).run(),
  },
} satisfies Record<string, Command>
