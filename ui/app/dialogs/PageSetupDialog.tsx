import { type FormEvent, useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { NumberInput } from '../../common/NumberInput'
import { DEFAULT_PAGE, OFFICE_PAGE, type PageSetup } from '../../editor/document/types'

const PRESETS = [
  { name: 'Đề kiểm tra', page: DEFAULT_PAGE },
  { name: 'Văn bản hành chính', page: OFFICE_PAGE },
]

const MARGIN = { least: 5, most: 60 }
const FIELDS = {
  top: { name: 'Trên', ...MARGIN },
  bottom: { name: 'Dưới', ...MARGIN },
  left: { name: 'Trái', ...MARGIN },
  right: { name: 'Phải', ...MARGIN },
  fontPt: { name: 'Cỡ chữ (pt)', least: 8, most: 36, step: 0.5 },
  lineHeight: { name: 'Giãn dòng (lần)', least: 1, most: 3, step: 0.05 },
}
type FieldName = keyof typeof FIELDS

interface PageSetupProps {
  page: PageSetup
  onChange: (page: PageSetup) => void
  onClose: () => void
}

export default function PageSetupDialog({ page, onChange, onClose }: PageSetupProps) {
  const [next, setNext] = useState(page)
  const values: Record<FieldName, number> = { ...next.marginMm, ...next }

  const field = (id: FieldName) => {
    const { name, ...range } = FIELDS[id]
    return (
      <label key={id} className="field">
        {name}
        <NumberInput
          hasDecimals
          {...range}
          data-autofocus={id === 'top' || undefined}
          value={values[id]}
          onChange={(value) =>
            setNext(
              id in next.marginMm
                ? { ...next, marginMm: { ...next.marginMm, [id]: value } }
                : { ...next, [id]: value },
            )
          }
        />
      </label>
    )
  }
  const apply = (event: FormEvent) => {
    event.preventDefault()
    // Lines that are set anew have the height that is chosen.
    const { asBefore: _, ...set } = next
    onChange(set)
    onClose()
  }

  return (
    <Dialog
      title="Thiết lập trang"
      width={480}
      className="settings"
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="submit" form="page-setup" className="primary" title="Áp dụng cho cả tài liệu (Enter)">
            Áp dụng
          </button>
        </>
      }
    >
      <div className="row">
        <span className="hint">Mẫu có sẵn:</span>
        {PRESETS.map((preset) => (
          <button
            key={preset.name}
            type="button"
            aria-pressed={next === preset.page}
            onClick={() => setNext(preset.page)}
          >
            {preset.name}
          </button>
        ))}
      </div>
      <form id="page-setup" onSubmit={apply}>
        <fieldset>
          <legend>Lề trang A4 (mm)</legend>
          {(['top', 'bottom', 'left', 'right'] as const).map(field)}
        </fieldset>
        <fieldset>
          <legend>Chữ của cả tài liệu</legend>
          {(['fontPt', 'lineHeight'] as const).map(field)}
        </fieldset>
        <label className="check">
          <input
            type="checkbox"
            checked={next.pageNumbers}
            onChange={({ target }) => setNext({ ...next, pageNumbers: target.checked })}
          />
          Đánh số trang khi in và xuất file
        </label>
      </form>
    </Dialog>
  )
}
