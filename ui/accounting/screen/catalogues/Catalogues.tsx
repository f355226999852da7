import { useState } from 'react'
import { Views } from '../Views'
import { AccountCatalogue } from './AccountCatalogue'
import { ItemCatalogue } from './ItemCatalogue'
import { OpeningBalances } from './OpeningBalances'
import { PartnerCatalogue } from './PartnerCatalogue'

const NAMES = {
  dt: 'Khách hàng, NCC, nhân viên',
  hh: 'Hàng hóa, dịch vụ',
  tk: 'Hệ thống tài khoản',
  sd: 'Số dư đầu kỳ',
} as const

const PARTS = { dt: PartnerCatalogue, hh: ItemCatalogue, tk: AccountCatalogue, sd: OpeningBalances } as const

/** The lists that vouchers refer to, and where the books begin. */
export function Catalogues() {
  const [shown, setShown] = useState<keyof typeof PARTS>('dt')
  const Shown = PARTS[shown]
  return (
    <div className="acct-list">
      <Views names={NAMES} shown={shown} onShow={setShown} />
      <Shown />
    </div>
  )
}
