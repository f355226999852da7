import { type KeyboardEvent, type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react'
import { moveWithArrows } from './arrows'
import { Icon } from './Icon'
import './dropdown.css'

interface DropdownProps {
  /** What the button shows. */
  button: ReactNode
  title: string
  className?: string
  disabled?: boolean
  /** Drawn while open; call `close` once something was chosen. */
  children: (close: () => void) => ReactNode
}

/** A button with a panel under it; Escape or a press elsewhere closes the panel. */
export function Dropdown({ button, title, className = '', disabled, children }: DropdownProps) {
  const id = useId()
  const opener = useRef<HTMLButtonElement>(null)
  const panel = useRef<HTMLDivElement>(null)
  const [open, setOpen] = useState(false)

  useLayoutEffect(() => {
    if (!open) return
    const place = () => {
      const under = opener.current!.getBoundingClientRect()
      const { style, offsetWidth } = panel.current!
      style.left = `${Math.max(8, Math.min(under.left, innerWidth - offsetWidth - 8))}px`
      style.top = `${under.bottom + 4}px`
    }
    place()
    // Opened with the keyboard, it goes on with the keyboard.
    if (document.activeElement === opener.current) panel.current!.querySelector('button')?.focus()
    addEventListener('resize', place)
    return () => removeEventListener('resize', place)
  }, [open])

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
        className="dropdown"
        onKeyDown={(event) => {
          closePanel(event)
          moveWithArrows(event)
        }}
        onToggle={(event) => setOpen(event.newState === 'open')}
      >
        {open && children(() => panel.current?.hidePopover())}
      </div>
    </>
  )
}
