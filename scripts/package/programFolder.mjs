import { appendFileSync, cpSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { RULE } from '../licences.mjs'
import { fetchPackage } from './fetchPackage.mjs'
import { makeFfmpeg } from './ffmpeg.mjs'
import { SYSTEMS } from './systems.mjs'

const { packages: locked } = JSON.parse(readFileSync('package-lock.json', 'utf8'))

/** The licences of all that comes along, in the folder of the program. */
export const LICENCES = 'web/licences.txt'

/** The built program as `system` needs it. Its updates bring the same. */
export function layProgram(system, folder) {
  rmSync(folder, { recursive: true, force: true })
  cpSync('dist', folder, { recursive: true })
  const addLicence = (text) => appendFileSync(join(folder, LICENCES), RULE + text)
  // It tells Node at once how the scripts are written.
  writeFileSync(join(folder, 'package.json'), '{ "type": "module" }\n')
  // The package for Windows lacks it.
  const { node } = SYSTEMS.linux
  const nodeLicence = readFileSync(join(fetchPackage(node.name, node), 'LICENSE'), 'utf8')
  addLicence(
    `Node.js ${SYSTEMS[system].node.version}, which runs the program, https://nodejs.org\n\n${nodeLicence}`,
  )
  for (const [name, kept] of Object.entries(SYSTEMS[system].packages)) {
    const path = `node_modules/${name}`
    const from = fetchPackage(name, locked[path])
    const filter = (file) => statSync(file).isDirectory() || kept.test(relative(from, file))
    cpSync(from, join(folder, path), { recursive: true, filter })
  }
  if (system !== 'win32') return
  const ffmpeg = makeFfmpeg()
  cpSync(ffmpeg.program, join(folder, 'ffmpeg.exe'))
  addLicence(ffmpeg.note)
}

/** The program that runs it: one file. */
export const nodeOf = (system) => {
  const { node } = SYSTEMS[system]
  return join(fetchPackage(node.name, node), node.program)
}
