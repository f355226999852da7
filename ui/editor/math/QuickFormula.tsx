import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { useLayer } from '../../common/layers'
import '../../common/theme.css'
import { MathInput, type MathInputHandle } from './MathInput'
import { isPrice } from './typedWords'
import './quickFormula.css'

interface QuickFormulaProps {
  /** Where the box should stand, in pixels of the window. */
  x: number
  y: number
  initialLatex: string
  isEdit: boolean
  /** LaTeX with empty boxes ("#?") to start from. */
  template?: string
  /** The key that has opened it, if it would write something in the text. */
  typed?: string
  /** Tells also which keys have made it, from `typed` on, as far as they would write the same in a text. */
  onSubmit: (latex: string, typed?: string) => void
  /** It was no formula that was typed: these keys belong to the text. */
  onWords?: (keys: string) => void
  onCancel: () => void
  /** Asks for the large dialog. */
  onExpand: (latex: string) => void
}

/** The small box at the caret in which a formula is typed without leaving the line. */
export default function QuickFormula({
  x,
  y,
  initialLatex,
  isEdit,
  template,
  typed,
  onSubmit,
  onWords,
  onCancel,
  onExpand,
}: QuickFormulaProps) {
  const box = useRef<HTMLDivElement>(null)
  const input = useRef<MathInputHandle>(null)
  const [place, setPlace] = useState({ left: x, top: y })
  useLayer()

  // Long formulas make the box wider; it stays inside the window, above the line when there is no room below.
  useLayoutEffect(() => {
    const element = box.current!
    const fit = () => {
      const { offsetWidth: width, offsetHeight: height } = element
      setPlace({
        left: Math.max(4, Math.min(x, innerWidth - width - 8)),
        top: y + height + 8 > innerHeight ? Math.max(4, y - height - 40) : y,
      })
    }
    const observer = new ResizeObserver(fit)
    observer.observe(element)
    return () => observer.disconnect()
  }, [x, y])

  useLayoutEffect(() => input.current!.focus(), [])

  const keys = useRef(typed)
  const submit = (end = '') => {
    if (keys.current && isPrice(keys.current)) onWords?.(keys.current + end)
    else onSubmit(input.current!.latex(), keys.current && keys.current + end.trim())
  }
  const expand = () => onExpand(input.current!.latex())

  /** Who begins a formula with "$" ends it so, and who goes on in words has written a price. */
  const follow = (event: KeyboardEvent) => {
    const { key } = event
    if (key === '$') submit(key)
    else if (key === ' ' && keys.current && isPrice(keys.current)) onWords?.(keys.current + key)
    else {
      if (key === 'Backspace') keys.current = keys.current?.slice(0, -1)
      else if (event.ctrlKey || event.altKey || (key.length > 1 && !/^(?:Shift|Enter)$/.test(key)))
        keys.current = undefined
      else if (key.length === 1 && keys.current) keys.current += key
      return
    }
    event.preventDefault()
    event.stopPropagation()
  }

  const keyDown = (event: KeyboardEvent) => {
    // On its buttons; the field obeys its own keys.
    if (event.key === 'Escape' && event.target instanceof HTMLButtonElement) {
      event.preventDefault()
      onCancel()
    }
    if (event.key === 'Tab' && !event.shiftKey && event.target === box.current!.querySelector('.plain')) {
      event.preventDefault()
      input.current!.focus()
    }
    if (!event.ctrlKey || !event.shiftKey || event.code !== 'KeyM') return
    event.preventDefault()
    event.stopPropagation()
    expand()
  }

  // A press outside finishes too, so nothing typed is ever lost.
  useLayoutEffect(() => {
    const onPointerDown = (event: PointerEvent) => {
      const target = event.target as Element
      if (!box.current!.contains(target) && !target.closest('.ML__keyboard')) submit()
    }
    window.addEventListener('pointerdown', onPointerDown, true)
    return () => window.removeEventListener('pointerdown', onPointerDown, true)
  })

  return (
    <div
      ref={box}
      className="quick-formula ui"
      style={place}
      role="dialog"
      aria-label="Gõ nhanh công thức"
      tabIndex={-1}
      onKeyDownCapture={follow}
      onKeyDown={keyDown}
    >
      <div className="quick-formula-row">
        <MathInput
          ref={input}
          latex={initialLatex}
          template={template}
          onEnter={() => submit('\n')}
          onEscape={onCancel}
        />
        <button
          type="button"
          className="primary"
          title={isEdit ? 'Cập nhật công thức (Enter)' : 'Chèn công thức (Enter)'}
          onClick={() => submit()}
        >
          <Icon name="check" size={18} />
        </button>
        <IconButton
          icon="formula"
          size={18}
          title="Mở hộp công thức lớn với bảng mẫu (Ctrl+Shift+M)"
          onClick={expand}
        />
      </div>
      <p className="hint">
        <kbd>/</kbd> phân số <kbd>^</kbd> mũ <kbd>_</kbd> chỉ số <kbd>sqrt</kbd> căn <kbd>\vtAB</kbd> vectơ{' '}
        <kbd>Enter</kbd> xong <kbd>Esc</kbd> bỏ
      </p>
    </div>
  )
}
