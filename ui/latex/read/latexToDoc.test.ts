import { expect, test } from 'vitest'
import { buildDocument } from '../../bank/papers'
import type { BankQuestion } from '../../bank/record'
import { seededRandom } from '../../common/seededRandom'
import { htmlToDoc } from '../../editor/document/html'
import { textWithMath } from '../../editor/document/nodes'
import { DEFAULT_PAGE, type EditorDoc, type EditorNode } from '../../editor/document/types'
import { questionsOf } from '../../editor/reading/paper'
import { readPaper } from '../../editor/reading/readPaper'
import { typed } from '../../editor/reading/testing/recipes'
import { documentToLatex } from '../write/documentToLatex'
import { previewToEditorHtml } from './latexToDoc'
import { renderLatexDocument } from './renderLatexDocument'

async function toEditor(source: string, images = {}): Promise<string> {
  const sheet = document.createElement('div')
  sheet.innerHTML = renderLatexDocument(source, { showAnswers: true, showSolutions: true, images }).html
  return previewToEditorHtml(sheet)
}

const textOf = (nodes: readonly EditorNode[]) =>
  nodes
    .map((node) => textWithMath(node, (latex) => `$${latex.replace(/\s+/g, '')}$`))
    .join('\n')
    .replace(/\s+/g, ' ')
    .trim()

const asked = (doc: EditorDoc) =>
  questionsOf(readPaper(doc)).map(({ number, type, answer, nodes, solution }) => ({
    number,
    type,
    answer,
    text: textOf(nodes),
    // Some write a point behind the heading.
    solution: textOf(solution).replace(/^Lời giải\.? /, ''),
  }))

const WORDS =
  'Cho hàm số|có đồ thị|biết rằng|với mọi|tìm giá trị của|khi đó|100% học sinh|A & B|giá 5_000 đồng|{x}|C# là nốt|~10 cm'.split(
    '|',
  )
const FORMULAS =
  String.raw`x^{2}-1=0|\dfrac{1}{2}|\left\{\begin{aligned}&x=1\\&y<2\end{aligned}\right.|\overrightarrow{AB}\perp(P)|50\%|\sqrt{x+1}\ge 3|\ce{H2SO4}|\text{số đo}\ 90^{\circ}|\{1;2\}|AB\parallel CD`.split(
    '|',
  )

test.each([1, 2, 3, 4])(
  'exam %i: LaTeX and back, the same questions, choices, formulas and answers',
  async (seed) => {
    const random = seededRandom(seed)
    const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]
    const formula = () =>
      `<span data-type="mathInline" data-latex="${pick(FORMULAS).replaceAll('&', '&amp;').replaceAll('<', '&lt;')}"></span>`
    const words = () => pick(WORDS).replaceAll('&', '&amp;')
    const line = () =>
      `${words()} ${formula()} ${pick(['<b>đậm</b>', '<i>nghiêng</i>', 'thường'])} ${words()}.`
    const records = Array.from({ length: 12 }, (_, i): BankQuestion => {
      const type = pick(['tn', 'ds', 'tln', 'tl'] as const)
      const items = { tn: ['A.', 'B.', 'C.', 'D.'], ds: ['a)', 'b)', 'c)', 'd)'], tln: [], tl: [] }[type]
      return {
        id: String(i),
        type,
        html: `<p><b>Câu 1.</b> ${line()}</p>${items.map((label) => `<p>${label} ${line()}</p>`).join('')}`,
        answer: {
          tn: pick(['A', 'B', 'C', 'D']),
          ds: pick(['ĐSĐS', 'SSSĐ']),
          tln: pick(['2,5', '-3']),
          tl: '',
        }[type],
        solution: random() < 0.5 ? `<p>${line()}</p><p>${line()}</p>` : undefined,
      }
    })
    const doc = htmlToDoc(buildDocument(records, { groupByType: true, markAnswer: true, solutions: true }))
    const { tex } = await documentToLatex(doc, DEFAULT_PAGE, 'Đề')
    expect(asked(htmlToDoc(await toEditor(tex)))).toEqual(asked(doc))
  },
)

test.each([
  [
    '\\section{Hàm số}\\subsubsection{B}\\newpage',
    '<h2>1. Hàm số</h2><h3>1.0.1 B</h3><div data-type="page-break"></div>',
  ],
  ['a \\[x^2\\] b', '<p>a</p><div data-type="mathBlock" data-latex="x^2"></div><p>b</p>'],
  [
    '\\begin{dl}[Py-ta-go] a\\end{dl}\\begin{center}b\\end{center}',
    '<p><b>Định lí (Py-ta-go).</b> a</p><p style="text-align: center;">b</p>',
  ],
  ['Mã đề\\hfill Tên: \\dotfill', `<p>Mã đề\tTên: ${'.'.repeat(100)}</p>`],
  ['a\\quad b\\hspace{2cm}c', '<p>a\tb\tc</p>'],
  ['a\\vspace{1.5cm}b\\medskip', '<p>a</p><p></p><p></p><p>b</p>'],
  [
    '\\begin{enumerate}[a)]\\item x\\item y\\end{enumerate}\\begin{itemize}\\item z\\end{itemize}',
    '<p>a) x</p><p>b) y</p><ul><li><p>z</p></li></ul>',
  ],
  [
    '\\begin{enumerate}[label=\\bfseries Câu \\arabic*:]\\item x\\item y\\end{enumerate}\\begin{enumerate}[Bài 1.]\\item z\\end{enumerate}',
    '<p><span style="font-weight:bold">Câu 1:</span> x</p><p><span style="font-weight:bold">Câu 2:</span> y</p><p>Bài 1. z</p>',
  ],
  [
    '\\begin{enumerate}[leftmargin=1.5cm]\\item x\\end{enumerate}\\begin{enumerate}[label=\\color{blue}\\arabic*.]\\item y\\end{enumerate}',
    '<ol><li><p>x</p></li></ol><ol><li><p>y</p></li></ol>',
  ],
  ['\\begin{mylist}a \\item b\\item c\\end{mylist}', '<p>a</p><ul><li><p>b</p></li><li><p>c</p></li></ul>'],
  ['\\includegraphics{mất} \\begin{tikzpicture}\\draw(0,0);\\end{tikzpicture} còn', '<p>còn</p>'],
  [
    '\\begin{tabular}{|r|}\\hline 1\\\\ \\hline\\end{tabular}\\begin{tabular}{l}2\\end{tabular}',
    '<table><tbody><tr><td><p style="text-align: right;">1</p></td></tr></tbody></table><table class="plain"><tbody><tr><td><p>2</p></td></tr></tbody></table>',
  ],
])('%s', async (source, html) => {
  expect(await toEditor(source)).toBe(html)
})

test('a drawing keeps its size however large the sheet shows it, and stands beside its question', async () => {
  const sheet = document.createElement('div')
  sheet.innerHTML = renderLatexDocument(
    '\\begin{ex}\\immini{Xét hình. \\choice{1}{2}{3}{4}}{\\tikz\\draw(0,0);}\\end{ex}',
    {
      showAnswers: true,
      showSolutions: true,
      images: {},
    },
  ).html
  sheet.querySelector('.tx-tikz')!.innerHTML =
    '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="150" style="zoom:2"><path d="M0 0h300v150z"/></svg>'
  const [question, picture, choices] = htmlToDoc(await previewToEditorHtml(sheet)).content!
  expect([question.type, picture.type, choices.type]).toEqual(['paragraph', 'image', 'table'])
  expect(picture.attrs).toMatchObject({ width: 300, align: 'right' })
  const image = Object.assign(new Image(), { src: picture.attrs!.src })
  await image.decode()
  expect([image.naturalWidth, image.naturalHeight]).toEqual([600, 300])
})

test.each([
  '\\begin{mcq}(2)\\item 1\\item \\True 2\\item 3\\item 4\\end{mcq}',
  '\\begin{tasks}[label=\\Alph*.](4)\\task 1\\task \\True 2\\task 3\\task* 4\\end{tasks}',
  '\\settasks{label={\\bf\\Alph*.}}\\begin{tasks}\\task 1\\task \\True 2\\task 3\\task 4\\end{tasks}',
])('the items of %s are choices', async (choices) => {
  const doc = htmlToDoc(await toEditor(`\\begin{ex}Chọn số.${choices}\\end{ex}`))
  expect(asked(doc)).toMatchObject([{ type: 'tn', answer: 'B', text: 'Câu 1. Chọn số. A. 1B. 2C. 3D. 4' }])
})

test('exams of the class "exam" are read', async () => {
  const choices = '\\begin{oneparchoices}\\choice 3\\CorrectChoice 4\\choice 5\\end{oneparchoices}'
  const source = `\\begin{questions}\\question[5] Sum?${choices}\\begin{solution}Count.\\end{solution}
    \\question Solve:\\begin{parts}\\part[2] $x=1$\\part $y=2$\\end{parts}\\end{questions}`
  expect(asked(htmlToDoc(await toEditor(source)))).toMatchObject([
    { type: 'tn', answer: 'B', text: 'Câu 1. Sum? A. 3B. 4C. 5', solution: 'Count.' },
    { text: 'Câu 2. Solve: a) $x=1$ b) $y=2$' },
  ])
})

const TRUE = '\\True '

test.each([
  [
    ['', ''],
    ['', ''],
  ],
  [
    [TRUE, ''],
    ['ĐSSS', 'SSSS'],
  ],
  [
    [TRUE, TRUE, TRUE],
    ['ĐSSS', 'ĐSSS', 'ĐSSS'],
  ],
])('statements are false only where the source tells which are true: %s', async (marks, answers) => {
  const question = (first: string) => `\\begin{ex}Xét hàm số.\\choiceTF{${first}a}{b}{c}{d}\\end{ex}`
  const doc = htmlToDoc(await toEditor(marks.map(question).join('')))
  expect(questionsOf(readPaper(doc)).map(({ answer }) => answer)).toEqual(answers)
})

test('questions stay what the source calls them, each with its key', async () => {
  const tasks = '\\begin{listEX}\\item $x=1$\\item $x=2$\\item $x=3$\\item $x=4$\\end{listEX}'
  const framed = (question: string) => `\\begin{minipage}{\\textwidth}${question}\\end{minipage}\n`
  const example = '\\begin{vd}Xét $z$.\\choice{1}{2}{\\True 3}{4}\\end{vd}'
  const source = `${example}\\begin{bt}Tính tổng.\\loigiai{Bằng 3.}\\end{bt}\\begin{ex}Giải các phương trình${tasks}\\end{ex}
    \\section*{PHẦN II. Câu trắc nghiệm đúng sai}
    Trong mỗi ý a), b), c), d) ở mỗi câu, thí sinh chọn đúng hoặc sai.

    ${framed('\\begin{ex}Xét $x$.\\choiceTF{\\True a}{b}{c}{d}\\end{ex}')}
    ${framed('\\begin{ex}Xét $y$.\\choiceTF{\\underline{Không} a}{b}{c}{\\True d}\\loigiai{Vì $d$.}\\end{ex}')}`
  const paper = readPaper(htmlToDoc(await toEditor(source)))
  expect(paper.stray).toEqual([])
  expect(questionsOf(paper).map(({ type, answer }) => type + answer)).toEqual([
    'tnC',
    'tl',
    'tl',
    'dsĐSSS',
    'dsSSSĐ',
  ])
})

const COLOURS = ['A. đỏ', '{u:B.} xanh', 'C. tím']

test.each<[string, string[]]>([
  [
    'exercises that count by themselves, points and three choices',
    [
      ...['Câu 1. Màu của lá?', ...COLOURS, 'Câu 2 (1,0 điểm). Màu của trời?', ...COLOURS],
      ...['Bài 1. Giải thích vì sao.', 'Bài 2 (2,5 điểm). Nêu hai ví dụ.'],
      ...['Ví dụ 1. Màu của mây?', ...COLOURS, 'Ví dụ 2. Màu của cỏ?', ...COLOURS],
    ],
  ],
  ['questions in English', ['Question 1. Which one?', ...COLOURS, 'Question 2. And now?', ...COLOURS]],
  [
    'statements that nobody has judged, beside others',
    [
      ...['Câu 1. Xét A.', 'a) một (Đ)', 'b) hai (S)', 'c) ba (Đ)', 'd) bốn (S)'],
      ...['Câu 2. Xét B.', 'a) năm', 'b) sáu', 'c) bảy', 'd) tám'],
    ],
  ],
  [
    'a question that begins with a bracket',
    ['Câu 1. [0; 1] là gì?', 'A. Đoạn', '{u:B.} Khoảng', 'C. Số', 'D. Điểm'],
  ],
])('%s come back from LaTeX as they were', async (_, lines) => {
  const doc = typed(lines)
  const whole = (paper: EditorDoc) =>
    asked(paper).map((question) => ({ ...question, text: question.text.replace(/\s/g, '') }))
  const { tex } = await documentToLatex(doc, DEFAULT_PAGE, 'Đề')
  expect(whole(htmlToDoc(await toEditor(tex)))).toEqual(whole(doc))
})
