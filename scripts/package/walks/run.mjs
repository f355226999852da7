// node scripts/package/walks/run.mjs windows|debian: installs what `npm run package` has made as a teacher would, opens
// documents, updates and removes it. As root, on Debian; it installs what it needs.
import { ensurePrograms } from '../../packages.mjs'

const COMPUTERS = {
  windows: {
    programs: { Xvfb: 'xvfb', chromium: 'chromium', openssl: 'openssl', wine: 'wine', xdotool: 'xdotool' },
    file: './windows.mjs',
  },
  debian: {
    programs: { Xvfb: 'xvfb', openssl: 'openssl', debootstrap: 'debootstrap' },
    file: './debian.mjs',
  },
}
const { programs, file } = COMPUTERS[process.argv[2]]
ensurePrograms(programs)
const { prepare } = await import(file)
const { walk } = await import('./walk.mjs')
const computer = await prepare()
try {
  await walk(computer)
} finally {
  await computer.end()
}
process.exit()
