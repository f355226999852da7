import { execFileSync } from 'node:child_process'
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

const line = (n: number) => ({
  type: 'paragraph',
  content: [
    { type: 'text', text: `Dòng ${n}: ` },
    { type: 'mathInline', attrs: { latex: `\\frac{${n}}{k}` } },
  ],
})

test('a long paper is printed while its teacher writes on, with the pages that the screen shows', async () => {
  const place = await temporaryFolder('tesselo-paper-')
  const path = join(place, 'Đề.mathdoc')
  const head = { type: 'paragraph', content: [{ type: 'text', text: '(Đề thi có … trang)' }] }
  const lines = Array.from({ length: 200 }, (_, i) => line(i + 1))
  const content = { type: 'doc', content: [head, ...lines] }
  await writeFile(path, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  const started = await startProgram('dist/web')
  const { page, answers } = started
  await startAsTeacher(page)
  await started.program.openFile(path)
  const pages = Number((await page.getByText(/^[2-9] trang$/).textContent())!.split(' ')[0])

  const pdf = join(place, 'Đề.pdf')
  answers.saveFile = pdf
  await page.getByRole('button', { name: 'Tệp' }).click()
  await page.getByText('Xuất PDF').click()
  await page.keyboard.type('Viết tiếp. ')
  await page.getByText('Viết tiếp. (Đề thi có … trang)').waitFor()
  await page.getByText('Đã xuất PDF').waitFor()

  const printed = execFileSync('pdftotext', ['-layout', pdf, '-'], { encoding: 'utf8' }).split('\f')
  expect(printed[0]).toContain(`(Đề thi có ${pages} trang)`)
  expect(printed[0]).not.toContain('Viết tiếp')
  expect(printed[0]).toMatch(/^ +k$/m)
  expect(printed[pages - 1]).toMatch(new RegExp(`Dòng 200:[\\s\\S]*Trang ${pages}/${pages}`))
})
