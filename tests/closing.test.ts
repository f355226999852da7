import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { beforeAll, expect, test, vi } from 'vitest'
import { inTurn } from '../shell/safeWrite'
import type { PlatformApi } from '../ui/shell/platformApi'
import { buildTestPages, closeWindow, type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

declare const platformApi: Required<PlatformApi>

withScreen()
let pages: string
beforeAll(async () => {
  pages = await buildTestPages()
})

/** A page with unsaved work, an autosave, and a save that succeeds or not. */
async function startWithChanges(saves: boolean): Promise<Started> {
  const started = await startProgram(pages)
  await started.page.evaluate(async (saves) => {
    window.addEventListener('beforeunload', (event) => event.preventDefault())
    platformApi.onClosing(() => platformApi.readyToClose('ask'))
    platformApi.onSaveRequest(() => platformApi.saved(saves))
    await platformApi.writeAutosave('text')
    // Until its end it goes on storing.
    setInterval(() => platformApi.writeAutosave('text'), 50)
  }, saves)
  // An engine holds a page back only when somebody has worked in it.
  await started.page.click('textarea')
  return started
}

test.each([
  ['Lưu', 0, true, { closes: true, autosave: 'text' }],
  ['Lưu, which fails', 0, false, { closes: false, autosave: 'text' }],
  ['Không lưu', 1, true, { closes: true, autosave: null }],
  ['Hủy', 2, true, { closes: false, autosave: 'text' }],
])('closing with unsaved changes: %s', async (_answer, button, saves, { closes, autosave }) => {
  const started = await startWithChanges(saves)
  started.answers.ask = button
  const closed = vi.fn()
  started.program.ended.then(closed)
  closeWindow()
  await vi.waitFor(() => expect(started.asked).toHaveLength(1))
  expect(started.asked[0].question).toEqual({
    text: 'Tài liệu có thay đổi chưa được lưu.',
    buttons: ['Lưu', 'Không lưu', 'Hủy'],
  })
  if (closes) {
    await vi.waitFor(() => expect(closed).toHaveBeenCalled())
  } else {
    await started.page.waitForTimeout(300)
    expect(closed).not.toHaveBeenCalled()
    await started.close()
  }
  const left = join(started.userData, 'autosave', 'recover.mathdoc')
  expect(await readFile(left, 'utf8').catch(() => null)).toBe(autosave)
})

test('a set that is being written when the window closes is whole', async () => {
  const { page, program, answers, asked } = await startProgram(pages)
  const folder = await temporaryFolder('tesselo-set-')
  answers.chooseFolder = folder
  // However fast the disk is, it is busy with this folder until the window is gone.
  let goOn = () => {}
  inTurn(join(folder, 'De thi'), () => new Promise<void>((resolve) => (goOn = resolve)))
  await page.evaluate(() => {
    const files = Array.from({ length: 9 }, (_, i) => ({ name: `${i}.docx`, data: new Uint8Array(9) }))
    void platformApi.saveBundle({ folderName: 'De thi', files })
  })
  await vi.waitFor(() => expect(asked).toHaveLength(1))
  const closed = page.waitForEvent('close')
  closeWindow()
  await closed
  setTimeout(goOn, 500)
  await program.ended
  expect(await readdir(join(folder, 'De thi'))).toHaveLength(9)
})
