import { event, request } from './request'

export type UpdateStatus =
  | { state: 'available'; version: string }
  | { state: 'downloading'; version: string; percent: number }
  | { state: 'ready'; version: string }
  | { state: 'error'; error: string }

export const update = {
  /** The page is there and works: only then a new version counts as one that starts. */
  windowIsUp: request<[], boolean>('update:window-is-up'),
  /** Whether this program fetches its newer versions by itself. */
  renewsItself: request<[], boolean>('update:renews-itself'),
  onUpdate: event<UpdateStatus>('update:status'),
  /** Closes the program as usual, installs the new version and starts it. */
  restartToUpdate: request<[], boolean>('update:restart'),
}
