import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { startProgram, startScreen, temporaryFolder } from '../../tests/harness'
import { startAsTeacher } from '../../tests/mainRoad'
import { benchRow } from '../../ui/common/bench'
import { longestTask } from './longestTask'
import { memoryOf } from './memory'

/** Letters to the parents of 500 pupils in one PDF; `npm run bench` prints it. Runs on a built program. */

const numbers = (count: number) => Array.from({ length: count }, (_, i) => i)
const day = (i: number) => new Date(Date.UTC(2026, 8, 5 + i * 2)).toISOString().slice(0, 10)
const SIZE = 40

/** A grade after its first half-year. */
const classes = numbers(13).map((i) => ({
  id: `c${i}`,
  name: `10A${i + 1}`,
  year: '2026-2027',
  subject: 'Toán',
  cols: [],
  created: 1,
}))
const pupilId = (classId: string, i: number) => `${classId}p${i}`
const book = {
  v: 1,
  classes,
  links: {},
  settings: { school: 'Trường THPT Số 1', teacher: 'Lê Thị Hồng', phone: '' },
  students: classes.flatMap(({ id: classId }) =>
    numbers(SIZE).map((i) => ({
      id: pupilId(classId, i),
      classId,
      code: `an${classId}${i}`,
      name: `Nguyễn Thị An ${i}`,
      order: i,
      dob: '2011-03-15',
      gender: 'Nữ',
      parent: 'Nguyễn Văn Bình',
      phone: '0912345678',
      address: '',
      note: '',
      extra: {},
    })),
  ),
  lessons: classes.flatMap(({ id: classId }) =>
    numbers(50).map((i) => ({
      id: `${classId}l${i}`,
      classId,
      date: day(i),
      marks: { [pupilId(classId, i % SIZE)]: 'P', [pupilId(classId, (i * 7) % SIZE)]: 'K' },
    })),
  ),
  tests: classes.flatMap(({ id: classId }) =>
    numbers(8).map((i) => ({
      id: `${classId}t${i}`,
      classId,
      title: `Kiểm tra ${i + 1}`,
      date: day(i * 5),
      weight: 1,
      kind: 'tay',
      scores: Object.fromEntries(numbers(SIZE).map((pupil) => [pupilId(classId, pupil), (pupil % 41) / 4])),
    })),
  ),
}

const stopScreen = await startScreen()
const { page, answers, close } = await startProgram('dist/web')
await startAsTeacher(page)
await page.evaluate(
  (book) =>
    new Promise<void>((resolve) => {
      const request = indexedDB.open('qor-hocsinh', 1)
      request.onupgradeneeded = () => request.result.createObjectStore('kv')
      request.onsuccess = () => {
        const transaction = request.result.transaction('kv', 'readwrite')
        transaction.objectStore('kv').put(book, 'data')
        transaction.oncomplete = () => {
          request.result.close()
          resolve()
        }
      }
    }),
  book,
)
await page.keyboard.press('Alt+l')
await page.getByRole('tab', { name: 'Thông báo' }).click()
await page.getByRole('button', { name: 'Bảng chung' }).click()
await page.getByRole('button', { name: 'Khối 10' }).click()

answers.saveFile = join(await temporaryFolder('tesselo-letters-'), 'thu.pdf')
await page.getByRole('button', { name: 'Thư từng em (520)' }).click()
const held: number[] = []
const watch = setInterval(() => held.push(memoryOf(process.pid)), 500)
const begun = performance.now()
const { longest } = await longestTask(page, async () => {
  await page.getByRole('button', { name: 'Một file PDF' }).click()
  await page.getByText('Đã lưu PDF').waitFor({ timeout: 300_000 })
})
const took = performance.now() - begun
clearInterval(watch)
const about = execFileSync('pdfinfo', [answers.saveFile], { encoding: 'utf8' })
await close()
await stopScreen()

benchRow('the letters to the parents of 520 pupils as one PDF', took)
benchRow('the longest work of the window meanwhile', longest, 50)
const half = Math.ceil(held.length / 2)
const [first, second] = [held.slice(0, half), held.slice(half)].map((some) => Math.max(...some))
benchRow('all memory while its second half is made', second, 1.2 * first, ['the first half', first], 'MB')
console.log(
  `${/Pages: +(\d+)/.exec(about)?.[1]} pages, ${(Number(/File size: +(\d+)/.exec(about)?.[1]) / 1e6).toFixed(1)} MB`,
)
