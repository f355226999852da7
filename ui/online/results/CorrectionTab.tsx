import { useState } from 'react'
import { safeFileName } from '../../common/fileNames'
import { Icon } from '../../common/Icon'
import { NumberInput } from '../../common/NumberInput'
import { fromOutside } from '../../common/outsideHtml'
import type { EditorHtml } from '../../editor/document/types'
import { renderMathElements } from '../../editor/math/typeset'
import { pageToPrint } from '../../editor/page/printCopy'
import { platformApi } from '../../shell/platformApi'
import {
  type CorrectionSheet,
  correctionLesson,
  correctionSheet,
  fixRate,
  rememberFixRate,
} from './correctionSheet'
import { GivenAnswers, Question } from './QuestionAnalysis'
import { percent } from './stats'

/** The rate from which questions are gone through again, and how to change it. */
export function useFixRate(): [number, (rate: number) => void] {
  const [rate, setRate] = useState(fixRate)
  return [
    rate,
    (typed) => {
      const next = Math.min(100, Math.max(1, Math.round(typed) || 1))
      rememberFixRate(next)
      setRate(next)
    },
  ]
}

const PAPER = `@page { size: A4; margin: 16mm 16mm 18mm 18mm }
body { padding: 0 1pt; background: #fff; color: #000; font: 12.5pt/1.45 "Times New Roman", "Liberation Serif", serif }
h2 { font-size: 17pt } h3 { border-top: .5pt solid #999; padding-top: 6pt; font-size: 13pt; break-after: avoid }
table { width: 100%; border-collapse: collapse } td { padding: 3pt 6pt; border: .5pt solid #555; vertical-align: top }
table.plain td { border: 0 } td p { margin: 0 } img { max-width: 100% }`

interface CorrectionTabProps extends Omit<CorrectionSheet, 'fromPercent'> {
  fixRate: number
  onFixRate: (rate: number) => void
  onWord: (html: EditorHtml, name: string) => void
  onDocument: (html: EditorHtml) => void
}

/** What many got wrong, and a sheet of it for the next lesson. */
export function CorrectionTab({ fixRate, onFixRate, onWord, onDocument, ...sheet }: CorrectionTabProps) {
  const [isBusy, setBusy] = useState(false)
  const { exam, questions, handedIn } = sheet
  const name = safeFileName(`Phieu chua bai ${exam.code} - ${exam.title}`, '').slice(0, 120)
  const write = () => correctionSheet({ ...sheet, fromPercent: fixRate })
  const savePdf = async () => {
    setBusy(true)
    const html = pageToPrint(renderMathElements(write()), name, PAPER)
    await platformApi.htmlPdf({ html, suggestedName: name }).finally(() => setBusy(false))
  }
  if (!handedIn) return <p className="empty hint">Chưa có bài nộp.</p>
  return (
    <>
      <div className="panel-tools">
        <label title="Hệ thống tự đếm câu học sinh làm sai (cả bỏ trống, đúng một phần) trên các bài đã nộp.">
          Lấy các câu có từ <NumberInput least={1} most={100} unit="%" value={fixRate} onChange={onFixRate} />{' '}
          % học sinh làm sai trở lên → <b>{questions.length} câu</b>
          {sheet.cls && ` (lớp ${sheet.cls})`}
        </label>
        <span className="spacer" />
        <button type="button" disabled={!questions.length} onClick={() => onWord(write(), name)}>
          <Icon name="docx" size={17} /> Xuất Word
        </button>
        <button type="button" disabled={!questions.length || isBusy} onClick={savePdf}>
          <Icon name="pdf" size={17} /> Xuất PDF
        </button>
        <button
          type="button"
          className="primary"
          disabled={!questions.length}
          title="Mở các câu này thành bài dạy: F5 để dạy trên bảng, F6 để trình chiếu"
          onClick={async () => onDocument(await correctionLesson(sheet))}
        >
          <Icon name="teach" size={17} /> Soạn bài chữa
        </button>
      </div>
      {!questions.length && (
        <p className="empty hint">
          Không có câu nào từ {fixRate}% học sinh làm sai trở lên. Hạ tỉ lệ xuống để xem thêm.
        </p>
      )}
      <ol className="analysis">
        {questions.map((question) => {
          const { id, type, label, right, of, key } = question
          return (
            <li key={id}>
              <Question
                label={label}
                type={type}
                html={exam.questions.find((one) => one.id === id)?.html ?? fromOutside('')}
              />
              <b className="fault">{percent(of - right, of)}% sai</b>
              <span>
                Đáp án: <b>{key}</b>
              </span>
              <GivenAnswers question={question} />
            </li>
          )
        })}
      </ol>
    </>
  )
}
