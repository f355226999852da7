import { Icon } from '../../common/Icon'
import { type Command, isReady, tooltip } from '../commands/command'
import { useApp, useAppState } from '../context'

interface CommandButtonProps {
  command: Command
  /** Its icon alone, its icon over its words, or both in one line. */
  look?: 'small' | 'large' | 'text'
}

export function CommandButton({ command, look = 'small' }: CommandButtonProps) {
  const app = useApp()
  const enabled = useAppState((state) => isReady(command, state))
  const pressed = useAppState((state) => command.active?.(state))
  return (
    <button
      type="button"
      className={`plain ${look} tb-${command.id}`}
      title={tooltip(command)}
      aria-label={command.title}
      aria-pressed={pressed}
      disabled={!enabled}
      onClick={() => command.run(app)}
    >
      {command.icon && <Icon name={command.icon} size={look === 'large' ? 24 : 18} />}
      {look !== 'small' && <span>{command.label ?? command.title}</span>}
    </button>
  )
}
