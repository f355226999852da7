import type { MouseEventHandler } from 'react'
import { Icon, type IconName } from './Icon'

interface IconButtonProps {
  icon: IconName
  /** Says what it does. */
  title: string
  size?: number
  disabled?: boolean
  onClick: MouseEventHandler<HTMLButtonElement>
}

/** A quiet button that shows nothing but its sign. */
export const IconButton = ({ icon, size = 16, title, disabled, onClick }: IconButtonProps) => (
  <button type="button" className="plain" title={title} disabled={disabled} onClick={onClick}>
    <Icon name={icon} size={size} />
  </button>
)
