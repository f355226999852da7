import { Icon } from '../common/Icon'
import { CommandRows } from './CommandRows'
import { behindDoor } from './commands'
import { type DoorCommand, isFor, tooltip } from './commands/command'
import { DOORS } from './commands/doors'
import { useApp, useFeatures } from './context'
import { Menu } from './Menu'
import { CommandButton } from './ribbon/CommandButton'
import './doors.css'

/** As many as stand on the bar by themselves. */
const FEW = 8

/** The ways to all screens of a role. Whoever has few of them sees most without opening a door. */
export function Doors() {
  const features = useFeatures()
  const doors = DOORS.map(({ id, name }) => ({
    id,
    name,
    commands: behindDoor(id).filter((command) => isFor(command, features)),
  }))
  const most = doors.flatMap(({ commands }) => commands).length > FEW ? 1 : 2
  return doors.map((door) =>
    door.commands.length > most ? (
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
