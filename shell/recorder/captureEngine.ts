import type { HeadlessEngine } from '../host/headlessPage'
import { openHeadlessEngine } from '../host/headlessPage'
import { ORIGIN } from '../host/server'

/** There the computer's own sound comes only by this. */
const LINUX = ['--ozone-platform=x11', '--enable-features=PulseaudioLoopbackForScreenShare']

/**
 * An engine that may look at the screen without a question, and without a strip on the screen that tells so. It finds
 * the display by an English name.
 */
export async function openCaptureEngine(
  executable: string,
  toServer: string[],
  display: { number: number; count: number },
): Promise<HeadlessEngine> {
  const source = display.count > 1 ? `Screen ${display.number}` : 'Entire screen'
  const engine = await openHeadlessEngine(
    executable,
    [
      ...toServer,
      ...(process.platform === 'linux' ? LINUX : []),
      '--lang=en-US',
      `--auto-select-desktop-capture-source=${source}`,
      '--system-audio-capture-default_checked',
      '--disable-blink-features=GetDisplayMediaRequiresUserActivation',
      // Its windows are seen though the engine has none.
      '--disable-backgrounding-occluded-windows',
      '--disable-renderer-backgrounding',
    ],
    'en',
  )
  await engine.send('Browser.grantPermissions', {
    origin: ORIGIN,
    permissions: ['audioCapture', 'displayCapture'],
  })
  return engine
}
