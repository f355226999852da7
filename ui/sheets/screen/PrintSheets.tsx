import { type ReactNode, useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'
import { NumberInput } from '../../common/NumberInput'
import { notify } from '../../common/notice'
import { platformApi } from '../../shell/platformApi'
import { keepNumbers, type OmrClassList } from '../classList'
import { type ReadExam, valueDoubt } from '../keySets'
import { clampLayout, LAYOUT_LIMITS, type OmrLayout, SHEET_PRESETS } from '../layout'
import {
  layoutDoubt,
  loadPrintOptions,
  type PrintOptions,
  printedPage,
  printTroubles,
  savePrintOptions,
  sheetFill,
  subjectOfTitle,
} from '../print'
import type { OmrKeySet } from '../score'
import { cleanExamTitle, renderSheetSvg } from '../sheet'
import './printSheets.css'

interface PrintSheetsProps {
  readExam: ReadExam
  classList: OmrClassList | null
  title: string
  keySet: OmrKeySet | null
  bookClasses: ReactNode
}

type Counts = OmrLayout & { tl: number }

const COUNTS: { key: keyof Counts; label: string; note: string; most: number }[] = [
  { key: 'n1', label: 'Phần I – trắc nghiệm A·B·C·D', note: 'tối đa 40', most: LAYOUT_LIMITS.n1 },
  { key: 'n2', label: 'Phần II – đúng / sai', note: 'tối đa 8', most: LAYOUT_LIMITS.n2 },
  { key: 'n3', label: 'Phần III – trả lời ngắn', note: 'tối đa 6', most: LAYOUT_LIMITS.n3 },
  { key: 'tl', label: 'Tự luận (không tô, chỉ ghi chú)', note: 'làm trên giấy riêng', most: 20 },
]

/** Blank answer sheets that fit the exam. */
export function PrintSheets({ classList, title, keySet, readExam, bookClasses }: PrintSheetsProps) {
  const [options, setOptions] = useState(loadPrintOptions)
  const [doc, setDoc] = useState<Counts | null>(null)
  const [making, setMaking] = useState<'pdf' | 'paper' | null>(null)
  const change = (changes: Partial<PrintOptions>) => setOptions((now) => ({ ...now, ...changes }))
  useEffect(() => {
    savePrintOptions(options)
  }, [options])

  // biome-ignore lint/correctness/useExhaustiveDependencies: the document can't change behind this screen
  useEffect(() => {
    let isShown = true
    readExam()
      .catch(() => null)
      .then((exam) => {
        if (!isShown || !exam) return
        const count = (type: string) => exam.answers.filter((answer) => answer.type === type).length
        const counts = { n1: count('tn'), n2: count('ds'), n3: count('tln'), tl: count('tl') }
        setDoc(counts)
        const { n1, n2, n3 } = counts
        setOptions((now) =>
          n1 + n2 + n3 && ['doc', 'key', SHEET_PRESETS[0].id].includes(now.src)
            ? { ...now, ...counts, src: 'doc' }
            : now,
        )
      })
    return () => {
      isShown = false
    }
  }, [])

  const layout = clampLayout(options)
  const [code] = keySet?.codes ?? []
  const key = code && { n1: code.p1.length, n2: code.p2.length, n3: code.p3.length }
  const choose = (src: string) => {
    const preset = SHEET_PRESETS.find(({ id }) => id === src)
    if (preset) change({ src, ...preset.cfg, tl: 0 })
    else if (src === 'doc' && doc) change({ src, ...doc })
    else if (src === 'key' && key) change({ src, ...key })
    else change({ src: 'custom' })
  }
  const sources = [
    doc && [
      'doc',
      `Theo đề đang soạn (${doc.n1} TN · ${doc.n2} Đ/S · ${doc.n3} TLN${doc.tl ? ` · ${doc.tl} tự luận` : ''})`,
    ],
    key && ['key', `Theo đáp án “${keySet?.title}” (${key.n1} · ${key.n2} · ${key.n3})`],
    ...SHEET_PRESETS.map(({ id, name }) => [id, name]),
    ['custom', 'Tự chọn số câu…'],
  ].filter((source) => !!source)
  const isKnown = sources.some(([id]) => id === options.src)

  const print = async (how: 'pdf' | 'paper') => {
    const { n1, n2, n3 } = layout
    if (!(n1 + n2 + n3)) return notify('Phiếu phải có ít nhất 1 câu trắc nghiệm.')
    setMaking(how)
    if (options.perStudent && classList) keepNumbers(classList)
    const copy = printedPage(options, title, classList)
    try {
      if (how === 'paper') await platformApi.print({ copy })
      else if (await platformApi.exportPDF({ copy, suggestedName: `Phiếu trả lời ${n1}-${n2}-${n3}` }))
        notify('Đã lưu PDF phiếu – in khổ A4, tỉ lệ 100% (không co giãn).')
    } finally {
      setMaking(null)
    }
  }

  const troubles = printTroubles(options, keySet, classList)
  const doubt = layoutDoubt(options, keySet)
  const unmarkable = keySet && valueDoubt(keySet)
  const pupils = classList?.rows.length ?? 0
  const sheets = options.perStudent && pupils ? pupils : options.copies
  const preview = renderSheetSvg(sheetFill(options, title), layout)
  return (
    <section className="tab-page print-page" role="tabpanel">
      <img className="preview" src={`data:image/svg+xml,${encodeURIComponent(preview)}`} alt="Phiếu sẽ in" />
      <div className="options">
        <h3>Phiếu tô theo đúng cấu trúc đề</h3>
        <label className="field">
          Mẫu đề
          <select value={isKnown ? options.src : 'custom'} onChange={({ target }) => choose(target.value)}>
            {sources.map(([id, name]) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        </label>
        <div className="counts">
          {COUNTS.map(({ key: part, label, note, most }) => (
            <label key={part} className="field">
              {label}
              <span>
                <NumberInput
                  placeholder="0"
                  empty={0}
                  most={most}
                  unit="câu"
                  value={options[part]}
                  onChange={(count) => change({ [part]: count, src: 'custom' })}
                />{' '}
                <small className="hint">{note}</small>
              </span>
            </label>
          ))}
        </div>
        {(['n1', 'n2', 'n3'] as const).some((part) => options[part] > LAYOUT_LIMITS[part]) && (
          <p className="doubt">
            Mẫu phiếu tối đa 40 câu Phần I, 8 câu Phần II, 6 câu Phần III – phần vượt sẽ bị cắt.
          </p>
        )}
        <label className="field">
          Tên kì thi / bài kiểm tra
          <input
            value={options.exam}
            placeholder={cleanExamTitle(title) || 'Ví dụ: KIỂM TRA CUỐI HỌC KÌ I – NĂM HỌC 2026–2027'}
            onChange={({ target }) => change({ exam: target.value })}
          />
        </label>
        <div className="row">
          <label className="field">
            Trường
            <input
              value={options.school}
              placeholder="Ví dụ: TRƯỜNG THPT …"
              onChange={({ target }) => change({ school: target.value })}
            />
          </label>
          <label className="field">
            Môn
            <input
              value={options.subject}
              placeholder={subjectOfTitle(title) || 'Ví dụ: Toán 12'}
              onChange={({ target }) => change({ subject: target.value })}
            />
          </label>
        </div>
        {bookClasses}
        <label className="check">
          <input
            type="checkbox"
            disabled={!pupils}
            checked={options.perStudent && pupils > 0}
            onChange={({ target }) => change({ perStudent: target.checked })}
          />
          <span>
            In sẵn họ tên + số báo danh từng học sinh{' '}
            <small className="hint">
              {pupils
                ? `(${pupils} phiếu)`
                : '(cần danh sách lớp: lấy từ sổ lớp, hay dán vào ở bước ② Đáp án)'}
            </small>
          </span>
        </label>
        {!(options.perStudent && pupils) && (
          <label className="field copies">
            Số tờ
            <NumberInput
              least={1}
              most={60}
              unit="tờ"
              value={options.copies}
              onChange={(copies) => change({ copies })}
            />
          </label>
        )}
        {troubles.map((trouble) => (
          <p key={trouble} className="error" role="alert">
            <Icon name="warning" size={18} /> {trouble}
          </p>
        ))}
        {doubt && (
          <p className="doubt" role="alert">
            <Icon name="warning" size={18} /> {doubt}{' '}
            <button type="button" onClick={() => choose('key')}>
              Theo đáp án
            </button>
          </p>
        )}
        {unmarkable && (
          <p className="doubt" role="alert">
            <Icon name="warning" size={18} /> {unmarkable} Thầy/cô sửa đề trước khi in.
          </p>
        )}
        <div className="row printing">
          <button
            type="button"
            className="primary"
            disabled={!!making || troubles.length > 0}
            onClick={() => print('pdf')}
          >
            {making === 'pdf' ? <span className="spinner" /> : <Icon name="pdf" size={18} />}{' '}
            {making === 'pdf' ? `Đang tạo PDF ${sheets} phiếu…` : 'Lưu PDF để in / photo'}
          </button>
          <button type="submit" disabled={!!making || troubles.length > 0} onClick={() => print('paper')}>
            <Icon name="print" size={18} /> In ngay
          </button>
        </div>
        <div className="advice">
          <b>Lưu ý để chấm chính xác</b>
          <ul>
            <li>
              Mỗi kiểu đề in một mẫu phiếu riêng – máy tự đọc cấu trúc ở dải ô nhỏ chân phiếu, không cần khai
              báo khi chấm.
            </li>
            <li>
              In khổ A4, tỉ lệ <b>100% / Actual size</b>. Không cắt xén, không viết vào các ô vuông đen.
            </li>
            <li>
              Học sinh tô bút chì 2B hoặc bút bi đen, tô kín ô. Tự luận làm giấy riêng, giáo viên tự cộng
              điểm.
            </li>
          </ul>
        </div>
      </div>
    </section>
  )
}
