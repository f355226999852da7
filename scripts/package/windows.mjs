import { execFileSync, execSync } from 'node:child_process'
import { cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Data, NtExecutable, NtExecutableResource, Resource } from 'resedit'
import { makeIcon, makeSidePicture } from './icon.mjs'
import { LICENCES } from './programFolder.mjs'

const NAME = 'Tesselo Editor'
const ENGLISH = 1033
const UTF_16 = 1200
/** Where a program says whether Windows opens a console for it, counted from its header. */
const SUBSYSTEM = 92
const WITHOUT_CONSOLE = 2

/** Node under our name and with our icon, as the task manager and "Open with" show it. */
function ownProgram(node, icon, version) {
  const program = NtExecutable.from(node, { ignoreCert: true })
  const resources = NtExecutableResource.from(program)
  const { entries } = resources
  const icons = Data.IconFile.from(icon).icons.map(({ data }) => data)
  for (const { id, lang } of Resource.IconGroupEntry.fromEntries(entries))
    Resource.IconGroupEntry.replaceIconsForResource(entries, id, lang, icons)
  const [info] = Resource.VersionInfo.fromEntries(entries)
  const [major, minor, patch] = version.split('.').map(Number)
  info.setFileVersion(major, minor, patch, 0, ENGLISH)
  info.setProductVersion(major, minor, patch, 0, ENGLISH)
  const names = {
    FileDescription: NAME,
    ProductName: NAME,
    InternalName: NAME,
    OriginalFilename: `${NAME}.exe`,
  }
  info.setStringValues({ lang: ENGLISH, codepage: UTF_16 }, names)
  info.outputToResourceEntries(entries)
  resources.outputResource(program)
  const bytes = Buffer.from(program.generate())
  bytes.writeUInt16LE(WITHOUT_CONSOLE, bytes.readUInt32LE(0x3c) + SUBSYSTEM)
  return bytes
}

/** Windows warns of programs that nobody signed. The maker's own command for it stands in SIGN_WINDOWS and gets the file. */
function sign(file) {
  if (process.env.SIGN_WINDOWS) execSync(`${process.env.SIGN_WINDOWS} "${file}"`, { stdio: 'inherit' })
}

/** The setup file of a folder that holds the program in `program/`. */
export function packWindows(folder, node, out, version) {
  const [icon, picture] = ['icon.ico', 'side.bmp'].map((name) => join(out, name))
  writeFileSync(icon, makeIcon('assets/icon.svg'))
  writeFileSync(picture, makeSidePicture('assets/icon.svg'))
  const program = join(folder, `${NAME}.exe`)
  writeFileSync(program, ownProgram(readFileSync(node), readFileSync(icon), version))
  sign(program)
  cpSync(join(folder, 'program', LICENCES), join(folder, 'licences.txt'))
  const file = join(out, `Tesselo-Editor-${version}.exe`)
  const given = { VERSION: version, FOLDER: folder, ICON: icon, PICTURE: picture, OUT: file }
  const defines = Object.entries(given).map(([key, value]) => `-D${key}=${value}`)
  // Paths in the script are those of this folder, not of the script's.
  const options = ['-V2', '-NOCD', '-INPUTCHARSET', 'UTF8']
  execFileSync('makensis', [...options, ...defines, 'scripts/package/setup.nsi'], { stdio: 'inherit' })
  sign(file)
  for (const drawn of [icon, picture]) rmSync(drawn)
  return file
}
