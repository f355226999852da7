import './tabs.css'
import type { ReactNode } from 'react'
import { moveWithArrows } from './arrows'
import { Icon, type IconName } from './Icon'

interface Tab<Id extends string> {
  id: Id
  title: ReactNode
  icon?: IconName
  /** What has to be done before it opens; it can be seen meanwhile. */
  waitsFor?: string
}

interface TabsProps<Id extends string> {
  label: string
  tabs: readonly Tab<Id>[]
  open: Id
  disabled?: boolean
  onOpen: (id: Id) => void
}

/** The parts of a screen or dialog of which one is open. */
export const Tabs = <Id extends string>({ label, tabs, open, disabled, onOpen }: TabsProps<Id>) => (
  <div className="tabs-line" role="tablist" aria-label={label} onKeyDown={moveWithArrows}>
    {tabs.map(({ id, title, icon, waitsFor }) => (
      <button
        key={id}
        type="button"
        role="tab"
        className="plain"
        aria-selected={id === open}
        tabIndex={id === open ? 0 : -1}
        disabled={disabled || !!waitsFor}
        title={waitsFor}
        onClick={() => onOpen(id)}
      >
        {icon && <Icon name={icon} size={18} />}{' '}
        {typeof title === 'string' ? <span data-title={title}>{title}</span> : title}
      </button>
    ))}
  </div>
)
