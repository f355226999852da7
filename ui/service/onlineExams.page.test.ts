/*
 * Runs the list of online exams against the real localStorage of the test page, which is cleared
 * after each test. It covers order, reading field by field, and the copy kept of a damaged list.
 */
import { afterEach, expect, test } from 'vitest'
import { addOnlineExam, loadOnlineExams, readExams, removeOnlineExam } from './onlineExams'

const KEY = 'qor.onlineExams'
const exam = (code: string) => ({ code, token: 't', title: code, url: '', created: 1, count: 1, qmap: [] })

afterEach(() => localStorage.clear())

test('the newest exam stands first, and each once', () => {
  // The second 'a' replaces the first, giving c, a, b before 'b' is removed.
  for (const code of ['a', 'b', 'a', 'c']) expect(addOnlineExam(exam(code))).toBe(true)
  removeOnlineExam('b')
  expect(loadOnlineExams().map(({ code }) => code)).toEqual(['c', 'a'])
})

test('an exam out of a lesson’s file is read field by field', () => {
  const question = { id: 'q', bankId: 'b', type: 'tn', snippet: 'Một' }
  // The game has no id and the first two qmap entries lack a type, so these go while the exam
  // stays.
  const odd = {
    ...exam('a'),
    url: 'javascript:alert(1)',
    created: 'x',
    game: { title: 7 },
    qmap: [null, { id: 'p' }, question],
  }
  expect(readExams([odd, null, { title: 'b' }])).toEqual([
    { code: 'a', token: 't', title: 'a', url: '', created: 0, count: 1, qmap: [question] },
  ])
  expect(readExams('x')).toEqual([])
})

test.each([
  ['[{"code":"a","token":"t","title":"a"},{"code":"b"}]', ['c', 'a']],
  ['[{"code":"a","tok', ['c']],
])('a damaged list is laid aside before it is replaced: %s', (stored, codes) => {
  localStorage.setItem(KEY, stored)
  addOnlineExam(exam('c'))
  expect(loadOnlineExams().map(({ code }) => code)).toEqual(codes)
  expect(localStorage.getItem(`${KEY}.damaged`)).toBe(stored)
})
