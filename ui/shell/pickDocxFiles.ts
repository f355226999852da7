import { fileName } from '../common/fileNames'
import { chooseFiles } from './fileChooser'
import { platformApi } from './platformApi'

export interface DocxFileEntry {
  name: string
  /** Desktop only, like `size` and `mtime`. */
  path?: string
  size?: number
  mtime?: number
  /** A folder may hold more than there is memory: each file is read in its turn. */
  load?(): Promise<Uint8Array<ArrayBuffer> | null>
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
  return files
    .filter(({ name }) => /^(?!~\$).*\.docx$/i.test(name))
    .map((file) => ({
      name: file.name,
      load: () =>
        file.arrayBuffer().then(
          (bytes) => new Uint8Array(bytes),
          () => null,
        ),
    }))
}
