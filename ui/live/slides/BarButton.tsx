import type { ReactNode } from 'react'
import { Icon, type IconName } from '../../common/Icon'

export interface BarButtonProps {
  title: string
  icon?: IconName
  iconSize?: number
  isOn?: boolean
  /** Without it there is nothing to do now. */
  onClick: (() => unknown) | undefined
  children?: ReactNode
}

/** A button in the bars of slides; its title is its name where it shows only an icon. */
export const BarButton = ({ title, icon, iconSize, isOn, onClick, children }: BarButtonProps) => (
  <button
    type="button"
    className="plain"
    title={title}
    aria-label={title}
    aria-pressed={isOn}
    disabled={!onClick}
    onClick={onClick}
  >
    {icon && <Icon name={icon} size={iconSize} />}
    {children}
  </button>
)
