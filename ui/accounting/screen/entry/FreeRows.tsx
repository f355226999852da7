import { Icon } from '../../../common/Icon'
import { IconButton } from '../../../common/IconButton'
import type { VoucherForm, VoucherLine } from '../../books/types'
import { useOffice } from '../context'
import { AcctNumberInput } from '../NumberInput'
import { AccountPicker } from './pickers'

interface FreeRowsProps {
  form: VoucherForm
  onChange: (lines: VoucherLine[]) => void
}

/** Debit and credit as an accountant writes them. */
export function FreeRows({ form, onChange }: FreeRowsProps) {
  const { partners } = useOffice().book
  const rows = form.lines
  const set = (index: number, patch: Partial<VoucherLine>) =>
    onChange(rows.map((row, i) => (i === index ? { ...row, ...patch } : row)))
  return (
    <div className="acct-items">
      <table>
        <thead>
          <tr>
            <th>Diễn giải</th>
            <th>TK Nợ</th>
            <th>TK Có</th>
            <th>Số tiền</th>
            <th>Đối tượng</th>
            <th />
          </tr>
        </thead>
        <tbody>
          {rows.map((row, i) => (
            <tr key={i}>
              <td>
                <input
                  type="text"
                  placeholder={form.desc}
                  value={row.desc ?? ''}
                  onChange={({ target }) => set(i, { desc: target.value })}
                />
              </td>
              <td>
                <AccountPicker title="TK Nợ" value={row.dr} onChange={(dr) => set(i, { dr })} />
              </td>
              <td>
                <AccountPicker title="TK Có" value={row.cr} onChange={(cr) => set(i, { cr })} />
              </td>
              <td>
                <AcctNumberInput
                  title="Số tiền"
                  className="price"
                  value={row.amt}
                  onChange={(amt) => set(i, { amt })}
                />
              </td>
              <td>
                <select
                  title="Đối tượng"
                  value={row.pid ?? ''}
                  onChange={({ target }) => set(i, { pid: target.value || undefined })}
                >
                  <option value="">—</option>
                  {partners.map(({ id, name }) => (
                    <option key={id} value={id}>
                      {name}
                    </option>
                  ))}
                </select>
              </td>
              <td>
                <IconButton
                  icon="close"
                  title="Bỏ dòng này"
                  onClick={() => onChange(rows.filter((_, other) => other !== i))}
                />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <p>
        <button type="button" onClick={() => onChange([...rows, { dr: '', cr: '', amt: 0 }])}>
          <Icon name="plus" /> Thêm dòng
        </button>
      </p>
    </div>
  )
}
