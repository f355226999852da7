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
  const words = look === 'small' ? '' : (command.label ?? command.title)
  return (
    <button
      type="button"
      className={`plain ${look} tb-${command.id}`}
      title={tooltip(command)}
      // Whoever speaks to the computer says what is seen.
      aria-label={command.title.includes(words) ? command.title : `${words}: ${command.title}`}
      aria-pressed={pressed}
      disabled={!enabled}
      onClick={() => command.run(app)}
    >
      {command.icon && <Icon name={command.icon} size={look === 'large' ? 24 : 18} />}
      {words && <span>{words}</span>}
    </button>
  )
}
