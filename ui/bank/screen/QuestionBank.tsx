/*
 * Shows the question bank as a full-size dialog with filters, list, selection bar and the dialogs
 * that open over it. One bank state is made per opening and shared through context; Screen derives
 * the filtered list, the counts and the picked questions from it. Imports and checks live in
 * stores outside the components, and effects here watch them to reload the bank when they end. The
 * dialog asked for on entry and the automatic check both wait until loading and importing are
 * over.
 */
import { useCallback, useDeferredValue, useEffect, useMemo, useRef, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Empty } from '../../common/Empty'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { useStore } from '../../common/store'
import type { EditorDoc, EditorHtml } from '../../editor/document/types'
import { platformApi } from '../../shell/platformApi'
import { type RoleId, roleFeatures } from '../../shell/roles'
import AiImportDialog from '../aiImport/AiImportDialog'
import { type BankQuestion, type BankQuestionMeta, CHECK_VER } from '../record'
import { AiMessage } from './AiMessage'
import { AssignDialog } from './AssignDialog'
import {
  BankContext,
  createBankScreen,
  filterQuestions,
  keepPicked,
  useBank,
  useBankState,
} from './bankScreen'
import { CleanupDialog } from './CleanupDialog'
import { checkRun, runCheck } from './checkRun'
import { countQuestions } from './counts'
import { FilterColumn } from './FilterColumn'
import { type ImportChoices, ImportDialogs } from './ImportDialogs'
import { WorkPanels } from './ImportPanel'
import { importRun } from './importRun'
import type { BankTool, OpenDialog } from './openDialog'
import { FIRST_CHOICES, PaperDialog, type PaperDialogProps } from './PaperDialog'
import { QuestionList } from './QuestionList'
import { SelectionBar } from './SelectionBar'
import { SolutionDialog } from './SolutionDialog'
import { type Maker, Tools } from './Tools'
import { forgetWhole } from './wholeQuestions'
import './questionBank.css'

export interface QuestionBankProps {
  role: RoleId | null
  /**
   * The dialog to open on entry. "import" opens at once, the others after the questions have been
   * read.
   */
  tool?: BankTool
  /** The number from which on picked questions come into the open document; null when the bank was opened by itself. */
  pickAt: number | null
  /** Puts questions into the open document. */
  onInsert: (html: EditorHtml) => void
  /** Makes a document of its own of them. */
  onNewDoc: (doc: EditorDoc) => void
  /** Writes Word files into a new folder; true when they are there. */
  onSavePair: PaperDialogProps['onSavePair']
  /** Makes an online exam or a class game of whole questions. */
  onOnline: (questions: BankQuestion[]) => void
  /** Screens that make documents of the bank's questions, and open over it. */
  makers?: readonly Maker[]
  onClose: () => void
}

/** The bank of questions in a window of its own: to find, correct, fill and use it. */
export default function QuestionBank(props: QuestionBankProps) {
  // The initialiser runs once, so the state survives redraws; a role that changes while the bank
  // is open does not build a new one.
  const [bank] = useState(() => createBankScreen(props.role))
  // Returning forgetWhole makes it the cleanup, run when the bank closes.
  useEffect(() => {
    bank.load()
    return forgetWhole
  }, [bank])
  return (
    <BankContext value={bank}>
      <Screen {...props} />
    </BankContext>
  )
}

function Screen(props: QuestionBankProps) {
  const { role, tool, pickAt, onInsert, onNewDoc, onSavePair, onOnline, makers, onClose } = props
  const bank = useBank()
  // Selects the entire state, so any change to it redraws this component. The cards select
  // narrower parts for themselves.
  const { questions, isLoading, error, picked, filters, touched } = useBankState((state) => state)
  // An import needs no existing questions, so it need not wait for the bank to load.
  const [open, setOpen] = useState<OpenDialog>(tool === 'import' ? tool : null)
  // Kept here and not in PaperDialog, which is unmounted on closing; the choices are still there
  // when it opens again. The same goes for importChoices.
  const [choices, setChoices] = useState(FIRST_CHOICES)
  const [importChoices, setImportChoices] = useState<ImportChoices>({ set: '', pairAnswers: true })
  // The question whose solution is being edited. It is separate from open, so this dialog does not
  // replace the one named there.
  const [edited, setEdited] = useState<BankQuestionMeta | null>(null)
  const isImporting = useStore(importRun, ({ progress }) => progress !== null)
  // A finished check may keep its progress, hence the second condition; without it the bank would
  // count as working after the end.
  const isChecking = useStore(checkRun, ({ progress, isDone }) => progress !== null && !isDone)

  // The numbers beside the filters may trail a correction by a moment.
  const counted = useDeferredValue(questions)
  const counts = useMemo(() => countQuestions(counted), [counted])
  const filtered = useMemo(() => filterQuestions(questions, filters, touched), [questions, filters, touched])
  // Keeps the order in which questions were picked and drops ids that no longer exist: picked 3,
  // 1, 9 with 9 deleted gives questions 3 and 1. It looks in all questions, not the filtered ones,
  // so a filter does not shrink the selection.
  const chosen = useMemo(() => {
    if (!picked.size) return []
    const byId = new Map(questions.map((question) => [question.id, question]))
    return [...picked].flatMap((id) => byId.get(id) ?? [])
  }, [questions, picked])

  // What an import or a check has changed is shown when it ends.
  const isWorking = isImporting || isChecking
  // Holds the value of the previous run, so that only the change from working to idle reloads. On
  // mount both values are equal and the bank is not loaded a second time. If import and check
  // overlap, the reload waits for the later one.
  const wasWorking = useRef(isWorking)
  useEffect(() => {
    if (wasWorking.current && !isWorking) bank.load()
    wasWorking.current = isWorking
  }, [isWorking, bank])

  // The request is used up once. It is cleared even when the bank turns out empty, otherwise the
  // dialog would spring open later, as soon as questions arrive.
  const waiting = useRef(tool)
  useEffect(() => {
    if (isLoading || isImporting) return
    if (waiting.current && waiting.current !== 'import' && questions.length) setOpen(waiting.current)
    waiting.current = undefined
  }, [isLoading, isImporting, questions])

  // Older imports left questions that nobody has checked; those that come now are checked on their way.
  const hasLooked = useRef(false)
  // Runs at most one automatic check per opening. The ref is set before the test, so later changes
  // to the questions do not start another.
  useEffect(() => {
    if (isLoading || isImporting || hasLooked.current) return
    hasLooked.current = true
    // A record without chk counts as version 0 and is therefore due. Questions with an origin and
    // those marked manual are left out, whatever their version.
    const isUnchecked = ({ origin, manual, chk = 0 }: BankQuestionMeta) =>
      !origin && !manual && chk < CHECK_VER
    if (questions.some(isUnchecked)) runCheck(false)
  }, [questions, isLoading, isImporting])

  // Loading and a failed read do not count as empty; the invitation to import would be misleading
  // in both cases.
  const isEmpty = !isLoading && !error && !questions.length
  const close = () => setOpen(null)
  // The selection is handed to keepPicked before the window goes. A running import is not stopped
  // by leaving, so the teacher is told that it continues.
  const leave = () => {
    keepPicked(bank)
    if (isImporting) notify('Phần mềm vẫn đang nhập đề. Thầy/cô mở lại Kho đề để xem.')
    onClose()
  }
  const check = useCallback(() => void runCheck(true), [])
  // Keeps one identity across redraws. The cards are memoised, and a new function each time would
  // defeat that once it reaches them.
  const editSolution = useCallback((question: BankQuestionMeta) => setEdited(question), [])
  return (
    <Dialog
      className="question-bank"
      isFull
      title="Kho đề"
      onClose={leave}
      tools={
        <Tools
          shown={filtered.length}
          files={[...counts.sources.values()].reduce((sum, { size }) => sum + size, 0)}
          pickAt={pickAt}
          hasModules={!!roleFeatures(role).pembra && !!platformApi.pembraSync}
          makers={makers}
          onOpen={setOpen}
        />
      }
    >
      <div className="columns">
        {!isEmpty && <FilterColumn counts={counts} onCheck={isChecking ? undefined : check} />}
        <main>
          <div className="work-panels">
            <WorkPanels />
          </div>
          {error && (
            <p className="empty error" role="alert">
              {error}{' '}
              <button type="button" onClick={bank.load}>
                Thử lại
              </button>
            </p>
          )}
          {isLoading && <p className="empty hint">Đang mở kho…</p>}
          {isEmpty && !isImporting && <EmptyBank onOpen={setOpen} />}
          {questions.length > 0 && !filtered.length && <p className="empty">Không có câu nào như vậy.</p>}
          {filtered.length > 0 && <QuestionList questions={filtered} onEditSolution={editSolution} />}
          <AiMessage />
          {chosen.length > 0 && (
            <SelectionBar
              chosen={chosen}
              pickAt={pickAt}
              onInsert={onInsert}
              onOnline={roleFeatures(role).online ? onOnline : undefined}
              onOpen={setOpen}
            />
          )}
        </main>
      </div>
      {open === 'import' && (
        <ImportDialogs choices={importChoices} onChange={setImportChoices} onClose={close} />
      )}
      {open === 'ai' && <AiImportDialog onClose={close} />}
      {open === 'clean' && <CleanupDialog onClose={close} />}
      {open === 'assign' && <AssignDialog picked={chosen} onClose={close} />}
      {(open === 'drawn' || open === 'picked' || open === 'insert') && (
        <PaperDialog
          kind={open}
          picked={chosen}
          filtered={filtered}
          choices={choices}
          onChange={setChoices}
          onNewDoc={onNewDoc}
          onInsert={onInsert}
          onSavePair={onSavePair}
          onClose={close}
        />
      )}
      {edited && <SolutionDialog question={edited} onClose={() => setEdited(null)} />}
    </Dialog>
  )
}

/** The button comes when the bank has been read; another dialog may have been opened since then. */
function focusOnTop(button: HTMLElement | null): void {
  // Used as a ref, so it also runs with null on removal and then does nothing. Focus is taken when
  // it lies outside any dialog or in the button's own; when it lies in another dialog it stays
  // there.
  const focused = document.activeElement?.closest('dialog')
  if (!focused || focused === button?.closest('dialog')) button?.focus()
}

/**
 * Passes focusOnTop itself as the ref and not an inline function, which React would call again on
 * each redraw, pulling the focus back to the button.
 */
const EmptyBank = ({ onOpen }: { onOpen: (dialog: OpenDialog) => void }) => (
  <Empty icon="books" title="Kho đề đang trống">
    <p>
      Thầy/cô chọn các file Word đề cũ, hay cả thư mục. Phần mềm tự tách từng câu, nhận ra dạng câu, lớp,
      chương, chuyên đề, kèm đáp án và lời giải nếu có.
    </p>
    <button type="button" className="primary" ref={focusOnTop} onClick={() => onOpen('import')}>
      <Icon name="word" size={18} /> Nhập file Word
    </button>
    <button type="button" onClick={() => onOpen('ai')}>
      <Icon name="ai" size={18} /> Chỉ có file PDF hoặc ảnh chụp?
    </button>
  </Empty>
)
