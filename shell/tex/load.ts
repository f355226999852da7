import { readdirSync, readFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import { unzipSync } from 'fflate'
import { readDump, shared, type Tex } from './machine'

/** TeX with all its files, from the folder that ships with the program. */
export function loadTex(folder: string): Tex {
  const read = (name: string) => readFileSync(join(folder, name))
  const files = new Map<string, Uint8Array>()
  for (const name of readdirSync(folder)) {
    if (extname(name) === '.zip')
      for (const [path, data] of Object.entries(unzipSync(read(name)))) files.set(path, shared(data))
    else if (['.tex', '.sty', '.def'].includes(extname(name))) files.set(name, shared(read(name)))
  }
  return {
    module: new WebAssembly.Module(gunzipSync(read('tex.wasm.gz'))),
    dump: readDump(shared(gunzipSync(read('latex.dump.gz'), { chunkSize: 2 ** 20 }))),
    files,
  }
}
