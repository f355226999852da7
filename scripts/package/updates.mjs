import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { zipSync } from 'fflate'

/** The archive that installed programs of one system fetch, and its line in `latest.json`. */
export function packUpdate(system, folder, out, version) {
  const files = {}
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue
    const path = join(entry.parentPath, entry.name)
    files[relative(folder, path)] = readFileSync(path)
  }
  const archive = zipSync(files)
  const file = `tesselo-editor-${version}-${system}.zip`
  writeFileSync(join(out, file), archive)
  return { file, sha256: createHash('sha256').update(archive).digest('hex') }
}
