import type { PickedDocx } from '../../bridge/files'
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

/** A file whose place on the disk is known. */
export const docxOnDisk = ({ path, size, mtime }: PickedDocx): DocxFileEntry => ({
  path,
  size,
  mtime,
  name: fileName(path),
  load: async () => (await platformApi.readBytes?.(path).catch(() => null)) ?? null,
})

/** Word files, or with `folder` all those in a folder; empty when nothing was picked. */
export async function pickDocxFiles(folder: boolean): Promise<DocxFileEntry[]> {
  const { pickDocxPaths } = platformApi
  if (pickDocxPaths) return (await pickDocxPaths(folder)).map(docxOnDisk)
  const files = await chooseFiles({ accept: '.docx,.doc', multiple: true, folder })
  return files
    .filter(({ name }) => /^(?!~\$).*\.docx?$/i.test(name))
    .map((file) => ({
      name: file.name,
      load: () =>
        file.arrayBuffer().then(
          (bytes) => new Uint8Array(bytes),
          () => null,
        ),
    }))
}
