import type { ReactNode } from 'react'
import { Icon, type IconName } from './Icon'

interface EmptyProps {
  icon: IconName
  title: string
  /** What the screen is for, and the button to the first thing in it. */
  children: ReactNode
}

/** A screen without anything in it says how to begin. */
export const Empty = ({ icon, title, children }: EmptyProps) => (
  <div className="empty">
    <Icon name={icon} size={44} />
    <h3>{title}</h3>
    {children}
  </div>
)
