/*
 * Turns questions of the bank into a document: a new one, a pair of Word files, or a piece for the
 * open document. The questions are either the picked ones or drawn by type from those that pass
 * the filters. The caller owns the choices, while the dialog holds the kind, the busy state and
 * the progress. One press on the main button loads the full questions, builds the content and
 * passes it to the callback for that kind. Writing a new document can be stopped halfway, which
 * leaves the dialog open.
 */
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { ask } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { NumberInput } from '../../common/NumberInput'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import type { EditorDoc, EditorHtml } from '../../editor/document/types'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { bankHydrate } from '../bank'
import { type BuildDocOptions, buildAnswerDocument, buildDocument, writeDocument } from '../papers'
import { keepTogether } from '../passages'
import { type BankQuestion, type BankQuestionMeta, langOf } from '../record'
import type { PaperKind } from './openDialog'
import {
  countTypes,
  drawPaper,
  NATIONAL_PAPER,
  PAPER_TYPES,
  type PaperCounts,
  withinReach,
} from './quickPaper'
import './bankDialogs.css'

/** What is made of the questions, kept while the bank is open. */
export interface PaperChoices {
  title: string
  groupByType: boolean
  solutions: boolean
  answerKey: boolean
  /** The same for a piece of the open document, where its table would stand above the next questions. */
  keyInside: boolean
  /** Questions and answers as two Word files. */
  isPair: boolean
  /**
   * The wish of the user, which may exceed what the present filters offer. It is cut down when it
   * is used, not here.
   */
  counts: PaperCounts
}

export const FIRST_CHOICES: PaperChoices = {
  title: '',
  groupByType: true,
  solutions: false,
  answerKey: true,
  keyInside: false,
  isPair: false,
  counts: NATIONAL_PAPER,
}

export interface PaperDialogProps {
  /** A new document of the picked questions or of some that are drawn, or a piece of the open one. */
  kind: PaperKind
  picked: readonly BankQuestionMeta[]
  /** Those that pass the filters, to draw from. */
  filtered: readonly BankQuestionMeta[]
  choices: PaperChoices
  onChange: (choices: PaperChoices) => void
  onNewDoc: (doc: EditorDoc) => void
  onInsert: (html: EditorHtml) => void
  /** Writes Word files into a new folder; true when they are there. */
  onSavePair: (
    folderName: string,
    files: { name: string; html?: EditorHtml; content?: EditorDoc }[],
  ) => Promise<boolean>
  onClose: () => void
}

export function PaperDialog(props: PaperDialogProps) {
  const { picked, filtered, choices, onChange, onClose } = props
  // Starts with the kind given by the caller; after that the radio buttons decide, and a later
  // change of the prop has no effect.
  const [kind, setKind] = useState(props.kind)
  // True from the press until everything has ended, also while questions are loaded or files
  // saved. The share below covers just the writing, the part that can be stopped.
  const [isBusy, setBusy] = useState(false)
  /** How much of a new document is written, from 0 to 1. */
  const [share, setShare] = useState<number | null>(null)
  // Holds a controller from the start of writing until make is finished, and null otherwise.
  const work = useRef<AbortController>(null)
  const available = countTypes(filtered)
  // Worked out anew in each render, so narrow filters limit the numbers shown without overwriting
  // the stored wish. With wider filters the old wish can come back.
  const counts = withinReach(choices.counts, available)
  const isNew = kind !== 'insert'
  // The choice of a pair is remembered between uses, but it must not count when a piece is
  // inserted.
  const isPair = isNew && choices.isPair
  // What the main button announces, and at 0 it is disabled. Drawn counts of 12, 4 and 6 give 22;
  // the other kinds take the number of picked questions.
  const total = kind === 'drawn' ? PAPER_TYPES.reduce((sum, type) => sum + counts[type], 0) : picked.length

  // Does nothing when no writing has begun. Otherwise the abort makes the writing fail, and make
  // ends without a message.
  const stop = () => work.current?.abort()

  // Each call gets a controller of its own, since an aborted one cannot be used again. The share
  // is cleared on success, failure and stop alike, which brings the cancel button back.
  async function write(questions: BankQuestion[], options: BuildDocOptions): Promise<EditorDoc> {
    work.current = new AbortController()
    try {
      // Shown at once: other updates wait until all is written.
      const show = (share: number) => flushSync(() => setShare(share))
      return await writeDocument(questions, options, show, work.current.signal)
    } finally {
      setShare(null)
    }
  }

  /** Pupils get the questions, their teacher the answers. Answers whether both are written. */
  async function makePair(questions: BankQuestion[], options: BuildDocOptions): Promise<boolean> {
    const english = langOf(questions) === 'en'
    // An empty title falls back to one in the language of the questions, because it names both the
    // folder and the files.
    const title = options.title || (english ? 'Worksheet' : 'Tài liệu từ Kho đề')
    const [paper, key] = english ? ['Questions', 'Answers'] : ['Đề', 'Đáp án']
    // The overrides stand after the spread, so the paper has no solutions or key whatever the user
    // chose for a single document. The options come without markAnswer too, so that the pupils'
    // paper is not asked to mark the answers.
    const content = await write(questions, { ...options, title, solutions: false, answerKey: false })
    const html = buildAnswerDocument(questions, { ...options, title, solutions: true })
    // The promise is kept so that the notice can follow the saving before it is awaited. The paper
    // goes over as a document and the answers as HTML.
    const saving = props.onSavePair(title, [
      { name: `${title} – ${paper}.docx`, content },
      { name: `${title} – ${key}.docx`, html },
    ])
    notify('Đang ghi 2 file Word…', saving)
    const isSaved = await saving
    if (isSaved) notify(`Đã tạo 2 file: Đề và Đáp án (${formatNumber(questions.length)} câu).`)
    return isSaved
  }

  // The order is load, keep together, build, close, hand over. The dialog closes after the content
  // is built, so that a failure or a stop before then leaves it open with all choices intact.
  async function make() {
    setBusy(true)
    try {
      // Drawing and picking yield just the listed data of the questions, so bankHydrate has to
      // load them before anything is written. Then keepTogether arranges them, before any
      // numbering. The picked list is read-only and is passed as a copy.
      const questions = keepTogether(
        await bankHydrate(kind === 'drawn' ? drawPaper(filtered, counts) : [...picked]),
      )
      const { groupByType, solutions } = choices
      // A new document and an inserted piece remember the answer table separately, so a change for
      // one doesn't alter the other.
      const answerKey = isNew ? choices.answerKey : choices.keyInside
      const title = isNew ? choices.title.trim() : ''
      const options: BuildDocOptions = { groupByType, solutions, answerKey, title, isExam: kind === 'drawn' }
      // Used for a single document and for a piece; the pair gets the plain options.
      const marked = { ...options, markAnswer: true }
      if (isPair) {
        // If the files were not saved, the dialog stays open for another try.
        if (await makePair(questions, options)) onClose()
      } else if (isNew) {
        const doc = await write(questions, marked)
        onClose()
        props.onNewDoc(doc)
      } else {
        const html = buildDocument(questions, marked)
        onClose()
        props.onInsert(html)
      }
    } catch (error) {
      // A stop by the user also arrives here as an error, but needs no message. The finally block
      // still runs and makes the dialog usable again.
      if (work.current?.signal.aborted) return
      await ask({
        title: 'Chưa tạo được tài liệu',
        text: reasonOf(error, 'Thầy/cô thử lại; nếu vẫn vậy, bỏ bớt vài câu rồi tạo lại.'),
        buttons: ['Đã hiểu'],
      })
    } finally {
      // Without this reset, the aborted signal of an earlier run would silence an error that comes
      // before the next writing begins.
      work.current = null
      setBusy(false)
    }
  }

  // The name must be a boolean field of the choices, since it is both read and replaced in the
  // copy that goes to the caller.
  const flag = (name: 'groupByType' | 'solutions' | 'answerKey' | 'keyInside' | 'isPair', text: string) => (
    <label className="check">
      <input
        type="checkbox"
        checked={choices[name]}
        onChange={(event) => onChange({ ...choices, [name]: event.target.checked })}
      />
      {text}
    </label>
  )

  // Closing means three things: while a document is written it stops the writing, during other
  // work it is not possible, and otherwise it closes the dialog. For a drawn paper the focus
  // belongs to the first number, else to the main button. There, undefined is used because React
  // would write false into a data attribute as text, and the attribute would still be present.
  return (
    <Dialog
      className="bank-dialog"
      title={
        !isNew
          ? `Chèn ${formatNumber(picked.length)} câu vào bài đang soạn`
          : kind === 'drawn'
            ? 'Tạo đề nhanh'
            : 'Tạo đề từ câu đã chọn'
      }
      width={640}
      onClose={share !== null ? stop : isBusy ? undefined : onClose}
      footer={
        <>
          {share !== null ? (
            <>
              <progress aria-label="Đang tạo tài liệu" value={share} />
              <button type="button" title="Dừng, chưa tạo tài liệu (Esc)" onClick={stop}>
                <Icon name="stop" size={18} /> Dừng
              </button>
            </>
          ) : (
            <CancelButton onClick={onClose} disabled={isBusy} />
          )}
          <button
            type="button"
            className="primary"
            data-autofocus={kind !== 'drawn' || undefined}
            disabled={isBusy || !total}
            onClick={make}
          >
            <Icon name={isPair ? 'save' : isNew ? 'new' : 'plus'} size={18} />
            {isPair ? 'Tạo 2 file Đề + Đáp án' : isNew ? `Tạo tài liệu (${formatNumber(total)} câu)` : 'Chèn'}
          </button>
        </>
      }
    >
      {isNew && (
        <>
          <fieldset className="options">
            <legend className="hint">Lấy câu</legend>
            <label className="check">
              <input
                type="radio"
                name="paper-source"
                checked={kind === 'drawn'}
                disabled={!filtered.length}
                onChange={() => setKind('drawn')}
              />
              <span>
                Bốc ngẫu nhiên từ <b>{formatNumber(filtered.length)}</b> câu đang lọc
              </span>
            </label>
            <label className="check">
              <input
                type="radio"
                name="paper-source"
                checked={kind === 'picked'}
                disabled={!picked.length}
                onChange={() => setKind('picked')}
              />
              <span>
                Dùng <b>{formatNumber(picked.length)}</b> câu đã chọn
              </span>
            </label>
          </fieldset>
          {kind === 'drawn' && (
            <Counts
              counts={counts}
              available={available}
              onChange={(counts) => onChange({ ...choices, counts })}
            />
          )}
          <label className="field">
            Tên tài liệu
            <input
              value={choices.title}
              placeholder="Ví dụ: Ôn tập Chương 1 – Ứng dụng đạo hàm"
              onChange={(event) => onChange({ ...choices, title: event.target.value })}
            />
          </label>
          {flag('isPair', 'Xuất thành 2 file Word riêng: đề cho học sinh và đáp án kèm lời giải')}
        </>
      )}
      {flag('groupByType', 'Gom theo dạng: Phần I trắc nghiệm, Phần II đúng sai… và đánh số lại')}
      {!isPair && flag('solutions', 'Kèm lời giải ngay sau mỗi câu (tài liệu cho giáo viên)')}
      {!isPair && flag(isNew ? 'answerKey' : 'keyInside', 'Thêm bảng đáp án trắc nghiệm ở cuối')}
    </Dialog>
  )
}

interface CountsProps {
  counts: PaperCounts
  /**
   * The upper limit for each type, counted from the filtered questions.
   */
  available: PaperCounts
  onChange: (counts: PaperCounts) => void
}

function Counts({ counts, available, onChange }: CountsProps) {
  // Passes all the counts through withinReach again, not just the changed one. The whole set of
  // counts is stored, so types that were cut down to the present filters are kept in that form
  // from then on.
  const set = (type: QuestionType, count: number) =>
    onChange(withinReach({ ...counts, [type]: count }, available))
  // The buttons stop at 0 and at the available number, and an emptied input counts as 0. The last
  // button brings back the national structure, again limited to what is available.
  return (
    <div className="counts">
      {PAPER_TYPES.map((type, i) => (
        <div key={type}>
          <span>{QTYPE_NAME[type]}</span>
          <button
            type="button"
            title="Bớt 1 câu"
            disabled={!counts[type]}
            onClick={() => set(type, counts[type] - 1)}
          >
            <Icon name="minus" size={16} />
          </button>
          <NumberInput
            aria-label={`Số câu ${QTYPE_NAME[type]}`}
            data-autofocus={i === 0 || undefined}
            placeholder="0"
            empty={0}
            most={available[type]}
            unit="câu"
            value={counts[type]}
            onChange={(count) => set(type, count)}
          />
          <button
            type="button"
            title="Thêm 1 câu"
            disabled={counts[type] >= available[type]}
            onClick={() => set(type, counts[type] + 1)}
          >
            <Icon name="plus" size={16} />
          </button>
          <small title="Số câu có trong các câu đang lọc">/ {formatNumber(available[type])}</small>
        </div>
      ))}
      <button type="button" onClick={() => onChange(withinReach(NATIONAL_PAPER, available))}>
        Cấu trúc đề 2025 (12 – 4 – 6)
      </button>
    </div>
  )
}
