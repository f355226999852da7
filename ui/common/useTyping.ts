import { type ChangeEvent, type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react'
import { selectSoon } from './selectSoon'

/** What a text means, or the sentence that tells why it can't be taken. */
export type Reading<T> = { value: T } | { fault: string }

export interface Typing<T> {
  value: T
  /** Called with every key that leaves something readable. */
  onChange: (value: T) => void
  /** What is still being typed may need more keys than what was left. */
  read: (text: string, isLeft: boolean) => Reading<T>
  write: (value: T) => string
}

interface Typed<T> {
  text: string
  /** What stood there when the first key came. */
  before: T
  /** What the page was given for the text. */
  given: T
  /** Empty while nobody has to be told anything. */
  fault: string
}

/**
 * While somebody types, the field shows his keys and nothing else. What they mean is read from the whole text each
 * time. Only on leaving is it written in the usual way; what can't be read stays there, marked with a sentence, and
 * what stood there before still counts.
 */
export function useTyping<T extends string | number | null>({ value, onChange, read, write }: Typing<T>) {
  const [last, setTyped] = useState<Typed<T> | null>(null)
  /** What the page made of the last key; it may know better than the field what can be. */
  const answer = useRef({ value, isComing: false })
  useLayoutEffect(() => {
    if (answer.current.isComing) answer.current = { value, isComing: false }
  })
  const isOwn = answer.current.isComing || value === last?.given || value === answer.current.value
  // Otherwise another value came from elsewhere, and the keys weren't meant for it.
  const typed = isOwn ? last : null

  const give = (next: T) => {
    if (next === value) return
    answer.current.isComing = true
    onChange(next)
  }
  const change = ({ target }: ChangeEvent<HTMLInputElement>) => {
    // The engine takes letters back wherever they were typed last (Chromium 156).
    if (target !== document.activeElement) return
    const before = typed ? typed.before : value
    const reading = read(target.value, false)
    const given = 'fault' in reading ? before : reading.value
    const isTold = typed?.fault && 'fault' in reading
    setTyped({ text: target.value, before, given, fault: isTold ? reading.fault : '' })
    answer.current.value = given
    give(given)
  }
  /** False while the text can't be taken. */
  const settle = (): boolean => {
    // Enter also leaves the field, before the page has heard of it.
    if (!typed || answer.current.isComing) return true
    const reading = read(typed.text, true)
    if ('fault' in reading) {
      setTyped({ ...typed, fault: reading.fault })
      return false
    }
    setTyped(null)
    give(reading.value)
    return true
  }
  const keyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    if (!typed) return
    const isTaking = event.key === 'Enter' || (event.ctrlKey && event.code === 'KeyS')
    const isGivingUp = event.key === 'Escape'
    if (isGivingUp) {
      setTyped(null)
      give(typed.before)
    }
    if (isGivingUp || (isTaking && !settle())) {
      event.preventDefault()
      event.stopPropagation()
    }
    if (isGivingUp || isTaking) selectSoon(event.currentTarget)
  }
  return {
    fault: typed?.fault ?? '',
    field: {
      value: typed ? typed.text : write(value),
      onChange: change,
      onKeyDown: keyDown,
      onBlur: settle,
    },
  }
}
