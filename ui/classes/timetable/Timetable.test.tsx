import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { addFrame, movedTo, oneMeetingMore, removeFrame } from './changes'
import Timetable from './Timetable'
import { busyKey, EMPTY_WEEK, exampleWeek, inLanes } from './week'

test('a frame follows the latest one and takes its busy hours along when it goes', () => {
  const starts = (...frames: string[]) =>
    addFrame({ ...EMPTY_WEEK, frames: frames.map((start) => ({ id: start, start, days: [] })) }).frames.at(
      -1,
    )!.start
  expect([starts(), starts('16:00', '08:00'), starts('21:00')]).toEqual(['17:00', '17:30', '22:00'])
  const week = exampleWeek()
  const [first] = week.frames
  const busy = removeFrame(week, first.id).classes.flatMap((cls) => cls.busy)
  expect(busy).toHaveLength(9)
  expect(busy).not.toContain(busyKey(0, first.id))
})

test('one more fixed meeting finds a day of its own', () => {
  const week = [0, 2, 4, 6].reduce<ReturnType<typeof oneMeetingMore>>(
    (meetings) => oneMeetingMore(meetings),
    [],
  )
  expect(oneMeetingMore(week).map(({ day }) => day)).toEqual([0, 2, 4, 6, 1])
})

test('meetings of one hour stand side by side', () => {
  const at = (from: number, to: number) => ({
    day: 0,
    from,
    to,
    cls: exampleWeek().classes[0],
    isFixed: true,
  })
  const lanes = inLanes([at(1, 4), at(2, 3), at(3, 6), at(7, 8)])
  expect(lanes.map(({ lane, lanes }) => `${lane}/${lanes}`)).toEqual(['0/2', '1/2', '1/2', '0/1'])
})

test('a meeting that begins later ends later', () => {
  const evening = { day: 0, start: '17:00', end: '18:30' }
  expect(['19:00', '23:00'].map((start) => movedTo(evening, start).end)).toEqual(['20:30', '23:59'])
  expect(movedTo({ ...evening, end: '16:00' }, '18:00').end).toBe('19:30')
})

test('what two tabs do to the week is kept, and a class that can’t be read costs itself alone', async () => {
  const openTab = (name: string): Promise<typeof import('./savedWeek')> =>
    import(/* @vite-ignore */ `./savedWeek.ts?${name}`)
  const [a, b, c] = exampleWeek().classes
  localStorage.setItem(
    'qor.schedule.v1',
    JSON.stringify({ classes: [null, { id: 7 }, a, b], maxPerDay: 'x' }),
  )
  const [first, second] = [await openTab('first'), await openTab('second')]
  const [mine, other] = [first.readWeek(), second.readWeek()]
  expect(mine.classes).toEqual([a, b])
  first.saveWeek(mine, { ...mine, teacher: 'Lan', classes: [{ ...a, name: 'Mới' }, b] })
  const both = second.saveWeek(other, { ...other, classes: [other.classes[0], c] })
  expect(both.classes.map(({ name }) => name)).toEqual(['Mới', c.name])
  expect(both.teacher).toBe('Lan')
  expect(first.readWeek()).toEqual(both)
})

test('the example is arranged, another way too, and goes into a document; the plan lasts as long as its week', async () => {
  localStorage.removeItem('qor.schedule.v1')
  const onDocument = vi.fn()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<Timetable onDocument={onDocument} onClose={() => {}} />)
  await page.getByRole('button', { name: 'Nạp ví dụ' }).click()
  await page.getByRole('button', { name: 'Xếp lịch' }).click()
  const status = page.getByRole('status')
  await expect.element(status).toHaveTextContent('Đã xếp xong 8 buổi dạy cho 4 lớp')
  await page.getByRole('button', { name: 'Phương án khác' }).click()
  await expect.element(status).toHaveTextContent('phương án')
  root.render(null)
  root.render(<Timetable onDocument={onDocument} onClose={() => {}} />)
  await page.getByLabelText('Họ tên giáo viên').fill('Lan')
  await expect.element(status).toHaveTextContent('phương án')

  await page.getByRole('button', { name: 'Ra tài liệu' }).click()
  const paper = new DOMParser().parseFromString(onDocument.mock.lastCall![0], 'text/html')
  expect(paper.body.textContent).toContain('LỊCH DẠY MÔN TOÁN')
  expect(paper.querySelectorAll('td br')).toHaveLength(20)

  await page.getByLabelText('Kết thúc').first().click()
  await userEvent.keyboard('18h{Escape}')
  await expect.element(status).toHaveTextContent('Đã xếp xong')
  await userEvent.keyboard('{Control>}a{/Control}19h30{Enter}')
  await expect.element(status).toHaveTextContent('12B và 12A trùng giờ Thứ Hai.')
  root.unmount()
})
