import { Icon } from '../common/Icon'
import { CommandRows } from './CommandRows'
import { type DoorCommand, tooltip } from './commands/command'
import { useApp, useFeatures } from './context'
import { Menu } from './Menu'
import { doorsFor } from './places'
import { CommandButton } from './ribbon/CommandButton'
import './doors.css'

/** The ways to all screens of a role. */
export function Doors() {
  return doorsFor(useFeatures()).map(({ isClosed, ...door }) =>
    isClosed ? (
      <Door key={door.id} {...door} />
    ) : (
      door.commands.map((command) => (
        <div key={command.id} className="door">
          <CommandButton command={command} look="text" />
        </div>
      ))
    ),
  )
}

/** A click opens the first of what stands behind it, the arrow lists all. */
function Door({ id, name, commands }: { id: string; name: string; commands: readonly DoorCommand[] }) {
  const app = useApp()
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
