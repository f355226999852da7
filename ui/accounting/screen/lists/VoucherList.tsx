import { useMemo, useState } from 'react'
import { VList } from 'virtua'
import { formatDateVn } from '../../../common/dates'
import { Icon } from '../../../common/Icon'
import { IconButton } from '../../../common/IconButton'
import { money } from '../../../common/money'
import { phrasePattern } from '../../../common/vietnamese'
import { isWithin } from '../../books/period'
import { VOUCHER_KINDS, type Voucher, type VoucherKind } from '../../books/types'
import { totalOf } from '../../books/voucher'
import { voucherListReport } from '../../reports/books'
import { useOffice } from '../context'

/** The vouchers of the period, the newest first. */
export function VoucherList() {
  const { book, period, begin, open, remove, print, toDocument, toXlsx } = useOffice()
  const [search, setSearch] = useState('')
  const [kind, setKind] = useState<VoucherKind | ''>('')
  const names = useMemo(() => new Map(book.partners.map(({ id, name }) => [id, name])), [book.partners])
  const shown = useMemo(() => {
    const sought = search.trim() ? phrasePattern(search) : null
    return book.vouchers
      .filter((voucher) => {
        if (!isWithin(voucher.date, period) || (kind && voucher.kind !== kind)) return false
        const { no, desc, ref, person, pid = '' } = voucher
        return !sought || sought.test([no, desc, ref, person, names.get(pid)].join(' ').normalize())
      })
      .sort((a, b) => (a.date + a.no < b.date + b.no ? 1 : -1))
  }, [book.vouchers, period, kind, search, names])
  const isEmpty = useMemo(
    () => !book.vouchers.some(({ date }) => isWithin(date, period)),
    [book.vouchers, period],
  )
  const report = () => voucherListReport(book, period)
  return (
    <div className="acct-list">
      <div className="acct-tools">
        <input
          type="search"
          data-autofocus
          placeholder="Tìm số chứng từ, nội dung, đối tượng, số hóa đơn…"
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
        <select
          title="Loại chứng từ"
          value={kind}
          onChange={(event) => setKind(event.target.value as VoucherKind)}
        >
          <option value="">Tất cả loại</option>
          {Object.entries(VOUCHER_KINDS).map(([id, name]) => (
            <option key={id} value={id}>
              {name}
            </option>
          ))}
        </select>
        <button type="button" onClick={() => begin('ban-hang')}>
          <Icon name="plus" /> Bán hàng
        </button>
        <button type="button" onClick={() => begin('chi-phi')}>
          <Icon name="plus" /> Chi phí
        </button>
        <span className="spacer" />
        <button type="button" onClick={() => toXlsx([report()], 'Bang ke chung tu')}>
          <Icon name="toExcel" /> Excel
        </button>
        <button type="button" onClick={() => toDocument(report())}>
          <Icon name="papers" /> Ra tài liệu
        </button>
      </div>
      <div className="voucher-row head">
        {['Ngày', 'Số CT', 'Loại', 'Đối tượng', 'Diễn giải'].map((title) => (
          <span key={title}>{title}</span>
        ))}
        <span className="number">Số tiền</span>
      </div>
      <VList className="report-rows" data={shown} tabIndex={0}>
        {(voucher: Voucher) => {
          const { id, date, no, pid = '', person, desc, ref } = voucher
          return (
            // biome-ignore lint/a11y/noStaticElementInteractions: the pen beside it does the same
            <div className="voucher-row" onDoubleClick={() => open(id)}>
              <span>{formatDateVn(date)}</span>
              <b>{no}</b>
              <small>{VOUCHER_KINDS[voucher.kind]}</small>
              <span title={names.get(pid) ?? person}>{names.get(pid) ?? person}</span>
              <span title={desc}>
                {desc}
                {ref && <small> · HĐ {ref}</small>}
              </span>
              <span className="number">{money(totalOf(voucher))}</span>
              <span>
                <IconButton icon="edit" title="Sửa" onClick={() => open(id)} />
                <IconButton icon="print" title="Mở phiếu để in" onClick={() => print(book, voucher)} />
                <IconButton icon="trash" title="Xóa" onClick={() => remove(voucher)} />
              </span>
            </div>
          )
        }}
      </VList>
      <p className="hint">
        {isEmpty ? (
          <>
            Chưa có chứng từ trong kỳ. Bấm <b>Nhập nghiệp vụ</b> để bắt đầu.
          </>
        ) : shown.length ? (
          `Bấm đúp vào dòng để sửa. ${shown.length} chứng từ.`
        ) : (
          'Không có chứng từ nào khớp.'
        )}
      </p>
    </div>
  )
}
