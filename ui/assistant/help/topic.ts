import type { RoleId } from '../../shell/roles'
import type { Target } from '../card'

/** What else teachers call a command or a part of its screen, and what they do there. */
export interface HelpTopic {
  /** The command whose button leads there. */
  command: string
  /** For a part of its screen: what it is. */
  title?: string
  /** Opens that part at once. */
  target?: Target
  /** For what only this role finds there. */
  role?: RoleId
  names: readonly string[]
  /** What to do once it's open; the words in “…” stand on the screen. */
  steps?: readonly string[]
  tip?: string
}
