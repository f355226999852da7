import { basename } from 'node:path'
import { build } from 'esbuild'

/** Imports a TypeScript module of the project. */
export async function importTypeScript(path) {
  const name = `.cache/scripts/${basename(path, '.ts')}.mjs`
  await build({
    entryPoints: [path],
    outfile: name,
    bundle: true,
    packages: 'external',
    platform: 'node',
    format: 'esm',
  })
  return import(`../${name}`)
}
