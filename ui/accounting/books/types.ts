import { CASH_SLIPS } from '../../office/forms/cashSlips'

/** What the books of a small firm are made of. Everything is a plain value: a change makes a new book. */

export interface Account {
  no: string
  name: string
  /** Its balance is usually a debit, a credit, or either. */
  side: 'N' | 'C' | 'L'
  grp: 'ts' | 'no' | 'von' | 'dt' | 'cp' | 'kq'
  /** Kept per partner or per item. */
  detail?: 'dt' | 'hh'
}

export const PARTNER_KINDS = { kh: 'Khách hàng', ncc: 'Nhà cung cấp', nv: 'Nhân viên', khac: 'Khác' } as const
export type PartnerKind = keyof typeof PARTNER_KINDS

export interface Partner {
  id: string
  code: string
  name: string
  kind: PartnerKind
  taxCode?: string
  phone?: string
  address?: string
  email?: string
}

export interface Item {
  id: string
  code: string
  name: string
  unit: string
  /** Where it lies in stock; empty for a service. */
  acc: string
  /** Per cent. */
  vat: number
  /** Suggested when it's sold. */
  price?: number
}

export const VOUCHER_KINDS = {
  PT: CASH_SLIPS.thu.name,
  PC: CASH_SLIPS.chi.name,
  BC: 'Giấy báo Có',
  BN: 'Giấy báo Nợ',
  BH: 'Bán hàng',
  MH: 'Mua hàng',
  XK: 'Xuất kho',
  NK: 'Nhập kho',
  KT: 'Phiếu kế toán',
  KC: 'Kết chuyển',
} as const
export type VoucherKind = keyof typeof VOUCHER_KINDS

export interface VoucherLine {
  dr: string
  cr: string
  /** Whole đồng; below 0 to reverse an entry. */
  amt: number
  desc?: string
  pid?: string
}

export interface ItemLine {
  itemId: string
  qty: number
  price: number
  /** Per cent. */
  disc?: number
  vat?: number
  /** What it is worth in stock, where tax is a part of that. */
  val?: number
}

/** A form as it is filled in; stored with its voucher, which can so be opened in it again. */
export interface VoucherForm {
  /** The template's id. */
  tpl: string
  date: string
  /** Empty for the next one. */
  no: string
  pid: string
  desc: string
  person: string
  ref: string
  pay: string
  dr: string
  cr: string
  /** Before tax. */
  amt: number
  vat: number
  items: readonly ItemLine[]
  lines: readonly VoucherLine[]
  /** The detail that was chosen for an account which the template names, such as 51111 for 5111. */
  details?: Readonly<Record<string, string>>
}

export interface Voucher {
  id: string
  kind: VoucherKind
  no: string
  date: string
  desc: string
  pid?: string
  person?: string
  ref?: string
  lines: readonly VoucherLine[]
  items?: readonly ItemLine[]
  itemSide?: 'in' | 'out'
  /** Where the cost of issued goods goes. */
  costDr?: string
  /** Of a closing voucher only the first day of its period. */
  form?: VoucherForm | { from: string }
  created: string
  updated: string
}

export interface Company {
  id: string
  name: string
  taxCode: string
  address: string
  director: string
  chief: string
  preparer: string
  /** Tax kept apart ("kt") or a part of what was bought ("tt"). */
  vatMethod: 'kt' | 'tt'
  /** The last day that can't be changed any more; empty for none. */
  lockDate: string
  startDate: string
}

/** Balances before the first voucher; debits are positive, and what is zero isn't there. */
export interface Opening {
  acc: Readonly<Record<string, number>>
  partner: Readonly<Record<string, Readonly<Record<string, number>>>>
  item: Readonly<Record<string, { qty: number; val: number }>>
}

export interface LogRecord {
  t: string
  a: string
  d: string
}

export interface AcctBook {
  company: Company
  accounts: readonly Account[]
  partners: readonly Partner[]
  items: readonly Item[]
  vouchers: readonly Voucher[]
  opening: Opening
  log: readonly LogRecord[]
}

/** The form that is being filled in; it outlives the program. */
export interface OpenForm {
  form: VoucherForm
  /** Of the voucher that is being corrected. */
  id?: string
  /** Something was typed that isn't in the books. */
  isChanged?: true
}

/** By the company's id. */
export type OpenForms = Readonly<Record<string, OpenForm>>

/** All that is encrypted as one. */
export interface AcctVaultData {
  v: 1
  books: readonly AcctBook[]
  /** The open company's id. */
  cur: string
  /** 0 for never. */
  autoLockMin: number
  lastBackup?: string
}
