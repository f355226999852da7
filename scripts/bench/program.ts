import { execFileSync, spawn } from 'node:child_process'
import { fstatSync, openSync, readdirSync, readSync, statSync } from 'node:fs'
import { readFile, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { WebSocket } from 'ws'
import { engineArgs, startEngine } from '../../shell/host/engine'
import { findEngine } from '../../shell/host/findEngine'
import { openProgram } from '../../shell/program'
import { buildTestPages, startScreen, temporaryFolder } from '../../tests/harness'
import { benchRow } from '../../ui/common/bench'
import { memoryOf } from './memory'

/** How long the program itself takes; `npm run bench` prints it. Runs on a built program. */

/** Nothing else on the screen has it. */
const COLOUR = '#12a4e6'
const DOCUMENT = JSON.stringify({
  format: 'mathdoc',
  version: 1,
  content: {
    type: 'doc',
    content: [
      { type: 'paragraph' },
      {
        type: 'paragraph',
        content: [{ type: 'text', text: 'MMMM', marks: [{ type: 'highlight', attrs: { color: COLOUR } }] }],
      },
    ],
  },
})

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]

/**
 * Waits until something of the colour is on the screen: a window's title follows its picture by up to 0.2 s.
 * Looking has to be cheap, or it slows down what is looked at.
 */
async function seeColour(): Promise<void> {
  const dots = Buffer.from('e6a412ff'.repeat(6), 'hex')
  do {
    await wait(5)
    readSync(screen, picture, { position: 0 })
  } while (!picture.includes(dots))
}

/** From the command to a letter that is saved in the document, seen from outside. */
async function startToLetter(env: NodeJS.ProcessEnv, document: string): Promise<number> {
  await writeFile(document, DOCUMENT)
  // Whoever types has the hands on the keys already.
  const hand = spawn('xdotool', ['-'])
  await wait(100)
  const begun = Date.now()
  const program = spawn(process.execPath, ['dist/main.js', document], { env })
  const ended = new Promise((resolve) => program.on('exit', resolve))
  await seeColour()
  // A letter that comes to nothing is typed again, as its writer would, and its time counts. Two may arrive all the
  // same, and "aa" would become "â".
  const typing = setInterval(() => hand.stdin.write('key --delay 0 b ctrl+s\n'), 2000)
  hand.stdin.write('key --delay 0 b ctrl+s\n')
  while (!/"text":"b+"/.test(await readFile(document, 'utf8'))) await wait(5)
  clearInterval(typing)
  hand.stdin.end()
  const took = (await stat(document)).mtimeMs - begun
  // The page still has to hear that it is saved.
  await wait(300)
  execFileSync('wmctrl', ['-c', 'Tesselo Editor'])
  await ended
  return took
}

/** The engine alone with an empty page: what no program shown by it can undercut. */
async function bareEngine(profile: string): Promise<number> {
  const begun = performance.now()
  const page = `--app=data:text/html,<body style="background:${encodeURIComponent(COLOUR)}">`
  const engine = startEngine(findEngine()!, [...engineArgs(profile), page])
  await seeColour()
  const took = performance.now() - begun
  await engine.send('Browser.close')
  await engine.ended
  return took
}

/** What the program holds when nobody does anything, and what the engine alone holds with an empty page. */
async function idleMemory(env: NodeJS.ProcessEnv, profile: string): Promise<[program: number, bare: number]> {
  const program = spawn(process.execPath, ['dist/main.js'], { env })
  const ended = new Promise((resolve) => program.on('exit', resolve))
  const bare = startEngine(findEngine()!, [...engineArgs(profile), 'about:blank'])
  await wait(8000)
  const held: [number, number] = [memoryOf(program.pid!), memoryOf(bare.pid)]
  await bare.send('Browser.close')
  execFileSync('wmctrl', ['-c', 'Tesselo Editor'])
  await Promise.all([bare.ended, ended])
  return held
}

/** The files of the program as it is handed on, in MB. Tests and speed runs lay others beside them. */
const builtSizes = (): number[] =>
  readdirSync('dist', { recursive: true, encoding: 'utf8' })
    .filter((path) => /^web\/.*\.|^[\w-]+\.js$/.test(path))
    .map((path) => statSync(join('dist', path)).size / 1e6)

/** Runs in the page without the observers that a test's browser client brings along: they cost more than the work. */
async function evaluate(port: string, expression: string): Promise<unknown> {
  const targets: { type: string; webSocketDebuggerUrl: string }[] = await (
    await fetch(`http://127.0.0.1:${port}/json`)
  ).json()
  const socket = new WebSocket(targets.find(({ type }) => type === 'page')!.webSocketDebuggerUrl)
  await new Promise((resolve) => socket.on('open', resolve))
  const answer = new Promise<string>((resolve) => socket.on('message', (data) => resolve(String(data))))
  const params = { expression, awaitPromise: true, returnByValue: true }
  socket.send(JSON.stringify({ id: 1, method: 'Runtime.evaluate', params }))
  const { result } = JSON.parse(await answer)
  socket.close()
  return result.result.value
}

/** Bytes to the shell, in a request that has no use for them, and as many back from a file. */
async function thereAndBack(folder: string): Promise<number[]> {
  const path = join(folder, 'large.bin')
  const userData = join(folder, 'user')
  await writeFile(path, new Uint8Array(20_000_000))
  const program = await openProgram({
    engine: findEngine()!,
    pages: await buildTestPages(),
    exercises: '',
    tex: '',
    userData,
    openOutside() {},
    moreEngineArgs: ['--remote-debugging-port=0'],
  })
  await wait(1000)
  const [port] = (await readFile(join(userData, 'engine', 'DevToolsActivePort'), 'utf8')).split('\n')
  const times = await evaluate(
    port,
    `(async () => {
      const data = new Uint8Array(20_000_000).fill(7)
      const times = []
      for (let i = 0; i < 9; i++) {
        const begun = performance.now()
        await platformApi.pendingFile(data)
        await platformApi.readBytes(${JSON.stringify(path)})
        times.push(performance.now() - begun)
      }
      return times
    })()`,
  )
  await evaluate(port, 'close()')
  await program.ended
  return times as number[]
}

const pictures = await temporaryFolder('tesselo-screen-')
const stopScreen = await startScreen(pictures)
const screen = openSync(join(pictures, 'Xvfb_screen0'), 'r')
const picture = Buffer.alloc(fstatSync(screen).size)
const folder = await temporaryFolder('tesselo-speed-')
const document = join(folder, 'a.mathdoc')
// A workplace may name certificates of its own, which Node reads for 30 ms before its first line; a teacher's computer doesn't.
const env = { ...process.env, HOME: folder, XDG_CONFIG_HOME: folder, NODE_EXTRA_CA_CERTS: undefined }

const profile = join(folder, 'bare')
const [first, firstBare] = [await startToLetter(env, document), await bareEngine(profile)]
const starts: number[] = []
const bare: number[] = []
for (let i = 0; i < 5; i++) {
  starts.push(await startToLetter(env, document))
  bare.push(await bareEngine(profile))
}
const bytes = await thereAndBack(folder)
const [held, bareHeld] = await idleMemory(env, profile)
const sizes = builtSizes()
await stopScreen()

const other = median(bare)
benchRow('start to the first typed letter, the first time', first, 1500, ['bare engine', firstBare])
benchRow('start to the first typed letter, later', median(starts), 1.9 * other, ['bare engine', other])
benchRow('20 MB over the bridge and back', median(bytes), 300)
benchRow('the program when nobody does anything', held, 1.5 * bareHeld, ['bare engine', bareHeld], 'MB')
const size = sizes.reduce((a, b) => a + b)
benchRow('the built program', size, 15, ['its largest file', Math.max(...sizes)], 'MB')
