import { formatNumber } from '../common/numbers'

/** Whole đồng, as they are shown and printed. */
export const money = (amount: number): string => formatNumber(Math.round(amount), 0)
