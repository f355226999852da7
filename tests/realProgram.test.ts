import { execFileSync, spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { cp, readdir, readFile, stat, symlink, utimes, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { beforeAll, expect, test, vi } from 'vitest'
import { temporaryFolder } from './harness'
import { withScreen } from './screen'

/** `npm start` with a screen, the keyboard and the system's own dialogs: nothing here knows the program's inside. */
let home: string
/** A copy, which may build itself anew without taking the pages from under other tests. */
let place: string

withScreen()
beforeAll(async () => {
  home = await temporaryFolder('tesselo-home-')
  place = await temporaryFolder('tesselo-place-')
  for (const name of await readdir('.')) {
    if (name === 'dist' || name === 'scripts') await cp(name, join(place, name), { recursive: true })
    else await symlink(resolve(name), join(place, name))
  }
})

function start(...args: string[]): Promise<number | null> {
  const env = { ...process.env, HOME: home, XDG_CONFIG_HOME: join(home, '.config') }
  const program = spawn(process.execPath, ['scripts/start.mjs', ...args], {
    cwd: place,
    env,
    stdio: 'inherit',
  })
  return new Promise((resolve) => program.on('exit', resolve))
}

async function writeDocument(name: string): Promise<string> {
  const path = join(home, `${name}.mathdoc`)
  const content = { type: 'doc', content: [{ type: 'paragraph' }] }
  await writeFile(path, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  return path
}

const windows = () => execFileSync('wmctrl', ['-l'], { encoding: 'utf8' }).trim().split('\n')
const seeWindows = (...titles: string[]) =>
  vi.waitFor(() => expect(windows().map((line) => line.replace(/^(\S+ +){3}/, ''))).toEqual(titles))
const press = (key: string) => execFileSync('xdotool', ['key', key])

/** Types into the document as soon as it takes letters. */
async function write(text: string) {
  await vi.waitFor(
    () => {
      press('space')
      expect(windows()[0]).toContain('•')
    },
    { interval: 500 },
  )
  execFileSync('xdotool', ['type', '--delay', '20', text])
}

test('open, write, save, hand over a second file, close with changes', async () => {
  const [first, second] = [await writeDocument('de-1'), await writeDocument('de-2')]
  const ended = start(first)
  await seeWindows('de-1 – Tesselo Editor')
  await write('Xin chafo')
  press('ctrl+s')
  await seeWindows('de-1 – Tesselo Editor')
  expect(await readFile(first, 'utf8')).toContain('Xin chào')

  // An update doesn't take the parts away that the open window loads later.
  const parts = await readdir(join(place, 'dist', 'web', 'assets'))
  await utimes(join(place, 'dist', 'web', 'index.html'), 1, 1)
  expect(await start(second)).toBe(0)
  expect(await readdir(join(place, 'dist', 'web', 'assets'))).toEqual(parts)
  expect((await stat(join(place, 'dist', 'web', 'index.html'))).mtimeMs).toBe(1000)
  await seeWindows('de-2 – Tesselo Editor')
  await write('Baif 2')
  // However often it is closed, one question is asked.
  for (let i = 0; i < 3; i++) execFileSync('wmctrl', ['-c', 'de-2'])
  await seeWindows('• de-2 – Tesselo Editor', 'Tesselo Editor')
  const focused = () => execFileSync('xdotool', ['getwindowfocus', 'getwindowname'], { encoding: 'utf8' })
  await vi.waitFor(() => expect(focused()).toBe('Tesselo Editor\n'))
  // The first button: "Lưu".
  press('Return')
  expect(await ended).toBe(0)
  expect(await readFile(second, 'utf8')).toContain('Bài 2')
  expect(existsSync(join(home, '.config', 'Corvano Editor', 'autosave', 'recover.mathdoc'))).toBe(false)
})
