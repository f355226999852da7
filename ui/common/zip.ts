import { Zip, ZipPassThrough } from 'fflate'

/** What was compressed before: the equations of an exam go into the Word files of all its test codes. */
const deflated = new WeakMap<Uint8Array, Uint8Array<ArrayBuffer>>()

/** The engine's own compressor: for a thousand small files several times faster than one in script. */
async function deflate(data: Uint8Array): Promise<void> {
  const { readable, writable } = new CompressionStream('deflate-raw')
  const writer = writable.getWriter()
  writer.write(data as Uint8Array<ArrayBuffer>)
  writer.close()
  deflated.set(data, new Uint8Array(await new Response(readable).arrayBuffer()))
}

class DeflatedEntry extends ZipPassThrough {
  override compression = 8

  override process(data: Uint8Array, isFinal: boolean) {
    this.ondata(null, deflated.get(data)!, isFinal)
  }
}

/** Archives can't hold an earlier date, which the clock of an old computer may show. Word's own files carry this one too. */
const EARLIEST = new Date(1980, 0, 1)

const IS_PACKED = /\.(?:png|jpe?g|gif|zip|docx)$/i

/** A ZIP archive of the files, by their paths. */
export async function zipFiles(
  files: Readonly<Record<string, Uint8Array>>,
  date = EARLIEST,
): Promise<Uint8Array<ArrayBuffer>> {
  const chunks: Uint8Array[] = []
  const zip = new Zip((error, chunk) => {
    if (error) throw error
    chunks.push(chunk)
  })
  for (const [path, data] of Object.entries(files)) {
    const isPacked = IS_PACKED.test(path)
    if (!isPacked && !deflated.has(data)) await deflate(data)
    const entry = isPacked ? new ZipPassThrough(path) : new DeflatedEntry(path)
    entry.mtime = date < EARLIEST ? EARLIEST : date
    zip.add(entry)
    entry.push(data as Uint8Array<ArrayBuffer>, true)
  }
  zip.end()

  const archive = new Uint8Array(chunks.reduce((length, chunk) => length + chunk.length, 0))
  let at = 0
  for (const chunk of chunks) {
    archive.set(chunk, at)
    at += chunk.length
  }
  return archive
}
