import { type ComponentProps, useState } from 'react'

interface DateInputProps extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange' | 'onBlur'> {
  type?: 'date' | 'month'
  value: string
  onChange: (value: string) => void
}

/** A day or month that is never missing: while another one is half typed, the last one counts. */
export function DateInput({ type = 'date', value, onChange, ...more }: DateInputProps) {
  // A field that got its old value back after the 0 of 05 would take the 5 for another day's first digit.
  const [isPartial, setPartial] = useState(false)
  return (
    <input
      {...more}
      type={type}
      lang="vi"
      value={isPartial ? '' : value}
      onChange={({ target }) => {
        setPartial(!target.value)
        if (target.value) onChange(target.value)
      }}
      onBlur={() => setPartial(false)}
    />
  )
}
