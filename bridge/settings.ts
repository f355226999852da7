import { request } from './request'

export type Settings = Record<string, string>

/** The setting that counts their changes: of two copies the higher one is newer. */
export const CHANGES = 'qor.changes'

export const settings = {
  /** Keeps a copy of all settings; false when it couldn't be written. */
  keepSettings: request<[settings: Settings], boolean>('settings:keep'),
}
