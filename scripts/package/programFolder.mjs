import { cpSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { fetchPackage } from './fetchPackage.mjs'
import { SYSTEMS } from './systems.mjs'

const { packages: locked } = JSON.parse(readFileSync('package-lock.json', 'utf8'))

/** The built program as `system` needs it. Its updates bring the same. */
export function layProgram(system, folder) {
  rmSync(folder, { recursive: true, force: true })
  cpSync('dist', folder, { recursive: true })
  // It tells Node at once how the scripts are written.
  writeFileSync(join(folder, 'package.json'), '{ "type": "module" }\n')
  const { node } = SYSTEMS[system]
  const nodeLicence = readFileSync(
    join(fetchPackage(SYSTEMS.linux.node.name, SYSTEMS.linux.node), 'LICENSE'),
    'utf8',
  )
  appendFileSync(
    join(folder, LICENCES),
    `${RULE}Node.js ${node.version} https://nodejs.org\n\n${nodeLicence}`,
  )
  for (const [name, kept] of Object.entries(SYSTEMS[system].packages)) {
    const path = `node_modules/${name}`
    const from = fetchPackage(name, locked[path])
    const filter = (file) => statSync(file).isDirectory() || kept.test(relative(from, file))
    cpSync(from, join(folder, path), { recursive: true, filter })
    if (name.startsWith('@ffmpeg-installer/'))
      writeFileSync(join(folder, path, 'LICENSE.txt'), ffmpegLicence(from))
  }
}

/** The program that runs it: one file. */
export const nodeOf = (system) => {
  const { node } = SYSTEMS[system]
  return join(fetchPackage(node.name, node), node.program)
}

/** The package brings the program without its licence, which has to go with it and tell where the source is. */
function ffmpegLicence(from) {
  const { ffmpeg } = JSON.parse(readFileSync(join(from, 'package.json'), 'utf8'))
  const source = `https://github.com/FFmpeg/FFmpeg/tree/${ffmpeg.split('-')[1]}`
  return `ffmpeg.exe ${ffmpeg}, source: ${source}\n\n${readFileSync('/usr/share/common-licenses/GPL-3', 'utf8')}`
}
