import { useMemo, useState } from 'react'
import { formatDateVn } from '../../../common/dates'
import { Icon } from '../../../common/Icon'
import { notify } from '../../../common/notice'
import { isLocked } from '../../books/book'
import { closePeriod, closingOf, isClosingOld, longerClosed } from '../../books/closing'
import { incomeReport, positionReport, trialBalanceReport } from '../../reports/statements'
import { vatReport } from '../../reports/vat'
import { useOffice } from '../context'
import { changeBook } from '../desk'
import { oversold } from '../oversold'
import { Views } from '../Views'
import { ReportBar } from './ReportBar'
import { ReportView } from './ReportView'

const REPORTS = {
  kqkd: 'Kết quả kinh doanh (B02-DNN)',
  bctc: 'Tình hình tài chính (B01a-DNN)',
  cdtk: 'Cân đối tài khoản (F01-DNN)',
  gtgt: 'Thuế GTGT',
} as const
type ReportId = keyof typeof REPORTS

/** The statements, and the end of a period. */
export function ReportsTab() {
  const { book, period, open, toXlsx } = useOffice()
  const [shown, setShown] = useState<ReportId>('kqkd')
  const [withDetails, setDetails] = useState(true)
  const report = useMemo(() => {
    if (shown === 'kqkd') return incomeReport(book, period)
    if (shown === 'bctc') return positionReport(book, period.to)
    if (shown === 'cdtk') return trialBalanceReport(book, period, withDetails)
    return vatReport(book, period)
  }, [book, period, shown, withDetails])
  const closing = closingOf(book, period)
  const isOld = useMemo(() => isClosingOld(book, period), [book, period])

  const close = () => {
    if (isLocked(book, period.to)) return notify('Kỳ đã khóa sổ')
    const closed = closePeriod(book, period)
    if (!closed) {
      const longer = longerClosed(book, period)
      return notify(
        longer
          ? `Kỳ này đã kết chuyển cùng kỳ ${formatDateVn(longer.from)} – ${formatDateVn(longer.to)}. Có sửa số liệu thì chọn kỳ đó rồi kết chuyển lại.`
          : 'Không có doanh thu, chi phí để kết chuyển trong kỳ',
      )
    }
    changeBook(() => closed)
    const done = closing ? 'Đã kết chuyển lại' : 'Đã kết chuyển'
    const short = oversold(closed)
    notify(
      `${done} lãi lỗ kỳ ${formatDateVn(period.from)} – ${formatDateVn(period.to)}${short ? `. ${short} – giá vốn còn thiếu, lãi đang cao hơn thực tế.` : ''}`,
    )
  }
  const whole = () => [
    positionReport(book, period.to),
    incomeReport(book, period),
    trialBalanceReport(book, period),
  ]
  return (
    <div className="acct-list">
      <Views names={REPORTS} shown={shown} onShow={setShown} />
      <ReportBar report={report}>
        <button
          type="button"
          title="Kết chuyển doanh thu, chi phí sang 911 và lãi/lỗ sang 4212 – làm cuối mỗi kỳ báo cáo"
          onClick={close}
        >
          <Icon name="refresh" /> {closing ? 'Kết chuyển lại' : 'Kết chuyển lãi lỗ'} cuối kỳ
        </button>
        {closing && (
          <small className={isOld ? 'below' : ''}>
            Đã kết chuyển ({closing.no}){isOld && ', sau đó có số liệu mới'}
          </small>
        )}
        {shown === 'cdtk' && (
          <label className="check">
            <input
              type="checkbox"
              checked={withDetails}
              onChange={(event) => setDetails(event.target.checked)}
            />
            Hiện tài khoản chi tiết
          </label>
        )}
        <button type="button" onClick={() => toXlsx(whole(), `Bao cao tai chinh ${period.to}`)}>
          <Icon name="toExcel" /> Excel trọn bộ BCTC
        </button>
      </ReportBar>
      <ReportView report={report} onRow={open} />
    </div>
  )
}
