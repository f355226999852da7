import { money } from '../../common/money'
import type { CashStatement, MonthSum } from './cashBook'

/** What came in and went out, month beside month. */
export function MonthChart({ months }: { months: readonly MonthSum[] }) {
  const largest = Math.max(1, ...months.flatMap(({ received, paid }) => [received, paid]))
  const bar = (kind: string, amount: number) => (
    <i className={kind} style={{ height: `${(amount / largest) * 100}%` }} />
  )
  return (
    <section className="cash-chart">
      <h3>Thu – chi 12 tháng gần nhất</h3>
      {months.length ? (
        <div>
          {months.map(({ month, received, paid }) => (
            <span key={month} title={`${month}: thu ${money(received)} – chi ${money(paid)}`}>
              <b>
                {bar('received', received)}
                {bar('paid', paid)}
              </b>
              <small>
                {month.slice(5)}/{month.slice(2, 4)}
              </small>
            </span>
          ))}
        </div>
      ) : (
        <p className="hint">Chưa có dữ liệu</p>
      )}
    </section>
  )
}

export const CategoryList = ({ label, categories }: CashStatement) => (
  <section className="cash-categories">
    <h3>Theo danh mục ({label})</h3>
    {categories.length === 0 && <p className="hint">Chưa có dữ liệu</p>}
    {categories.map(({ cat, received, paid }) => (
      <p key={cat}>
        <span title={cat}>{cat}</span>
        {received > 0 && <b className="received">+{money(received)}</b>}
        {paid > 0 && <b className="paid">{money(-paid)}</b>}
      </p>
    ))}
  </section>
)

export function BalanceCards({ opening, received, paid, closing }: CashStatement) {
  const card = (title: string, amount: string, kind = '') => (
    <p>
      <small>{title}</small>
      <b className={kind}>{amount}</b>
    </p>
  )
  return (
    <div className="cash-cards">
      {card('Tồn đầu kỳ', money(opening))}
      {card('Tổng thu', `+${money(received)}`, 'received')}
      {card('Tổng chi', money(-paid), 'paid')}
      {card('Tồn cuối kỳ', money(closing), closing < 0 ? 'below' : '')}
    </div>
  )
}
