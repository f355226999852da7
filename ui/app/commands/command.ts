import type { IconName } from '../../common/Icon'
import { type PlatformApi, platformApi } from '../../shell/platformApi'
import type { FeatureFlags } from '../../shell/roles'
import type { App, AppState } from '../app'
import type { Place } from './doors'

interface Action {
  /** By it the assistant calls a command, and its buttons have the class "tb-" and this. */
  id: string
  /** What a menu shows and a tooltip begins with. */
  title: string
  /** The few words on a button, where the title is too long. */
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
  /** It writes something new into the text: who looks for such a thing wants none. */
  isNew?: boolean
  /** The feature of a role that it belongs to, or several of which one is enough. */
  feature?: keyof FeatureFlags | readonly (keyof FeatureFlags)[]
  /** It can do nothing without the maker's web service. */
  needsService?: true
  /** What the computer does for it, and a browser can't. */
  needsComputer?: keyof PlatformApi
  /** Missing when it can always be done. */
  when?: (state: Readonly<AppState>) => boolean
  /** Whether it is switched on. */
  active?: (state: Readonly<AppState>) => boolean
  run(app: App): unknown
}

/** Changes the open document, its file or how it's seen: it stands in the ribbon, in "Tệp" or in no menu at all. */
export type DocumentCommand = Action & { door?: undefined; use?: undefined }

/** Leads away from the text, and so stands behind a door. */
export type DoorCommand = Action & Place & { icon: IconName }

/**
 * Something the user can do. Doors, ribbon, menus, keys, tooltips and the shortcut guide are drawn from
 * these objects; none of them knows what a command does.
 */
export type Command = DocumentCommand | DoorCommand

export const tooltip = ({ title, use, key }: Command): string =>
  [title, use && `: ${use}`, key && ` (${key})`].filter(Boolean).join('')

/** Whether it can be done now. */
export const isReady = ({ when }: Command, state: Readonly<AppState>): boolean => when?.(state) ?? true

/** Whether the program can do it at all: in a browser some rooms aren't there. */
export const isHere = ({ needsComputer }: Command): boolean => !needsComputer || !!platformApi[needsComputer]

export const isFor = ({ feature }: Command, features: FeatureFlags): boolean =>
  !feature || [feature].flat().some((each) => features[each])
