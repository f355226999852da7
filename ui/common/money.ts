import { formatNumber, parseNumber } from './numbers'
import { foldVietnamese } from './vietnamese'

/** Whole đồng, as they are shown and printed. */
export const money = (amount: number): string => formatNumber(Math.round(amount), 0)

const UNITS: Readonly<Record<string, number>> = {
  k: 1e3,
  nghin: 1e3,
  ngan: 1e3,
  tr: 1e6,
  trieu: 1e6,
  ty: 1e9,
  ti: 1e9,
}
const SAID = /^([\d.]+(?:,\d+)?)\s*(k|nghin|ngan|tr|trieu|ty|ti)\s*(ruoi|\d*)\s*(?:d|dong|vnd)?$/

/** An amount as people write and say it: "1.500.000", "350k", "1tr5", "2 triệu rưỡi", "1,2 tỷ". */
export function parseMoney(text: string): number | null {
  const [, size, unit, rest] = SAID.exec(foldVietnamese(text.trim())) ?? []
  if (!unit) return parseNumber(text)
  const whole = Number(size.replace(/\.(?=\d{3}(?:\D|$))/g, '').replace(',', '.'))
  const part = rest === 'ruoi' ? 0.5 : Number(`0.${rest || 0}`)
  return Number.isNaN(whole) ? null : Math.round((whole + part) * UNITS[unit])
}
