import { AmountInput } from '../../../common/AmountInput'
import type { VoucherForm, VoucherLine } from '../../books/types'
import { useOffice } from '../context'
import { AccountPicker } from './pickers'
import { Rows } from './Rows'

interface FreeRowsProps {
  form: VoucherForm
  onChange: (lines: VoucherLine[]) => void
}

const FRESH: VoucherLine = { dr: '', cr: '', amt: 0 }

/** Debit and credit as an accountant writes them. */
export function FreeRows({ form, onChange }: FreeRowsProps) {
  const { partners } = useOffice().book
  return (
    <Rows
      titles={['Diễn giải', 'TK Nợ', 'TK Có', 'Số tiền', 'Đối tượng']}
      rows={form.lines}
      fresh={FRESH}
      onChange={onChange}
      cells={(row, set) => (
        <>
          <td>
            <input
              type="text"
              placeholder={form.desc}
              value={row.desc ?? ''}
              onChange={({ target }) => set({ desc: target.value })}
            />
          </td>
          <td>
            <AccountPicker title="TK Nợ" value={row.dr} onChange={(dr) => set({ dr })} />
          </td>
          <td>
            <AccountPicker title="TK Có" value={row.cr} onChange={(cr) => set({ cr })} />
          </td>
          <td>
            <AmountInput
              title="Số tiền"
              className="number price"
              mayBeNegative
              empty={0}
              value={row.amt}
              onChange={(amt) => set({ amt })}
            />
          </td>
          <td>
            <select
              title="Đối tượng"
              value={row.pid ?? ''}
              onChange={({ target }) => set({ pid: target.value || undefined })}
            >
              <option value="">—</option>
              {partners.map(({ id, name }) => (
                <option key={id} value={id}>
                  {name}
                </option>
              ))}
            </select>
          </td>
        </>
      )}
    />
  )
}
