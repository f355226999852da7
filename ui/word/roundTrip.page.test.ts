import { afterEach, expect, test } from 'vitest'
import { cleanHtml } from '../common/cleanHtml'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE } from '../editor/document/types'
import { importDocx } from './read/importDocx'
import { buildDocx } from './write/buildDocx'
import { setDocxMathStyle } from './write/math'

const raw = String.raw
const formula = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`

const PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

/** What an exam is made of, as the importer writes it. */
const EXAM = [
  `<p><strong>Câu 1.</strong> Cho ${formula(raw`\bar{z}=\overrightarrow{AB}`)} và ${formula(raw`{\left(x+1\right)}^{\frac{3}{2}}`)} thì</p>`,
  '<table class="plain" data-choices="4"><tbody><tr>' +
    [1, 2, 3, 4]
      .map((n) => `<td><p><strong>${'ABCD'[n - 1]}.</strong> ${formula(raw`\dfrac{${n}}{2}`)}.</p></td>`)
      .join('') +
    '</tr></tbody></table>',
  `<div data-type="mathBlock" data-latex="${raw`2Al+3S\xrightarrow{t^{0}}Al_{2}S_{3}`}"></div>`,
  '<p data-indent="1">•\tmột</p><p data-indent="2">1.\thai</p><p data-indent="2">ba</p>',
  `<p style="text-align:center"><img data-align="right" src="${PICTURE}" width="200"></p><p>Hình bên</p>`,
  '<hr><div data-type="page-break"></div><h2 style="text-align:center">Đáp án</h2>',
  `<p>${formula(raw`\begin{cases}x=1\\y=\dfrac{1}{2}\end{cases}`)}</p>`,
].join('')

afterEach(() => setDocxMathStyle('mathtype'))

test.each(['mathtype', 'omml'] as const)(
  'an exam comes back from Word as it was, five times: %s',
  async (style) => {
    setDocxMathStyle(style)
    let html = EXAM
    for (let round = 0; round < 5; round++) {
      const file = await buildDocx(htmlToDoc(html), DEFAULT_PAGE, 'Đề')
      html = cleanHtml((await importDocx(file)).html)
      expect(html).toBe(EXAM)
    }
  },
)
