import { expect, test } from 'vitest'
import { BUILTIN_SIMS } from './builtIn'
import { checkSimHtml, extractSimHtml, readSimMeta } from './page'
import { latexToSpokenVietnamese } from './spoken'

const PAGE = '<!DOCTYPE html>\n<html><canvas></canvas><script>window.SIM = {}</script></html>'

test.each([
  ['alone', PAGE],
  ['in talk and a fence', `Đây là mô phỏng:\n\`\`\`html\n${PAGE}\n\`\`\`\nChúc thầy cô dạy vui!`],
  ['in a fence without an end', `\`\`\`\n${PAGE}`],
  ['behind a fence of something else', `\`\`\`js\nlet x\n\`\`\`\n${PAGE}\nXong.`],
])('a page is found %s', (_where, answer) => {
  expect(extractSimHtml(answer)).toBe(PAGE)
  expect(checkSimHtml(extractSimHtml(answer))).toBe('')
})

test.each([
  ['Xin lỗi, tôi không làm được.', 'Không phải trang HTML.'],
  ['<html><script>const SIM = {}</script></html>', 'Thiếu khai báo window.SIM.'],
  [
    PAGE.replace('<canvas>', '<script src="three.js"></script><canvas>'),
    'Trang dùng thư viện ngoài (không được phép).',
  ],
  [
    PAGE.replace('<canvas>', '<link rel=stylesheet href=//a.vn/b.css><canvas>'),
    'Trang dùng thư viện ngoài (không được phép).',
  ],
])('%s: %s', (page, reason) => {
  expect(checkSimHtml(page)).toBe(reason)
})

const described = (json: string) =>
  readSimMeta(`<script id='sim-meta' type="application/json">${json}</script>`)

test('a page tells of itself, in the JSON that AIs write', () => {
  const meta = described(
    String.raw`{"tieu_de": "Hộp", "cau_hoi_doan": "Tính $\frac{1}{2}$?", "dap_an_so": "12,5",}`,
  )
  expect(meta).toMatchObject({
    tieu_de: 'Hộp',
    cau_hoi_doan: String.raw`Tính $\frac{1}{2}$?`,
    dap_an_so: 12.5,
    dap_an: '',
  })
  expect(
    ['0', '"8,8%"', '"khoảng 3"', '""', 'null'].map((n) => described(`{"dap_an_so": ${n}}`).dap_an_so),
  ).toEqual([0, 8.8, null, null, null])
  for (const damaged of ['null', 'chưa có'])
    expect(described(damaged)).toMatchObject({ tieu_de: 'Mô phỏng', dap_an_so: null })
})

test.each([
  [String.raw`Thể tích $V=\pi r^2h$ .`, 'Thể tích V bằng pi r bình phương h.'],
  [String.raw`$-1\leq x\neq 2^{20}$`, 'âm 1 nhỏ hơn hoặc bằng x khác 2 mũ 20'],
  [String.raw`$x=\frac{-b+\sqrt{\Delta}}{2a}$`, 'x bằng âm b cộng căn Delta phần 2 a'],
  ['$v(t)=0{,}3t^2-2$ lít/phút', 'v (t) bằng 0,3 t bình phương trừ 2 lít/phút'],
  [String.raw`$$\int_0^{10} x\,dx \ge 90^\circ$$`, 'tích phân từ 0 đến 10 của x d x lớn hơn hoặc bằng 90 độ'],
  [String.raw`$P(\overline{B})=5\%\text{ hay ít hơn}$`, 'P (B gạch ngang) bằng 5 phần trăm hay ít hơn'],
  [
    String.raw`$\begin{cases}|x|^2=1\\y=-3\end{cases}$`,
    'hệ trị tuyệt đối của x bình phương bằng 1, y bằng âm 3',
  ],
  [
    String.raw`$P(A|B)=\frac{C_8^2}{C_9^2}$`,
    'P (A với điều kiện B) bằng tổ hợp chập 2 của 8 phần tổ hợp chập 2 của 9',
  ],
  [
    String.raw`$a\perp b$, $1\,200\text{ cm}^2$, $F(x)\Big|_0^1$, $\|\vec a\|=3$`,
    'a vuông góc với b, 1.200 cm vuông, F (x) từ 0 đến 1, vectơ a bằng 3',
  ],
  [String.raw`$\ce{Ba^2+ + SO4^2- ->[t^o] BaSO4}$`, 'B a 2 cộng cộng S O 4 2 trừ tạo thành B a S O 4'],
  ['$5!=120$', '5 giai thừa bằng 120'],
  ['Giá 5$ một   cái', 'Giá 5$ một cái'],
])('%s is read aloud', (text, spoken) => {
  expect(latexToSpokenVietnamese(text)).toBe(spoken)
})

test('of our own pages no formula loses anything when it is read aloud', () => {
  for (const { html, title } of BUILTIN_SIMS) {
    const { cau_hoi_doan, loi_giai_ngan } = readSimMeta(html)
    expect(latexToSpokenVietnamese(`${cau_hoi_doan} ${loi_giai_ngan}`), title).not.toMatch(/[\\{}^_=$]/)
  }
})
