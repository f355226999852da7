import { IMPORTER_PORT } from '../../../bridge/importer'
import { importerApi } from '../../shell/importerApi'
import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import type { ImporterReply, ImporterRequest } from './importerPool'
import { importFile } from './importFile'

/** The page of an importer window: imports the files that the main page names. */

const withLoad = (file: DocxFileEntry): DocxFileEntry => ({
  ...file,
  load: async () => (file.path && (await importerApi?.readBytes(file.path))) || null,
})

window.addEventListener('message', ({ source, data, ports: [port] }) => {
  if (source !== window || data?.type !== IMPORTER_PORT || !port) return
  port.onmessage = async ({ data: { id, job } }: MessageEvent<ImporterRequest>) => {
    const { file, answers } = job
    const result = await importFile({ ...job, file: withLoad(file), answers: answers && withLoad(answers) })
    port.postMessage({ id, result } satisfies ImporterReply)
  }
})
