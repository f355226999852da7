import type { ComponentProps } from 'react'
import { Fault } from './Fault'
import { type Reading, useTyping } from './useTyping'

/** What every field has besides: its name, its looks, what else hears of its keys. */
export interface FieldProps<T> extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> {
  value: T
  onChange: (value: T) => void
  /** What an empty field means; without it something has to stand there. */
  empty?: T
  /** Why a value that can be read can't stand here, if so. */
  faultOf?: (value: T) => string | false
  /** The value is handed on only when the field is left: much is done with it. */
  waits?: boolean
}

interface TypedInputProps<T> extends FieldProps<T> {
  /** Isn't asked about an empty field. */
  read: (text: string, isLeft: boolean) => Reading<T>
  write: (value: T) => string
}

/** A line that keeps the rule of `useTyping`. What is typed takes the place of all that stood there. */
export function TypedInput<T extends string | number | null>(props: TypedInputProps<T>) {
  const { value, onChange, empty, waits, faultOf, read, write, onFocus, onKeyDown, onBlur, ...others } = props
  const { field, fault } = useTyping<T>({
    value,
    onChange,
    read: (text, isLeft) => {
      if (waits && !isLeft) return { fault: '' }
      if (!text.trim())
        return empty === undefined ? { fault: 'Chỗ này không để trống được.' } : { value: empty }
      const reading = read(text, isLeft)
      const fault = 'value' in reading && faultOf?.(reading.value)
      return fault ? { fault } : reading
    },
    write: (value) => (value === empty ? '' : write(value)),
  })
  return (
    <>
      <input
        type="text"
        autoComplete="off"
        {...others}
        {...(fault && { 'aria-invalid': true, 'data-fault': true })}
        value={field.value}
        onChange={field.onChange}
        onFocus={(event) => {
          event.target.select()
          onFocus?.(event)
        }}
        onKeyDown={(event) => {
          onKeyDown?.(event)
          if (!event.defaultPrevented) field.onKeyDown(event)
        }}
        onBlur={(event) => {
          field.onBlur()
          onBlur?.(event)
        }}
      />
      {fault && <Fault text={fault} />}
    </>
  )
}
