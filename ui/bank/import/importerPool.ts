import { IMPORTER_PORT } from '../../../bridge/importer'
import { platformApi } from '../../shell/platformApi'
import { emptyResult, type FileResult, type ImportJob } from './importFile'

/** What goes to an importer window: it reads the files itself, by their paths. */
export interface ImporterRequest {
  id: number
  job: ImportJob
}

/** First that a file is begun, then what became of it. */
export interface ImporterReply {
  id: number
  result?: FileResult
}

/** A hidden window that imports files beside this one; null when it has fallen silent before it came to a file. */
export type Importer = (job: ImportJob) => Promise<FileResult | null>

const LONGEST_SILENCE_MS = 90_000
const LONGEST_WAIT_MS = 5000
const TOO_HEAVY = 'file quá nặng – quá 90 giây'

/** Only plain data passes to another window. */
function plainJob({ file, answers, ...job }: ImportJob): ImportJob {
  const plain = ({ name, path, size, mtime }: ImportJob['file']) => ({ name, path, size, mtime })
  return { ...job, file: plain(file), answers: answers && plain(answers) }
}

function connectImporter(port: MessagePort): Importer {
  const pending = new Map<number, (result: FileResult | null) => void>()
  let count = 0
  let begun = 0
  let timer = 0
  let isSilent = false
  const listen = () => {
    clearTimeout(timer)
    if (pending.size) timer = window.setTimeout(giveUp, LONGEST_SILENCE_MS)
  }
  const giveUp = () => {
    isSilent = true
    for (const [id, resolve] of pending) resolve(id === begun ? emptyResult({ error: TOO_HEAVY }) : null)
    pending.clear()
  }
  port.onmessage = ({ data: { id, result } }: MessageEvent<ImporterReply>) => {
    if (result) {
      pending.get(id)?.(result)
      pending.delete(id)
    } else begun = id
    listen()
  }
  return (job) =>
    new Promise((resolve) => {
      if (isSilent) return resolve(null)
      const id = ++count
      pending.set(id, resolve)
      port.postMessage({ id, job: plainJob(job) } satisfies ImporterRequest)
      if (pending.size === 1) listen()
    })
}

/** Opens importer windows; as many as come, none in a browser. */
export async function openImporters(wanted: number): Promise<Importer[]> {
  const ports: MessagePort[] = []
  const take = (event: MessageEvent) => {
    if (event.source === window && event.data?.type === IMPORTER_PORT) ports.push(...event.ports)
  }
  window.addEventListener('message', take)
  try {
    const opened = (await platformApi.importerOpen?.(wanted)) ?? 0
    const begun = performance.now()
    while (ports.length < opened && performance.now() - begun < LONGEST_WAIT_MS)
      await new Promise((resolve) => setTimeout(resolve, 25))
  } catch (error) {
    console.error(error)
  } finally {
    window.removeEventListener('message', take)
  }
  return ports.map(connectImporter)
}

export const closeImporters = (): Promise<unknown> =>
  Promise.resolve(platformApi.importerClose?.()).catch(console.error)
