import { expect, test } from 'vitest'
import type { BankQuestion } from '../../bank/record'
import { seededRandom } from '../../common/seededRandom'
import { docToHtml, documentSchema, htmlToDoc } from '../../editor/document/html'
import { nodeText, textOf } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { stampPageCount } from '../../editor/questions/pageCount'
import { withNumber } from '../../editor/reading/paper'
import { readQuestion } from '../../editor/reading/readPaper'
import { htmlToNodesFor } from '../reading/docQuestions'
import { parseExam } from '../reading/parseExam'
import { answerKeyHtml, buildSet, DEFAULT_SET_OPTIONS, type ExamCode, type ExamSetOptions } from './buildSet'
import { shuffleOptions, speaksOfOthers } from './shuffleOptions'
import { stampTestCode, withoutPromise } from './stamp'

const nodesOf = (html: string): EditorNode[] => htmlToDoc(html).content!
const toNodes = htmlToNodesFor(documentSchema())
const build = (html: string, options: Partial<ExamSetOptions> = {}, bank: BankQuestion[] = [], seed = 7) =>
  buildSet(parseExam(htmlToDoc(html), bank), bank, { ...DEFAULT_SET_OPTIONS, ...options }, toNodes, seed)
const linesOf = ({ doc }: ExamCode) => doc.content!.map(nodeText)

test('the first code keeps the order of the source; the same seed gives the same codes', () => {
  const html = ['a', 'b', 'c', 'd', 'e']
    .map((stem, i) => `<p>Câu ${i + 1}. ${stem}</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>Đáp án: B</p>`)
    .join('')
  const { codes } = build(html)
  expect(codes.map(({ code }) => code)).toEqual(['101', '102', '103', '104'])
  expect(linesOf(codes[0]).slice(0, 5)).toEqual(['Mã đề thi: 101', 'Câu 1. a', 'A. 1', 'B. 2', 'C. 3'])
  expect(codes[0].answers).toEqual([1, 2, 3, 4, 5].map((n) => ({ label: `${n}`, type: 'tn', ans: 'B' })))
  expect(build(html).codes).toEqual(codes)
  expect(build(html, {}, [], 8).codes[1]).not.toEqual(codes[1])
})

test('numbers run on through the parts, or begin again where the source begins again', () => {
  const exam = (second: number) =>
    `<p>PHẦN I</p><p>Câu 1. a</p><p>Câu 2. b</p><p>PHẦN IV</p><p>Câu ${second}. c</p>`
  const labels = (html: string) => build(html).codes[1].answers.map(({ label }) => label)
  expect(labels(exam(3))).toEqual(['I.1', 'I.2', 'II.3'])
  expect(labels(exam(1))).toEqual(['I.1', 'I.2', 'II.1'])
})

test('exercises count from the first in every code', () => {
  const html = [1, 2, 3, 4, 5].map((n) => `<p>Bài ${n}. (2 điểm) Giải phương trình ${n}</p>`).join('')
  const numbers = build(`<p>TỰ LUẬN</p>${html}`).codes.map((code) =>
    linesOf(code)
      .join()
      .match(/Bài \d/g),
  )
  expect(numbers).toEqual(Array(4).fill(['Bài 1', 'Bài 2', 'Bài 3', 'Bài 4', 'Bài 5']))
})

test('questions on the text above all of them change places, essays keep the order of their marking guide', () => {
  const orders = (choices: string) => {
    const asked = [1, 2, 3, 4, 5]
      .map((n) => `<p>Câu ${n}. Ý ${n} của văn bản trên là gì?</p>${choices}`)
      .join('')
    const { codes } = build(`<p>I. ĐỌC HIỂU</p><p>Chiều, chiều rồi.</p>${asked}`)
    return new Set(codes.map((code) => linesOf(code).join().match(/Ý \d/g)!.join()))
  }
  expect(orders('<p>A. a</p><p>B. b</p><p>C. c</p>').size).toBeGreaterThan(1)
  expect([...orders('')]).toEqual(['Ý 1,Ý 2,Ý 3,Ý 4,Ý 5'])
})

const ABOVE_GAPS = {
  'an instruction': '<p>III. Read the passage and choose the best answer.</p>',
  'an instruction that names its questions': '<p>Read the passage and answer questions 4 to 6.</p>',
  'a heading that nobody knows': '<p>III. Some words are gone</p>',
  nothing: '',
}
const GAPS = ['(#) ______', '____(#)____', '(#)', '[#]', '(#)………', '#. ______']

test.each(Object.entries(ABOVE_GAPS))(
  'a text below %s has the numbers of its gaps in every code',
  (_, above) => {
    const choices = (word: string) => `<p>A. ${word}</p><p>B. b</p><p>C. c</p><p>D. d</p>`
    const alone = (n: number) => `<p>${n}. Ask ${n} of them?</p>${choices('x')}`
    const words = ['river', 'stone', 'cloud']
    for (const gap of GAPS) {
      const text = words.map((word, i) => `the ${word} ${gap.replace('#', `${i + 4}`)}`).join(' and ')
      const filled = words.map((word, i) => `<p>${i + 4}.</p>${choices(word)}`).join('')
      const html = `${[1, 2, 3].map(alone).join('')}${above}<p>See ${text} there.</p>${filled}${[7, 8, 9].map(alone).join('')}`
      const { codes } = build(html, { codesPer: 8, shuffleOpts: false })
      for (const code of codes) {
        const lines = linesOf(code)
        const printed = lines.find((line) => line.startsWith('See'))!
        for (const word of words) {
          const [, number] = new RegExp(`${word}\\D*(\\d+)`).exec(printed)!
          expect(lines[lines.indexOf(`${number}.`) + 1], `${gap} in ${code.code}`).toBe(`A. ${word}`)
        }
      }
      expect(new Set(codes.map((code) => linesOf(code).join())).size).toBeGreaterThan(2)
    }
  },
)

test('the gaps of a text get the new numbers where its part no longer begins with 1', () => {
  const questions = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, i) => `<p>${from + i}. A. a\tB. b\tC. c\tD. d</p>`).join('')
  const html = `<p>PART I</p>${questions(1, 3)}<p>PART II</p><p>It (1) ___ and (2) ___.</p>${questions(1, 2)}<p>PART III</p>${questions(3, 5)}`
  for (const code of build(html).codes) expect(linesOf(code)).toContain('It (4) ___ and (5) ___.')
})

test('without parts, questions of different types keep apart as the answer sheet has them', () => {
  const choices = '<p>A. 1</p><p>B. 2</p><p>C. 3</p>'
  const html = [1, 2, 3, 4, 5, 6, 7].map((n) => `<p>Câu ${n}. q${n}</p>${n < 5 ? choices : ''}`).join('')
  const { codes } = build(html, { codesPer: 12 })
  for (const { answers } of codes)
    expect(answers.map(({ type }) => type)).toEqual(['tn', 'tn', 'tn', 'tn', 'tln', 'tln', 'tln'])
  expect(new Set(codes.map((code) => linesOf(code).join())).size).toBeGreaterThan(6)
})

test('other exams take similar questions of the bank, none of them twice', () => {
  const record = (id: string, more: Partial<BankQuestion>): BankQuestion => ({
    id,
    type: 'tln',
    text: `Câu 1. Bài toán ${id}`,
    html: `<p>Bài 1. Bài toán ${id}</p>`,
    answer: id,
    chapterId: 'c',
    ...more,
  })
  const bank = [
    record('own', { topicId: 't', level: 'TH' }),
    record('level', { topicId: 't', level: 'TH' }),
    record('topic', { topicId: 't', level: 'VD' }),
    record('light', { topicId: 't', level: 'TH', html: '' }),
    record('other', { type: 'tl', topicId: 't', level: 'TH' }),
  ]
  const html = '<p>PHẦN III</p><p><b>Câu 1.</b> Bài toán own</p><p>Câu 2. Không có trong kho</p>'
  const { codes, replaced, kept } = build(html, { variants: 4, codesPer: 1, shuffleQ: false }, bank)
  expect([replaced, kept]).toEqual([2, 4])
  expect(codes.map(({ answers }) => answers[0].ans)).toEqual(['own', 'level', 'topic', 'own'])
  expect(docToHtml({ type: 'doc', content: [codes[1].doc.content![2]] })).toBe(
    '<p><strong>Câu 1.</strong> Bài toán level</p>',
  )
})

test('a text shared by questions moves with them and names their new numbers', () => {
  const shared = '<p>Dùng thông tin sau cho Câu 3 và Câu 4: mẫu X.</p>'
  const html = [1, 2, 3, 4, 5, 6].map((n) => `<p>Câu ${n}. q${n}</p>${n === 2 ? shared : ''}`).join('')
  const { codes } = build(html, { codesPer: 12 })
  for (const code of codes) {
    const lines = linesOf(code)
    const at = lines.findIndex((line) => line.startsWith('Dùng'))
    const first = Number(/\d+/.exec(lines[at + 1])![0])
    expect(lines.slice(at, at + 3)).toEqual([
      `Dùng thông tin sau cho Câu ${first} và Câu ${first + 1}: mẫu X.`,
      `Câu ${first}. q3`,
      `Câu ${first + 1}. q4`,
    ])
  }
  expect(new Set(codes.map((code) => linesOf(code).join())).size).toBeGreaterThan(6)
})

test('what pupils are told about a part stays at its head, whatever numbers it names', () => {
  const told = '<p>Thí sinh trả lời từ câu 1 đến câu 3.</p>'
  const questions = [1, 2, 3, 4, 5, 6].map((n) => `<p>Câu ${n}. q${n}</p>`).join('')
  for (const code of build(`<p>PHẦN III</p>${told}${questions}`).codes)
    expect(linesOf(code).indexOf('Thí sinh trả lời từ câu 1 đến câu 3.')).toBe(2)
})

test('a heading below the last question and what stands under it end every code', () => {
  const asked = [1, 2, 3, 4, 5].map((n) => `<p>Câu ${n}. q${n}</p><p>A. 1</p><p>B. 2</p><p>C. 3</p>`).join('')
  const { codes } = build(`${asked}<p><b>B. VẬN DỤNG</b></p><p>Vẽ hình vuông.</p>`)
  for (const code of codes) expect(linesOf(code).slice(-2)).toEqual(['B. VẬN DỤNG', 'Vẽ hình vuông.'])
})

test.each(['Mức độ thông hiểu', 'Nhiệm vụ 2. Viết', 'Dạng 2: Bài toán thực tế'])(
  'the bold heading "%s" stands between the same questions in every code',
  (heading) => {
    const choices = '<p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>'
    const asked = [1, 2, 3, 4, 5, 6].map((n) => `<p>Câu ${n}. q${n}</p>${choices}`)
    const { codes } = build(asked.toSpliced(3, 0, `<p><b>${heading}</b></p>`).join(''), { codesPer: 8 })
    for (const code of codes) expect(linesOf(code).indexOf(heading)).toBe(16)
  },
)

test('a question that speaks of the one before it stays behind it', () => {
  const html = [1, 2, 3, 4, 5, 6]
    .map((n) => `<p>Câu ${n}. ${n === 4 ? 'Với giả thiết của câu 3, tính' : `q${n}`}</p>`)
    .join('')
  for (const code of build(html, { codesPer: 8 }).codes) {
    const lines = linesOf(code)
    const at = lines.findIndex((line) => line.includes('giả thiết'))
    const [, before] = /^Câu (\d)\. q3$/.exec(lines[at - 1])!
    expect(lines[at]).toBe(`Câu ${Number(before) + 1}. Với giả thiết của câu ${before}, tính`)
  }
})

test('in English papers instructions stay above their questions, and blanks take the new numbers', () => {
  const question = (n: number, stem = '') =>
    `<p>Question ${n}. ${stem}</p><p>A. a${n}</p><p>B. b${n}</p><p>C. c${n}</p><p>D. d${n}</p>`
  const questions = (from: number, to: number, stem: string) =>
    Array.from({ length: to - from + 1 }, (_, i) => question(from + i, stem)).join('')
  const html = [
    `<p>TEST</p><p>Choose the word with another stress.</p>${questions(1, 3, 'stress')}`,
    `<p>Choose the correct answer to each of the following questions.</p>${questions(4, 8, 'grammar')}`,
    '<p>Read the passage and choose the word for each of the blanks from 9 to 10.</p>',
    `<p>Bees (9) ______ in 2 (two) groups and (10) ______.</p>${questions(9, 10, 'bees')}`,
    `<p>Read the passage and answer questions 11 to 12.</p><p>Whales.</p>${questions(11, 12, 'whales')}`,
  ]
  const orders = new Set<string>()
  for (const code of build(html.join(''), { codesPer: 12 }).codes) {
    const lines = linesOf(code).filter((line) => !/^[A-D]\./.test(line))
    orders.add(lines.join())
    const at = (start: string) => lines.findIndex((line) => line.startsWith(start))
    expect(lines.slice(at('Choose the word') + 1, at('Choose the correct')).join()).toMatch(/^(.*stress){3}$/)
    expect(lines.slice(at('Choose the correct') + 1, at('Read')).join()).toMatch(/^(.*grammar){5}$/)
    const first = Number(/\d+/.exec(lines[at('Bees') + 1])![0])
    expect(lines[at('Bees') - 1]).toContain(`blanks from ${first} to ${first + 1}`)
    expect(lines[at('Bees')]).toBe(`Bees (${first}) ______ in 2 (two) groups and (${first + 1}) ______.`)
    expect(lines.slice(at('Bees') + 1, at('Bees') + 3)).toEqual([
      `Question ${first}. bees`,
      `Question ${first + 1}. bees`,
    ])
  }
  expect(orders.size).toBeGreaterThan(6)
})

test('the numerals of sections keep their order, and each its questions', () => {
  const question = (n: number) => `<p>Câu ${n}. q${n}</p><p>A. a${n} B. b C. c D. d</p>`
  const asked = (from: number, to: number) =>
    [1, 2, 3, 4, 5, 6, 7]
      .slice(from - 1, to)
      .map(question)
      .join('')
  const html = [
    `<p>I. Đọc đoạn văn sau và trả lời câu 1 và câu 2.</p><p>Đoạn một.</p>${asked(1, 2)}`,
    `<p>II. Đọc đoạn văn sau và trả lời câu 3 và câu 4.</p><p>Đoạn hai.</p>${asked(3, 4)}`,
    `<p>III. Dựa vào biểu đồ, trả lời câu 5 và câu 6.</p>${asked(5, 7)}`,
  ]
  const orders = build(html.join(''), { codesPer: 12 }).codes.map((code) =>
    linesOf(code)
      .flatMap((line) => /^[IVX]+\.|q\d$/.exec(line)?.[0] ?? [])
      .join(' '),
  )
  for (const order of orders) expect(order).toMatch(/^I\. (q[12] ){2}II\. (q[34] ){2}III\. q5 q6 q7$/)
  expect(new Set(orders).size).toBeGreaterThan(2)
})

test.each([
  ['PHẦN I', '<p>A. 1</p><p>B. 2</p><p>C. 3</p>'],
  ['PHẦN II', '<p>a) 1</p><p>b) 2</p>'],
])('papers leave out the solutions below the questions of %s, not those asked about', (part, items) => {
  const asked = `<p>Câu 1. Lời giải sau có đúng không?</p><p>Lời giải:</p><p>Ta có</p>${items}`
  const { codes } = build(`<p>${part}</p>${asked}<p>Lời giải:</p><p>Sai.</p><p>Câu 2. b</p>`)
  const expected = nodesOf(`<p>Mã đề thi: 101</p><p>${part}</p>${asked}<p>Câu 2. b</p>`).map(nodeText)
  expect(linesOf(codes[0])).toEqual(expected)
})

test('a text shared by the next questions stays when it stands below a solution', () => {
  const choices = '<p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>'
  const shared = '<p>Đọc đoạn sau và trả lời câu 2 và câu 3:</p><p>Sông Hồng dài.</p>'
  const { codes } = build(
    `<p>Câu 1. a</p>${choices}<p>Chọn B</p>${shared}<p>Câu 2. b</p>${choices}<p>Câu 3. c</p>${choices}`,
  )
  for (const code of codes) expect(linesOf(code)).toContain('Sông Hồng dài.')
})

const cells = (...rows: string[][]) =>
  `<table>${rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`
const picture = '<img src="data:image/png;base64,AA">'

test.each([
  ['choices that speak of others', '<p>A. x</p><p>B. y</p><p>C. Cả A và B đều đúng</p><p>D. z</p>'],
  ['a choice that means all above', cells(['A. x', 'B. y', 'C. z', 'D. Tất cả các phương án trên'])],
  ['pictures above their letters', cells([picture, picture], ['A.', 'B.'], [picture, picture], ['C.', 'D.'])],
  ['words of a sentence', '<p>She (A) go to (B) school (C) every (D) day.</p>'],
  ['two choices in one line', '<p>A. x</p><p>B. y</p><p>C. z D. t</p>'],
  ['choices above another line', '<p>A. x</p><p>B. y</p><p>C. z</p><p>D. t</p><p>Biết u.</p>'],
])('%s stay where they are', (_, html) => {
  const nodes = nodesOf(`<p>Câu 1.</p>${html}`)
  const random = seededRandom(1)
  for (let i = 0; i < 10; i++) expect(shuffleOptions(nodes, 'B', random)).toEqual({ nodes, answer: 'B' })
})

const red = (text: string) => `<span style="color:#ff0000">${text}</span>`
const blue = (text: string) => `<span style="color:#0000ff">${text}</span>`

test.each([
  [
    'red words beside a formula',
    `<p>A. 1</p><p>B. ${red('giá trị ')}<span data-latex="x"></span></p><p>C. 3</p>`,
  ],
  ['a red label among blue ones', `<p>${blue('A.')} 1</p><p>${red('B.')} 2</p><p>${blue('C.')} 3</p>`],
  ['a bold choice', '<p><b>A.</b> 1</p><p><b>B. 2</b></p><p><b>C.</b> 3</p>'],
  ['an underline that runs on', '<p>A. 1</p><p><u>B. 2</u>3 cm</p><p>C. 3</p>'],
  ['four true statements', '<p><u>a)</u> 1</p><p><u>b)</u> 2</p><p><u>c)</u> 3</p><p><u>d)</u> 4</p>'],
])('%s tells pupils nothing', (_, html) => {
  const looks = readQuestion(nodesOf(html), null).nodes.map(({ content = [] }) => {
    const looksOf = ({ marks = [] }: EditorNode) =>
      marks.map(({ type, attrs }) => (type === 'textStyle' ? (attrs?.color ?? '') : type)).join('')
    return content
      .filter(({ text }) => text?.trim())
      .map(looksOf)
      .join('|')
  })
  // Each choice looks like the first one.
  expect(new Set(looks.map((look) => look.replace(/\|+$/, ''))).size).toBe(1)
  expect(looks.join()).not.toMatch(/underline|#ff0000/)
})

test('underlined syllables stay', () => {
  const html = '<p>A. l<u>oo</u>k</p><p><b>B.</b> b<u>oo</u>k</p><p>C. f<u>oo</u>d</p>'
  expect(JSON.stringify(readQuestion(nodesOf(html), null).nodes).match(/underline/g)).toHaveLength(3)
})

test('a choice that goes on in further lines moves whole', () => {
  const lines = ['Câu 1.', 'A. x', 'và y', 'B. z', 'C. t', '   u', 'v', 'D. w', 'và s']
  const { nodes, answer } = shuffleOptions(
    nodesOf(lines.map((line) => `<p>${line}</p>`).join('')),
    'C',
    () => 0,
  )
  expect(nodes.map(nodeText)).toEqual(['Câu 1.', 'A. z', 'B. t', '   u', 'v', 'C. w', 'và s', 'D. x', 'và y'])
  expect(answer).toBe('B')
})

test.each(['Câu 9.', '9.'])('choices that share a line with "%s" change places between its tabs', (label) => {
  const formula = '<span data-type="mathInline" data-latex="x"></span>'
  const nodes = nodesOf(`<p>${label} A. một\tB. ${formula}</p><p>C. <b>ba</b> cm\tD.${formula}4</p>`)
  const shuffled = shuffleOptions(nodes, 'B', () => 0)
  expect(docToHtml({ type: 'doc', content: shuffled.nodes })).toBe(
    `<p>${label} A. ${formula}\tB. <strong>ba</strong> cm</p><p>C. ${formula}4\tD.một</p>`,
  )
  expect(shuffled.answer).toBe('A')
})

test.each([
  ['Cả (A) và (B)', true],
  ['Chỉ có câu C sai.', true],
  ['Hai đáp án trên đều đúng', true],
  ['Không phương án nào đúng', true],
  ['Neither A nor B', true],
  ['A và B đúng hết', true],
  ['Cả a và b', true],
  ['Cả 3 đều được.', true],
  ['Cả ba', true],
  ['Câu a, b đúng', true],
  ['A + B', true],
  ['Tất cả các ý trên đều thỏa mãn', true],
  ['Hai điểm A, B', false],
  ['Đúng', false],
  ['Một đáp án khác', false],
  ['1945', false],
])('"%s" speaks of other choices: %s', (text, speaks) => {
  expect(speaksOfOthers(text)).toBe(speaks)
})

test('places keep the style of their labels, and an answer that no choice has is dropped', () => {
  const nodes = nodesOf('<p>Câu 1.</p><p>(A) 1</p><p><b>B</b>: 2</p><p><b>C)</b> 3</p><p>D. 4</p>')
  const shuffled = shuffleOptions(nodes, 'E', () => 0)
  expect(docToHtml({ type: 'doc', content: shuffled.nodes.slice(1) })).toBe(
    '<p>(A) 2</p><p><strong>B. </strong>3</p><p><strong>C) </strong>4</p><p>D. 1</p>',
  )
  expect(shuffled.answer).toBe('')
  expect(shuffleOptions(nodes, 'A', () => 0).answer).toBe('D')
})

test.each([
  ['<p>Mã đề thi: ......</p>', 'Mã đề thi: 102'],
  ['<p>MÃ ĐỀ <b>13</b>2 – Trang 1</p>', 'MÃ ĐỀ 102 – Trang 1'],
  ['<p>Mã đề</p>', 'Mã đề 102'],
  ['<table><tr><td><p>Mã đề:</p><p>101</p></td></tr></table>', 'Mã đề: 102'],
  ['<p>Thí sinh ghi mã đề vào bài</p>', 'Mã đề thi: 102 Thí sinh ghi mã đề vào bài'],
])('the code in the header %s', (html, text) => {
  expect(textOf(stampTestCode(nodesOf(html), '102'))).toBe(text)
})

test('a paper that names its code at the end too has the new one there', () => {
  const { codes } = build('<p>Mã đề 132</p><p>Câu 1. a</p><p>HẾT – Mã đề 132</p>')
  expect(linesOf(codes[0])).toEqual([`Mã đề ${codes[0].code}`, 'Câu 1. a', `HẾT – Mã đề ${codes[0].code}`])
})

test.each([
  ['<p>SỞ GD</p><p>ĐỀ CÓ ĐÁP ÁN</p>', 'SỞ GD'],
  ['<table><tr><td>ĐỀ KIỂM TRA (có đáp án chi tiết)</td></tr></table>', 'ĐỀ KIỂM TRA'],
  ['<p>Đề có 3 trang</p>', 'Đề có 3 trang'],
])('the header of a paper promises no answers: %s', (html, text) => {
  expect(textOf(withoutPromise(nodesOf(html)))).toBe(text)
})

test.each([
  ['<table><tr><td><p><i>(Đề thi có … trang)</i></p></td></tr></table>', '(Đề thi có 3 trang)'],
  ['<p>Đề kiểm tra gồm ..... trang</p>', 'Đề kiểm tra gồm 3 trang'],
  ['<p>(Đề thi có 04 trang)</p>', '(Đề thi có 04 trang)'],
])('the number of pages in %s', async (html, text) => {
  const { content } = await stampPageCount(htmlToDoc(html), async () => 3)
  expect(textOf(content!)).toBe(text)
})

test.each([
  ['<b>Câu</b> 5. x', 'Câu 17. x'],
  ['<b>Câu 1</b>2: x', 'Câu 17: x'],
  ['5) x', '17) x'],
  ['Question 5 x', 'Question 17 x'],
  ['5 con mèo', '5 con mèo'],
])('the number of "%s"', (html, text) => {
  const { nodes, label } = readQuestion(nodesOf(`<p>${html}</p>`), null)
  expect(nodeText(withNumber(nodes, label, 17)[0])).toBe(text)
})

test('the answer table holds eight codes a table and marks what is missing', () => {
  const html = '<p>PHẦN II</p><p>Câu 1. a</p><p data-ans="Đ">a) x</p><p data-ans="S">b) x</p><p>Câu 2. b</p>'
  const { codes } = build(html, { codesPer: 10, shuffleQ: false })
  const drawn = new DOMParser().parseFromString(answerKeyHtml(codes, 'Đề <1>'), 'text/html')
  const tables = [...drawn.querySelectorAll('table')].map((table) =>
    [...table.rows].map((row) => [...row.cells].map((cell) => cell.textContent)),
  )
  expect(tables.map(([head]) => head.length)).toEqual([9, 3])
  expect(tables[1]).toEqual([
    ['Câu', '109', '110'],
    ['1', 'ĐS', 'ĐS'],
    ['2', '…', '…'],
  ])
  expect(drawn.querySelector('em')?.textContent).toBe('Đề <1>')
})
