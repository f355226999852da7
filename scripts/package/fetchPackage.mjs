import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { join } from 'node:path'

const FETCHED = '.cache/packages'

/** The folder of a package as its maker published it, also one of a system that npm wouldn't install here. */
export function fetchPackage(name, { version, integrity }) {
  const folder = join(FETCHED, `${name.replace('/', '+')}@${version}`)
  if (existsSync(folder)) return folder
  const unfinished = `${folder}.new`
  rmSync(unfinished, { recursive: true, force: true })
  mkdirSync(unfinished, { recursive: true })
  const packing = ['pack', `${name}@${version}`, '--silent', '--pack-destination', unfinished]
  const archive = join(unfinished, execFileSync('npm', packing, { encoding: 'utf8' }).trim())
  const digest = `sha512-${createHash('sha512').update(readFileSync(archive)).digest('base64')}`
  if (digest !== integrity) throw new Error(`${name}@${version} isn't the package that was chosen`)
  execFileSync('tar', ['-xzf', archive, '-C', unfinished, '--strip-components=1'])
  rmSync(archive)
  renameSync(unfinished, folder)
  return folder
}
