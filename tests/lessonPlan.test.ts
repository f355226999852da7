import { expect, test } from 'vitest'
import { startProgram } from './harness'
import { startAsTeacher } from './mainRoad'
import { withPlayedGemini } from './playedGemini'
import { withScreen } from './screen'

withScreen()
const answerWith = withPlayedGemini()

/** As AIs write it: one backslash in some formulas, two in others, a line break as two characters. */
const REPLY = String.raw`{"mucTieu": {"kienThuc": ["Giải thích được định lí Pythagore: $a^2=b^2+c^2$."], "nangLuc": [], "phamChat": "- Chăm chỉ\n- Trung thực"},
"hoatDong": [{"ten": "Hoạt động 1: Mở đầu", "mucTieu": "Gợi vấn đề.", "noiDung": "Cái thang dài $\sqrt{25}$ m.\nTính $\frac{1}{2} \times 6$ với $x \\ne 0$.", "sanPham": "Câu trả lời.", "ketQua": "$$c=\sqrt{a^2-b^2}$$", "buoc": {"chuyenGiao": "GV nêu câu hỏi.", "thucHien": "HS tính.", "baoCao": "Một HS trình bày.", "ketLuan": "GV chốt."}}]}`

test('an AI writes a lesson plan with the teacher’s key, its formulas whole', async () => {
  const asked = answerWith([REPLY])
  const started = await startProgram('dist/web')
  const { page } = started
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await startAsTeacher(page)
  await page.keyboard.press('Control+n')
  await page.getByRole('tab', { name: 'Kế hoạch bài dạy' }).click()
  await page.getByRole('combobox', { name: 'Tên bài dạy' }).fill('Định lí Pythagore')
  await button('Soạn bằng AI').click()
  await button('Nhập khóa AI').click()
  await page.keyboard.type('AIza-1')
  await page.keyboard.press('Enter')
  await page.getByText('Khóa AI dùng được').waitFor()
  await button('Soạn bằng AI').click()

  const text = page.locator('.ProseMirror')
  await text.getByText('TÊN BÀI DẠY: ĐỊNH LÍ PYTHAGORE').waitFor()
  await page.getByText('chưa lưu', { exact: true }).waitFor()
  expect(asked()[0].body.contents[0].parts[0].text).toContain('"Định lí Pythagore" – Toán lớp 12')
  const formulas = await text
    .locator('[data-latex]')
    .evaluateAll((all) => all.map((formula) => (formula as HTMLElement).dataset.latex))
  expect(formulas).toEqual([
    'a^2=b^2+c^2',
    '\\sqrt{25}',
    '\\frac{1}{2} \\times 6',
    'x \\ne 0',
    'c=\\sqrt{a^2-b^2}',
  ])
})
