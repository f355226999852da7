import { expect, test } from 'vitest'
import { findHelp, indexHelp } from '../assistant/findHelp'
import { OTHER_NAMES } from '../assistant/names'
import { isRequest } from '../assistant/wording'
import type { RoleId } from '../shell/roles'
import { COMMANDS } from './commands'
import { helpsFor } from './helps'
import { testApp } from './testApp'

function helper(role: RoleId) {
  const { state } = testApp()
  state.set({ role })
  const index = indexHelp(helpsFor(state.get()))
  return (text: string) => findHelp(index, text).map(({ id }) => id)
}

test('the assistant finds what is meant, with or without marks, in short forms and by other names', () => {
  const find = helper('toan')
  const meant = {
    'muốn trộn đề thành 4 mã thì làm gì': 'codes',
    'lam sao de tao ma de': 'codes',
    'bbt o dau vay': 'variationTable',
    'nút đánh lại số câu đâu rồi': 'renumber',
    'cham phieu trac nghiem bang dt': 'omr',
    'nhập đề word vào kho ntn': 'bank',
    'lưu thành pdf kiểu gì': 'pdf',
    'thêm câu đúng sai': 'tfQuestion',
    'xếp thời khoá biểu': 'schedule',
    'gửi điểm cho ph': 'parents',
    'cách gõ căn bậc hai': 'quickMath',
    'căn a b c d cho thẳng': 'choices0',
    'em nào hổng kiến thức': 'gaps',
    'tìm và thay chữ': 'replace',
    'chấm tự luận bằng AI': 'essay',
    'lỡ tay xoá mất chữ': 'undo',
    'viết biên bản họp': 'forms',
  }
  expect(Object.fromEntries(Object.keys(meant).map((text) => [text, find(text)[0]]))).toEqual(meant)
  for (const text of ['thời tiết hôm nay', 'khoảng cách', 'e^x = 3', 'xin chào', '???', 'a'.repeat(1e6)])
    expect(find(text), text.slice(0, 20)).toEqual([])
})

test('a role hears only of what it has', () => {
  expect(helper('vanphong')('trộn đề')).toEqual([])
  expect(helper('vanphong')('định khoản')[0]).toBe('accounting')
})

test('only a request opens at once', () => {
  for (const [text, wanted] of Object.entries({
    'mở kho đề': true,
    'giup minh mo kho de': true,
    'mở kho đề ở đâu': false,
    'mở kho đề?': false,
    'làm sao mở kho đề': false,
    'kho đề': false,
  }))
    expect(isRequest(text), text).toBe(wanted)
})

test('every other name belongs to one command', () => {
  const ids = COMMANDS.map(({ id }) => id)
  expect(new Set(ids).size).toBe(ids.length)
  expect(Object.keys(OTHER_NAMES).filter((id) => !ids.includes(id))).toEqual([])
})
