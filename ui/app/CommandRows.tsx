import { Icon } from '../common/Icon'
import type { Command } from './commands/command'
import { useApp } from './context'

/** Commands as the rows of a menu. */
export function CommandRows({ commands, onRun }: { commands: readonly Command[]; onRun: () => void }) {
  const app = useApp()
  return commands.map((command) => (
    <button
      key={command.id}
      type="button"
      className={`plain tb-${command.id}`}
      onClick={() => {
        onRun()
        command.run(app)
      }}
    >
      {command.icon ? <Icon name={command.icon} /> : <i />}
      <span>{command.title}</span>
      {command.key && <kbd>{command.key}</kbd>}
    </button>
  ))
}
