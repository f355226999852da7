import { Icon } from '../common/Icon'
import type { Command } from './commands/command'
import { useApp } from './context'
import './menu.css'

/** Commands as the rows of a menu. */
export function CommandRows({ commands, onRun }: { commands: readonly Command[]; onRun: () => void }) {
  const app = useApp()
  return commands.map((command) => (
    <button
      key={command.id}
      type="button"
      role="menuitem"
      className={`plain tb-${command.id}`}
      onClick={() => {
        onRun()
        command.run(app)
      }}
    >
      {command.icon ? <Icon name={command.icon} /> : <i />}
      <span>
        {command.title}
        {command.use && <small>{command.use}</small>}
      </span>
      {command.key && <kbd>{command.key}</kbd>}
    </button>
  ))
}
