import { type ComponentType, useMemo } from 'react'
import { agree, tell } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { formatDateVn, todayIso } from '../../common/dates'
import { safeFileName } from '../../common/fileNames'
import { Icon, type IconName } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { Tabs } from '../../common/Tabs'
import { platformApi } from '../../shell/platformApi'
import { deleteVoucher } from '../books/actions'
import { appendLog } from '../books/book'
import { isWithin, type Period, periodChosen } from '../books/period'
import { newVoucherForm, templateById } from '../books/templates'
import { type AcctBook, type OpenForm, VOUCHER_KINDS, type Voucher } from '../books/types'
import { reportDocument, reportsToXlsx } from '../print/reports'
import { voucherHtml } from '../print/voucherHtml'
import type { AcctReport } from '../reports/report'
import { AcctVault } from '../vault/vault'
import { Catalogues } from './catalogues/Catalogues'
import { type AcctTab, type Office, OfficeContext, type OpenDocument } from './context'
import { Dashboard } from './Dashboard'
import {
  changeBook,
  changeData,
  currentBook,
  lockDesk,
  setForm,
  showPeriod,
  showTab,
  storeDesk,
  useDesk,
} from './desk'
import { EntryTab } from './entry/EntryTab'
import { BooksTab } from './lists/BooksTab'
import { ReportsTab } from './lists/ReportsTab'
import { VoucherList } from './lists/VoucherList'
import { PeriodBar } from './PeriodBar'
import { AcctSettings } from './Settings'

const TABS: Record<AcctTab, { title: string; icon: IconName; component: ComponentType }> = {
  home: { title: 'Tổng quan', icon: 'chart', component: Dashboard },
  nhap: { title: 'Nhập nghiệp vụ', icon: 'edit', component: EntryTab },
  ct: { title: 'Chứng từ', icon: 'papers', component: VoucherList },
  so: { title: 'Sổ sách', icon: 'books', component: BooksTab },
  bc: { title: 'Báo cáo', icon: 'graph', component: ReportsTab },
  dm: { title: 'Danh mục', icon: 'idCard', component: Catalogues },
  cd: { title: 'Cài đặt', icon: 'page', component: AcctSettings },
}

const BACKUP_DAYS = 7
const isOld = (date: string | undefined) =>
  !date || (Date.parse(todayIso()) - Date.parse(date)) / 86_400_000 > BACKUP_DAYS

async function backUp(): Promise<void> {
  try {
    await storeDesk()
    const data = new TextEncoder().encode(JSON.stringify(await AcctVault.backup()))
    const suggestedName = `Sao luu ke toan ${todayIso()}`
    const filterName = 'Sao lưu kế toán (mã hóa)'
    const path = await platformApi.saveBinary({ suggestedName, ext: 'qorkt', filterName, data })
    if (!path) return
    changeBook((book) => appendLog(book, 'Sao lưu', path))
    changeData({ lastBackup: todayIso() })
    notify('Đã sao lưu (file đã mã hóa)')
  } catch (error) {
    notify(reasonOf(error, 'Chưa sao lưu được. Vui lòng thử lại.'))
  }
}

interface AcctShellProps {
  onDocument: OpenDocument
  onClose: () => void
}

/** Where the books are kept once they are open. */
export function AcctShell({ onDocument, onClose }: AcctShellProps) {
  const data = useDesk((desk) => desk.data)!
  const forms = useDesk((desk) => desk.forms)
  const book = currentBook(data)
  const { company } = book
  const tab = useDesk((desk) => desk.tab)
  const choice = useDesk((desk) => desk.choice)
  const period = useMemo(() => periodChosen(choice), [choice])

  const show = (date: string) => {
    const mode = choice.mode === 'tuy' ? 'thang' : choice.mode
    if (!isWithin(date, period)) showPeriod({ ...choice, mode, month: date.slice(0, 7) })
  }
  const office = { ...useOfficeOf(book, forms[company.id], period, onDocument), show }
  const Shown = TABS[tab].component
  return (
    <Dialog
      className="accounting"
      isFull
      title="Kế toán doanh nghiệp"
      onClose={onClose}
      tools={
        <>
          <select
            title="Đổi công ty"
            value={company.id}
            onChange={(event) => changeData({ cur: event.target.value })}
          >
            {data.books.map(({ company: { id, name } }) => (
              <option key={id} value={id}>
                {name || 'Chưa đặt tên'}
              </option>
            ))}
          </select>
          <PeriodBar choice={choice} period={period} onChange={showPeriod} />
          <span className="spacer" />
          <button
            type="button"
            className={`plain ${isOld(data.lastBackup) ? 'warning' : ''}`}
            title={`Sao lưu toàn bộ dữ liệu ra file đã mã hóa. ${data.lastBackup ? `Lần cuối: ${formatDateVn(data.lastBackup)}` : 'Chưa sao lưu'}`}
            onClick={backUp}
          >
            <Icon name="save" size={18} /> Sao lưu
          </button>
          <button
            type="button"
            className="plain"
            title="Khóa sổ ngay (cần mật khẩu để mở lại)"
            onClick={lockDesk}
          >
            <Icon name="lock" size={18} /> Khóa
          </button>
        </>
      }
    >
      <div className="acct-tabs">
        <Tabs
          label="Kế toán"
          tabs={Object.entries(TABS).map(([id, { title, icon }]) => ({ id: id as AcctTab, title, icon }))}
          open={tab}
          onOpen={showTab}
        />
        {company.lockDate && <span className="hint">Khóa sổ đến {formatDateVn(company.lockDate)}</span>}
      </div>
      <OfficeContext value={office}>
        <div className="acct-body" key={company.id}>
          <Shown />
        </div>
      </OfficeContext>
    </Dialog>
  )
}

function useOfficeOf(
  book: AcctBook,
  typed: OpenForm | undefined,
  period: Period,
  onDocument: OpenDocument,
): Omit<Office, 'show'> {
  const mayLeave = async () =>
    !typed?.isChanged ||
    agree({
      title: 'Bỏ chứng từ đang nhập?',
      text: `${templateById(typed.form.tpl).name}: những gì đã nhập chưa được ghi sổ và sẽ mất.`,
      yes: 'Bỏ',
      no: 'Giữ lại',
      isLoss: true,
    })
  return {
    book,
    period,
    go: showTab,
    mayLeave,
    async begin(template) {
      if (!(await mayLeave())) return
      const today = todayIso()
      const date = today < period.from || today > period.to ? period.to : today
      setForm(book.company.id, { form: newVoucherForm(templateById(template), date) })
      showTab('nhap')
    },
    async open(voucherId) {
      const voucher = book.vouchers.find(({ id }) => id === voucherId)
      if (!voucher) return
      if (voucher.kind === 'KC') {
        notify('Bút toán kết chuyển: tạo lại ở mục Báo cáo → Kết chuyển lãi lỗ')
        return
      }
      if (typed?.isChanged && typed.id === voucherId) return showTab('nhap')
      if (!(await mayLeave())) return
      const { date, no, desc, pid = '', person = '', ref = '', lines } = voucher
      const stored =
        voucher.form && 'tpl' in voucher.form
          ? voucher.form
          : { ...newVoucherForm(templateById('khac'), date), lines }
      setForm(book.company.id, { form: { ...stored, date, no, desc, pid, person, ref }, id: voucher.id })
      showTab('nhap')
    },
    async remove(voucher) {
      const made = deleteVoucher(book, voucher)
      if ('error' in made) {
        notify(made.error)
        return
      }
      const kind = VOUCHER_KINDS[voucher.kind].toLowerCase()
      const isSure = await agree({
        title: 'Xóa chứng từ?',
        text: `Xóa ${kind} ${voucher.no} ngày ${formatDateVn(voucher.date)}? Sổ sách và báo cáo sẽ tự cập nhật.`,
        yes: 'Xóa',
        isLoss: true,
      })
      if (!isSure) return
      changeBook((now) => {
        const done = deleteVoucher(now, voucher)
        return 'error' in done ? now : done.book
      })
      if (typed?.id === voucher.id) setForm(book.company.id, null)
      notify(`Đã xóa ${voucher.no}`)
    },
    async print(of: AcctBook, voucher: Voucher) {
      if (await onDocument(voucherHtml(of, voucher), `${VOUCHER_KINDS[voucher.kind]} ${voucher.no}`))
        notify(`Đã mở ${voucher.no} thành tài liệu mới – in hoặc xuất PDF`)
    },
    async toDocument(report: AcctReport) {
      const { html, page } = reportDocument(book, report)
      if (await onDocument(html, report.title, page))
        notify('Đã đưa báo cáo ra tài liệu mới – in, xuất PDF hoặc Word')
    },
    async toXlsx(reports, name) {
      try {
        const bytes = await reportsToXlsx(book, reports)
        const suggestedName = safeFileName(name)
        if (await platformApi.saveBinary({ suggestedName, ext: 'xlsx', filterName: 'Excel', data: bytes }))
          notify('Đã xuất Excel')
      } catch (error) {
        tell('Chưa xuất được Excel', reasonOf(error, 'Vui lòng thử lại.'))
      }
    },
  }
}
