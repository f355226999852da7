import { type ChildProcess, execFileSync, spawn, spawnSync } from 'node:child_process'
import { createHash, generateKeyPairSync, sign } from 'node:crypto'
import { cp, mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { join, relative } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { strToU8, zipSync } from 'fflate'
import { beforeAll, expect, test } from 'vitest'
import { type LocalServer, startLocalServer } from '../shell/testing/localServer'
import { offerVersion } from '../shell/versions'
import { temporaryFolder } from './harness'
import { withScreen } from './screen'

const FAULTY = '1.0.0'
const MENDED = '2.0.0'
/** Who sees no document by then, in a window that is there, closes the program and opens it again. */
const IMPATIENCE_MS = 4_000
const PATIENCE_MS = 60_000

type Damage = 'missing' | 'cut off' | 'throws'
const DAMAGES: Damage[] = ['missing', 'cut off', 'throws']

let server: LocalServer
let installed: string
withScreen(() => server.close())

/** The installed program, whose feed has a mended release. */
beforeAll(async () => {
  server = await startLocalServer()
  const { publicKey, privateKey } = generateKeyPairSync('ed25519')
  const archive = zipSync({ 'main.js': strToU8('mended') })
  const sha256 = createHash('sha256').update(archive).digest('hex')
  const release = JSON.stringify({ version: MENDED, archives: { linux: { file: 'mended.zip', sha256 } } })
  const signature = sign(null, Buffer.from(release), privateKey).toString('base64')
  server.answer = ({ path }) => [200, path.endsWith('latest.json') ? { release, signature } : archive]

  installed = await temporaryFolder('tesselo-installed-')
  await cp('dist', installed, { recursive: true })
  const spki = publicKey.export({ format: 'der', type: 'spki' }).toString('base64')
  const settings = { feed: 'https://feed.test', publicKey: spki }
  await writeFile(join(installed, 'update-config.json'), JSON.stringify(settings))
  // Feeds need https, and are first asked after eight seconds.
  await writeFile(
    join(installed, 'near.mjs'),
    `const [far, later] = [fetch, setTimeout]
    globalThis.fetch = (url, ...more) => far(String(url).replace('https://feed.test', '${server.address}'), ...more)
    globalThis.setTimeout = (work, ms, ...more) => later(work, ms === 8000 ? 0 : ms, ...more)`,
  )
})

async function damage(path: string, kind: Damage): Promise<void> {
  const text = await readFile(path)
  // The other versions hold the same file.
  await rm(path)
  if (kind === 'cut off') await writeFile(path, text.subarray(0, text.length / 2))
  if (kind === 'throws')
    await writeFile(path, Buffer.concat([Buffer.from('throw new Error("faulty");'), text]))
}

/** A teacher's home, where a fetched version was damaged. */
async function homeWith(files: string[], kind: Damage): Promise<string> {
  const home = await temporaryFolder('tesselo-home-')
  const folder = join(home, 'tesselo-editor', FAULTY)
  await mkdir(join(home, 'tesselo-editor'))
  execFileSync('cp', ['-al', installed, folder])
  const [, script] = process.argv
  process.argv[1] = join(installed, 'installed.js')
  await offerVersion(folder).finally(() => {
    process.argv[1] = script
  })
  for (const file of files) await damage(join(folder, file), kind)
  return home
}

/** The windows that the engine of this process shows, by their titles. They may vanish while they are listed. */
function windowsOf(program: number): Map<string, string> {
  const outputOf = (command: string, ...args: string[]) =>
    spawnSync(command, args, { encoding: 'utf8' }).stdout
  const windows = outputOf('wmctrl', '-lp')
    .split('\n')
    .map((line) => /^(\S+) +\S+ +(\d+) +\S+ (.*)/.exec(line) ?? [])
    .filter(([, , engine]) => engine && Number(outputOf('ps', '-o', 'ppid=', '-p', engine)) === program)
  return new Map(windows.map(([, id, , title]) => [title, id]))
}

/** As its user does, so that the engine keeps what it has read; then whatever is left of it. */
async function close(program: ChildProcess): Promise<void> {
  const ended = new Promise((resolve) => program.once('exit', resolve))
  for (const id of windowsOf(program.pid!).values()) spawnSync('wmctrl', ['-ic', id])
  await Promise.race([ended, wait(3000)])
  try {
    process.kill(-program.pid!, 'SIGKILL')
  } catch {
    // Nothing is.
  }
}

/** Opens the program for some time after a window is there. Answers whether it shows a document and the mended release arrived. */
async function openOnce(home: string, patience: number): Promise<boolean> {
  const args = ['--import', join(installed, 'near.mjs'), join(installed, 'installed.js')]
  const env = { ...process.env, HOME: home, XDG_CONFIG_HOME: home, XDG_DATA_HOME: home }
  const program = spawn(process.execPath, args, { stdio: 'ignore', detached: true, env })
  try {
    let end = performance.now() + PATIENCE_MS
    for (let isWaiting = true; performance.now() < end; await wait(100)) {
      const titles = [...windowsOf(program.pid!).keys()]
      if (isWaiting && titles.length) {
        isWaiting = false
        end = performance.now() + patience
      }
      const fetched = await readdir(join(home, 'tesselo-editor'))
      const isShown = titles.some((title) => title.endsWith('– Tesselo Editor'))
      if (isShown && fetched.includes(`${MENDED}.json`)) return true
    }
    return false
  } finally {
    await close(program)
  }
}

/** What is read before the window is up: all else can't keep it from coming. */
async function readAtStart(): Promise<string[]> {
  const page = await readFile('dist/web/index.html', 'utf8')
  const named = [...page.matchAll(/"\.\/(assets\/[^"]+)"/g)].map(([, path]) => `web/${path}`)
  const scripts = (await readdir('dist')).filter((name) => /^(main|shell-(chunk|program)-.*)\.js$/.test(name))
  return [...scripts, 'web/index.html', ...named]
}

async function allFiles(): Promise<string[]> {
  const entries = await readdir('dist', { recursive: true, withFileTypes: true })
  return entries
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => relative('dist', join(parentPath, name)))
}

test('an update that lacks all it reads later shows its window and finds the mended release', async () => {
  const [files, atStart] = [await allFiles(), await readAtStart()]
  const home = await homeWith(
    files.filter((file) => !atStart.includes(file)),
    'missing',
  )
  expect(await openOnce(home, PATIENCE_MS)).toBe(true)
})

/** With EVERY_FILE=missing, 'cut off' or throws each file of the update is damaged like this, one by one. */
const everyFile = process.env.EVERY_FILE as Damage | undefined
const files = await (everyFile ? allFiles() : readAtStart())
const damaged = files.map((file, i): [string, Damage] => [file, everyFile ?? DAMAGES[i % DAMAGES.length]])

test.concurrent.each(damaged)(
  'an update whose %s is damaged (%s): the next start but one shows a window and finds the mended release',
  async (file, kind) => {
    const home = await homeWith([file], kind)
    const isMended = (await openOnce(home, IMPATIENCE_MS)) || (await openOnce(home, PATIENCE_MS))
    await rm(home, { recursive: true, force: true, maxRetries: 5 })
    expect(isMended).toBe(true)
  },
)
