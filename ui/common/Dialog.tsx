import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
} from 'react'
import './theme.css'
import './dialog.css'
import { IconButton } from './IconButton'
import { useLayer } from './layers'

interface DialogProps {
  title: string
  /** Called by Escape, the close button and a press beside the dialog while nothing is typed there. Without it the dialog stays. */
  onClose?: () => void
  /** Takes Escape in place of `onClose`, where it ends smaller things than the whole screen. */
  onEscape?: () => void
  /** Stands beside the title. */
  tools?: ReactNode
  /** Its buttons, the main one with the class `primary`: at the bottom, or where it fills the window at the upper right. */
  footer?: ReactNode
  /** In pixels; a small window makes it narrower. */
  width?: number
  /** Fills the window. */
  isFull?: boolean
  className?: string
  /** Keys pressed anywhere in it, also where nothing has the focus. */
  onKeyDown?: (event: KeyboardEvent) => void
  children: ReactNode
}

const MAIN_BUTTON = ':is(dialog > footer, .room-buttons) > .primary'

const FOCUSABLE =
  'a[href], button:enabled:not([tabindex="-1"]), input:enabled, select:enabled, textarea:enabled, math-field, [contenteditable="true"], [tabindex="0"]'

const focusable = (root: Element) =>
  [...root.querySelectorAll<HTMLElement>(FOCUSABLE)].filter((element) => element.checkVisibility())

export const CancelButton = ({ onClick, disabled }: { onClick: () => void; disabled?: boolean }) => (
  <button type="button" title="Đóng, không thay đổi gì (Esc)" disabled={disabled} onClick={onClick}>
    Hủy
  </button>
)

const TEXTS = 'input:not([type]), input[type="text"], textarea, math-field'

const LINE = '.dialog:not(.full-window) input:not([type="search"], [type="checkbox"], [type="radio"])'

/** Enter in a line presses the main button, as in a form; in the main field of more lines it takes Ctrl. */
const isSending = ({ target, ctrlKey, defaultPrevented }: KeyboardEvent) =>
  target instanceof HTMLInputElement
    ? !target.form && !defaultPrevented && target.matches(LINE)
    : ctrlKey && (target as Element).matches('textarea[data-autofocus]')

/** Presses a button for a key. What stands in a field is taken over as it's left, as the mouse would leave it. */
export function pressFromKeys(find: () => HTMLElement | null | undefined): void {
  const field = document.activeElement as HTMLElement
  field.blur()
  field.focus()
  queueMicrotask(() => find()?.click())
}

/**
 * A modal window. The focus starts at the element marked `data-autofocus`, else at the first control,
 * stays inside, and returns to where it was when the dialog goes.
 */
export function Dialog({
  title,
  onClose,
  onEscape = onClose,
  tools,
  footer,
  width = 520,
  isFull = false,
  className = '',
  onKeyDown,
  children,
}: DialogProps) {
  const panel = useRef<HTMLDialogElement>(null)
  const typed = useRef(new Set<HTMLInputElement>())
  const titleId = useId()
  const isOnTop = useLayer()
  /** When it could first be seen. */
  const shownAt = useRef(Number.POSITIVE_INFINITY)

  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      shownAt.current = performance.now()
    })
    return () => cancelAnimationFrame(frame)
  }, [])

  useLayoutEffect(() => {
    const before = document.activeElement
    const root = panel.current!
    if (!root.contains(before)) {
      const start =
        root.querySelector<HTMLElement>('[data-autofocus]:not(:disabled)') ??
        focusable(root.querySelector('.dialog-body')!)[0] ??
        root.querySelector<HTMLElement>(`${MAIN_BUTTON}:enabled`) ??
        root
      // Math fields have a method of their own, which waits; keys typed meanwhile would go elsewhere.
      HTMLElement.prototype.focus.call(start)
    }
    return () => {
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true })
    }
  }, [])

  // What had the focus may be gone, or the text behind has taken it: the keys would go past the dialog. On its way the
  // focus is nowhere too.
  useEffect(() => {
    const isPast = (focused: Element | null) =>
      focused === document.body || (!panel.current?.contains(focused) && focused?.closest('.ProseMirror'))
    const keepFocus = () =>
      setTimeout(() => {
        if (isOnTop() && isPast(document.activeElement)) panel.current?.focus()
      })
    keepFocus()
    document.addEventListener('focusin', keepFocus)
    // Whoever leaves a field enters nothing else.
    document.addEventListener('focusout', keepFocus)
    // What the dialog shows also changes by itself.
    const watcher = new MutationObserver(keepFocus)
    watcher.observe(panel.current!, { childList: true, subtree: true, attributeFilter: ['disabled'] })
    return () => {
      document.removeEventListener('focusin', keepFocus)
      document.removeEventListener('focusout', keepFocus)
      watcher.disconnect()
    }
  })

  // Until then its keys arrive at the page.
  useEffect(() => {
    const leave = (event: globalThis.KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || event.target !== document.body || !isOnTop())
        return
      event.preventDefault()
      onEscape?.()
    }
    window.addEventListener('keydown', leave)
    return () => window.removeEventListener('keydown', leave)
  })

  const keyDown = (event: KeyboardEvent) => {
    onKeyDown?.(event)
    if (event.key === 'Escape' && !event.defaultPrevented) {
      event.preventDefault()
      onEscape?.()
    }
    if (event.key === 'Tab') {
      const stops = focusable(panel.current!)
      const edge = event.shiftKey ? stops[0] : stops.at(-1)
      if (event.target === edge || event.target === panel.current) {
        event.preventDefault()
        ;(event.shiftKey ? stops.at(-1) : stops[0])?.focus()
      }
    }
    if (event.key === 'Enter' && isSending(event)) {
      pressFromKeys(() => panel.current?.querySelector(MAIN_BUTTON))
    }
    // When it has closed the dialog, it would go on as a new line in the text behind. Forms are sent by it.
    if (event.key === 'Enter' && event.target instanceof HTMLInputElement && !event.target.form)
      event.preventDefault()
    event.stopPropagation()
  }

  /** The main button, and others that are of the type `submit`, don't pass over a marked field. */
  const holdBack = (event: MouseEvent) => {
    const button = (event.target as Element).closest<HTMLElement>('.primary, [type="submit"]')
    const marked = panel.current!.querySelector<HTMLElement>('[data-fault]')
    if (!marked || button?.closest('dialog') !== panel.current) return
    event.preventDefault()
    event.stopPropagation()
    marked.focus()
  }

  /** The mouse slips easily: it takes away neither a text nor the focus. An impatient press came before the dialog. */
  const pressBeside = (event: MouseEvent) => {
    if (event.target !== event.currentTarget) return
    event.preventDefault()
    const hasText = [...typed.current].some((field) => field.isConnected && field.value)
    if (!hasText && event.timeStamp > shownAt.current) onClose?.()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys belong to the dialog in it, the press has a button too
    <div
      className="modal-backdrop ui"
      onInput={({ target }) => {
        if ((target as Element).matches(TEXTS)) typed.current.add(target as HTMLInputElement)
      }}
      onMouseDown={pressBeside}
      onClickCapture={holdBack}
      onKeyDown={keyDown}
    >
      <dialog
        open
        ref={panel}
        className={`dialog ${isFull ? 'full-window' : ''} ${className}`}
        style={{ width: isFull ? '100%' : width }}
        aria-modal="true"
        aria-labelledby={titleId}
        tabIndex={-1}
      >
        <header>
          <h2 id={titleId}>{title}</h2>
          {tools}
          {isFull && footer && <div className="room-buttons">{footer}</div>}
          {onClose && (
            <IconButton
              icon="close"
              size={18}
              title={onEscape === onClose ? 'Đóng (Esc)' : 'Đóng'}
              onClick={onClose}
            />
          )}
        </header>
        <div className="dialog-body">{children}</div>
        {!isFull && footer && <footer>{footer}</footer>}
      </dialog>
    </div>
  )
}
