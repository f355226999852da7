/**
 * The slips that are signed when cash changes hands, and what tells them apart: on the blank form, in the cash book and
 * among a firm's vouchers.
 */
export interface CashSlip {
  name: string
  /** What its numbers begin with. */
  code: string
  /** Its number among the forms of firms, and of schools and offices. */
  form: string
  schoolForm: string
  /** Whoever pays the money or gets it, and signs for it. */
  counterpart: string
  /** What it gives the reason of. */
  reason: string
  /** Who signs it in a firm, after the director and the chief accountant. */
  signers: readonly string[]
}

export type CashType = 'thu' | 'chi'

export const CASH_SLIPS: Record<CashType, CashSlip> = {
  thu: {
    name: 'Phiếu thu',
    code: 'PT',
    form: '01 - TT',
    schoolForm: 'C40-BB',
    counterpart: 'Người nộp tiền',
    reason: 'nộp',
    signers: ['Người nộp tiền', 'Người lập phiếu', 'Thủ quỹ'],
  },
  chi: {
    name: 'Phiếu chi',
    code: 'PC',
    form: '02 - TT',
    schoolForm: 'C41-BB',
    counterpart: 'Người nhận tiền',
    reason: 'chi',
    signers: ['Thủ quỹ', 'Người lập phiếu', 'Người nhận tiền'],
  },
}
