import { expect, test, vi } from 'vitest'
import { answerAssistantQuery } from '../assistant/answer'
import type { AssistantAction } from '../assistant/card'
import { findHelp, indexHelp } from '../assistant/findHelp'
import { HELP_TOPICS } from '../assistant/help/topics'
import { solve } from '../assistant/maths/solve'
import { platformApi } from '../shell/platformApi'
import type { RoleId } from '../shell/roles'
import { COMMANDS } from './commands'
import { helpsFor } from './helps'
import { testApp } from './testApp'
import { showProgram } from './testProgram'

function contextOf(role: RoleId) {
  const { state } = testApp()
  state.set({ role })
  return { role, helps: helpsFor(state.get()) }
}

test('the assistant finds what is meant, with or without marks, in short forms and by other names', () => {
  // Where the screen can be recorded.
  Object.assign(platformApi, { recStart: () => {} })
  const helps = indexHelp(contextOf('toan').helps, 'toan')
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
    'chia nhóm': 'students',
    'chuyển lớp 11a1 lên lớp 12': 'students',
    'sao chép đề sang usb': 'saveAs',
    'mở bài hôm qua': 'open',
    'chia đội thi đua': 'groups',
    'máy tính cầm tay': 'live',
    'chèn hình vẽ vào câu hỏi': 'picture',
    'ra đề 15 phút hàm số': 'quick',
    'xem điểm học sinh vừa thi': 'stats',
    'nhập danh sách từ excel': 'students',
    'đáp án câu 4 sai thì sửa ở đâu': 'omr',
    'em vắng kiểm tra bù thì nhập điểm thế nào': 'students',
    'đổi năm học trong đề': 'replace',
    'chữ nhỏ quá cho to lên': 'fontSize1',
    'phát trực tiếp lên youtube': 'quay',
    'làm sao để học sinh không thấy đáp án': 'codes',
    'không cho học sinh xem điểm ngay': 'online',
    'in de cho hs khong co dap an': 'print',
    'chen hinh chop tam giac deu': 'solid',
  }
  const found = Object.keys(meant).map((text) => [text, findHelp(helps, text)[0]?.help.id])
  expect(Object.fromEntries(found)).toEqual(meant)
  const office = indexHelp(contextOf('vanphong').helps, 'vanphong')
  const rooms = ['lập phiếu chi 2 triệu mua giấy', 'khoá sổ cuối năm', 'đọc số 1250000 thành chữ'].map(
    (text) => findHelp(office, text)[0]?.help.id,
  )
  expect(rooms).toEqual(['cashBook', 'accounting', 'sheet'])
  for (const text of ['thời tiết hôm nay', 'khoảng cách', 'xin chào', '???', 'a'.repeat(1e6)])
    expect(findHelp(helps, text), text.slice(0, 20)).toEqual([])
})

/** What is done at once, else "–" and what is offered first. */
async function deeds(role: RoleId, texts: readonly string[]): Promise<string[]> {
  const context = contextOf(role)
  const short = ({ act, arg }: AssistantAction) => (typeof arg === 'string' ? `${act} ${arg}` : act)
  return Promise.all(
    texts.map(async (text) => {
      const { auto, acts = [] } = await answerAssistantQuery(text, context, solve)
      return auto ? short(auto) : `– ${acts[0] ? short(acts[0]) : ''}`.trim()
    }),
  )
}

test('a question gets an answer and a button, a request is done', async () => {
  const wanted = {
    'mở kho đề': 'command bank',
    'giup minh mo kho de': 'command bank',
    'mở kho đề ở đâu': '– command bank',
    'mở kho đề?': '– command bank',
    'kho đề': '– command bank',
    'đánh lại số câu': 'command renumber',
    'đánh lại số câu thế nào': '– command renumber',
    'chèn 3 câu trắc nghiệm': 'question',
    'chèn câu trắc nghiệm ở đâu?': '– command mcqQuestion',
    'tìm 3 câu trắc nghiệm': 'bankBuild',
    'tìm 2 câu trùng nhau': '–',
    'làm lại câu 5 câu 6': '– command renumber',
    'mở lời giải': '– command solutionQuestion',
    'mo phong': 'command sim',
    'mở file word': '– command open',
    'soạn 20 câu trắc nghiệm tích phân lớp 12': 'bankBuild',
    'soạn 20 câu tích phân được không?': '– bankBuild',
    'đừng soạn 20 câu tích phân lớp 12': '–',
    'hom qua toi soan 20 cau tich phan lop 12': '– bankBuild',
    'soạn 20 câu hình không gian lớp 11': 'bankBuild',
    'kho đề có bao nhiêu câu lớp 12': 'bankStat',
    'tạo đề cương ôn tập lớp 12 học kì 1': 'prepare',
    'đề cương lớp 12 làm thế nào': '– prepare',
    'tạo tài liệu chuyên đề lớp 12': 'prepare',
    'lớp 12 có những chuyên đề nào': '–',
    'tạo chuyên đề': 'command theme',
    'phím F7 để làm gì': '– command bank',
    'ctrl p': '– command print',
    'dừng quay màn hình': '– command quay',
    'bảng biến thiên y=x^3-3x+2': 'fnInsert',
    'làm sao vẽ đồ thị y = x^2?': '– fnInsert',
    'tôi không cần vẽ đồ thị y=x^2': '–',
    'giúp mình xóa đồ thị y=x^2': '– fnInsert',
    'vẽ hình chóp S.ABCD có đáy là hình vuông': 'solid Cho hình chóp S.ABCD có đáy là hình vuông',
    'giải 2x^2-5x+2=0': '– insertMath \\left[\\begin{array}{l}x=\\dfrac{1}{2}\\\\x=2\\end{array}\\right.',
    'gõ công thức x mũ 2 cộng y mũ 2 bằng 1': 'insertMath x^{2}+y^{2}=1',
    'gõ công thức delta = b^2 - 4ac': 'insertMath \\Delta =b^{2}-4ac',
    '5': '–',
    'công thức căn x cộng 1 trên x trừ 2': 'insertMath \\dfrac{\\sqrt{x}+1}{x-2}',
    'tìm m để x^2+mx+1=0 có nghiệm': '–',
    'e^x = 3': '– insertMath x=\\ln 3',
    'giải bài này cho em: 3x - 7 = 11': '– insertMath x=6',
    'có bao nhiêu cách chọn 3 học sinh từ 10 học sinh': '– insertMath C_{10}^{3}=120',
    'x sin x = 0': '–',
    'con mèo của tôi': '–',
    'gõ công thức toán': '– command quickMath',
    'gõ công thức hóa học': '– command quickMath',
    'mô phỏng': '– command sim',
    'khảo sát hàm số y=x^3-3x': '– fnInsert',
    'y = x^2 - 4': '– fnInsert',
    'vẽ miền nghiệm x+y<4': 'figure',
    'chèn bảng': 'command table',
    'tạo bảng 3 cột': 'command table',
    'đánh lại số câu bị lỗi': '– command renumber',
    'chèn bảng 3 hàng 4 cột': '– command table',
    'ke bang 2 cot': 'command table',
    'chèn bảng ở đâu': '– command table',
    'thêm cột': '– point columnLeft',
    'tạo bảng đáp án': 'command answerKey',
    'chèn bảng biến thiên': 'command variationTable',
    'vẽ sơ đồ cây': 'open figure:tree',
    'đường tròn lượng giác vẽ ở đâu': '– open figure:unitCircle',
  }
  const done = await deeds('toan', Object.keys(wanted))
  expect(Object.fromEntries(Object.keys(wanted).map((text, i) => [text, done[i]]))).toEqual(wanted)
})

test('whatever the assistant can do is found by the name that it gives it', async () => {
  const context = contextOf('toan')
  const lost: string[] = []
  for (const { help } of indexHelp(context.helps, 'toan').entries) {
    const { text, acts = [], follow = [] } = await answerAssistantQuery(help.name, context, solve)
    const told = [text, ...acts.map(({ label }) => label), ...follow]
    if (!told.some((one) => one.includes(help.name))) lost.push(`${help.name}: ${text}`)
  }
  expect(lost).toEqual([])
})

test('a polite word changes no answer, and what is refused is neither done nor offered', async () => {
  const asked = [
    ...[
      'mở kho đề',
      'chèn 3 câu trắc nghiệm',
      'soạn 20 câu trắc nghiệm tích phân lớp 12',
      'trộn đề',
      'chèn bảng',
    ],
    ...['bảng biến thiên y=x^3-3x+2', 'vẽ hình chóp S.ABCD có đáy là hình vuông cạnh a', 'đánh lại số câu'],
    ...[
      'giải 2x^2-5x+2=0',
      'tính 3/4 + 1/2',
      'đạo hàm y=x^3',
      'công thức căn x cộng 1 trên x trừ 2',
      'x^2 = 4',
    ],
  ]
  const plain = await deeds('toan', asked)
  const polite = [
    (text: string) => `${text} nhé`,
    (text: string) => `${text} giúp mình với`,
    (text: string) => `${text} cho thầy ạ`,
    (text: string) => `em ơi, ${text} hộ cô với nhé, cảm ơn em`,
    (text: string) => `nhờ em ${text} ạ`,
    (text: string) => `lam on giup thay ${text} nhe`,
  ]
  for (const put of polite) expect(await deeds('toan', asked.map(put)), put('…')).toEqual(plain)
  const refused = ['đừng', 'tôi không cần', 'không muốn', 'thầy không cần', 'khỏi']
  for (const not of refused)
    expect(
      await deeds(
        'toan',
        asked.map((text) => `${not} ${text}`),
      ),
      not,
    ).toEqual(asked.map(() => '–'))
})

test('what has no button is explained', async () => {
  const context = contextOf('toan')
  const explained = {
    'sao gõ chữ không ra dấu': 'Telex',
    'mat mang co dung duoc khong': 'không cần mạng',
    'nhập khóa gemini ở đâu': 'aistudio',
    'đổi font chữ cả bài': 'Ctrl+A',
    'ok cảm ơn em': 'không có gì',
  }
  for (const [text, words] of Object.entries(explained))
    expect((await answerAssistantQuery(text, context, solve)).text).toContain(words)
})

test('a new table is chosen under its button, whichever tab is open', async () => {
  const app = showProgram('toan')
  await vi.waitFor(() => expect(app.state.get().screens).toHaveLength(1))
  app.state.set({ screens: [], tab: 'home' })
  await COMMANDS.find(({ id }) => id === 'table')!.run(app)
  await vi.waitFor(() => expect(document.activeElement?.matches('.table-grid button')).toBe(true))
})

test('each role is led to what it has', async () => {
  const programme = await answerAssistantQuery(
    'chương trình lớp 10 có những chương nào',
    contextOf('khtn'),
    solve,
  )
  expect(programme.text).toContain('Vật lí, Hóa học, Sinh học lớp 10')
  expect(await deeds('khtn', ['bảng tuần hoàn ở đâu', 'cần vẽ mạch điện', 'làm đề hóa'])).toEqual([
    '– command elements',
    'command labPictures',
    'command templates',
  ])
  expect(await deeds('sinhvien', ['làm luận văn', 'chuyển word sang latex'])).toEqual([
    'command new',
    '– command tex',
  ])
})

test('what another role has is named with the way to that role', async () => {
  const asked = ['trộn đề', 'soạn 10 câu lớp 12', 'đồ thị y=x^2', 'định khoản ở đâu']
  expect(await deeds('vanphong', asked)).toEqual([
    '– command role',
    '– command role',
    '– command role',
    '– command accounting',
  ])
})

const SOURCES = Object.values(
  import.meta.glob<string>(['../**/*.tsx', '../**/tabs.ts', '!../**/*.test.tsx'], {
    query: '?raw',
    import: 'default',
    eager: true,
  }),
)

test('help speaks of buttons that there are', () => {
  const ids = COMMANDS.map(({ id }) => id)
  expect(new Set(ids).size).toBe(ids.length)
  const told = new Set(HELP_TOPICS.map(({ command }) => command))
  expect([...told].filter((id) => !ids.includes(id))).toEqual([])
  // Whoever adds a screen says what teachers call it.
  expect(COMMANDS.filter(({ id, door }) => door && id !== 'practice' && !told.has(id))).toEqual([])
  const screens = SOURCES.filter((source) => !source.includes('HelpTopic')).join('\n')
  const quoted = HELP_TOPICS.flatMap(({ steps = [] }) => steps.join(' ').match(/(?<=“)[^”]+/g) ?? [])
  expect(quoted.length).toBeGreaterThan(20)
  expect(quoted.filter((words) => !screens.includes(words))).toEqual([])
})
