import { type InputHTMLAttributes, useState } from 'react'
import { selectSoon } from '../../common/selectSoon'

interface TextCellProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'value' | 'onChange'> {
  value: string
  /** Called with every letter, so that nothing typed is lost with the window; Escape brings back what stood there. */
  onChange: (text: string) => void
  /** The field keeps what is typed until it is left, though the value may be written in another way. */
  keepsTyping?: boolean
}

/** A field of a table. */
export function TextCell({ value, onChange, keepsTyping, onFocus, onBlur, ...others }: TextCellProps) {
  const [typing, setTyping] = useState<{ text: string; before: string } | null>(null)
  /** After a change of the whole table, which the next letter then takes the place of. */
  const showValue = (field: HTMLInputElement) => {
    setTyping(null)
    selectSoon(field)
  }
  return (
    <input
      type="text"
      autoComplete="off"
      {...others}
      value={keepsTyping && typing ? typing.text : value}
      onFocus={(event) => {
        setTyping({ text: value, before: value })
        event.target.select()
        onFocus?.(event)
      }}
      onChange={({ target: { value: text }, nativeEvent }) => {
        // As in `useTyping`, the engine takes letters back wherever they were typed last: the table has changed since.
        if ((nativeEvent as InputEvent).inputType?.startsWith('history')) return
        setTyping({ text, before: typing?.before ?? value })
        onChange(text)
      }}
      onKeyDown={(event) => {
        const field = event.currentTarget
        const isUndo = event.ctrlKey && /^Key[YZ]$/.test(event.code)
        if (isUndo) showValue(field)
        // Letters that changed nothing are all that is taken back.
        if (isUndo && keepsTyping && typing && typing.text !== typing.before && value === typing.before) {
          event.preventDefault()
          event.stopPropagation()
        }
        if (event.key === 'Escape' && typing && typing.text !== typing.before) {
          onChange(typing.before)
          showValue(field)
          event.preventDefault()
        }
      }}
      onBlur={(event) => {
        setTyping(null)
        onBlur?.(event)
      }}
    />
  )
}
