// npm run package: makes all that people install, in packages/: the setup file for Windows, the package for Debian and
// Ubuntu, and in feed/ what installed programs look for. It runs on Debian.
import { mkdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { basename, join } from 'node:path'
import { buildAll, SYSTEM_PACKAGES } from '../build.mjs'
import { ensurePackages, ensurePrograms, PACKING } from '../packages.mjs'
import { SYSTEMS } from './systems.mjs'

const OUT = 'packages'
const FEED = join(OUT, 'feed')
/** What is packed, as it lies on the teacher's computer. */
const LAID = '.cache/laid'

for (const name of SYSTEM_PACKAGES) {
  if (!Object.values(SYSTEMS).some(({ packages }) => name in packages))
    throw new Error(`systems.mjs must say which systems get ${name}`)
}
ensurePrograms(PACKING)
ensurePackages()
const { layProgram, nodeOf } = await import('./programFolder.mjs')
const { announce, packUpdate, readSigningKey } = await import('./updates.mjs')
const { packWindows } = await import('./windows.mjs')
const { packDebian } = await import('./debian.mjs')

const readJson = (path) => JSON.parse(readFileSync(path, 'utf8'))
const { version } = readJson('package.json')
// Before the long work, since something may still be missing.
const { key, lack } = readSigningKey(readJson('shell/update-config.json'))
if (lack) {
  console.error(lack)
  process.exit(1)
}
// Whatever else lies there would be packed, too.
rmSync('dist', { recursive: true, force: true })
await buildAll()

const KINDS = [
  { system: 'win32', program: 'program', pack: packWindows },
  { system: 'linux', program: 'usr/lib/tesselo-editor/program', pack: packDebian },
]

rmSync(OUT, { recursive: true, force: true })
rmSync(LAID, { recursive: true, force: true })
mkdirSync(key ? FEED : OUT, { recursive: true })
const archives = {}
for (const { system, program, pack } of KINDS) {
  const folder = join(LAID, system)
  layProgram(system, join(folder, program))
  if (key) archives[system] = packUpdate(system, join(folder, program), FEED, version)
  const file = pack(folder, nodeOf(system), OUT, version)
  console.log(`${basename(file)}: ${(statSync(file).size / 1e6).toFixed(1)} MB`)
}
rmSync(LAID, { recursive: true })
if (key) announce({ version, archives }, key, FEED)
else console.log('These programs never renew themselves: `feed` in shell/update-config.json is empty.')
if (!readJson('shell/app-config.json').website)
  console.log(
    'Online exams, class games and the mailbox stay closed: `website` in shell/app-config.json is empty.',
  )
