import { fileName } from '../common/fileNames'
import { chooseFiles } from './fileChooser'
import { platformApi } from './platformApi'

export interface DocxFileEntry {
  name: string
  /** Desktop only, like `size`, `mtime` and `load`. */
  path?: string
  size?: number
  mtime?: number
  load?(): Promise<Uint8Array<ArrayBuffer> | null>
  /** In the web build, where a file is read when it is chosen. */
  data?: Uint8Array<ArrayBuffer>
}

/** Word files, or with `folder` all those in a folder; empty when nothing was picked. */
export async function pickDocxFiles(folder = false): Promise<DocxFileEntry[]> {
  const { pickDocxPaths, readBytes } = platformApi
  if (pickDocxPaths && readBytes) {
    return (await pickDocxPaths(folder)).map((file) => ({
      ...file,
      name: fileName(file.path),
      load: () => readBytes(file.path).catch(() => null),
    }))
  }
  const files = await chooseFiles({ accept: '.docx', multiple: true, folder })
  return Promise.all(
    files
      .filter(({ name }) => /^(?!~\$).*\.docx$/i.test(name))
      .map(async (file) => ({ name: file.name, data: new Uint8Array(await file.arrayBuffer()) })),
  )
}
