import { money } from '../../../common/money'
import { VOUCHER_KINDS, type VoucherForm } from '../../books/types'
import type { Drafted } from '../../books/voucher'
import { useOffice } from '../context'

/** The entries that a form makes, while it is filled in. */
export function Preview({ form, drafted }: { form: VoucherForm; drafted: Drafted }) {
  const { book } = useOffice()
  const nameOf = (no: string) => book.accounts.find((account) => account.no === no)?.name
  return (
    <aside className="acct-preview">
      <h4>Định khoản tự động</h4>
      {'error' in drafted ? (
        <p className="hint">{drafted.error}</p>
      ) : (
        <Entries form={form} drafted={drafted} nameOf={nameOf} stockAccounts={stockAccounts()} />
      )}
      <p className="hint">
        Phần mềm định khoản theo Thông tư 133. Muốn ghi khác, dùng <b>Bút toán tự do</b>.
      </p>
    </aside>
  )

  function stockAccounts(): string {
    const ids = new Set(form.items.map(({ itemId }) => itemId))
    const accounts = book.items.filter(({ id, acc }) => acc && ids.has(id)).map(({ acc }) => acc)
    return [...new Set(accounts)].join(', ')
  }
}

interface EntriesProps {
  form: VoucherForm
  drafted: Exclude<Drafted, { error: string }>
  nameOf: (no: string) => string | undefined
  stockAccounts: string
}

function Entries({ form, drafted: { kind, fields }, nameOf, stockAccounts }: EntriesProps) {
  const { lines, costDr } = fields
  const used = [...new Set(lines.flatMap(({ dr, cr }) => [dr, cr]))]
  return (
    <>
      <p>
        <b>{VOUCHER_KINDS[kind]}</b>
      </p>
      <table>
        <thead>
          <tr>
            <th>Nợ</th>
            <th>Có</th>
            <th className="number">Số tiền</th>
          </tr>
        </thead>
        <tbody>
          {lines.map(({ dr, cr, amt, desc }, i) => (
            <tr key={i} title={desc ?? form.desc}>
              <td>{dr}</td>
              <td>{cr}</td>
              <td className="number">{money(amt)}</td>
            </tr>
          ))}
          {costDr && stockAccounts && (
            <tr className="hint">
              <td>{costDr}</td>
              <td>{stockAccounts}</td>
              <td className="number">giá vốn tự tính</td>
            </tr>
          )}
        </tbody>
        <tfoot>
          <tr>
            <th colSpan={2}>Cộng</th>
            <td className="number">{money(lines.reduce((sum, { amt }) => sum + amt, 0))}</td>
          </tr>
        </tfoot>
      </table>
      {used.map((no) => (
        <p key={no} className="hint">
          <b>{no}</b> {nameOf(no)}
        </p>
      ))}
    </>
  )
}
