// The thread that runs TeX. It may be ended at any moment: all it knows came from outside.
import { parentPort, workerData } from 'node:worker_threads'
import type { Complaint } from './complaint'
import { loadTex } from './load'
import type { Copy, Tex } from './machine'
import { type Drawn, typesetter } from './typeset'

export interface ThreadData {
  /** TeX's files. */
  folder: string
  /** What an earlier thread has read there. */
  tex?: Tex
  copies: Map<string, Copy>
}

export type ThreadMessage =
  | { kind: 'loaded'; tex: Tex }
  | { kind: 'copy'; key: string; copy: Copy }
  /** Told at once: afterwards TeX may run in circles. */
  | { kind: 'trouble'; complaint: Complaint }
  | { kind: 'drawn'; drawn: Drawn }

const { folder, copies, tex = loadTex(folder) } = workerData as ThreadData
const tell = (message: ThreadMessage) => parentPort!.postMessage(message)

tell({ kind: 'loaded', tex })

const typeset = typesetter(tex, {
  get: (key) => copies.get(key),
  keep(key, copy) {
    copies.set(key, copy)
    tell({ kind: 'copy', key, copy })
  },
})

parentPort!.on('message', (job: string) =>
  tell({ kind: 'drawn', drawn: typeset(job, (complaint) => tell({ kind: 'trouble', complaint })) }),
)
