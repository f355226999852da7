import { type ChangeEvent, type ComponentProps, useEffect, useRef, useState } from 'react'

const REST_MS = 150

interface TypedFieldProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  value: string
  /** More than one makes it a field of lines. */
  rows?: number
  onChange: (value: string) => void
}

/** Hands on what was typed as soon as the typing rests: no key waits for the whole lesson. */
export function TypedField({ value, rows = 1, onChange, ...others }: TypedFieldProps) {
  const [typed, setTyped] = useState<string | null>(null)
  const handOn = useRef(() => {})
  handOn.current = () => {
    if (typed === null) return
    onChange(typed)
    setTyped(null)
  }
  useEffect(() => {
    if (typed === null) return
    const timer = setTimeout(() => handOn.current(), REST_MS)
    return () => clearTimeout(timer)
  }, [typed])
  useEffect(() => () => handOn.current(), [])

  const field = {
    ...others,
    value: typed ?? value,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => setTyped(target.value),
    onBlur: () => handOn.current(),
  }
  return rows > 1 ? (
    <textarea rows={rows} {...(field as ComponentProps<'textarea'>)} />
  ) : (
    <input type="text" {...field} />
  )
}
