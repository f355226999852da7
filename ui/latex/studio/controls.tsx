import { Icon, type IconName } from '../../common/Icon'

interface ToolProps {
  icon: IconName
  name?: string
  /** The tooltip. */
  use: string
  disabled?: boolean
  onClick: () => void
}

export const Tool = ({ icon, name, use, disabled, onClick }: ToolProps) => (
  <button
    type="button"
    className="plain"
    title={use}
    aria-label={name ? undefined : use}
    disabled={disabled}
    onClick={onClick}
  >
    <Icon name={icon} size={18} /> {name}
  </button>
)

export const Check = ({
  label,
  checked,
  onChange,
}: {
  label: string
  checked: boolean
  onChange: (on: boolean) => void
}) => (
  <label className="check">
    <input type="checkbox" checked={checked} onChange={(event) => onChange(event.target.checked)} /> {label}
  </label>
)
