import { existsSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { reasonOf } from '../ui/common/reason'
import { keepFaults } from './faults'
import { tell } from './host/dialogs'
import { findEngine, installMissing, whatIsMissing } from './host/findEngine'
import { launch } from './host/launch'
import { systemDialogs } from './host/systemDialogs'
import type { Program } from './program'
import { serveWebBuild } from './serveWebBuild'
import { beFirst } from './singleInstance'
import { userDataFolder } from './userData'
import { startWasSound } from './versions'

async function start(): Promise<void> {
  const pages = join(import.meta.dirname, 'web')
  if (process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY) {
    return serveWebBuild(pages)
  }

  const userData = userDataFolder()
  const file = process.argv
    .slice(2)
    .filter((argument) => /\.(mathdoc|docx)$/i.test(argument))
    .map((path) => resolve(path))
    .find(existsSync)
  // Another start may hand its file over before there is a window.
  let opened = (_program: Program) => {}
  const program = new Promise<Program>((resolve) => {
    opened = resolve
  })
  const first = await beFirst(userData, file, async (path) => (await program).openFile(path))
  if (!first) return startWasSound(import.meta.dirname)

  installMissing()
  const missing = whatIsMissing()
  if (missing) {
    await startWasSound(import.meta.dirname)
    throw new Error(missing)
  }
  const exercises = join(import.meta.dirname, 'pembra-thcs.js')
  const tex = join(import.meta.dirname, 'tex')
  const options = { engine: findEngine()!, pages, exercises, tex, userData, file }
  // All the rest is loaded once the engine is on its way: even the first of it would hold that up.
  const launched = await launch(options)
  const { openProgram } = await import('./program')
  opened(await openProgram(options, launched))
  await (await program).ended
}

keepFaults(userDataFolder())

// A mistake in one service must not take the window, and the text in it, down with it.
process.on('uncaughtException', (error) => console.error('uncaught', error))

start().then(
  () => process.exit(),
  async (error) => {
    const otherwise = `Thầy/cô xem ổ đĩa còn chỗ trống không, và thư mục “${userDataFolder()}” có cho ghi không, rồi mở lại phần mềm.`
    const reason = reasonOf(error, otherwise)
    console.error(reason)
    // Whoever started it with the mouse sees no console.
    await tell(systemDialogs(0), 'Không mở được Tesselo Editor.', reason)
    process.exit(1)
  },
)
