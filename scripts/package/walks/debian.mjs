import { execFileSync, spawn } from 'node:child_process'
import {
  chmodSync,
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs'
import { join, relative, resolve } from 'node:path'
import { startScreen } from './screen.mjs'

/** A whole small Debian; it takes minutes to fetch, and is kept. */
const ROOT = resolve('.cache/debian')
const MIRROR = 'http://deb.debian.org/debian'
const TEACHER = 'giaovien'
const ENGINE = join(ROOT, 'usr/lib/chromium/chromium')

/** Our window is looked into through a port that the engine opens. */
const LOOKED_INTO = `#!/bin/sh
exec /usr/lib/chromium/chromium.real "$@" --remote-debugging-port=0 --no-sandbox --disable-dev-shm-usage
`

/** This system's folders are lent to it for one command, and vanish with it. */
const LENDING = `set -e
for folder in proc dev tmp/.X11-unix; do
  mkdir -p "$0/$folder"
  mount --rbind "/$folder" "$0/$folder"
done
exec chroot "$0" "$@"`
const within = (...command) => ['--mount', 'sh', '-c', LENDING, ROOT, ...command]

const run = (...command) =>
  execFileSync('unshare', within('env', 'LC_ALL=C.UTF-8', ...command), {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })

export async function prepare() {
  if (!existsSync(join(ROOT, 'home', TEACHER))) {
    rmSync(ROOT, { recursive: true, force: true })
    execFileSync('debootstrap', ['--variant=minbase', 'bookworm', ROOT, MIRROR], { stdio: 'ignore' })
    writeFileSync(join(ROOT, 'etc/hosts'), '127.0.0.1 localhost\n')
    // What every desktop has.
    const desktop = ['desktop-file-utils', 'libglib2.0-bin', 'shared-mime-info']
    run('apt-get', 'install', '-qy', '--no-install-recommends', ...desktop)
    run('useradd', '--create-home', TEACHER)
  }
  const screen = await startScreen()
  const home = join(ROOT, 'home', TEACHER)
  const documents = join(home, 'Tài liệu')
  mkdirSync(documents, { recursive: true })
  const inside = (path) => `/${relative(ROOT, path)}`
  const userData = join(home, '.config/Corvano Editor')
  for (const kept of [userData, join(home, '.local/share/tesselo-editor')])
    rmSync(kept, { recursive: true, force: true })
  const packed = readdirSync('packages').find((name) => name.endsWith('.deb'))
  return {
    name: 'Debian',
    system: 'linux',
    documents,
    program: join(ROOT, 'usr/lib/tesselo-editor/program'),
    userData,
    portFile: join(userData, 'engine/DevToolsActivePort'),
    install() {
      copyFileSync(join('packages', packed), join(ROOT, 'tmp', packed))
      run('apt-get', 'install', '-qy', '--reinstall', '--no-install-recommends', `/tmp/${packed}`)
      if (existsSync(`${ENGINE}.real`)) return
      renameSync(ENGINE, `${ENGINE}.real`)
      writeFileSync(ENGINE, LOOKED_INTO)
      chmodSync(ENGINE, 0o755)
    },
    runNode: (script) => run(`DISPLAY=${screen.display}`, '/usr/lib/tesselo-editor/node', inside(script)),
    doubleClick(path) {
      const env = [`HOME=/home/${TEACHER}`, `DISPLAY=${screen.display}`, 'LC_ALL=C.UTF-8']
      const trusted = `NODE_EXTRA_CA_CERTS=${inside(join(documents, 'feed.pem'))}`
      const asTeacher = ['setpriv', `--reuid=${TEACHER}`, `--regid=${TEACHER}`, '--clear-groups']
      const opening = [...asTeacher, 'env', ...env, trusted, 'gio', 'open', inside(path)]
      spawn('unshare', within(...opening), { stdio: ['ignore', 'ignore', 'inherit'] })
    },
    remove: () => run('apt-get', 'remove', '-qy', 'tesselo-editor'),
    end() {
      screen.close()
      rmSync(documents, { recursive: true })
    },
  }
}
