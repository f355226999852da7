import { afterEach, expect, test } from 'vitest'
import { keepNumbers, renewedClass, withKeptNumbers } from './classList'
import { layoutDoubt, loadPrintOptions, printTroubles, subjectOfTitle } from './print'
import type { OmrKeySet } from './score'
import { renderSheetSvg } from './sheet'

afterEach(() => localStorage.clear())

test.each([
  ['ĐỀ KIỂM TRA MÔN TOÁN 12', 'Toán 12'],
  ['Đề thi môn Vật lí 11 ', 'Vật lí 11'],
  ['Kiểm tra môn Lịch sử', 'Lịch sử'],
  ['Kiểm tra giữa kì', ''],
])('the subject of %j', (title, subject) => {
  expect(subjectOfTitle(title)).toBe(subject)
})

test('what is filled in ends with its line, before the bubbles', () => {
  const long = {
    name: 'NGUYỄN HOÀNG PHƯƠNG QUỲNH NHƯ ANH',
    cls: '12 chuyên Toán – Tin học 1',
    subject: 'Giáo dục kinh tế và pháp luật 12',
  }
  const ends = { name: 120, cls: 72, subject: 120 }
  document.body.innerHTML = renderSheetSvg(long, { n1: 24, n2: 4, n3: 0 })
  const texts = [...document.querySelectorAll('text')]
  for (const key of ['name', 'cls', 'subject'] as const) {
    const { x, width } = texts.find(({ textContent }) => textContent === long[key])!.getBBox()
    expect(x + width, key).toBeLessThanOrEqual(ends[key])
    expect(x + width, key).toBeGreaterThan(ends[key] - 12)
  }
  document.body.innerHTML = ''
})

test('damaged options are left out', () => {
  localStorage.setItem('qor.omr.print', '{"school":"THPT A","copies":"many","n1":18}')
  expect(loadPrintOptions()).toMatchObject({ school: 'THPT A', copies: 1, n1: 18, n2: 4 })
})

test('a printed number stays with its pupil, whoever comes and goes', () => {
  const cls = (...names: string[]) => ({
    name: '12A1',
    rows: names.map((name, i) => ({ name, code: name === 'Bình' ? '' : name, sbd: `00000${i + 1}` })),
  })
  const numbersOf = (...names: string[]) => withKeptNumbers(cls(...names)).rows.map(({ sbd }) => sbd)
  keepNumbers(cls('An', 'Bình', 'Hà'))
  expect(numbersOf('Em Mới', 'Hà', 'Bình')).toEqual(['000004', '000003', '000002'])
  // The sheets of who has left may be looked at again.
  keepNumbers(withKeptNumbers(cls('An', 'Bình')))
  expect(numbersOf('An', 'Bình', 'Em Mới')).toEqual(['000001', '000002', '000004'])
  // Chosen weeks ago, the class has a pupil less and one more today.
  const chosen = renewedClass(cls('An', 'Hà', 'Lan'), [cls('Mai', 'Lan', 'An')])
  expect(chosen?.rows.map(({ sbd }) => sbd)).toEqual(['000004', '000003', '000001'])
  // Next year's class.
  expect(numbersOf('Lan', 'Mai')).toEqual(['000001', '000002'])
})

test('numbers that no sheet has room for are told before anything is printed', () => {
  const code = (name: string) => ({ code: name, p1: ['A'], p2: [], p3: [] })
  const set: OmrKeySet = {
    id: '',
    title: '',
    created: 0,
    subject: 'toan',
    codes: [code('101'), code('1201')],
  }
  const pupils = [
    { sbd: '00000012', name: 'An' },
    { sbd: '1234567', name: 'Bình' },
  ]
  const options = { ...loadPrintOptions(), perStudent: true }
  const [codes, numbers, ...more] = printTroubles(options, set, { name: '', rows: pupils })
  expect(codes).toContain('Mã đề 1201 ')
  expect(numbers).toMatch(/^1 học sinh .*1234567/)
  expect(more).toEqual([])
  expect(layoutDoubt({ n1: 1, n2: 0, n3: 0 }, set)).toBe('')
  expect(layoutDoubt({ n1: 12, n2: 0, n3: 0 }, set)).toContain('Phần I phiếu có 12 câu, đáp án 1 câu')
})
