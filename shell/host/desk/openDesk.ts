import type { Desk } from './desk'

/** The desktop of this computer. */
export const openDesk = async (): Promise<Desk> =>
  process.platform === 'win32'
    ? (await import('./windowsDesk')).openWindowsDesk()
    : (await import('./linuxDesk')).openLinuxDesk()
