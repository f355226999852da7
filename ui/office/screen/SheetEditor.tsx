import { useEffect, useRef } from 'react'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import type { PageSetup } from '../../editor/document/types'
import { activeSheet, leaveSheets, openSheets, useSheetBook } from '../book/sheetBook'
import { SHEET_COMMANDS } from '../commands/search'
import { SheetGrid } from '../grid/SheetGrid'
import { runSheetAction } from './actions'
import { ChartPanel } from './ChartPanel'
import { CommandBox } from './CommandBox'
import { clearDesk, commitEdit, focusSheet, setDesk, useDesk } from './desk'
import { FormulaBar } from './FormulaBar'
import { KeysDialog } from './KeysDialog'
import { NewSheetDialog } from './NewSheetDialog'
import { SheetTabs } from './SheetTabs'
import { keepFocus, Toolbar } from './Toolbar'
import { setDocument } from './toDocument'
import { useComputing } from './useComputing'
import './sheetEditor.css'
import './grid.css'

interface SheetEditorProps {
  /** Puts a table or a chart where the caret of the open document is. */
  onInsertHtml: (html: string) => void
  /** Those of that document. */
  page?: PageSetup
  onClose: () => void
}

async function open(): Promise<void> {
  const damaged = await openSheets()
  if (damaged)
    notify(
      `Có ${damaged} trang tính chưa đọc được. Phần mềm vẫn giữ nguyên dữ liệu của các trang ấy trên máy.`,
    )
}

/** The spreadsheet, over the whole window. */
export default function SheetEditor({ onInsertHtml, page, onClose }: SheetEditorProps) {
  const isOpen = useSheetBook(({ sheets }) => sheets !== null)
  const isEmpty = useSheetBook(({ sheets }) => sheets?.length === 0)
  const unreadable = useSheetBook((book) => book.unreadable)
  const dialog = useDesk((desk) => desk.dialog)
  useEffect(() => {
    open()
    return () => {
      clearDesk()
      // What can't be stored is told, and stays ours.
      leaveSheets().catch(() => {})
    }
  }, [])
  useEffect(() => setDocument({ insert: onInsertHtml, page }), [onInsertHtml, page])
  // A dialog that goes leaves the keys to the sheet, not to the button that has opened it.
  const hasKeys = isOpen && !unreadable && !isEmpty && !dialog
  const shown = useSheetBook(({ active }) => active)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each sheet has a field of its own
  useEffect(() => {
    if (hasKeys) focusSheet()
  }, [hasKeys, shown])
  const close = () => {
    commitEdit()
    onClose()
  }
  const closeDialog = () => setDesk({ dialog: null })
  const importFile = () => runSheetAction('import')
  return (
    <>
      <Dialog
        className="sheet-editor"
        isFull
        title="Bảng tính"
        onClose={close}
        onEscape={focusSheet}
        tools={isOpen && !isEmpty && <FileTools />}
      >
        <div className="sheet-editor-body" data-own-help>
          {unreadable && (
            <div className="sheet-trouble" role="alert">
              <h3>Chưa mở được bảng tính</h3>
              <p>{unreadable}</p>
              <button type="button" className="primary" onClick={open}>
                Thử lại
              </button>
            </div>
          )}
          {isOpen && !unreadable && <Sheets />}
        </div>
      </Dialog>
      {dialog === 'keys' && <KeysDialog commands={SHEET_COMMANDS.length} onClose={closeDialog} />}
      {isOpen && !unreadable && (isEmpty || dialog === 'new') && (
        <NewSheetDialog onClose={isEmpty ? close : closeDialog} onImport={importFile} />
      )}
    </>
  )
}

const FileTools = () => (
  <>
    <button type="button" className="plain" onMouseDown={keepFocus} onClick={() => runSheetAction('new')}>
      <Icon name="plus" size={18} /> Mới / Mẫu
    </button>
    <button type="button" className="plain" onMouseDown={keepFocus} onClick={() => runSheetAction('import')}>
      <Icon name="open" size={18} /> Mở Excel
    </button>
    <button type="button" className="plain" onMouseDown={keepFocus} onClick={() => runSheetAction('export')}>
      <Icon name="toExcel" size={18} /> Xuất Excel
    </button>
    <button
      type="button"
      className="primary sheet-to-document"
      title="Chèn vùng chọn (hoặc cả bảng) vào tài liệu đang soạn"
      onMouseDown={keepFocus}
      onClick={() => runSheetAction('todoc')}
    >
      <Icon name="docx" size={18} /> Đưa vào tài liệu
    </button>
  </>
)

function Sheets() {
  const sheet = useSheetBook(activeSheet)
  const unstored = useSheetBook((book) => book.unstored)
  const field = useRef<HTMLTextAreaElement>(null)
  useComputing(sheet)
  return (
    <>
      <CommandBox />
      <Toolbar />
      <FormulaBar field={field} />
      {unstored && (
        <p className="sheet-unstored" role="alert">
          <Icon name="warning" size={18} /> Thay đổi mới nhất chưa lưu được. {unstored}
        </p>
      )}
      <SheetGrid key={sheet.id} sheet={sheet} field={field} />
      <ChartPanel />
      <SheetTabs />
    </>
  )
}
