import type { ReactNode } from 'react'
import { Icon } from '../../../common/Icon'
import type { AcctReport } from '../../reports/report'
import { useOffice } from '../context'

/** What is shown can be chosen on the left, and leaves the program on the right. */
export function ReportBar({ report, children }: { report: AcctReport; children: ReactNode }) {
  const { toDocument, toXlsx } = useOffice()
  return (
    <div className="acct-tools">
      {children}
      <span className="spacer" />
      <button type="button" onClick={() => toXlsx([report], report.title)}>
        <Icon name="toExcel" /> Xuất Excel
      </button>
      <button type="button" onClick={() => toDocument(report)}>
        <Icon name="print" size={18} /> In / ra tài liệu
      </button>
    </div>
  )
}
