import type { AssistantContext } from '../assistant/answer'
import { type Help, indexHelp } from '../assistant/findHelp'
import { subjectsForRole } from '../bank/curriculum/curriculum'
import { ROLES, roleFeatures } from '../shell/roles'
import type { AppState } from './app'
import { COMMANDS } from './commands'
import { isFor } from './commands/command'
import { view } from './commands/view'
import { placeOf } from './places'

/** What the assistant can tell of: every command that has a button or a key. */
export function helpsFor(state: Readonly<AppState>): Help[] {
  const features = roleFeatures(state.role)
  return COMMANDS.filter((command) => command !== view.assistant)
    .map((command) => {
      const [name, ...use] = command.title.split(': ')
      return {
        id: command.id,
        name,
        use: command.use ?? use.join(': '),
        place: isFor(command, features) ? placeOf(command, features) : [],
        key: command.key,
        isRoom: command.door !== undefined && command.screen !== undefined,
        isReady: command.when?.(state) ?? true,
        isOwn: isFor(command, features),
      }
    })
    .filter(({ place, key, isOwn }) => place.length || key || !isOwn)
}

export const assistantContext = (state: Readonly<AppState>): AssistantContext => ({
  role: (ROLES.find(({ id }) => id === state.role) ?? ROLES[0]).name,
  feat: roleFeatures(state.role),
  subjects: subjectsForRole(state.role),
  helps: indexHelp(helpsFor(state)),
})
