// npm start [-- FILE]: opens the program; on a new machine it first fetches and builds what is missing.
import { statSync } from 'node:fs'
import { createServer } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { buildForStart } from './build.mjs'
import { ensurePackages } from './packages.mjs'

const LONGEST_BUILD_MS = 300_000

/** Whoever clicks twice starts twice, and only one may build at a time. The system gives the turn back however its holder ends. */
async function takeTurn() {
  const name = `tesselo-build-${statSync('.').ino}`
  const address = process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : `\0${name}`
  const end = Date.now() + LONGEST_BUILD_MS
  for (;;) {
    const turn = createServer()
    const isMine = await new Promise((resolve) => {
      turn.on('error', () => resolve(false)).listen(address, () => resolve(true))
    })
    if (isMine || Date.now() > end) return turn
    await wait(200)
  }
}

const turn = await takeTurn()
ensurePackages()
await buildForStart()
turn.close()
await import('../dist/main.js')
