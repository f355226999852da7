import { afterEach, expect, test } from 'vitest'
import { addReply, aiImport, beginAnew, changeItem } from './aiImport'

afterEach(beginAnew)

const reply = (...questions: object[]) => JSON.stringify({ source: 'Đề 5', questions })
const question = (...options: string[]) => ({ type: 'mcq', stem: 'Khẳng định nào đúng?', options })

test('questions that came before are left out, those that differ in their choices alone are not', () => {
  const first = reply(question('1', '2'), question('3', '4'))
  expect(addReply(first, { mode: 'vn' }).added).toBe(2)
  expect(addReply(first, { mode: 'vn' })).toMatchObject({ added: 0, errors: ['Các câu này đã đọc rồi.'] })
  expect(addReply(reply(question('1', '2'), question('5', '6')), { mode: 'vn' }).added).toBe(1)
  const { items, name } = aiImport.get()
  expect([items.length, new Set(items.map(({ key }) => key)).size, name]).toEqual([3, 3, 'Đề 5'])

  changeItem(items[1].key, { answer: 'B', topic: '12-1-1' })
  expect(aiImport.get().items.map(({ issues }) => issues.length)).toEqual([2, 0, 2])
})
