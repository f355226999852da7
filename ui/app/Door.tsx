import { Icon } from '../common/Icon'
import { CommandRows } from './CommandRows'
import { behindDoor } from './commands'
import { isFor, tooltip } from './commands/command'
import type { DOORS } from './commands/doors'
import { useApp, useFeatures } from './context'
import { Menu } from './Menu'
import { CommandButton } from './ribbon/CommandButton'
import './doors.css'

/** A click opens the first of what stands behind it, the arrow lists all. What a role has little of needs no door. */
export function Door({ door: { id, name } }: { door: (typeof DOORS)[number] }) {
  const app = useApp()
  const features = useFeatures()
  const commands = behindDoor(id).filter((command) => isFor(command, features))
  if (commands.length <= 2)
    return commands.map((command) => <CommandButton key={command.id} command={command} look="text" />)
  const [main] = commands
  return (
    <div className="door">
      <button
        type="button"
        className={`plain text tb-${main.id}`}
        title={tooltip(main)}
        onClick={() => main.run(app)}
      >
        <Icon name={main.icon} size={18} />
        <span>{name}</span>
      </button>
      <Menu title={`${name}: xem tất cả`} className={`door-arrow menu-of-${id}`} button="">
        {(leave) => (
          <div className="menu" role="menu">
            <CommandRows commands={commands} onRun={leave} />
          </div>
        )}
      </Menu>
    </div>
  )
}
