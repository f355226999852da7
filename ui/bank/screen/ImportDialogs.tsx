/*
 * Leads the user from a choice of topic set and files to a running import, in up to three dialogs
 * of which one is shown at a time. The first sets the choices, which the caller owns, and obtains
 * files from the system picker or from a search of the computer. As soon as files are there, the
 * last dialog asks whether questions without an answer should come in too. That answer closes the
 * dialogs and starts runImport with everything gathered.
 */
import { useState } from 'react'
import { tell } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { type DocxFileEntry, pickDocxFiles } from '../../shell/pickDocxFiles'
import { platformApi } from '../../shell/platformApi'
import { useBank, useBankState } from './bankScreen'
import { ClassifyBy } from './ClassifyBy'
import { ExamSearchDialog } from './ExamSearchDialog'
import { runImport } from './importRun'
import './bankDialogs.css'

/** How the questions of Word files come into the bank. */
export interface ImportChoices {
  /** The id of the topic set that they belong to; empty for the school programme. */
  set: string
  /**
   * True when questions and answers are in separate files picked together; it is handed to
   * runImport unchanged.
   */
  pairAnswers: boolean
}

interface ImportDialogProps {
  choices: ImportChoices
  onChange: (choices: ImportChoices) => void
  onClose: () => void
}

/** First where the questions belong, then which files, then which of their questions. */
export function ImportDialogs({ choices, onChange, onClose }: ImportDialogProps) {
  // Undefined until something is found. Having a value is what moves the flow on to the last
  // dialog, so an empty list must not be stored here.
  const [files, setFiles] = useState<DocxFileEntry[]>()
  const [isSearching, setSearching] = useState(false)
  const bank = useBank()
  // Becomes null when the id is empty or no set has it, and the import then runs without a set.
  const set = useBankState(({ sets }) => sets.find(({ id }) => id === choices.set)) ?? null

  // The search is started before it is awaited so that the same promise can also go to the notice
  // shown for a folder. An empty result leaves the first dialog open: silently for single files,
  // with an explanation for a folder. A failure is told and leaves the dialog open as well.
  async function pick(folder: boolean) {
    try {
      const search = pickDocxFiles(folder)
      if (folder) notify('Đang tìm file Word…', search)
      const found = await search
      if (found.length) setFiles(found)
      else if (folder)
        notify(
          'Chưa thấy file Word (.docx) nào có đề trong thư mục. File đời cũ (.doc) thì thầy/cô mở trong Word, lưu thành .docx.',
        )
    } catch (error) {
      await tell('Chưa đọc được các file', reasonOf(error, 'Thầy/cô thử chọn lại, hoặc chọn ít file hơn.'))
    }
  }

  // Runs from the last dialog, which is drawn when files is set, hence the assertions. The dialogs
  // close first, so the import goes on without them, using the set and choices of the render in
  // which the button was pressed.
  async function start(onlyAnswered: boolean) {
    onClose()
    await runImport(files!, {
      set,
      pairAnswers: choices.pairAnswers,
      onlyAnswered,
      // A single file is meant, also when it hasn't changed.
      skipSeen: files!.length > 1,
    })
    // Reached after the import has ended: the bank then shows the Word questions of that set.
    // Without a set the filters stay as the user left them.
    if (set) bank.filter({ origin: 'word', set: set.id })
  }

  // Files are tested before the search flag, because the search dialog hands over its result
  // through setFiles and leaves isSearching true. In the other order the search would stay on the
  // screen.
  if (files) return <ChoiceDialog count={files.length} onChoose={start} onClose={onClose} />
  if (isSearching) return <ExamSearchDialog onPick={setFiles} onClose={() => setSearching(false)} />
  return (
    <FilesDialog
      choices={choices}
      onChange={onChange}
      onPick={pick}
      onSearch={() => setSearching(true)}
      onClose={onClose}
    />
  )
}

interface FilesDialogProps extends ImportDialogProps {
  /**
   * True asks for a whole folder, false for one or more single files.
   */
  onPick: (folder: boolean) => void
  onSearch: () => void
}

/**
 * Holds no state: each control sends back a full copy of the choices with one field replaced. The
 * button to search the computer is drawn where the platform has radarScan.
 */
function FilesDialog({ choices, onChange, onPick, onSearch, onClose }: FilesDialogProps) {
  return (
    <Dialog
      className="bank-dialog"
      title="Nhập file Word vào Kho đề"
      width={640}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          {platformApi.radarScan && (
            <button type="button" title="Không nhớ đề để ở đâu? Phần mềm tìm trên cả máy" onClick={onSearch}>
              <Icon name="search" size={18} /> Tìm trên máy
            </button>
          )}
          <button type="button" title="Lấy mọi file Word trong một thư mục" onClick={() => onPick(true)}>
            <Icon name="open" size={18} /> Chọn cả thư mục
          </button>
          <button
            type="button"
            className="primary"
            data-autofocus
            title="Chọn một hay nhiều file cùng lúc"
            onClick={() => onPick(false)}
          >
            <Icon name="word" size={18} /> Chọn file Word…
          </button>
        </>
      }
    >
      <ClassifyBy value={choices.set} onChange={(set) => onChange({ ...choices, set })} />
      <label className="check">
        <input
          type="checkbox"
          checked={choices.pairAnswers}
          onChange={(event) => onChange({ ...choices, pairAnswers: event.target.checked })}
        />
        <span>
          <b>Đề và đáp án nằm ở 2 file riêng</b> – chọn cả hai một lúc, phần mềm tự ghép
        </span>
      </label>
      <p className="hint">
        File có chữ “đáp án”, “lời giải”, “answer”, “key” trong tên được ghép vào file đề cùng tên: bảng “1.A
        2.B…”, “Correct Answer: B” và lời giải từng câu. Đề tiếng Anh chỉ có số “1.”, “2.” cũng tách được.
      </p>
    </Dialog>
  )
}

interface ChoiceDialogProps {
  count: number
  /**
   * True skips questions without an answer, false takes them all.
   */
  onChoose: (onlyAnswered: boolean) => void
  onClose: () => void
}

/**
 * Gets the number of files and not the list, and either button starts the import at once.
 * Cancelling here closes the whole flow and does not return to the choice of files.
 */
function ChoiceDialog({ count, onChoose, onClose }: ChoiceDialogProps) {
  return (
    <Dialog
      className="bank-dialog"
      title={`Tìm thấy ${formatNumber(count)} file Word`}
      width={560}
      onClose={onClose}
      footer={<CancelButton onClick={onClose} />}
    >
      <p>Nhập vào Kho đề những câu nào?</p>
      <div className="big-choices">
        <button type="button" data-autofocus onClick={() => onChoose(true)}>
          <b>Chỉ câu có đáp án</b>
          <span>Kho gọn, dùng ngay để chấm và trình chiếu.</span>
        </button>
        <button type="button" onClick={() => onChoose(false)}>
          <b>Nhập tất cả câu</b>
          <span>Lấy mọi câu hỏi tìm được, kể cả câu chưa có đáp án.</span>
        </button>
      </div>
      <p className="hint">
        Máy vẫn dùng bình thường trong lúc nhập. File đã nhập trước mà chưa sửa được bỏ qua tức thì.
      </p>
    </Dialog>
  )
}
