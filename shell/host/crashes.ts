import type { Engine } from './engine'
import { ORIGIN } from './server'

/** What dies again within this time is left to the user. */
const PATIENCE_MS = 60_000

/** When the main window's page dies, for want of memory say, it is loaded anew and offers back what it had stored. */
export function reloadAfterCrash(engine: Engine): void {
  let last = -Infinity
  engine.on('Target.targetCrashed', async ({ targetId }) => {
    try {
      const { targetInfo } = await engine.send('Target.getTargetInfo', { targetId })
      if (targetInfo.url !== `${ORIGIN}/` || performance.now() - last < PATIENCE_MS) return
      last = performance.now()
      const page = await engine.attach(targetId)
      await page.send('Page.reload')
      await page.send('Page.bringToFront')
    } catch (error) {
      console.error('crash', error)
    }
  })
}
