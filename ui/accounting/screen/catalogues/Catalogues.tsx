import { useState } from 'react'
import { AccountCatalogue } from './AccountCatalogue'
import { ItemCatalogue } from './ItemCatalogue'
import { OpeningBalances } from './OpeningBalances'
import { PartnerCatalogue } from './PartnerCatalogue'

const PARTS = {
  dt: { title: 'Khách hàng, NCC, nhân viên', component: PartnerCatalogue },
  hh: { title: 'Hàng hóa, dịch vụ', component: ItemCatalogue },
  tk: { title: 'Hệ thống tài khoản', component: AccountCatalogue },
  sd: { title: 'Số dư đầu kỳ', component: OpeningBalances },
} as const

/** The lists that vouchers refer to, and where the books begin. */
export function Catalogues() {
  const [shown, setShown] = useState<keyof typeof PARTS>('dt')
  const Shown = PARTS[shown].component
  return (
    <div className="acct-list">
      <div className="acct-tools">
        {Object.entries(PARTS).map(([id, { title }]) => (
          <button
            key={id}
            type="button"
            aria-pressed={id === shown}
            onClick={() => setShown(id as keyof typeof PARTS)}
          >
            {title}
          </button>
        ))}
      </div>
      <Shown />
    </div>
  )
}
