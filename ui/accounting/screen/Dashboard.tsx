import { useMemo } from 'react'
import { Icon } from '../../common/Icon'
import { money } from '../../common/money'
import { EMPTY_ROW, trialBalance } from '../books/balances'
import { mergedOpening } from '../books/book'
import { periodOf } from '../books/period'
import { type Posted, postBook } from '../books/posting'
import { incomeStatement } from '../books/statements'
import { templateById } from '../books/templates'
import type { AcctBook } from '../books/types'
import { useOffice } from './context'
import { oversold } from './oversold'

const QUICK = ['ban-hang', 'mua-hang', 'thu-kh', 'tra-ncc', 'chi-phi', 'tra-luong']

function warnings(book: AcctBook, cash: number): string[] {
  const opening = [...mergedOpening(book).values()].reduce((sum, balance) => sum + balance, 0)
  const { name } = book.company
  return [
    cash < 0 && 'Quỹ tiền mặt đang âm – kiểm tra phiếu chi hoặc số dư đầu kỳ.',
    oversold(book),
    Math.abs(opening) >= 1 &&
      `Số dư đầu kỳ lệch ${money(opening)} đ (tổng Nợ ≠ tổng Có) – sửa ở Danh mục → Số dư đầu kỳ.`,
    (!name.trim() || name === 'Công ty của tôi') &&
      'Chưa nhập thông tin doanh nghiệp (tên, MST, địa chỉ) – vào Cài đặt.',
  ].filter((text) => typeof text === 'string')
}

/** How the firm stands, and the work of most days. */
export function Dashboard() {
  const { book, period, begin, go } = useOffice()
  const posted = postBook(book)
  const { all } = useMemo(() => trialBalance(book, posted, period), [book, posted, period])
  const income = useMemo(() => incomeStatement(posted, period), [posted, period])
  const of = (no: string) => all.get(no) ?? EMPTY_ROW
  const left = (...numbers: string[]) => numbers.reduce((sum, no) => sum + of(no).cd - of(no).cc, 0)
  const cash = left('111')
  const cards: [string, number][] = [
    ['Tiền mặt', cash],
    ['Tiền gửi ngân hàng', left('112')],
    ['Phải thu khách hàng', of('131').cd],
    ['Phải trả nhà cung cấp', of('331').cc],
    ['Hàng tồn kho', left('152', '153', '155', '156')],
    ['Doanh thu thuần (kỳ)', income['10']],
    ['Lợi nhuận trước thuế (kỳ)', income['50']],
    ['Thuế GTGT ra − vào (kỳ)', of('33311').pc - of('33311').pd - (of('133').pd - of('133').pc)],
  ]
  return (
    <div className="acct-home">
      <div className="cards">
        {cards.map(([label, value]) => (
          <p key={label}>
            <small>{label}</small>
            <b className={value < 0 ? 'below' : ''}>{money(value)}</b>
          </p>
        ))}
      </div>
      {warnings(book, cash).map((text) => (
        <p key={text} className="acct-warning">
          <Icon name="warning" size={18} /> {text}
        </p>
      ))}
      <div className="acct-columns">
        <YearChart posted={posted} year={period.to.slice(0, 4)} />
        <section className="quick">
          <h3>Làm nhanh</h3>
          {QUICK.map(templateById).map(({ id, icon, name }) => (
            <button key={id} type="button" onClick={() => begin(id)}>
              <Icon name={icon} size={18} /> {name}
            </button>
          ))}
          <button type="button" className="plain" onClick={() => go('bc')}>
            <Icon name="graph" size={18} /> Xem báo cáo tài chính
          </button>
          <button type="button" className="plain" onClick={() => go('so')}>
            <Icon name="books" size={18} /> Sổ quỹ, công nợ, tồn kho
          </button>
        </section>
      </div>
    </div>
  )
}

function YearChart({ posted, year }: { posted: Posted; year: string }) {
  const months = useMemo(
    () =>
      Array.from({ length: 12 }, (_, i) => {
        const sums = incomeStatement(posted, periodOf('thang', `${year}-${String(i + 1).padStart(2, '0')}`))
        return {
          month: i + 1,
          income: sums['10'] + sums['21'] + sums['31'],
          costs: sums['11'] + sums['22'] + sums['24'] + sums['32'] + sums['51'],
        }
      }),
    [posted, year],
  )
  const largest = Math.max(1, ...months.flatMap(({ income, costs }) => [income, costs]))
  const bar = (kind: string, value: number) => (
    <i className={kind} style={{ height: `${(Math.max(0, value) / largest) * 100}%` }} />
  )
  return (
    <section className="year">
      <h3>Thu nhập – chi phí năm {year}</h3>
      <div>
        {months.map(({ month, income, costs }) => (
          <span key={month} title={`Tháng ${month}: thu nhập ${money(income)} – chi phí ${money(costs)}`}>
            <b>
              {bar('income', income)}
              {bar('costs', costs)}
            </b>
            <small>T{month}</small>
          </span>
        ))}
      </div>
      <p className="hint">
        <i className="income" /> Doanh thu, thu nhập <i className="costs" /> Giá vốn, chi phí
      </p>
    </section>
  )
}
