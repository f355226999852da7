import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { Worker } from 'node:worker_threads'
import { writeExams } from '../../tests/exams'
import { buildTestPages, startProgram, startScreen, temporaryFolder } from '../../tests/harness'
import type { ImportReport } from '../../ui/bank/import/report'
import { benchRow } from '../../ui/common/bench'
import { longestTask } from './longestTask'

/** How fast Word files come into the bank; `npm run bench` prints it. EXAMS sets how many. */

declare const importPaths: (paths: string[], alone: boolean) => Promise<ImportReport>
declare const bankClear: () => Promise<void>
declare const countQuestions: () => Promise<number>

const WINDOWS = 8
const many = Number(process.env.EXAMS) || 400
const few = Math.ceil(many / 10)

/** How much more this computer reckons just now with all windows' processes than with one: others use it too. */
async function gainOfMany(): Promise<number> {
  const count = (workers: number) =>
    Promise.all(
      Array.from(
        { length: workers },
        () =>
          new Promise<number>((resolve) =>
            new Worker(
              'let n = 0; for (const end = Date.now() + 1000; Date.now() < end; ) for (let i = 0; i < 1e5; i++) n++; require("node:worker_threads").parentPort.postMessage(n)',
              { eval: true },
            ).once('message', resolve),
          ),
      ),
    ).then((counts) => counts.reduce((a, b) => a + b))
  return (await count(WINDOWS)) / (await count(1))
}

const stopScreen = await startScreen()
const folder = await temporaryFolder('tesselo-import-')
const paths = await writeExams(join(folder, 'exams'), many)
const { page, close, userData } = await startProgram(await buildTestPages('tests/importPages'))

/** What the pages of the program hold, in MB. */
const memory = () =>
  execFileSync('ps', ['-eo', 'rss,args'], { encoding: 'utf8' })
    .split('\n')
    .filter((line) => line.includes('--type=renderer') && line.includes(userData))
    .reduce((sum, line) => sum + Number.parseInt(line, 10) / 1024, 0)

const importAll = (paths: string[], alone: boolean) =>
  page.evaluate(([paths, alone]) => importPaths(paths as string[], alone as boolean), [paths, alone])

await importAll(paths.slice(0, 2), true)
await page.evaluate(() => bankClear())
const alone = await importAll(paths.slice(0, few), true)
await page.evaluate(() => bankClear())

const before = await gainOfMany()
const held: number[] = []
const watch = setInterval(() => held.push(memory()), 500)
const { result: report, longest } = await longestTask(page, () => importAll(paths, false))
clearInterval(watch)
const after = await gainOfMany()
const stored = await page.evaluate(() => countQuestions())
await close()
await stopScreen()

const each = { alone: alone.ms / few, together: report.ms / many }
const third = Math.ceil(held.length / 3)
const highest = (some: number[]) => Math.max(...some)
const middle = highest(held.slice(third, 2 * third))
benchRow(`an exam of 50 questions, one of ${many}`, each.together, each.alone / 4, [
  'one window alone',
  each.alone,
])
benchRow('the longest work of the main window meanwhile', longest, 50)
benchRow(
  'all windows at its end',
  highest(held.slice(2 * third)),
  1.2 * middle,
  ['in its middle', middle],
  'MB',
)
console.log(
  `pure reckoning gains ${before.toFixed(1)} and ${after.toFixed(1)} from ${report.workers} processes`,
)
if (stored !== many * 50) throw new Error(`${stored} questions are stored, not ${many * 50}`)
