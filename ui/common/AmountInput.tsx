import { parseMoney } from './money'
import { formatNumber } from './numbers'
import { type FieldProps, TypedInput } from './TypedInput'
import type { Reading } from './useTyping'

interface AmountInputProps<E> extends FieldProps<number | E> {
  /** Prices of a single piece have decimals, đồng have none. */
  isPrice?: boolean
  mayBeNegative?: boolean
}

/** An amount of đồng: "1.500.000", "1.5tr", "1tr5", "500k". */
export function AmountInput<E extends number | null = number>({
  isPrice,
  mayBeNegative,
  ...field
}: AmountInputProps<E>) {
  const read = (text: string): Reading<number> => {
    const value = parseMoney(text)
    if (value === null) return { fault: 'Chưa rõ số tiền, vd 1.500.000.' }
    if (value < 0 && !mayBeNegative) return { fault: 'Số tiền không âm.' }
    return isPrice || Number.isInteger(value) ? { value } : { fault: 'Đồng không có số lẻ.' }
  }
  return (
    <TypedInput<number | E>
      inputMode="decimal"
      {...field}
      read={read}
      write={(value) => formatNumber(value ?? 0)}
    />
  )
}
