import type { Dialogs } from './dialogs'
import { windowsDialogs } from './windowsDialogs'
import { zenityDialogs } from './zenityDialogs'

/** `enginePid` tells whose windows the dialogs stand over. */
export const systemDialogs = (enginePid: number): Dialogs =>
  process.platform === 'win32' ? windowsDialogs(enginePid) : zenityDialogs
