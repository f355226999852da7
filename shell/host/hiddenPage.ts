import { setTimeout as wait } from 'node:timers/promises'
import type { Door } from './doors'
import type { Engine, Session } from './engine'
import { ORIGIN } from './server'
import { layKey } from './window'

const LONGEST_LOAD_MS = 20_000

export interface HiddenPage {
  session: Session
  close(): Promise<void>
}

/**
 * Opens a page of ours that nobody sees, in a process of its own; null when it doesn't load. In an engine without
 * windows it needn't be hidden: there it has one to itself, and runs at full speed.
 */
export async function openHiddenPage(
  engine: Engine,
  path: string,
  door: Door,
  hidden = true,
): Promise<HiddenPage | null> {
  const place = hidden ? { hidden } : { newWindow: true }
  const { targetId } = await engine.send('Target.createTarget', { url: 'about:blank', ...place })
  const close = async () => {
    door.close()
    await engine.send('Target.closeTarget', { targetId }).catch(() => {})
  }
  try {
    const page = await engine.attach(targetId)
    await page.send('Page.enable')
    await layKey(page, door.key)
    const loaded = new Promise<boolean>((resolve) => page.on('Page.loadEventFired', () => resolve(true)))
    await page.send('Page.navigate', { url: ORIGIN + path })
    if (await Promise.race([loaded, wait(LONGEST_LOAD_MS, false, { ref: false })]))
      return { session: page, close }
  } catch (error) {
    console.error(path, error)
  }
  await close()
  return null
}
