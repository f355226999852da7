import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { DEFAULT_PAGE, OFFICE_PAGE, type PageSetup } from '../../editor/document/types'

const PRESETS = [
  { name: 'Đề kiểm tra', page: DEFAULT_PAGE },
  { name: 'Văn bản hành chính', page: OFFICE_PAGE },
]

const MARGIN = { min: 5, max: 60, step: 1 }
const FIELDS = {
  top: { name: 'Trên', ...MARGIN },
  bottom: { name: 'Dưới', ...MARGIN },
  left: { name: 'Trái', ...MARGIN },
  right: { name: 'Phải', ...MARGIN },
  fontPt: { name: 'Cỡ chữ (pt)', min: 8, max: 36, step: 0.5 },
  lineHeight: { name: 'Giãn dòng (lần)', min: 1, max: 3, step: 0.05 },
}
type FieldName = keyof typeof FIELDS

interface PageSetupProps {
  page: PageSetup
  onChange: (page: PageSetup) => void
  onClose: () => void
}

export default function PageSetupDialog({ page, onChange, onClose }: PageSetupProps) {
  /** What the fields start from: the page, or the preset chosen since. */
  const [base, setBase] = useState(page)
  const values: Record<FieldName, number> = { ...base.marginMm, ...base }

  const apply = (form: FormData) => {
    const read = (field: FieldName) => {
      const typed = Number.parseFloat(String(form.get(field)))
      return Number.isNaN(typed)
        ? values[field]
        : Math.min(FIELDS[field].max, Math.max(FIELDS[field].min, typed))
    }
    onChange({
      size: 'A4',
      marginMm: { top: read('top'), right: read('right'), bottom: read('bottom'), left: read('left') },
      fontPt: read('fontPt'),
      lineHeight: read('lineHeight'),
      ...(base.belowPt !== undefined && { belowPt: base.belowPt }),
      pageNumbers: form.has('pageNumbers'),
      ...(base.numbersOnTop && { numbersOnTop: true }),
    })
    onClose()
  }

  const field = (id: FieldName) => {
    const { name, ...range } = FIELDS[id]
    return (
      <label key={id} className="field">
        {name}
        <input
          name={id}
          type="number"
          lang="vi"
          {...range}
          defaultValue={values[id]}
          data-autofocus={id === 'top' || undefined}
          onFocus={(event) => event.target.select()}
        />
      </label>
    )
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
            aria-pressed={base === preset.page}
            onClick={() => setBase(preset.page)}
          >
            {preset.name}
          </button>
        ))}
      </div>
      <form
        id="page-setup"
        key={PRESETS.findIndex((preset) => preset.page === base)}
        noValidate
        action={apply}
      >
        <fieldset>
          <legend>Lề trang A4 (mm)</legend>
          {(['top', 'bottom', 'left', 'right'] as const).map(field)}
        </fieldset>
        <fieldset>
          <legend>Chữ của cả tài liệu</legend>
          {(['fontPt', 'lineHeight'] as const).map(field)}
        </fieldset>
        <label className="check">
          <input name="pageNumbers" type="checkbox" defaultChecked={base.pageNumbers} />
          Đánh số trang khi in và xuất file
        </label>
      </form>
    </Dialog>
  )
}
