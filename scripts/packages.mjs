import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

/** npm writes the second list when everything is in its place: an installation that was cut off has none. */
const [WANTED, INSTALLED] = ['package-lock.json', 'node_modules/.package-lock.json']

const packagesIn = (list) => (existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')).packages : {})

/** Installs the program's packages when one is missing or has another version. */
export function ensurePackages() {
  const wanted = packagesIn(WANTED)
  const installed = packagesIn(INSTALLED)
  const { dependencies, devDependencies } = wanted['']
  const paths = Object.keys({ ...dependencies, ...devDependencies }).map((name) => `node_modules/${name}`)
  if (paths.every((path) => installed[path]?.version === wanted[path].version)) return
  console.log('Cài các gói cần thiết, việc này chỉ làm một lần…')
  // On Windows npm is a script of the command line.
  const { status } = spawnSync('npm ci --no-audit --no-fund', { stdio: 'inherit', shell: true })
  if (status === 0) return
  console.error('Chưa cài được các gói: thầy/cô kiểm tra Internet rồi chạy lại.')
  process.exit(1)
}

/** What tests and speed runs use, and the Debian packages that bring it. */
const TESTING = {
  chromium: 'chromium',
  Xvfb: 'xvfb',
  openbox: 'openbox',
  wmctrl: 'wmctrl',
  xclip: 'xclip',
  xdotool: 'xdotool',
  zenity: 'zenity',
  pdftotext: 'poppler-utils',
  ps: 'procps',
}

/** What `npm run package` uses. */
export const PACKING = {
  'dpkg-deb': 'dpkg',
  makensis: 'nsis',
  'rsvg-convert': 'librsvg2-bin',
}

/** Installs those that are missing: on Debian, as root. `files` of a package tell of what is no program. */
export function ensurePrograms(programs = TESTING, files = []) {
  if (process.platform !== 'linux') {
    console.error('Việc này cần Linux, trên Windows là WSL.')
    process.exit(1)
  }
  const missing = Object.entries(programs)
    .filter(([program]) => spawnSync('which', [program]).status !== 0)
    .map(([, name]) => name)
    .concat(files.filter(({ file }) => !existsSync(file)).map(({ name }) => name))
  if (!missing.length) return
  if (process.getuid?.() !== 0 || spawnSync('which', ['apt-get']).status !== 0) {
    console.error(`Còn thiếu các gói: ${missing.join(', ')}`)
    process.exit(1)
  }
  const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  execFileSync('apt-get', ['update', '-q'], options)
  execFileSync(
    'apt-get',
    ['install', '-qy', '--no-install-recommends', 'fonts-noto-core', 'fonts-noto-mono', ...missing],
    options,
  )
}
