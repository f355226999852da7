// npm test: every test, without a screen; on a new machine it first installs what the tests need.
import { execFileSync, spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { buildOutdated } from './build.mjs'
import { ensurePackages } from './packages.mjs'

const PROGRAMS = {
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

const missing = Object.entries(PROGRAMS)
  .filter(([program]) => spawnSync('which', [program]).status !== 0)
  .map(([, name]) => name)
if (missing.length) {
  if (process.getuid?.() !== 0 || spawnSync('which', ['apt-get']).status !== 0) {
    console.error(`Các bài kiểm tra cần các gói: ${missing.join(', ')}`)
    process.exit(1)
  }
  const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  execFileSync('apt-get', ['update', '-q'], options)
  execFileSync(
    'apt-get',
    ['install', '-qy', '--no-install-recommends', 'fonts-noto-core', ...missing],
    options,
  )
}
ensurePackages()
await buildOutdated()

const REPORT = 'dist/test-report.json'
const args = ['vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile=${REPORT}`]
const { status } = spawnSync('npx', [...args, ...process.argv.slice(2)], { stdio: 'inherit' })
const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(REPORT, 'utf8'))
console.log(`${numPassedTests} passed, ${numFailedTests} failed`)
process.exit(numPassedTests ? (status ?? 1) : 1)
