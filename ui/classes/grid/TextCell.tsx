import { type InputHTMLAttributes, useState } from 'react'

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
  return (
    <input
      type="text"
      autoComplete="off"
      spellCheck={false}
      {...others}
      value={keepsTyping && typing ? typing.text : value}
      onFocus={(event) => {
        setTyping({ text: value, before: value })
        event.target.select()
        onFocus?.(event)
      }}
      onChange={({ target: { value: text } }) => {
        setTyping({ text, before: typing?.before ?? value })
        onChange(text)
      }}
      onKeyDown={(event) => {
        // What was typed is taken back with the table's other changes.
        if (event.ctrlKey && /^Key[YZ]$/.test(event.code)) setTyping(null)
        if (event.key === 'Escape' && typing && typing.text !== typing.before) onChange(typing.before)
      }}
      onBlur={(event) => {
        setTyping(null)
        onBlur?.(event)
      }}
    />
  )
}
