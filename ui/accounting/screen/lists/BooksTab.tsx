import { useMemo, useState } from 'react'
import { accountLabel, isLeafAccount } from '../../books/book'
import { debtSummaryReport, journalReport, ledgerReport, stockReport } from '../../reports/books'
import { useOffice } from '../context'
import { Views } from '../Views'
import { ReportBar } from './ReportBar'
import { ReportView } from './ReportView'

const BOOKS = {
  quy: 'Sổ quỹ tiền mặt',
  nh: 'Sổ tiền gửi',
  nkc: 'Nhật ký chung',
  cai: 'Sổ cái',
  cn: 'Tổng hợp công nợ',
  cnct: 'Công nợ chi tiết',
  kho: 'Nhập – xuất – tồn',
} as const
type BookId = keyof typeof BOOKS

const DEBTS = {
  131: 'Phải thu khách hàng',
  331: 'Phải trả người bán',
  141: 'Tạm ứng',
  334: 'Phải trả người lao động',
}

/** The books that the law asks for. */
export function BooksTab() {
  const { book, period, open } = useOffice()
  const [shown, setShown] = useState<BookId>('quy')
  const [account, setAccount] = useState('1111')
  const [debt, setDebt] = useState('131')
  const [partner, setPartner] = useState('')
  const report = useMemo(() => {
    if (shown === 'quy') return ledgerReport(book, { account: '111', asCash: true }, period)
    if (shown === 'nh') return ledgerReport(book, { account: '112', asCash: true }, period)
    if (shown === 'nkc') return journalReport(book, period)
    if (shown === 'cai') return ledgerReport(book, { account }, period)
    if (shown === 'cn') return debtSummaryReport(book, debt, period)
    if (shown === 'cnct') return ledgerReport(book, { account: debt, partner }, period)
    return stockReport(book, period)
  }, [book, period, shown, account, debt, partner])
  return (
    <div className="acct-list">
      <Views names={BOOKS} shown={shown} onShow={setShown} />
      <ReportBar report={report}>
        {shown === 'cai' && (
          <select title="Tài khoản" value={account} onChange={(event) => setAccount(event.target.value)}>
            {book.accounts
              .filter(({ no }) => no.length === 3 || no === account || isLeafAccount(book, no))
              .map(({ no }) => (
                <option key={no} value={no}>
                  {accountLabel(book, no)}
                </option>
              ))}
          </select>
        )}
        {(shown === 'cn' || shown === 'cnct') && (
          <select title="Công nợ" value={debt} onChange={(event) => setDebt(event.target.value)}>
            {Object.entries(DEBTS).map(([no, name]) => (
              <option key={no} value={no}>
                {no} – {name}
              </option>
            ))}
          </select>
        )}
        {shown === 'cnct' && (
          <select title="Đối tượng" value={partner} onChange={(event) => setPartner(event.target.value)}>
            <option value="">— chọn đối tượng —</option>
            {book.partners.map(({ id, code, name }) => (
              <option key={id} value={id}>
                {name} · {code}
              </option>
            ))}
          </select>
        )}
      </ReportBar>
      <ReportView report={report} onRow={open} />
    </div>
  )
}
