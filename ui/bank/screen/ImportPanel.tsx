/*
 * Shows the state of the two long jobs of the bank, the import of Word files and the check for
 * faulty questions, each read from its own store. While an import has progress, its panel takes
 * the whole place. Afterwards its error or report appears, with the panel of the check below. The
 * buttons call stopImport, stopCheck and closeReport, and the panels change when the stores do.
 */
import { memo } from 'react'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { useStore } from '../../common/store'
import type { FileImportReport, ImportReport } from '../import/report'
import { checkRun, stopCheck } from './checkRun'
import { closeReport, type ImportRun, importRun, stopImport } from './importRun'
import { type Figure, Figures, ProgressPanel } from './ProgressPanel'

/**
 * Drops figures whose value is 0, so that duplicates or failures are mentioned once there are
 * some.
 */
const present = (figures: Figure[]) => figures.filter(({ value }) => value)

/** What an import or a check is doing, or has done. */
export function WorkPanels() {
  const run = useStore(importRun, (state) => state)
  // Comes first, so a check that is under way is not drawn until the import has no progress left.
  // Below, an error and a report can stand together, as neither test excludes the other.
  if (run.progress) return <ImportPanel run={run} />
  return (
    <>
      {run.error && (
        <section className="work-panel" role="alert">
          <CloseButton />
          <p className="error">Chưa nhập được: {run.error}</p>
        </section>
      )}
      {run.report && <ImportSummary report={run.report} files={run.files} unread={run.unread} />}
      <CheckPanel />
    </>
  )
}

/**
 * Shared by the error and the summary, and both call the same closeReport.
 */
const CloseButton = () => (
  <button type="button" className="plain close" title="Ẩn báo cáo này" onClick={closeReport}>
    <Icon name="close" size={17} />
  </button>
)

/**
 * Must be drawn only with progress set, which WorkPanels sees to; the assertions rely on it. The
 * report may still be missing, and then the figures are empty and the last step has no detail.
 */
function ImportPanel({ run }: { run: ImportRun }) {
  const { progress, report, isStopping, options, name, files } = run
  const { done, total } = progress!
  // The test for a total above 0 matters: with 0 of 0 files the bare comparison would mark the
  // steps as finished before anything was read.
  const isDone = total > 0 && done === total
  // Mentions the number of workers from 2 upwards; for a single one the name of the step stays
  // plain.
  const workers = report && report.workers > 1 ? ` (${report.workers} lõi CPU song song)` : ''
  // The first two steps are done by the time there is progress, while the last two finish
  // together. After a press on stop the button stays disabled and its text says that the finished
  // files are being saved.
  return (
    <ProgressPanel
      title="Đang nhập đề vào Kho đề (trên máy, không cần mạng)"
      unit="file"
      progress={progress!}
      current={name}
      steps={[
        { name: 'Tìm file Word', detail: `${formatNumber(total)} file`, isDone: true },
        {
          name: 'Chọn chế độ nhập',
          detail: options?.onlyAnswered ? 'Chỉ câu có đáp án' : 'Tất cả câu',
          isDone: true,
        },
        {
          name: `Tách câu, công thức, hình${workers}`,
          detail: `${formatNumber(done)}/${formatNumber(total)}`,
          isDone,
        },
        {
          name: 'Phân loại lớp – chương – bài & lưu vào kho',
          detail: report ? `${formatNumber(report.added)} câu đã lưu` : undefined,
          isDone,
        },
      ]}
      figures={
        report
          ? [
              { name: 'câu tìm thấy', value: report.found },
              { name: 'câu mới vào kho', value: report.added, look: 'good' },
              { name: 'có đáp án', value: report.withAns },
              { name: 'có lời giải', value: report.withSol },
              ...present([
                { name: 'bỏ (chưa đáp án)', value: report.noAns, look: 'warning' },
                { name: 'câu trùng', value: report.dup },
                { name: 'file đã nhập trước', value: report.skipped },
                { name: 'file lỗi', value: report.failed.length, look: 'warning' },
              ]),
            ]
          : []
      }
    >
      <button type="button" disabled={isStopping} onClick={stopImport}>
        <Icon name="stop" size={17} />
        {isStopping ? 'Đang dừng – lưu các file đã nhập…' : 'Dừng và lưu (giữ các câu đã nhập)'}
      </button>
      <FileList files={files} />
    </ProgressPanel>
  )
}

/** Which files gave what; the latest comes first. */
const FileList = memo(({ files }: { files: readonly FileImportReport[] }) => {
  // Nothing is drawn before the first file is finished, so there is no empty box to unfold.
  if (!files.length) return null
  const failed = files.filter(({ error }) => error).length
  // Counts files with neither an error nor the mark of an identical file. Of 10 files with 1
  // failed and 2 identical, 7 are left.
  const useful = files.filter(({ error, same }) => !error && !same).length
  // The keys count from the oldest file. Of 3 files the top one has key 3; when a fourth is put
  // above it, it moves to index 1 and keeps 4 - 1 = 3. With the plain index each row would take
  // over the content of its neighbour.
  return (
    <details className="file-list">
      <summary>
        Đã xong {formatNumber(files.length)} file · {formatNumber(useful)} file có câu
        {failed > 0 && ` · ${formatNumber(failed)} lỗi`}
      </summary>
      <ul>
        {files.map(({ name, error, same, added, dup }, i) => (
          <li key={files.length - i} className={error ? 'failed' : ''}>
            <Icon name={error ? 'warning' : same ? 'copy' : 'check'} size={15} />
            <span title={name}>{name}</span>
            <small>
              {error ?? (same ? 'trùng file đã nhập' : `+${added} câu${dup ? ` · ${dup} trùng` : ''}`)}
            </small>
          </li>
        ))}
      </ul>
    </details>
  )
})

interface SummaryProps {
  report: ImportReport
  files: readonly FileImportReport[]
  /**
   * How many files the import did not get to; above 0 the summary asks to choose them again.
   */
  unread: number
}

function ImportSummary({ report, files, unread }: SummaryProps) {
  const { added, dup, sameFile, skipped, noAns, found, byType, withAns, withSol, failed } = report
  // The lower limit keeps the rate of questions per second finite. An import of 0 ms with 10
  // questions counts as 0.05 s and gives 200 per second.
  const seconds = Math.max(0.05, report.ms / 1000)
  // Short times are formatted with 1 as the second argument, those from ten seconds on with 0,
  // where a fraction tells little.
  const took = formatNumber(seconds, seconds < 10 ? 1 : 0)
  // A count of 0 makes its entry 0 instead of a text, and the filter then removes it. Each note
  // left is joined to the sentence with a comma in front.
  const notes = [
    dup && `bỏ qua ${formatNumber(dup)} câu trùng`,
    sameFile && `${formatNumber(sameFile)} file trùng y hệt`,
    skipped && `${formatNumber(skipped)} file đã nhập trước (chưa sửa) bỏ qua tức thì`,
    noAns && `bỏ ${formatNumber(noAns)} câu chưa có đáp án`,
  ].filter(Boolean)
  // The figures are left out when no question was found. Of the failures the first five are
  // written out, followed by an ellipsis if there are more.
  return (
    <section className="work-panel" aria-label="Kết quả nhập đề">
      <CloseButton />
      <p>
        Đã nhập <b>{formatNumber(added)}</b> câu mới từ {formatNumber(report.files)} file
        {notes.map((note) => `, ${note}`)} · {took} giây.
      </p>
      {unread > 0 && (
        <p>
          Còn {formatNumber(unread)} file chưa đọc. Thầy/cô chọn lại các file đó để nhập tiếp: file đã xong
          được bỏ qua.
        </p>
      )}
      {found > 0 && (
        <Figures
          figures={[
            { name: 'câu đã tách', value: found, look: 'good' },
            { name: 'trắc nghiệm', value: byType.tn },
            { name: 'đúng – sai', value: byType.ds },
            { name: 'trả lời ngắn', value: byType.tln },
            { name: 'tự luận', value: byType.tl },
            { name: 'có đáp án', value: withAns },
            { name: 'có lời giải', value: withSol },
            { name: 'câu/giây', value: Math.round(found / seconds) },
          ]}
        />
      )}
      {failed.length > 0 && (
        <p className="error">
          Không tách được: {failed.slice(0, 5).join('; ')}
          {failed.length > 5 && '…'}
        </p>
      )}
      <FileList files={files} />
    </section>
  )
}

/**
 * Draws nothing until a check has progress. The panel remains after the end with a new title and
 * without the stop button, so the numbers of fixed and bad questions can still be read. An error
 * appears above that button and doesn't hide the steps.
 */
function CheckPanel() {
  const { progress, fixed, bad, isDone, isStopping, error } = useStore(checkRun, (state) => state)
  // All hooks are called above this return, as their order must be the same in each render.
  if (!progress) return null
  const { done, total } = progress
  return (
    <ProgressPanel
      title={isDone ? 'Đã rà xong câu lỗi' : 'Đang rà câu lỗi trong Kho đề (máy vẫn dùng bình thường)'}
      unit="câu"
      progress={progress}
      steps={[
        {
          name: 'Đọc lại từng câu nhập từ Word',
          detail: total ? `${formatNumber(done)}/${formatNumber(total)}` : undefined,
          isDone,
        },
        {
          name: 'Thu nhỏ hình quá khổ (không đổi định dạng)',
          detail: `${formatNumber(fixed)} câu`,
          isDone,
        },
        {
          name: 'Gắn nhãn câu lỗi – ẩn khỏi kho, không bốc vào đề',
          detail: `${formatNumber(bad)} câu`,
          isDone,
        },
      ]}
      figures={[]}
    >
      {error && <p className="error">{error}</p>}
      {!isDone && (
        <button type="button" disabled={isStopping} onClick={stopCheck}>
          <Icon name="stop" size={17} /> {isStopping ? 'Đang dừng…' : 'Dừng'}
        </button>
      )}
    </ProgressPanel>
  )
}
