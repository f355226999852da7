import { randomBytes } from 'node:crypto'
import { rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileHandlers } from '../../shell/files'
import { writeSafely } from '../../shell/safeWrite'
import { videoStore } from '../../shell/videos'
import { temporaryFolder } from '../../tests/harness'
import { benchRow } from '../../ui/common/bench'

/** A lesson with as much video as it may hold, opened and saved; `npm run bench` prints it. */

const folder = await temporaryFolder('tesselo-videos-')
const path = join(folder, 'Bài.mathdoc')
const slides = [60, 55, 35].map((size) => ({
  els: [
    { type: 'video', src: `data:video/mp4;base64,${randomBytes(size * 1024 * 1024).toString('base64')}` },
  ],
}))
const bytes = Buffer.from(JSON.stringify({ deck: { slides } }))
await writeFile(path, bytes)
const unasked = () => Promise.reject(new Error('Nobody answers'))
const files = fileHandlers({
  dialogs: { openFiles: unasked, saveFile: unasked, chooseFolder: unasked, ask: unasked, askText: unasked },
  openOutside() {},
  videos: videoStore(
    join(folder, 'videos'),
    (file) => file,
    async () => null,
  ),
  takePendingFile: () => undefined,
})

const times: Record<'opened' | 'saved' | 'written', number[]> = { opened: [], saved: [], written: [] }
async function take<Result>(what: keyof typeof times, work: () => Result): Promise<Awaited<Result>> {
  const begun = performance.now()
  const result = await work()
  times[what].push(performance.now() - begun)
  return result
}
for (let i = 0; i < 7; i++) {
  const { content, version } = (await take('opened', () => files.openPath(path)))!
  await take('saved', () => files.saveFile({ path, suggestedName: '', content, version }))
  await take('written', () => writeSafely(join(folder, 'bytes'), bytes))
}
await rm(folder, { recursive: true })

const median = (all: number[]) => all.sort((a, b) => a - b)[all.length >> 1]
const disk: [string, number] = ['its bytes written', median(times.written)]
benchRow('a lesson with 150 MB of video is opened', median(times.opened), undefined, disk)
benchRow('  and saved', median(times.saved), undefined, disk)
