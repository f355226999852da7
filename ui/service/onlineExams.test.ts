/*
 * Checks through localStorage, cleared after each test, that adding an exam replaces its older
 * entry and that a damaged list is copied before being overwritten.
 */
import { afterEach, expect, test } from 'vitest'
import { addOnlineExam, loadOnlineExams, removeOnlineExam } from './onlineExams'

const KEY = 'qor.onlineExams'
const exam = (code: string) => ({ code, token: 't', title: code, url: '', created: 1, count: 1, qmap: [] })

afterEach(() => localStorage.clear())

test('the newest exam stands first, and each once', () => {
  for (const code of ['a', 'b', 'a', 'c']) expect(addOnlineExam(exam(code))).toBe(true)
  removeOnlineExam('b')
  expect(loadOnlineExams().map(({ code }) => code)).toEqual(['c', 'a'])
})

test.each([
  ['[{"code":"a","token":"t","title":"a"},{"code":"b"}]', ['c', 'a']],
  ['[{"code":"a","tok', ['c']],
])('a damaged list is laid aside before it is replaced: %s', (stored, codes) => {
  // In the first case one of two entries is readable, so the lengths differ and the stored text is
  // kept as it was.
  localStorage.setItem(KEY, stored)
  addOnlineExam(exam('c'))
  expect(loadOnlineExams().map(({ code }) => code)).toEqual(codes)
  expect(localStorage.getItem(`${KEY}.damaged`)).toBe(stored)
})
