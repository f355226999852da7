import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { type CashUnit, SLIP_RULES, type SlipRules } from './slips'

interface UnitDialogProps {
  unit: CashUnit
  onChange: (unit: CashUnit) => void
  onClose: () => void
}

/** Whose name stands on slips and reports, and which circular its slips follow. */
export function UnitDialog({ unit, onChange, onClose }: UnitDialogProps) {
  const [typed, setTyped] = useState(unit)
  return (
    <Dialog
      className="cash-unit"
      title="Đơn vị"
      width={460}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button
            type="button"
            className="primary"
            onClick={() => {
              onChange({ ...typed, org: typed.org.trim() })
              onClose()
            }}
          >
            Lưu
          </button>
        </>
      }
    >
      <label className="field">
        Tên đơn vị in trên phiếu và báo cáo
        <input
          type="text"
          data-autofocus
          value={typed.org}
          onChange={(event) => setTyped({ ...typed, org: event.target.value })}
        />
      </label>
      <label className="field">
        Phiếu thu, phiếu chi theo mẫu của
        <select
          value={typed.slips}
          onChange={(event) => setTyped({ ...typed, slips: event.target.value as SlipRules })}
        >
          {Object.entries(SLIP_RULES).map(([id, { name }]) => (
            <option key={id} value={id}>
              {name}
            </option>
          ))}
        </select>
      </label>
    </Dialog>
  )
}
