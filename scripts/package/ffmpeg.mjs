import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { ensurePrograms } from '../packages.mjs'

const MADE = '.cache/ffmpeg'

/** What making it takes, and the Debian packages that bring it. */
const MAKING = {
  'x86_64-w64-mingw32-gcc': 'mingw-w64',
  nasm: 'nasm',
  make: 'make',
  'pkg-config': 'pkg-config',
  'dpkg-source': 'dpkg-dev',
  xz: 'xz-utils',
}
const HEADERS = { file: '/usr/share/pkgconfig/ffnvcodec.pc', name: 'libffmpeg-nvenc-dev' }

const RECIPE = 'scripts/package/ffmpeg.sh'

/** `ffmpeg.exe`, made when Debian has newer sources, and what its licence asks to be told: also how it was made. */
export function makeFfmpeg() {
  ensurePrograms(MAKING, [HEADERS])
  execFileSync(RECIPE, [MADE], { stdio: ['ignore', 'ignore', 'inherit'] })
  const sources = readFileSync(join(MADE, 'sources.txt'), 'utf8')
  const head = `ffmpeg.exe with x264 (GPL-2.0-or-later)\n${sources}`
  const licence = readFileSync('/usr/share/common-licenses/GPL-2', 'utf8')
  const note = [head, `Made by this script:\n${readFileSync(RECIPE, 'utf8')}`, licence].join('\n')
  return { program: join(MADE, 'ffmpeg.exe'), note }
}
