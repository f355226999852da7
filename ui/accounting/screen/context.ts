import { createContext, useContext } from 'react'
import type { EditorHtml, PageSetup } from '../../editor/document/types'
import type { Period } from '../books/period'
import type { AcctBook, Voucher } from '../books/types'
import type { AcctReport } from '../reports/report'

export type AcctTab = 'home' | 'nhap' | 'ct' | 'so' | 'bc' | 'dm' | 'cd'

/** Opens a new document; false when the open one is kept. */
export type OpenDocument = (html: EditorHtml, name: string, page?: Partial<PageSetup>) => Promise<boolean>

/** What every part of the books can do. */
export interface Office {
  book: AcctBook
  period: Period
  go: (tab: AcctTab) => void
  /** Brings the day's month, quarter or year on the screen, where it isn't yet. */
  show: (date: string) => void
  /** Asks before a voucher that was typed is given up. */
  mayLeave: () => Promise<boolean>
  /** Begins a voucher of a template. */
  begin: (template: string) => void
  /** Opens a voucher in its form. */
  open: (voucherId: string) => void
  remove: (voucher: Voucher) => void
  print: (book: AcctBook, voucher: Voucher) => void
  toDocument: (report: AcctReport) => void
  toXlsx: (reports: readonly AcctReport[], name: string) => void
}

export const OfficeContext = createContext<Office | null>(null)

export const useOffice = (): Office => useContext(OfficeContext)!
