import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../../common/bench'
import { emptyClassBook, openBook, storeBook } from '../book/classBook'
import { SCHOOL_MONTHS } from '../book/fees'
import { newClass, newPupil } from '../book/pupils'
import type { ClassBook } from '../book/types'
import ClassBookScreen from './ClassBookScreen'

const CLASSES = 25
const SIZE = 40
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i)
const day = (i: number) => new Date(Date.UTC(2026, 8, 5 + i * 2)).toISOString().slice(0, 10)

/** A centre with 1,000 pupils at the end of its year. */
function wholeYear(): ClassBook {
  const classes = numbers(CLASSES).map((i) => ({
    ...newClass(`${10 + (i % 3)}A${i + 1}`, `c${i}`),
    cols: SCHOOL_MONTHS.map((month) => ({ id: `c${i}m${month}`, name: `Tháng ${month}` })),
  }))
  const idOf = (classId: string, i: number) => `${classId}p${i}`
  return {
    ...emptyClassBook(),
    classes,
    students: classes.flatMap(({ id, cols }) =>
      numbers(SIZE).map((i) =>
        newPupil(id, i, {
          id: idOf(id, i),
          code: `an${id}${i}`,
          name: `Nguyễn Thị ${'ABCDEĐGHK'[i % 9]}nh ${i}`,
          dob: '2010-03-15',
          parent: 'Nguyễn Văn Bình',
          phone: '0912345678',
          address: 'Phường 1',
          gender: 'Nữ',
          extra: Object.fromEntries(
            cols.flatMap((col) => [
              [col.id, 'R'],
              [`${col.id}@t`, '1'],
            ]),
          ),
        }),
      ),
    ),
    lessons: classes.flatMap(({ id }) =>
      numbers(100).map((i) => ({
        id: `${id}l${i}`,
        classId: id,
        date: day(i),
        marks: { [idOf(id, i % SIZE)]: 'P' as const, [idOf(id, (i * 7) % SIZE)]: 'K' as const },
      })),
    ),
    tests: classes.flatMap(({ id }) =>
      numbers(20).map((i) => ({
        id: `${id}t${i}`,
        classId: id,
        title: `Kiểm tra ${i}`,
        date: day(i),
        weight: 1,
        kind: 'tay' as const,
        scores: Object.fromEntries(numbers(SIZE).map((pupil) => [idOf(id, pupil), (pupil % 41) / 4])),
      })),
    ),
  }
}

async function lay(book: ClassBook): Promise<void> {
  await new Promise((resolve) => {
    const request = indexedDB.open('qor-hocsinh', 1)
    request.onupgradeneeded = () => request.result.createObjectStore('kv')
    request.onsuccess = () => {
      const transaction = request.result.transaction('kv', 'readwrite')
      transaction.objectStore('kv').put(book, 'data')
      transaction.oncomplete = () => {
        request.result.close()
        resolve(null)
      }
    }
  })
}

const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** 1,000 pupils in 25 classes with a year of marks, absences and fees. */
export default (async ({ row, type, median }) => {
  await lay(wholeYear())
  // The engine is still writing for a moment.
  await new Promise((resolve) => setTimeout(resolve, 1000))
  const host = document.body.appendChild(document.createElement('div'))
  const root = createRoot(host)
  const begun = performance.now()
  root.render(createElement(ClassBookScreen, { onDocument() {}, onTimetable() {}, onClose() {} }))
  const field = (part: string) =>
    host.querySelector<HTMLElement>(`tbody [aria-label*="${part}"], textarea[placeholder*="${part}"]`)
  while (!field('Họ và tên')) await new Promise((resolve) => setTimeout(resolve))
  await painted()
  row('the class book of 1,000 pupils, read and shown', performance.now() - begun, 300)

  const show = async (title: string) => {
    const tab = [...host.querySelectorAll<HTMLElement>('.panel-tabs [role=tab]')].find((one) =>
      one.textContent?.includes(title),
    )
    const start = performance.now()
    tab!.click()
    await painted()
    return performance.now() - start
  }
  const typeInto = async (what: string, part: string, text: string) => {
    field(part)!.focus()
    const { keys, between } = await type(text)
    row(`a key in ${what}, the slowest`, Math.max(...keys), 16)
    row('  and the longest work between the keys', between, 16)
  }
  await typeInto('the list of a class', 'Họ và tên', 'Hoang Minh Anh')
  row('the score book, opened', await show('Bảng điểm'), 300)
  await typeInto('the score book', 'Kiểm tra 1', '7 8 9 6')
  row('the fees of all pupils, opened', await show('Học phí'), 300)
  await typeInto('the fee table of 12,000 cells', 'tháng 9', 'xrx rxr')
  row('attendance, opened', await show('Điểm danh'), 300)
  row('a letter to parents, opened', await show('Thông báo'), 300)
  await typeInto('its comment', 'Nhận xét', 'Em ngoan.')
  const press = (title: string) =>
    [...host.querySelectorAll('button')].find((one) => one.textContent?.startsWith(title))!.click()
  press('Bảng chung')
  await painted()
  const start = performance.now()
  press('Tất cả')
  await painted()
  row('the table of all 1,000 pupils', performance.now() - start, 1000)
  await typeInto('its message', 'Kính mong', 'Em ngoan.')
  const book = await openBook()
  row('a copy of the whole book, as storing it takes', await median(() => structuredClone(book)), 16)
  await storeBook()
  root.unmount()
  host.remove()
}) satisfies Bench
