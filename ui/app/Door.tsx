import { Dropdown } from '../common/Dropdown'
import { Icon } from '../common/Icon'
import { behindDoor } from './commands'
import { isFor, tooltip } from './commands/command'
import type { DOORS } from './commands/doors'
import { useApp, useFeatures } from './context'
import { CommandButton } from './ribbon/CommandButton'
import './doors.css'

/** A click opens the first of what stands behind it, the arrow lists all. What a role has little of needs no door. */
export function Door({ door }: { door: (typeof DOORS)[number] }) {
  const app = useApp()
  const features = useFeatures()
  const commands = behindDoor(door.id).filter((command) => isFor(command, features))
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
        <span>{door.name}</span>
      </button>
      <Dropdown title={`${door.name}: tất cả các việc`} className="door-arrow" button="">
        {(close) => (
          <div className="door-list">
            {commands.map((command) => (
              <button
                key={command.id}
                type="button"
                className={`plain tb-${command.id}`}
                onClick={() => {
                  close()
                  command.run(app)
                }}
              >
                <Icon name={command.icon} />
                <span>
                  <strong>{command.title}</strong>
                  <small>{command.use}</small>
                </span>
                {command.key && <kbd>{command.key}</kbd>}
              </button>
            ))}
          </div>
        )}
      </Dropdown>
    </div>
  )
}
