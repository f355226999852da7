import type { Bench } from '../common/bench'
import { openScreen } from './app'
import { middle, pause, showApp } from './benchTools'

/** A dialog that is opened for the first time; its file is on the computer. */
export default (async ({ row }) => {
  const { app, close } = await showApp()
  await Promise.all([
    import('./dialogs/PageSetupDialog'),
    import('./dialogs/WatermarkDialog'),
    import('./dialogs/ShortcutGuide'),
  ])
  const times: number[] = []
  for (const id of ['pageSetup', 'watermark', 'guide'] as const) {
    const begun = performance.now()
    openScreen(app, id)
    while (!document.querySelector('dialog')) await pause(1)
    times.push(performance.now() - begun)
    app.state.set({ screens: [] })
    await pause(200)
  }
  row('a dialog that opens for the first time', middle(times), 100)
  close()
}) satisfies Bench
