import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { ImportReport } from '../ui/bank/import/report'
import { writeExams } from './exams'
import { buildTestPages, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

declare const importPaths: (paths: string[], alone: boolean) => Promise<ImportReport>
declare const countQuestions: () => Promise<number>
declare const importDone: number

withScreen()

/** Ends the engine as a power cut does. */
function kill(userData: string): void {
  const processes = execFileSync('ps', ['-eo', 'pid,args'], { encoding: 'utf8' }).split('\n')
  for (const line of processes) {
    if (!line.includes(userData)) continue
    try {
      process.kill(Number.parseInt(line, 10), 'SIGKILL')
    } catch {
      // It went with another one.
    }
  }
}

test('an import that is killed half way goes on where it ended: nothing is lost, nothing doubled', async () => {
  const pages = await buildTestPages('tests/importPages')
  const exams = await writeExams(join(await temporaryFolder('tesselo-exams-'), 'exams'), 100, 10)
  let started = await startProgram(pages)
  const { userData } = started
  started.page.evaluate((exams) => importPaths(exams, false), exams).catch(() => {})
  await started.page.waitForFunction(() => importDone, null, { polling: 20 })
  kill(userData)
  await started.program.ended

  started = await startProgram(pages, { userData })
  const half = await started.page.evaluate(() => countQuestions())
  expect(half).toBeGreaterThan(0)
  expect(half).toBeLessThan(1000)
  const report = await started.page.evaluate((exams) => importPaths(exams, false), exams)
  expect(report).toMatchObject({ failed: [], skipped: half / 10, added: 1000 - half })
  expect(report.workers).toBeGreaterThan(1)
  expect(await started.page.evaluate(() => countQuestions())).toBe(1000)
})
