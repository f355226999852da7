import {
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { moveInMenu, moveWithArrows } from './arrows'
import { Icon } from './Icon'
import './dropdown.css'

interface DropdownProps {
  /** What the button shows. */
  button: ReactNode
  title: string
  className?: string
  disabled?: boolean
  /** A list of things to do: it has the keys while it's open, and the mouse takes them along. */
  isMenu?: boolean
  /** Takes the focus that a press elsewhere leaves nowhere. */
  takeFocus?: () => void
  /** Drawn while open; call `close` once something was chosen. */
  children: (close: () => void) => ReactNode
}

const focusUnderMouse = ({ target }: PointerEvent) =>
  (target as Element).closest('button')?.focus({ preventScroll: true })

/** A button with a panel under it, or over it where the window ends; Escape or a press elsewhere closes the panel. */
export function Dropdown({
  button,
  title,
  className = '',
  disabled,
  isMenu,
  takeFocus,
  children,
}: DropdownProps) {
  const id = useId()
  const opener = useRef<HTMLButtonElement>(null)
  const panel = useRef<HTMLDivElement>(null)
  const [open, setOpen] = useState(false)

  useLayoutEffect(() => {
    if (!open) return
    const place = () => {
      const under = opener.current!.getBoundingClientRect()
      const { style, offsetWidth, offsetHeight } = panel.current!
      const above = under.top - 4 - offsetHeight
      style.left = `${Math.max(8, Math.min(under.left, innerWidth - offsetWidth - 8))}px`
      const isLow = under.bottom + 4 + offsetHeight > innerHeight && above > 0
      style.top = `${isLow ? above : under.bottom + 4}px`
    }
    place()
    // Opened with the keyboard, it goes on with the keyboard.
    if (document.activeElement === opener.current) panel.current!.querySelector('button')?.focus()
    else if (isMenu) panel.current!.focus()
    addEventListener('resize', place)
    return () => removeEventListener('resize', place)
  }, [open, isMenu])

  /** It closes the panel, not the dialog around it too. */
  const closePanel = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !open) return
    event.preventDefault()
    panel.current!.hidePopover()
  }

  return (
    <>
      <button
        type="button"
        ref={opener}
        onKeyDown={closePanel}
        className={`plain ${className}`}
        title={title}
        disabled={disabled}
        popoverTarget={id}
        aria-expanded={open}
      >
        {button}
        <Icon name="down" size={12} />
      </button>
      <div
        ref={panel}
        id={id}
        popover="auto"
        role="toolbar"
        tabIndex={isMenu ? -1 : undefined}
        className="dropdown"
        onPointerMove={isMenu ? focusUnderMouse : undefined}
        onKeyDown={(event) => {
          closePanel(event)
          if (isMenu) moveInMenu(event)
          else moveWithArrows(event)
        }}
        onToggle={({ newState, currentTarget }) => {
          setOpen(newState === 'open')
          const { activeElement, body } = document
          if (newState === 'closed' && (activeElement === body || currentTarget.contains(activeElement)))
            takeFocus?.()
        }}
      >
        {open && children(() => panel.current?.hidePopover())}
      </div>
    </>
  )
}
