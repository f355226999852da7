import type { MathfieldElement } from 'mathlive'
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { insertLatex } from './fieldTyping'
import { createMathField, fieldLatex, hideMathKeyboard, toggleMathKeyboard } from './mathField'
import { noteFormula } from './openFormulas'
import { expandShortcuts } from './shortcuts'

export interface MathInputHandle {
  latex(): string
  setLatex(latex: string): void
  /** At the caret, with the first empty box selected. */
  insert(latex: string): void
  focus(): void
  toggleKeyboard(): void
}

interface MathInputProps {
  ref: Ref<MathInputHandle>
  latex: string
  /** Inserted at the start, with its first empty box selected. */
  template?: string
  onEnter: () => void
  onEscape: () => void
  onChange?: (latex: string) => void
}

/** A math field in a frame; a dialog around it gives it the focus. */
export function MathInput({ ref, latex, template, onEnter, onEscape, onChange }: MathInputProps) {
  const frame = useRef<HTMLDivElement>(null)
  const field = useRef<MathfieldElement>(null)
  /** The last LaTeX that came from outside, and how the field writes it: unchanged, it goes back as it came. */
  const given = useRef({ source: latex, written: '' })
  const handlers = useRef({ onEnter, onEscape, onChange })
  handlers.current = { onEnter, onEscape, onChange }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the field is made once, then it belongs to the user
  useLayoutEffect(() => {
    const element = createMathField(latex)
    field.current = element
    frame.current!.append(element)
    given.current.written = fieldLatex(element)
    element.addEventListener('keydown', onKeyDown, true)
    element.addEventListener('input', () => handlers.current.onChange?.(fieldLatex(element)))
    element.dataset.autofocus = ''
    if (template) insertLatex(element, template)
    const forget = noteFormula({
      isChanged: () => fieldLatex(element) !== given.current.written,
      finish: () => handlers.current.onEnter(),
    })
    return () => {
      forget()
      hideMathKeyboard()
      element.remove()
    }
  }, [])

  // The field's own method waits for a timer, and keys typed meanwhile would go elsewhere.
  const focus = () => HTMLElement.prototype.focus.call(field.current)

  const onKeyDown = (event: KeyboardEvent) => {
    const typingCommand = field.current!.mode === 'latex'
    if (event.key === 'Escape') {
      if (typingCommand) field.current!.executeCommand(['complete', 'reject'])
      else handlers.current.onEscape()
    } else if (event.key === 'Enter' && !typingCommand && !event.shiftKey) handlers.current.onEnter()
    else return
    event.preventDefault()
    event.stopPropagation()
  }

  useImperativeHandle(ref, () => ({
    latex() {
      const now = fieldLatex(field.current!)
      return now === given.current.written ? given.current.source : now
    },
    setLatex(typed) {
      const expanded = expandShortcuts(typed)
      const source = expanded.includes('\\placeholder') ? typed : expanded
      field.current!.setValue(source, { silenceNotifications: true })
      given.current = { source, written: fieldLatex(field.current!) }
    },
    insert(latex) {
      insertLatex(field.current!, latex)
      focus()
    },
    focus,
    toggleKeyboard: () => toggleMathKeyboard(field.current!),
  }))

  return <div ref={frame} className="math-input" />
}
