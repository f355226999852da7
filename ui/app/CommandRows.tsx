import { Icon } from '../common/Icon'
import { useNoService } from '../service/useServiceAddress'
import type { Command } from './commands/command'
import { useApp } from './context'
import './menu.css'

const NO_SERVICE = 'chưa dùng được: phần mềm chưa có địa chỉ dịch vụ web'

/** Commands as the rows of a menu. */
export function CommandRows({ commands, onRun }: { commands: readonly Command[]; onRun: () => void }) {
  const app = useApp()
  const isAlone = useNoService()
  return commands.map((command) => (
    <button
      key={command.id}
      type="button"
      role="menuitem"
      className={`plain tb-${command.id}`}
      disabled={isAlone && command.needsService}
      onClick={() => {
        onRun()
        command.run(app)
      }}
    >
      {command.icon ? <Icon name={command.icon} /> : <i />}
      <span>
        {command.title}
        {command.use && <small>{isAlone && command.needsService ? NO_SERVICE : command.use}</small>}
      </span>
      {command.key && <kbd>{command.key}</kbd>}
    </button>
  ))
}
