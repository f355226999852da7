import { execFile, execFileSync, spawn, spawnSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { promisify } from 'node:util'
import { startScreen } from './screen.mjs'
import { makeEdge, serveEdge } from './standInForEdge.mjs'

const WINE = '/usr/lib/wine/wine64'
const TEACHER = 'Nguyễn Thị Ánh'

/** Wine connects no socket that is to be kept alive, as those of fetch are. */
const NOT_KEPT_ALIVE = "require('node:net').Socket.prototype.setKeepAlive = function () { return this }"

/** Wine, with a user whose name has blanks and accents, and a stand-in for Edge. */
export async function prepare() {
  const folder = mkdtempSync(join(tmpdir(), 'tesselo-windows-'))
  const disk = join(folder, 'wine/drive_c')
  const screen = await startScreen()
  const profile = join(folder, 'engine')
  const edge = await serveEdge(profile, screen.display)
  const patch = join(folder, 'sockets.cjs')
  writeFileSync(patch, NOT_KEPT_ALIVE)
  const env = {
    ...process.env,
    // Wine links the user's folders to those in here.
    HOME: folder,
    USER: TEACHER,
    LOGNAME: TEACHER,
    LC_ALL: 'C.UTF-8',
    WINEPREFIX: join(folder, 'wine'),
    WINEDEBUG: '-all',
    DISPLAY: screen.display,
    EDGE_PORT: String(edge.port),
    NODE_OPTIONS: `--require Z:${patch}`,
    NODE_EXTRA_CA_CERTS: `Z:${join(folder, 'feed.pem')}`,
  }
  const run = (...args) => execFileSync(WINE, args, { env, stdio: 'ignore' })
  run('wineboot', '-i')
  run('winecfg', '-v', 'win10')
  const edgeFolder = join(disk, 'Program Files (x86)/Microsoft/Edge/Application')
  mkdirSync(edgeFolder, { recursive: true })
  makeEdge(folder, join(edgeFolder, 'msedge.exe'))

  const home = join(disk, 'users', TEACHER)
  const installed = join(home, 'AppData/Local/Programs/Tesselo Editor')
  const uninstaller = join(installed, 'uninstall.exe')
  const setup = readdirSync('packages').find((name) => name.endsWith('.exe'))
  return {
    name: 'Windows',
    system: 'win32',
    documents: folder,
    program: join(installed, 'program'),
    userData: join(home, 'AppData/Roaming/Corvano Editor'),
    portFile: join(profile, 'DevToolsActivePort'),
    install() {
      run(resolve('packages', setup), '/S')
      // Wine looks for programs among those of all users only.
      run('reg', 'copy', 'HKCU\\Software\\Classes', 'HKLM\\Software\\Classes', '/s', '/f')
    },
    // Wine has no bcryptprimitives.dll, which is part of Windows.
    cannotLoad: ['node-screenshots'],
    runNode: (script) => run(join(installed, 'Tesselo Editor.exe'), `Z:${script}`),
    doubleClick: (path) => spawn(WINE, ['start', '/unix', path], { env, stdio: 'ignore' }),
    /** Answers the system's own dialog. */
    async saveAs(name) {
      // Nothing here may stand still: the engine talks through this process.
      const onScreen = promisify(execFile)
      const use = (...args) => onScreen('xdotool', args, { env })
      const { stdout: dialog } = await use('search', '--sync', '--onlyvisible', '--name', '^Save As$')
      await use('windowfocus', '--sync', dialog.trim())
      await use('key', 'ctrl+a')
      await use('type', '--delay', '60', name)
      await use('key', 'Return')
    },
    async remove() {
      if (existsSync(uninstaller)) run(uninstaller, '/S')
      // It works on in a copy of itself, and gives up while the program is still ending.
      await wait(5000)
    },
    end() {
      // It may have ended by itself.
      spawnSync('/usr/lib/wine/wineserver', ['-k'], { env })
      edge.close()
      screen.close()
      rmSync(folder, { recursive: true, force: true, maxRetries: 5 })
    },
  }
}
