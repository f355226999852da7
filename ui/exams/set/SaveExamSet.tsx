import type { Editor } from '@tiptap/core'
import { useEffect, useMemo, useRef, useState } from 'react'
import type { SavedBundle } from '../../../bridge/files'
import { isAnswerComplete } from '../../bank/answer'
import type { BankQuestion } from '../../bank/record'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { finishBeforeClosing } from '../../common/making'
import { reasonOf } from '../../common/reason'
import { Tabs } from '../../common/Tabs'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { questionsOf } from '../../editor/reading/paper'
import { questionLabels } from '../../editor/reading/readPaper'
import { ownQuestions } from '../../editor/reading/sharedText'
import { platformApi } from '../../shell/platformApi'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { type GivenAnswer, rememberAnswers, rememberedAnswers } from '../reading/answerMemo'
import { bankForExam, storeAnswers, wholeBank } from '../reading/examBank'
import { answeredRecords, withAnswers } from '../reading/givenAnswers'
import { answerDoubt, oddQuestions } from '../reading/oddQuestions'
import { parseExam } from '../reading/parseExam'
import { AnswerCheck } from './AnswerCheck'
import type { ExamSetOptions } from './buildSet'
import { CodeOptions } from './CodeOptions'
import { adoptKeySet, makeExamSetFiles, type Progress } from './examSetFiles'
import { MarkQuestion } from './MarkQuestion'
import { readSetOptions } from './setOptions'
import './saveExamSet.css'

export interface SaveExamSetProps {
  editor: Editor
  page: PageSetup
  /** The exam's title. */
  title: string
  /** The open document as a file, titled "Đề gốc". */
  original: () => string
  /** The file that the document was written to before the dialog opened; without one it isn't saved yet. */
  savedAs?: string
  /** Saves the document as any other; true when it was saved. */
  onPlainSave: () => Promise<boolean>
  onDone: (saved: SavedBundle) => void
  onClose: () => void
  /** Given when the dialog is opened to make test codes, not to save. */
  preset?: Partial<ExamSetOptions>
  /** Opens the dossier with the answers that were given here. */
  onDossier?: (given: ReadonlyMap<number, GivenAnswer>) => void
}

const OPTIONS = 'qor.examset'
const DOSSIER = {
  id: 'dossier',
  title: (
    <span title="Ra 1 file Word nộp trường: ma trận + bản đặc tả (CV 7991) + đề + đáp án">
      ③ Ma trận · Đặc tả
    </span>
  ),
} as const

const defaultFolder = () => {
  const today = new Date()
  const date = [today.getDate(), today.getMonth() + 1].map((part) => String(part).padStart(2, '0'))
  return `Đề thi-${date.join('-')}-${today.getFullYear()}`
}

/** Turns the open exam into a folder of test codes with their answers. */
export default function SaveExamSet(props: SaveExamSetProps) {
  const { editor, page, title, preset, savedAs, onClose } = props
  const [options, setOptions] = useState(() => ({ ...readJsonSetting(OPTIONS, readSetOptions), ...preset }))
  const [bank, setBank] = useState<BankQuestion[]>()
  const [given, setGiven] = useState<ReadonlyMap<number, GivenAnswer>>(new Map())
  const [step, setStep] = useState<'answers' | 'codes'>(preset ? 'answers' : 'codes')
  const [onlyMissing, setOnlyMissing] = useState(false)
  const [folder, setFolder] = useState(defaultFolder)
  const [progress, setProgress] = useState<Progress | null>(null)
  const [message, setMessage] = useState<{ text: string; isError?: boolean } | null>(null)

  const source = useMemo(() => editor.getJSON() as EditorDoc, [editor])
  useEffect(() => {
    bankForExam(source).then(setBank)
  }, [source])

  const exam = useMemo(() => bank && parseExam(source, bank), [bank, source])
  const questions = useMemo(() => exam && questionsOf(exam), [exam])
  const shown = useMemo(() => (exam ? ownQuestions(exam).map(({ nodes }) => nodes) : []), [exam])
  useEffect(() => {
    if (questions) setGiven((own) => new Map([...rememberedAnswers(questions), ...own]))
  }, [questions])

  const odd = useMemo(() => (exam ? oddQuestions(exam) : new Map<number, string>()), [exam])
  const doubts = useMemo(() => {
    const looks = (i: number) => (odd.has(i) ? `Đề của học sinh có thể còn dấu đáp án: ${odd.get(i)}.` : '')
    const found = (questions ?? []).map((question, i) =>
      [given.has(i) ? '' : answerDoubt(question), looks(i)].filter(Boolean).join(' '),
    )
    return new Map(found.flatMap((text, i) => (text ? [[i, text] as const] : [])))
  }, [questions, given, odd])

  const answered = useMemo(() => exam && withAnswers(exam, given), [exam, given])
  const current = answered ? questionsOf(answered) : []
  const missing = current.filter(({ type, answer }) => !isAnswerComplete(type, answer)).length
  const labels = answered ? questionLabels(answered) : []
  const codes = options.variants * options.codesPer

  const ask = exam?.habits.ask
  const isAsked = ask && [...ask.marks.keys()].some((i) => !current[i]?.answer)

  const work = useRef<AbortController>(null)
  const stop = () => work.current?.abort()

  async function build() {
    if (!questions || !answered || progress) return
    setMessage(null)
    writeJsonSetting(OPTIONS, options)
    setProgress({ text: 'Đang dựng các mã đề…', done: 0, total: codes })
    work.current = new AbortController()
    const { signal } = work.current
    try {
      rememberAnswers([...given].map(([i, answer]) => [questions[i], answer] as const))
      const completed = answeredRecords(questions, given)
      if (completed.length) await storeAnswers(completed)

      const job = {
        exam: answered,
        bank: options.variants > 1 ? await wholeBank() : [],
        options,
        title,
        page,
        schema: editor.schema,
        original: props.original,
      }
      const { files, set, keySet } = await finishBeforeClosing(makeExamSetFiles(job, setProgress, signal))
      signal.throwIfAborted()
      setProgress({ text: 'Đang lưu vào thư mục…', done: codes, total: codes })
      const saved = await platformApi.saveBundle({ folderName: folder.trim() || defaultFolder(), files })
      if (!saved) return
      const isKeyed = await adoptKeySet(keySet, set, job.schema).catch(() => false)
      props.onDone(saved)

      const notes = []
      if (!isKeyed)
        notes.push(
          'Chưa lưu được đáp án để chấm phiếu trên máy này – hãy mở file đáp án khi chấm, hoặc tạo lại.',
        )
      if (set.kept)
        notes.push(
          `${set.kept} lượt câu không tìm được câu tương tự trong Kho đề nên giữ nguyên câu gốc (đã thay ${set.replaced} lượt).`,
        )
      if (notes.length) setMessage({ text: `Đã lưu. Lưu ý: ${notes.join(' ')}` })
      else onClose()
    } catch (error) {
      if (signal.aborted) return
      const reason = reasonOf(
        error,
        'phần mềm gặp lỗi. Thầy/cô bấm “Chỉ lưu tài liệu này”, mở lại phần mềm rồi thử lần nữa.',
      )
      setMessage({ text: `Không lưu được: ${reason}`, isError: true })
    } finally {
      setProgress(null)
    }
  }

  async function savePlainly() {
    if (await props.onPlainSave()) onClose()
  }

  const isBusy = progress !== null
  // Whoever only wants to save presses the same keys again.
  useEffect(() => {
    if (preset || isBusy) return
    const press = (event: KeyboardEvent) => {
      if ((event.ctrlKey || event.metaKey) && event.code === 'KeyS' && !event.repeat) savePlainly()
    }
    window.addEventListener('keydown', press, true)
    return () => window.removeEventListener('keydown', press, true)
  })
  const isReady = current.length > 0
  return (
    <Dialog
      className="exam-set"
      title={preset ? 'Tạo mã đề' : 'Lưu đề thi'}
      width={860}
      onClose={isBusy ? stop : onClose}
      footer={
        <>
          {!preset && !savedAs && (
            <button type="button" onClick={savePlainly} disabled={isBusy} title="Ctrl+S lần nữa">
              Chỉ lưu tài liệu này
            </button>
          )}
          <span className="spacer" />
          {isBusy ? (
            <button type="button" title="Dừng, chưa lưu mã đề nào (Esc)" onClick={stop}>
              <Icon name="stop" size={18} /> Dừng
            </button>
          ) : (
            <CancelButton onClick={onClose} />
          )}
          {step === 'answers' ? (
            <button type="button" className="primary" onClick={() => setStep('codes')} disabled={!isReady}>
              {missing ? `Tiếp tục (còn ${missing} câu trống) →` : 'Tiếp: Tạo mã đề →'}
            </button>
          ) : (
            <button type="button" className="primary" onClick={build} disabled={!exam || isBusy}>
              <Icon name={preset ? 'codes' : 'save'} size={18} />
              {preset ? `Tạo ${codes} mã đề` : `Lưu bộ đề (${codes} mã)`}
            </button>
          )}
        </>
      }
    >
      {savedAs && (
        <p className="saved">
          <Icon name="check" size={18} /> Đã lưu tài liệu vào “{savedAs}”. Thầy/cô nhấn Esc nếu chưa cần tạo
          các mã đề.
        </p>
      )}
      <Tabs
        label="Các bước"
        tabs={[
          {
            id: 'answers',
            title: (
              <>① Kiểm tra đáp án {exam && (missing ? <b>{missing}</b> : <Icon name="check" size={16} />)}</>
            ),
          },
          { id: 'codes', title: '② Tạo mã đề' },
          ...(props.onDossier ? [DOSSIER] : []),
        ]}
        open={step}
        disabled={isBusy}
        onOpen={(next) => (next === 'dossier' ? props.onDossier?.(given) : setStep(next))}
      />

      {isAsked && (
        <MarkQuestion
          ask={ask}
          onAnswer={(marks) =>
            setGiven(
              new Map([...given, ...[...marks].map(([i, answer]) => [i, { type: 'ds', answer }] as const)]),
            )
          }
        />
      )}
      {!answered ? (
        <p className="hint">Đang đọc đề…</p>
      ) : step === 'answers' ? (
        <AnswerCheck
          questions={current}
          labels={labels}
          shown={shown}
          schema={editor.schema}
          given={given}
          doubts={doubts}
          onlyMissing={onlyMissing}
          onOnlyMissing={setOnlyMissing}
          onAnswer={(i, answer) => setGiven(new Map(given).set(i, answer))}
        />
      ) : (
        <CodeOptions
          questions={current}
          missing={missing}
          doubtful={[...doubts.keys()].filter((i) => odd.has(i) || current[i].answer).map((i) => labels[i])}
          options={options}
          onChange={setOptions}
          folder={folder}
          shownFolder={folder.trim() || defaultFolder()}
          onFolder={setFolder}
          disabled={isBusy}
          onFillIn={() => {
            setOnlyMissing(true)
            setStep('answers')
          }}
        />
      )}
      {progress && (
        <div className="progress" role="status">
          <progress value={progress.done} max={progress.total} />
          {progress.text}
        </div>
      )}
      {message && (
        <p className={`message ${message.isError ? 'failed' : ''}`} role="alert">
          {message.text}
        </p>
      )}
    </Dialog>
  )
}
