import { IMPORTER_PORT } from '../../../bridge/importer'
import { importerApi } from '../../shell/importerApi'
import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import type { ImporterReply, ImporterRequest } from './importerPool'
import { createFileImporter, type ImportJob } from './importFile'

/** The page of an importer window: imports the files that the main page names. */

const withLoad = (file: DocxFileEntry): DocxFileEntry => ({
  ...file,
  load: async () => (file.path && (await importerApi?.readBytes(file.path))) || null,
})

window.addEventListener('message', ({ source, data, ports: [port] }) => {
  if (source !== window || data?.type !== IMPORTER_PORT || !port) return
  const ids = new Map<ImportJob, number>()
  const reply = (reply: ImporterReply) => port.postMessage(reply)
  const importFile = createFileImporter((job) => reply({ id: ids.get(job)! }))
  port.onmessage = async ({ data: { id, job } }: MessageEvent<ImporterRequest>) => {
    const { file, answers } = job
    const readable = { ...job, file: withLoad(file), answers: answers && withLoad(answers) }
    ids.set(readable, id)
    reply({ id, result: await importFile(readable) })
    ids.delete(readable)
  }
})
