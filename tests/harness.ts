import { execFileSync, spawn, spawnSync } from 'node:child_process'
import { rmSync } from 'node:fs'
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { chromium, type Page } from 'playwright'
import type { Dialogs } from '../shell/host/dialogs'
import { findEngine } from '../shell/host/findEngine'
import { openProgram, type Program } from '../shell/program'

/** Answers for the program's dialogs, laid ready by a test; an unexpected question fails loudly. */
export interface Answers {
  openFiles?: string[]
  saveFile?: string | null
  chooseFolder?: string | null
  ask?: number
  askText?: string | null
}

export interface Started {
  program: Program
  page: Page
  userData: string
  answers: Answers
  /** What the dialogs said, and what was opened outside. */
  asked: { kind: keyof Answers; question: Record<string, unknown> }[]
  openedOutside: string[]
  close(): Promise<void>
}

function answeringDialogs(answers: Answers, asked: Started['asked']): Dialogs {
  const answer =
    <K extends keyof Answers>(kind: K) =>
    async (question: object) => {
      asked.push({ kind, question: { ...question } })
      if (answers[kind] === undefined) throw new Error(`Nobody answers ${kind}: ${JSON.stringify(question)}`)
      return answers[kind] as NonNullable<Answers[K]>
    }
  return {
    openFiles: answer('openFiles'),
    saveFile: answer('saveFile'),
    chooseFolder: answer('chooseFolder'),
    ask: answer('ask'),
    askText: answer('askText'),
  }
}

const folders: string[] = []
/** Also those of tests that fail half way. */
const programs: Started[] = []

/** Goes with the screen: an engine's profile is too large to be left behind. */
export async function temporaryFolder(name: string): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), name))
  folders.push(folder)
  return folder
}

/** Builds the small pages that the shell is tested with, or others: their folder holds an index and an importer page. */
export async function buildTestPages(root = 'tests/pages'): Promise<string> {
  // Most tests need no build: they don't wait for its program to load.
  const { build } = await import('vite')
  const folder = await temporaryFolder('tesselo-pages-')
  await build({
    configFile: false,
    root,
    logLevel: 'error',
    build: {
      outDir: folder,
      emptyOutDir: true,
      target: 'chrome120',
      rollupOptions: {
        input: ['index', 'importer'].map((name) => `${root}/${name}.html`),
      },
    },
  })
  return folder
}

/** A screen that nobody sees, with a window manager; the programs on it end with it. What it shows lies in the file Xvfb_screen0 of `pictures`. */
export async function startScreen(pictures?: string): Promise<() => Promise<void>> {
  // Else it begins anew whenever its last client leaves, and drops whoever is just coming.
  const args = ['-displayfd', '1', '-screen', '0', '1600x1000x24', '-nolisten', 'tcp', '-noreset']
  if (pictures) args.push('-fbdir', pictures)
  const screen = spawn('Xvfb', args, { stdio: ['ignore', 'pipe', 'ignore'] })
  // It names the number it has taken once it is ready.
  process.env.DISPLAY = await new Promise((resolve) =>
    screen.stdout.once('data', (number) => resolve(`:${String(number).trim()}`)),
  )
  const manager = spawn('openbox', [], { stdio: 'ignore' })
  while (spawnSync('wmctrl', ['-m']).status !== 0) await wait(20)
  return async () => {
    for (const program of programs.splice(0)) await program.close()
    manager.kill()
    screen.kill()
    for (const folder of folders.splice(0)) rmSync(folder, { recursive: true, force: true, maxRetries: 3 })
  }
}

/** The real program with a new user's data, its window, and a hand in its page. */
export async function startProgram(
  pages: string,
  options: { file?: string; userData?: string; machine?: string } = {},
): Promise<Started> {
  const userData = options.userData ?? (await temporaryFolder('tesselo-user-'))
  const answers: Answers = {}
  const asked: Started['asked'] = []
  const openedOutside: string[] = []
  const engine = findEngine()
  if (!engine) throw new Error('No browser engine')
  const portFile = join(userData, 'engine', 'DevToolsActivePort')
  await rm(portFile, { force: true })

  const program = await openProgram({
    engine,
    pages,
    exercises: 'dist/pembra-thcs.js',
    tex: resolve('dist/tex'),
    userData,
    file: options.file,
    machine: options.machine,
    dialogs: answeringDialogs(answers, asked),
    openOutside: (target) => openedOutside.push(target),
    startAgain: () => openedOutside.push('Tesselo Editor'),
    moreEngineArgs: ['--remote-debugging-port=0'],
  })
  let port = ''
  while (!port) {
    await wait(20)
    port = (await readFile(portFile, 'utf8').catch(() => '')).split('\n')[0]
  }
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`)
  const [context] = browser.contexts()
  // Otherwise every dialog of the page would be dismissed before the program sees it.
  context.on('dialog', () => {})
  const page = context.pages()[0] ?? (await context.waitForEvent('page'))
  await page.waitForLoadState()

  const started: Started = {
    program,
    page,
    userData,
    answers,
    asked,
    openedOutside,
    async close() {
      await browser
        .newBrowserCDPSession()
        .then((session) => session.send('Browser.close'))
        .catch(() => {})
      await program.ended
    },
  }
  programs.push(started)
  return started
}

/** Closes the window as its user does, and starts the program again with all that it has stored. */
export async function startAgain(
  { program, userData }: Pick<Started, 'program' | 'userData'>,
  file?: string,
): Promise<Started> {
  closeWindow()
  await program.ended
  return startProgram('dist/web', { userData, file })
}

/** As a teacher finds it: behind its door on the top bar. */
export async function goTo(page: Page, door: string, title: string): Promise<void> {
  await page.locator('.door', { hasText: door }).click()
  await page.getByRole('menuitem', { name: title }).first().click()
}

export const closeWindow = () => execFileSync('wmctrl', ['-c', 'Tesselo Editor'])
