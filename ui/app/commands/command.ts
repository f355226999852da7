import type { IconName } from '../../common/Icon'
import type { FeatureFlags } from '../../shell/roles'
import type { App, AppState } from '../app'

/**
 * Something the user can do. Ribbon, menus, keys, tooltips and the shortcut guide are drawn from
 * these objects; none of them knows what a command does.
 */
export interface Command {
  id: string
  /** What a menu shows and a tooltip begins with. */
  title: string
  /** The few words under a large button, where the title is too long. */
  label?: string
  icon?: IconName
  /** Such as "Ctrl+Shift+S". */
  key?: string
  /** They do the same. */
  otherKeys?: readonly string[]
  /** Its keys mean the text, not a field that is being filled in. */
  inText?: boolean
  /** True when the editor itself obeys the key. */
  editorKey?: boolean
  /** The feature of a role that it belongs to. */
  feature?: keyof FeatureFlags
  /** Whether it can be done now. */
  when?: (state: Readonly<AppState>) => boolean
  /** Whether it is switched on. */
  active?: (state: Readonly<AppState>) => boolean
  run(app: App): unknown
}

export const tooltip = ({ title, key }: Command): string => (key ? `${title} (${key})` : title)
