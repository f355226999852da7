import { expect, test } from 'vitest'
import { splitQuestions } from '../../bank/splitQuestions'
import { docToHtml, htmlToDoc } from '../../editor/document/html'
import { nodeText, textOf, walk } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { questionsOf } from '../../editor/reading/paper'
import { hasQuestion } from '../../editor/reading/readPaper'
import { lookOf } from '../../editor/reading/text/looks'
import { buildSet, DEFAULT_SET_OPTIONS } from '../set/buildSet'
import { answerDoubt, oddQuestions } from './oddQuestions'
import { parseExam } from './parseExam'

const page = (...lines: string[]) =>
  htmlToDoc(lines.map((line) => (line.startsWith('<t') ? line : `<p>${line}</p>`)).join(''))
const red = (text: string) => `<span style="color:#C00000">${text}</span>`
const table = (...rows: string[][]) =>
  `<table>${rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`

const QUESTION = ['Câu 1. Sông nào?', 'A. Hồng', 'B. Đà', 'C. Lô', 'D. Mã']
const asked = (changes: Record<number, string>, ...more: string[]) => [
  ...QUESTION.map((line, i) => changes[i] ?? line),
  ...more,
]
const SMALL = QUESTION.map((line) => line.replace(/^[A-D]/, (letter) => letter.toLowerCase()))

/** How teachers write a question with its answer; the key that it gives; how pupils get it, when not as above. */
test.each<[string, string[], string, string[]?]>([
  ['a red choice below small letters', SMALL.with(2, red('b. Đà')), 'B', SMALL],
  ['a star before the label', asked({ 2: '*B. Đà' }), 'B'],
  ['a word behind the choice', asked({ 3: 'C. Lô (đáp án)' }), 'C'],
  [
    'a verdict among choices that share a line',
    ['Câu 1. Sông nào?', 'A. Hồng\tB. Đà (đúng)\tC. Lô\tD. Mã'],
    'B',
    ['Câu 1. Sông nào?', 'A. Hồng\tB. Đà\tC. Lô\tD. Mã'],
  ],
  [
    'a star behind the last choice, above a wish',
    asked({ 4: 'D. Mã*' }, 'Chúc các em làm bài tốt!'),
    'D',
    asked({}, 'Chúc các em làm bài tốt!'),
  ],
  ['a letter below the choices', asked({}, 'C'), 'C'],
  ['a letter behind the number', asked({ 0: 'Câu 1 [D]. Sông nào?' }), 'D'],
  [
    'a mistyped label',
    ['Câu 1. Sông nào?', `a. Hồng\t\tb. Đà`, `b. ${red('Lô')}\t\td. Mã`],
    'C',
    ['Câu 1. Sông nào?', 'a. Hồng\t\tb. Đà', 'c. Lô\t\td. Mã'],
  ],
  [
    'a highlighted choice of two lines',
    asked({ 1: '<mark>A. Hồng</mark></p><p><mark>   và Đuống</mark>' }),
    'A',
    asked({ 1: 'A. Hồng' }).toSpliced(2, 0, '   và Đuống'),
  ],
  ['a star behind the label', asked({ 2: 'B. *Đà' }), 'B'],
  ['a star right behind the label', asked({ 2: 'B.* Đà' }), 'B'],
  ['a bracket around the label', asked({ 2: '[B]. Đà' }), 'B'],
  ['a circled letter', asked({ 3: 'Ⓒ. Lô' }), 'C'],
  ['an angle before the label', asked({ 2: '&gt;B. Đà' }), 'B'],
  ['an arrow behind the last choice', asked({ 4: 'D. Mã =&gt; B' }), 'B'],
  ['a reason in brackets', asked({}, '(Đáp án B vì sông Đà dài)'), 'B'],
  [
    'a word in brackets behind the question',
    asked({ 0: 'Câu 1. Sông nào (đáp án B)' }),
    'B',
    ['Câu 1. Sông nào', ...QUESTION.slice(1)],
  ],
  ['a letter behind the question mark', asked({ 0: 'Câu 1. Sông nào? B' }), 'B'],
  ['a line with its points', asked({}, 'Đáp án : C (0,25đ)'), 'C'],
  ['its number once more', asked({}, 'Câu 1: C'), 'C'],
  ['a line above its explanation', asked({}, 'Đáp án: C', 'Sông Lô dài nhất.'), 'C'],
  ['the end of its explanation', asked({}, 'Lời giải', 'Sông Lô dài nhất. Đáp án C.'), 'C'],
  ['a line below its explanation', asked({}, 'Sông Lô dài nhất.', '=> Chọn C'), 'C'],
  ['its number above the solution', asked({}, 'Lời giải', 'Câu 1: Sông Lô dài nhất.', 'Chọn C.'), 'C'],
  ['a verdict on each choice', asked({}, 'A sai vì bé. C đúng vì dài. B và D sai.'), 'C'],
  ['a remark that ends with it', asked({}, 'Nhận xét', 'Sông này dài nhất', 'Vậy chọn C.'), 'C'],
  [
    'three choices that are struck out',
    asked({ 1: '<s>A. Hồng</s>', 2: '<s>B. Đà</s>', 4: '<s>D. Mã</s>' }),
    '',
  ],
  ['the conclusion of its solution', asked({}, 'Lời giải', 'Chọn A làm gốc thế năng. Vậy đáp án B.'), 'B'],
  ['a red blank before the next label', asked({ 3: `C. Lô${red(' ')}` }), ''],
  ['a choice in dark grey', asked({ 3: '<span style="color:#333333">C. Lô</span>' }), ''],
  ['an arrow of its own', asked({ 3: 'C. → a' }), '', asked({ 3: 'C. → a' })],
  ...[
    asked({ 2: 'B. Đà*' }, '* Theo sách cũ'),
    ['Câu 1. Dấu nào là phép nhân?', 'A. *', 'B. +', 'C. =&gt;', 'D. #'],
    ['Câu 1. Tập nào không có số 0?', 'A. N', 'B. N*', 'C. Z', 'D. Q'],
    ['Câu 1. Cân bằng chuyển về chiều nào?', 'A. thuận →', 'B. nghịch ←', 'C. cả hai', 'D. không'],
    ['PHẦN III', 'Câu 1. Tính x', 'Bài giải', '..........', '..........'],
    ['PHẦN III', 'Câu 1. Tính chu vi hình vuông có cạnh bằng 5'],
    ['PHẦN II. ĐỊA LÍ', ...QUESTION],
    ['Câu 1. 2 + 2 bằng mấy? A. 1 B. 2 C. 3 D. 4'],
  ].map((lines): [string, string[], string, string[]] => [
    `nothing in “${lines.join(' ')}”`,
    lines,
    '',
    lines.map((line) => line.replace('&gt;', '>')),
  ]),
  ...['Ai viết truyện này?<sup>1</sup>', 'Số hạt là 10<sup>2</sup>'].map(
    (line): [string, string[], string, string[]] => [
      `no raised digit in “${line}”`,
      ['PHẦN III', `Câu 1. ${line}`],
      '',
      ['PHẦN III', `Câu 1. ${line.replace(/<.?sup>/g, '')}`],
    ],
  ),
  ['a bold letter', asked({ 3: '<b>C.</b> Lô' }), ''],
  ['a red word', asked({ 3: `C. Lô ${red('nhỏ')}` }), '', asked({ 3: 'C. Lô nhỏ' })],
  ['two marked letters', asked({ 2: '<u>B.</u> Đà', 3: '<u>C.</u> Lô' }), ''],
  ['a red letter, and the text of another', asked({ 1: `${red('A.')} Hồng`, 4: `D. ${red('Mã')}` }), ''],
  [
    'underlined letters of true statements',
    ['PHẦN II', 'Câu 1. Cho f', '<u>a</u>) 1', 'b) 2', '<u>c</u>) 3', 'd) 4'],
    'ĐSĐS',
    ['PHẦN II', 'Câu 1. Cho f', 'a) 1', 'b) 2', 'c) 3', 'd) 4'],
  ],
  [
    'units that look like marks',
    ['PHẦN II', 'Câu 1. Vật rơi', 'a) 1 (s)', 'b) 2 s', 'c) 3 s', 'd) 4 (s).'],
    '',
    ['PHẦN II', 'Câu 1. Vật rơi', 'a) 1 (s)', 'b) 2 s', 'c) 3 s', 'd) 4 (s).'],
  ],
  ...[
    ['(đ)', '(s)', '(s)', '(đ)'].map((mark, i) => `${'abcd'[i]}) ${i} ${mark}`),
    ['– Đúng', '– Sai', '– Sai', '– Đúng'].map((mark, i) => `${'abcd'[i]}) ${i} ${mark}`),
    [...'0123'].map((value, i) => `${'abcd'[i]}) ${value}`).concat('a) Đ', 'b) S', 'c) S', 'd) Đ'),
    [...'0123'].map((value, i) => `${'abcd'[i]}) ${value}`).concat('Đ - S - S - Đ'),
    [...'0123'].map((value, i) => `${'abcd'[i]}) ${value}`).concat('Đúng: a, d'),
  ].map((items): [string, string[], string, string[]] => [
    `the verdicts ${items.at(-1)}`,
    ['PHẦN II', 'Câu 1. Cho f', ...items],
    'ĐSSĐ',
    ['PHẦN II', 'Câu 1. Cho f', 'a) 0', 'b) 1', 'c) 2', 'd) 3'],
  ]),
  [
    'verdicts of which one stands alone',
    ['PHẦN II', 'Câu 1. Cho f', 'a) 1 - Đ', 'b) 2 - Đ', 'c) Hàm số tăng - S', 'd) 4 - Đ'],
    'ĐĐSĐ',
    ['PHẦN II', 'Câu 1. Cho f', 'a) 1', 'b) 2', 'c) Hàm số tăng', 'd) 4'],
  ],
  ...['- Đ', 'Đúng', 'là Đúng'].map((verdict): [string, string[], string, string[]] => {
    const lines = ['a) 1', 'b) 2', 'c) Hàm số tăng', 'd) 4']
    return [
      `verdicts that are all “${verdict}”`,
      ['PHẦN II', 'Câu 1. Cho f', ...lines.map((line) => `${line} ${verdict}`)],
      'ĐĐĐĐ',
      ['PHẦN II', 'Câu 1. Cho f', ...lines],
    ]
  }),
  [
    'a time beside speeds',
    ['PHẦN II', 'Câu 1. Thả vật', 'a) 5 (s)', 'b) 3 m/s', 'c) 4 m/s', 'd) 7 (s)'],
    '',
    ['PHẦN II', 'Câu 1. Thả vật', 'a) 5 (s)', 'b) 3 m/s', 'c) 4 m/s', 'd) 7 (s)'],
  ],
  [
    'a value behind the question mark',
    ['PHẦN III', 'Câu 1. x = ? (−2,5)'],
    '-2,5',
    ['PHẦN III', 'Câu 1. x = ?'],
  ],
  [
    'a coloured value',
    ['PHẦN III', `Câu 1. Tính 3 + 4. ${red('7')}`],
    '7',
    ['PHẦN III', 'Câu 1. Tính 3 + 4.'],
  ],
  [
    'a value that completes the sentence',
    ['PHẦN III', 'Câu 1. Số nghiệm là 7'],
    '7',
    ['PHẦN III', 'Câu 1. Số nghiệm là'],
  ],
  ['its result', ['PHẦN III', 'Câu 1. Tính x', 'Kết quả: 7'], '7', ['PHẦN III', 'Câu 1. Tính x']],
  [
    'the boxes below it',
    ['PHẦN III', 'Câu 1. Tính x', table(['Đáp án', '2', ',', '5', ''])],
    '2,5',
    ['PHẦN III', 'Câu 1. Tính x', 'Đáp án'],
  ],
])('the answer by %s', (_, lines, answer, shown = QUESTION) => {
  const doc = page(...lines)
  const exam = parseExam(doc, [])
  expect(questionsOf(exam).map((question) => question.answer)).toEqual([answer])
  expect(splitQuestions(docToHtml(doc), 'Đề.docx').map((question) => question.answer ?? '')).toEqual([answer])

  const [paper] = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 1 }, () => []).codes
  const [, ...printed] = paper.doc.content!
  expect(printed.map((node) => nodeText(node).trimEnd())).toEqual(shown)
  const looks = (['underline', 'highlight', 'colour', 'bold'] as const).flatMap((look) =>
    [...walk(printed)].map((node) => lookOf(look, node)),
  )
  expect(looks.join('')).toBe('')
})

const PARTS = [
  'PHẦN I',
  ...QUESTION,
  ...QUESTION.with(0, 'Câu 2. Núi nào?'),
  'PHẦN II',
  ...['Câu 1. Cho f', 'a) 1', 'b) 2', 'c) 3', 'd) 4'],
  ...['Câu 2. Cho g', 'a) 1', 'b) 2', 'c) 3', 'd) 4'],
  'PHẦN III',
  'Câu 1. Tính x',
  'Câu 2. Tính y',
  'ĐÁP ÁN',
]
const letters = table(['Câu', '1', '2'], ['Đáp án', 'B', 'D'])
const values = table(['Câu', '1', '2'], ['Đáp án', '7', '2,5'])
const items = [...'abcd'].map((item, i) => [
  i ? '' : '1',
  `${item})`,
  'ĐSSĐ'[i],
  i ? '' : '2',
  item,
  'SSĐĐ'[i],
])

test.each([
  [
    'tables with a row for each statement',
    [letters, table(['Câu', 'Ý', 'Đ/S', 'Câu', 'Ý', 'Đ/S'], ...items), values],
  ],
  ['a typed line beside tables', ['Phần I: 1.B 2.D', table(['1', '2'], ['ĐSSĐ', 'SSĐĐ']), values]],
  [
    'typed lines',
    ['PHẦN I', '1B 2D', 'PHẦN II', 'Câu 1: ĐSSĐ; Câu 2: SSĐĐ', 'PHẦN III', 'Câu 1: 7; Câu 2: 2,5'],
  ],
])('the answers of three parts in %s', (_, key) => {
  const doc = page(...PARTS, ...key)
  const answers = ['B', 'D', 'ĐSSĐ', 'SSĐĐ', '7', '2,5']
  expect(questionsOf(parseExam(doc, [])).map(({ answer }) => answer)).toEqual(answers)
  expect(splitQuestions(docToHtml(doc), 'Đề.docx').map(({ answer }) => answer)).toEqual(answers)
})

test.each<[string, string[][], string[]]>([
  [
    'without titles, behind their names and pictures',
    [
      [
        'Su_1',
        '<img src="data:image/png;base64,AA==">',
        '<p>Câu 1. Năm nào?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p>',
        'C',
        'Vì thế',
      ],
      [
        'Su_2',
        '',
        '<p>Chọn ý đúng:</p><p>Câu 2. Ở đâu?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p>',
        'A',
        'Câu 2: Bởi vậy',
      ],
    ],
    ['Câu 1. Năm nào?', 'C', 'Vì thế', 'Câu 2. Chọn ý đúng:', 'A', 'Câu 2: Bởi vậy'],
  ],
  [
    'of essays, beside what is expected',
    [
      ['Câu hỏi', 'Gợi ý trả lời'],
      ['<p>I. ĐỌC HIỂU</p><p>Câu 1. Thể thơ?</p>', 'Tự do'],
      ['Câu 2. Nêu ý chính.', 'Câu 2. Tình quê'],
    ],
    ['Câu 1. Thể thơ?', '', 'Tự do', 'Câu 2. Nêu ý chính.', '', 'Câu 2. Tình quê'],
  ],
  [
    'with bare numbers, beside a column of letters',
    [
      ['Câu hỏi', 'Trả lời'],
      ['<p>1. Năm nào?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p>', 'C'],
      ['<p>2. Ở đâu?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p>', 'A'],
    ],
    ['1. Năm nào?', 'C', '', '2. Ở đâu?', 'A', ''],
  ],
])('questions in the rows of a table %s', (_, rows, told) => {
  const read = questionsOf(parseExam(page(table(...rows)), [])).map(({ nodes, answer, solution }) => [
    nodeText(nodes[0]),
    answer,
    textOf(solution).replace(/^(?:Đáp án: [A-D] )?Lời giải. /, ''),
  ])
  expect(read.flat()).toEqual(told)
})

test('questions in the rows of a table, and exercises, are questions as others', () => {
  const rows = [1, 2].map((n) => [
    `Câu ${n}:`,
    `<p>Sông ${n}?</p>${table(['A. Hồng', 'B. Đà'], ['C. Lô', 'D. Mã'])}`,
    'C',
  ])
  const inTable = page(table(['Câu', 'Nội dung', 'Đáp án'], ...rows))
  const exercises = page('Câu 1. a', 'TỰ LUẬN', 'Bài 1. (2 điểm) b', 'Bài 2: c', 'Xem bài 3 trang 5')
  const read = (doc: ReturnType<typeof page>) =>
    questionsOf(parseExam(doc, [])).map(({ nodes, answer }) => nodeText(nodes[0]) + answer)
  expect(read(inTable)).toEqual(['Câu 1. Sông 1?C', 'Câu 2. Sông 2?C'])
  expect(splitQuestions(docToHtml(inTable), 'Đề.docx').map(({ answer }) => answer)).toEqual(['C', 'C'])
  expect(read(exercises)).toEqual(['Câu 1. a', 'Bài 1. (2 điểm) b', 'Bài 2: c'])
})

test('choices whose letters have cells of their own, the right one red', () => {
  const ask = (n: number, right: string) => {
    const letter = (own: string) => (own === right ? red(own) : own)
    const [a, b, c, d] = [...'ABCD'].map(letter)
    return table([`Câu ${n}`, `Sông ${n}?`], [a, 'Hồng', b, 'Đà'], [c, 'Lô', d, 'Mã'])
  }
  const read = questionsOf(parseExam(page(ask(1, 'C'), ask(2, 'B')), []))
  expect(read.map(({ answer }) => answer)).toEqual(['C', 'B'])
  expect(read[1].nodes.map(nodeText)).toEqual(['Câu 2. Sông 2?', 'A. Hồng', 'B. Đà', 'C. Lô', 'D. Mã'])
})

const box = `<img src="data:image/svg+xml;base64,${btoa('<svg><path/><text x="9">B</text></svg>')}">`

test.each([
  ['an italic choice', asked({ 3: 'C. <i>Lô</i>' }), 'phương án C trông khác'],
  ['a letter in a box', asked({ 0: `Câu 1. Sông nào?${box}` }), '“B”'],
  ['a note', asked({}, 'Vì sông này dài nhất'), 'Vì sông này dài nhất'],
  ['a red word in the question', asked({ 0: `Câu 1. Sông nào? ${red('dài')}` }), 'dài'],
])('the teacher is told of %s that the neighbours don’t have', (_, lines, told) => {
  const exam = parseExam(page(...QUESTION, ...QUESTION, ...lines, ...QUESTION, ...QUESTION), [])
  expect([...oddQuestions(exam)]).toEqual([[2, expect.stringContaining(told)]])
})

const LETTERS = 'BDAACB'
const six = (first: (letter: string, i: number) => string, ...more: ((letter: string) => string)[]) =>
  [...LETTERS].flatMap((letter, i) => asked({ 0: first(letter, i) }, ...more.map((line) => line(letter))))
const plain = six((_, i) => `Câu ${i + 1}. Sông nào là sông`)
const KEY = table([...'123456'], [...LETTERS])

/** What one question alone doesn't say. */
test.each<[string, string[]]>([
  ['a letter behind all questions', six((letter, i) => `Câu ${i + 1}. Sông nào là sông (${letter})`)],
  ['an arrow behind all questions', six((letter, i) => `Câu ${i + 1}. Sông nào là sông => ${letter}`)],
  ['a letter behind all numbers', six((letter, i) => `Câu ${i + 1}. {${letter}} Sông nào là sông`)],
  [
    'a letter behind all levels',
    six((letter, i) => `Câu ${i + 1} [${i % 2 ? 'NB' : 'TH'}-${letter}]. Sông nào là sông`),
  ],
  [
    'a tick behind the right choice',
    [...LETTERS].flatMap((letter, i) => {
      const own = plain.slice(5 * i, 5 * i + 5)
      return own.map((line) => (line.startsWith(`${letter}.`) ? `${line} (x)` : line))
    }),
  ],
  ['letters alone', [...plain, LETTERS]],
  ['a table without a heading', [...plain, KEY]],
  ['a table above all questions', ['ĐÁP ÁN', KEY, ...plain]],
  [
    'a list under a heading of its own',
    [...plain, 'HDC', ...[...LETTERS].map((letter, i) => `Câu ${i + 1}: ${letter}`)],
  ],
])('the answers by %s', (_, lines) => {
  const doc = page(...lines)
  const exam = parseExam(doc, [])
  expect(questionsOf(exam).map(({ answer }) => answer)).toEqual([...LETTERS])
  expect(splitQuestions(docToHtml(doc), 'Đề.docx').map(({ answer }) => answer)).toEqual([...LETTERS])
  const [paper] = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 1 }, () => []).codes
  expect(paper.doc.content!.slice(1).map((node) => nodeText(node).trimEnd())).toEqual(plain)
})

test('what ends most questions is their answer, and belongs to the question where only one has it', () => {
  const read = (...lines: string[]) => {
    const exam = parseExam(page(...lines), [])
    const [{ doc }] = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 1 }, () => []).codes
    const given = questionsOf(exam).map(({ answer }) => answer)
    return { given, printed: textOf(doc.content!), odd: [...oddQuestions(exam).keys()] }
  }
  const values = read('PHẦN III', 'Câu 1. Tính 3 + 4', '7', 'Câu 2. Mấy số? 5', 'Câu 3. Tính 2 + 4', '6')
  expect(values).toMatchObject({ given: ['7', '5', '6'], odd: [] })
  expect(values.printed).not.toMatch(/[567]/)
  expect(read('PHẦN III', 'Câu 1. 3 + 4 = 7', 'Câu 2. 10 : 2 = 5').given).toEqual(['7', '5'])

  const root = ['Câu 3. Viết thành phân số tối giản', '0,25']
  const one = read('PHẦN III', 'Câu 1. Tính 3 + 4', 'Câu 2. Mấy số?', ...root)
  expect(one).toMatchObject({ given: ['', '', ''], printed: expect.stringContaining('0,25'), odd: [2] })
  const letter = read(...plain.with(0, 'Câu 1. Sông nào? A'))
  expect(letter).toMatchObject({ printed: expect.stringContaining('nào? A'), odd: [0] })
  expect(letter.given.join('')).toBe('')
})

const JUDGED = ['ĐSĐS', 'SSSĐ']
test.each<[string, (n: number) => string, (letter: string, mark: string) => string]>([
  ['letters behind the question', (n) => `. ${['a, c', 'd'][n]}`, (letter) => `${letter})`],
  ['a verdict within the label', () => '', (letter, mark) => `${letter}<sup>${mark}</sup>)`],
  // Whether it says "true" only the teacher knows.
  ['an odd sign at some', () => '', (letter, mark) => `${letter})${mark === 'Đ' ? ' @' : ''}`],
])('two questions with %s', (_, behind, label) => {
  const lines = (isMarked: boolean) =>
    JUDGED.flatMap((marks, n) => [
      `Câu ${n + 1}. Cho hàm số f${isMarked ? behind(n) : ''}`,
      ...[...marks].map((mark, i) => `${isMarked ? label('abcd'[i], mark) : `${'abcd'[i]})`} Số ${i}`),
    ])
  const exam = parseExam(page('PHẦN II', ...lines(true)), [])
  const questions = questionsOf(exam)
  const asked = exam.ask?.marks
  expect(questions.map(({ answer }, i) => answer || asked?.get(i))).toEqual(JUDGED)
  expect(questions.flatMap(({ nodes }) => nodes.map((node) => nodeText(node).replace(/\.? *$/, '')))).toEqual(
    lines(false),
  )
})

const SUMS = ['Tính 3 + 4', 'Hình vuông có chu vi 20, tính cạnh', 'Phương trình x(x − 6) = 0 có mấy nghiệm']
test.each(['= 7', '7 cm', '</p><p>7.'])('"%s" behind all short questions is their answer', (said) => {
  const answers = ['7', '5', '2']
  const lines = SUMS.map((text, i) => `Câu ${i + 1}. ${text} ${said.replace('7', answers[i])}`)
  const questions = questionsOf(parseExam(page('PHẦN III', ...lines), []))
  expect(questions.map(({ answer }) => answer.replace(' cm', ''))).toEqual(answers)
  expect(questions.map(({ nodes }) => textOf(nodes).trim())).toEqual(
    SUMS.map((text, i) => `Câu ${i + 1}. ${text}`),
  )
})

test.each(['Question ', ''])('"%s1." is a question whose answer is called "Câu 1"', (label) => {
  const numbered = [1, 2, 3].map((number) => asked({ 0: `${label}${number}. He ___ here` }))
  const key = ['Câu 1: Đáp án B', 'Vì he đi với is', 'Câu 2: Đáp án D', 'Câu 3: Đáp án A']
  const below = numbered.flatMap((lines, i) => [
    ...lines,
    `Câu ${i + 1}: Đáp án ${'BDA'[i]}`,
    'Vì he đi với is',
  ])
  for (const lines of [[...numbered.flat(), 'HƯỚNG DẪN GIẢI', ...key], below]) {
    const doc = page(...lines)
    const exam = parseExam(doc, [])
    expect(questionsOf(exam).map(({ answer }) => answer)).toEqual(['B', 'D', 'A'])
    const bank = splitQuestions(docToHtml(doc), 'Đề.docx')
    expect(bank.map(({ answer }) => answer)).toEqual(['B', 'D', 'A'])
    const [paper] = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 1 }, () => []).codes
    const printed = [textOf(paper.doc.content!), ...bank.map(({ text }) => text)].join()
    expect(printed).not.toMatch(/Đáp án|Vì he/)
  }
})

test.each([
  ['one graph', six((_, i) => `Câu ${i + 1}. Tìm cực trị của (C)`)],
  ['sums', ['PHẦN III', ...['2 + 3', '4 + 5', '1 + 7'].map((sum, i) => `Câu ${i + 1}. Tính (${sum})`)]],
  [
    'lengths',
    [
      'PHẦN III',
      'Câu 1. Tính diện tích hình vuông cạnh 5 cm',
      'Câu 2. Tính chu vi hình tròn bán kính 7 cm',
      'Câu 3. Tính diện tích hình chữ nhật dài 5 cm, rộng 3 cm',
    ],
  ],
  ['hens', ['PHẦN III', ...[5, 6, 7].map((count, i) => `Câu ${i + 1}. ${count} con gà có mấy chân?`)]],
  ['equations', ['PHẦN III', 'Câu 1. Tìm y, biết:', '(12 – y) : 2 = 5']],
  ['coordinates', ['PHẦN III', ...[5, 7, 8].map((y, i) => `Câu ${i + 1}. Viết đường thẳng qua M(2; ${y})`)]],
  ['points', six((letter, i) => `Câu ${i + 1}. Mặt phẳng nào đi qua điểm ${letter}`)],
  [
    'statements',
    [
      'PHẦN I',
      ...plain,
      'PHẦN II. Trong mỗi ý a), b), c), d) chọn đúng hoặc sai.',
      'Câu 1. Cho f',
      'a) 1',
      'b) 2',
      'c) 3',
      'd) 4',
    ],
  ],
])('%s that questions are about are no answers', (_, lines) => {
  const exam = parseExam(page(...lines), [])
  expect(
    questionsOf(exam)
      .map(({ answer }) => answer)
      .join(''),
  ).toBe('')
  expect(oddQuestions(exam).size).toBe(0)
})

test.each(['Cau 1.', 'Câu 1/', 'Câu1;', 'Câ u 1', 'Cậu 1:', 'Caau 1,', 'Câu 1. )'])(
  '"%s" above question 2 is the label of question 1',
  (label) => {
    const doc = page('TRƯỜNG THPT', ...asked({ 0: `${label} Sông nào?` }), ...asked({ 0: 'Câu 2. Núi nào?' }))
    const first = ({ nodes }: { nodes: EditorNode[] }) => nodeText(nodes[0])
    expect(questionsOf(parseExam(doc, [])).map(first)).toEqual(['Câu 1. Sông nào?', 'Câu 2. Núi nào?'])
    expect(splitQuestions(docToHtml(doc), 'Đề.docx')).toHaveLength(2)
  },
)

test.each(['Câu hỏi 1:', '1.', '1)', 'Question 1.', 'Bài 1:'])('"%s" stays as it is typed', (label) => {
  const lines = [1, 2].map((n) => `${label.replace('1', String(n))} Sông nào?`)
  const doc = page(...lines.flatMap((line) => asked({ 0: line })))
  expect(questionsOf(parseExam(doc, [])).map(({ nodes }) => nodeText(nodes[0]))).toEqual(lines)
})

test.each([
  ['1/ Đặt tính', '2/ Tìm y', '3/ Tính chu vi'],
  ['Bài 1/ Đặt tính', 'Bài 2/ Tìm y'],
  ['Bài 1 – Đặt tính', 'Bài 2: Tìm y'],
  ['BÀI 1 Đặt tính', 'BÀI 2 Tìm y'],
])('"%s" and what counts on from it are exercises', (...lines) => {
  const doc = page(...lines.flatMap((line) => [line, '24 + 7']))
  expect(questionsOf(parseExam(doc, [])).map(({ number }) => number)).toEqual(lines.map((_, i) => i + 1))
  expect(hasQuestion(doc)).toBe(true)
})

test('exercises behind questions are asked too, though a lesson is named above all of them', () => {
  const lines = [
    'BÀI 15. SÓNG',
    ...QUESTION,
    ...QUESTION,
    'B. Tự luận: 7 điểm',
    'Bài 1. Vẽ sóng',
    'Bài 2. Đo sóng',
  ]
  const { parts } = parseExam(page(...lines), [])
  expect(parts.map(({ type, qs }) => [type, qs.length])).toEqual([
    [null, 2],
    ['tl', 2],
  ])
})

test.each([
  [
    'theory above the questions',
    ['PHẦN I. LÝ THUYẾT', '1. Khái niệm', '2. Tính chất', 'PHẦN II', ...QUESTION],
    1,
  ],
  ['a letter', ['1/ Họ tên: An', '2/ Ngày sinh: 5/3', '3/ Địa chỉ: Huế'], 0],
  ['cells to fill in', [table(['Câu hỏi', 'Đáp án'], ['1', ''], ['2', ''])], 0],
  ['a matrix', [table(['TT', 'Chủ đề', 'Câu hỏi'], ['1', 'Hàm số', 'Câu 1, 2'], ['2', 'Mũ', 'Câu 3'])], 0],
])('%s: what is counted there is no question', (_, lines, count) => {
  expect(questionsOf(parseExam(page(...lines), []))).toHaveLength(count)
})

test('lessons that a solution names ask nothing', () => {
  const next = QUESTION.with(0, 'Câu 2. Núi nào?')
  const { parts } = parseExam(page(...QUESTION, 'Lời giải', 'Bài 1. Sông', 'Bài 2. Suối', ...next), [])
  expect(parts.map(({ qs }) => qs.length)).toEqual([2])
})

test('many exercises between questions that count on are asked, and so are those that go on behind them', () => {
  const exercises = (...numbers: number[]) => numbers.map((n) => `Bài ${n}. Tính`)
  const second = asked({ 0: 'Câu 2. Núi nào?' })
  const exam = parseExam(
    page('BÀI 9. SÓNG', ...QUESTION, ...exercises(1, 2, 3, 4, 5), ...second, ...exercises(6, 7)),
    [],
  )
  expect(questionsOf(exam).map(({ number }) => number)).toEqual([1, 1, 2, 3, 4, 5, 2, 6, 7])
})

test('a part may have plain numbers, also such that run on', () => {
  const part = ['1. Vì sao?', '2. Ở đâu?', '2. Ý thứ hai']
  const { parts } = parseExam(
    page('PHẦN I', ...QUESTION, 'PHẦN III', '2. Mấy giờ?', '3. Bao xa?', 'PHẦN IV', ...part),
    [],
  )
  expect(parts.map(({ qs }) => qs.map(({ number }) => number))).toEqual([[1], [2, 3], [1, 2]])
})

test('a number that begins questions with choices too is no answer', () => {
  const own = ['Câu 1. 2 Mấy sông?', 'Câu 2. 3 Mấy núi?', 'Câu 3. 2 Mấy hồ?']
  const answers = (first: string) =>
    questionsOf(parseExam(page('PHẦN I', ...asked({ 0: first }), 'PHẦN III', ...own), []))
      .map(({ answer }) => answer)
      .join('')
  expect([answers('Câu 1. Sông nào?'), answers('Câu 1. 1 Sông nào?')]).toEqual(['232', ''])
})

test.each([
  [['a) Đúng.', 'b) Sai. Nó bé.', 'c) Đúng.', 'd) Sai.'], 'ĐSĐS'],
  [['a) Nó bé.', 'b) Đúng.', 'c) Đúng.', 'd) Nó xa.'], ''],
])('a second list that judges the statements is their solution: %j', (solution, answer) => {
  const question = ['Câu 1. Sông này', 'a) dài', 'b) rộng', 'c) sâu', 'd) gần']
  const [read] = questionsOf(parseExam(page('PHẦN II', ...question, ...solution), []))
  expect([read.nodes.map(nodeText), read.answer]).toEqual([question, answer])
})

test('the solution of an essay may begin with its number', () => {
  const lines = [1, 2].flatMap((n) => [`Câu ${n}. Tả sông ${n}`, 'Lời giải', `Câu ${n}: Sông dài.`])
  const read = questionsOf(parseExam(page('TỰ LUẬN', ...lines), []))
  expect(read.map(({ nodes, solution }) => [textOf(nodes), textOf(solution)])).toEqual([
    ['Câu 1. Tả sông 1', 'Lời giải Câu 1: Sông dài.'],
    ['Câu 2. Tả sông 2', 'Lời giải Câu 2: Sông dài.'],
  ])
})

test('a fourth part may have choices as well', () => {
  const { parts } = parseExam(page('PHẦN III', 'Câu 1. Mấy giờ?', 'PHẦN IV', ...QUESTION), [])
  expect(parts.map(({ qs }) => qs[0].type)).toEqual(['tln', 'tn'])
})

test('"Đáp án: c" below a), b), c), d) chooses one of them', () => {
  const exam = parseExam(page('Câu 1. Sông nào?', 'a) Hồng', 'b) Đà', 'c) Lô', 'd) Mã', 'Đáp án: c'), [])
  expect(questionsOf(exam)).toMatchObject([{ type: 'tn', answer: 'C' }])
})

test.each([
  [['A- Hồng', 'B- Đà', 'C- Lô', 'D- Mã']],
  [['Ⓐ Hồng', 'Ⓑ Đà', 'Ⓒ Lô', 'Ⓓ Mã']],
  [['A/ Hồng B/ Đà C/ Lô D/ Mã']],
])('%j are choices', (choices) => {
  const exam = parseExam(page('Câu 1. Sông nào?', ...choices, 'Đáp án: B'), [])
  expect(questionsOf(exam)).toMatchObject([{ type: 'tn', answer: 'B' }])
})

test.each([
  ['lines that explain choices', [...QUESTION, 'A - dài', 'B - sâu', 'C - bé', 'D - xa']],
  [
    'what choices speak of',
    ['Câu 1. Xếp:', 'A - Hồng', 'B - Đà', 'C - Lô', 'D - Mã', 'A. ABC', 'B. BCA', 'C. CAB'],
  ],
  ['a blank too many', ['Câu 1. Chọn vectơ?', 'A. khối  lượng B. lực C. 5  cm D. công']],
])('%s are no choices or marks, and stay as they are', (_, lines) => {
  const doc = page(...lines)
  expect(questionsOf(parseExam(doc, []))).toMatchObject([{ type: 'tn', answer: '', nodes: doc.content }])
})

test.each(['-5', '√5', '± 5', '&gt; 5', '5%', 'Cl-', 'Fe3+', '(0; +∞)', '5 m/s', '“5', '5 (cũ)'])(
  '%s at one choice of each question marks nothing, and stays',
  (odd) => {
    const lines = [1, 2, 0, 3].flatMap((place, n) => [
      `Câu ${n + 1}. Sông nào?`,
      ...['2', '3', '4', '6'].map((value, i) => `${'ABCD'[i]}. ${i === place ? odd : value}`),
    ])
    const doc = page(...lines)
    const questions = questionsOf(parseExam(doc, []))
    expect(questions.map(({ answer }) => answer).join('')).toBe('')
    expect(questions.flatMap(({ nodes }) => nodes)).toEqual(doc.content)
  },
)

test('a value that only false statements have stays with them', () => {
  const asked = (marks: string[]) =>
    [1, 2, 3].flatMap((n) => [
      `Câu ${n}. Cho f`,
      ...['Hàm số tăng', 'Giá trị nhỏ nhất bằng -12', 'Đồ thị đi lên'].map(
        (text, i) => `${'abc'[i]}) ${marks[i]}${text}`,
      ),
    ])
  const questions = questionsOf(parseExam(page('PHẦN II', ...asked(['Đ ', 'S ', 'Đ '])), []))
  expect(questions.flatMap(({ nodes }) => nodes.map(nodeText))).toEqual(asked(['', '', '']))
})

test('choices that name statements keep their numbers', () => {
  const pairs = ['(1), (3)', '(2), (4)', '(1), (2)', '(3), (4)']
  const lines = pairs
    .concat(pairs)
    .flatMap((_, n) => [
      `Câu ${n + 1}. Những ý nào đúng?`,
      ...pairs.map((_, i) => `${'ABCD'[i]}. ${pairs[(i + n) % 4]}`),
    ])
  const questions = questionsOf(parseExam(page(...lines), []))
  expect(questions.flatMap(({ nodes }) => nodes.map(nodeText))).toEqual(lines)
})

const STATEMENTS = ['Vật rơi trong 5 s', 'Sai số là 2%', 'T tăng dần', 'Có ion OH-']
const MARKS = ['ĐĐĐĐ', 'ĐSSĐ', 'ĐĐĐĐ']
test.each<[string, (text: string, isTrue: boolean) => string, string[]]>([
  ['nothing', (text) => text, ['', '', '']],
  ['verdicts in brackets', (text, isTrue) => `[${isTrue ? 'Đ' : 'S'}] ${text}`, MARKS],
  ['ticks', (text, isTrue) => `${text} ${isTrue ? '✓' : '✗'}`, MARKS],
  ['verdicts in front', (text, isTrue) => `${isTrue ? 'Đúng' : 'Sai'}. ${text}`, MARKS],
  ['words behind them', (text, isTrue) => `${text} ${isTrue ? 'Đúng' : 'Sai'}`, MARKS],
])('statements marked by %s keep their words', (_, mark, answers) => {
  const lines = (isMarked: boolean) =>
    MARKS.flatMap((marks, n) => [
      `Câu ${n + 1}. Thả một vật`,
      ...STATEMENTS.map((_, i) => {
        const text = STATEMENTS[(i + n) % 4]
        return `${'abcd'[i]}) ${isMarked ? mark(text, marks[i] === 'Đ') : text}`
      }),
    ])
  const questions = questionsOf(parseExam(page('PHẦN II', ...lines(true)), []))
  expect(questions.map(({ answer }) => answer)).toEqual(answers)
  expect(questions.flatMap(({ nodes }) => nodes.map(nodeText))).toEqual(lines(false))
})

test.each([
  [['đỏ → Sai', 'to', 'xa', 'cũ'], ['đỏ', 'to', 'xa', 'cũ'], ''],
  [['đỏ =&gt; Đúng.', 'to → sai', 'xa → Sai', 'cũ → Đúng'], ['đỏ', 'to', 'xa', 'cũ'], 'ĐSSĐ'],
  [['P → Q', 'nên sai', 'x → Sai số', 'cũ'], ['P → Q', 'nên sai', 'x → Sai số', 'cũ'], ''],
])('verdicts behind arrows are not for pupils, also in a paper with stars: %j', (judged, shown, answer) => {
  const list = (items: string[]) => items.map((item, i) => `${'abcd'[i]}) ${item}`)
  const starred = [
    ['lớn *', 'bé', 'dài', 'gần *'],
    ['cao', 'non *', 'trẻ', 'già'],
  ]
  const lines = [judged, ...starred].flatMap((items, n) => [`Câu ${n + 1}. Sông này`, ...list(items)])
  const exam = parseExam(page('PHẦN II', ...lines), [])
  expect(questionsOf(exam).map((question) => question.answer)).toEqual([answer, 'ĐSSĐ', 'SĐSS'])
  const [paper] = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 1 }, () => []).codes
  expect(paper.doc.content!.map((node) => nodeText(node).trim())).toEqual(expect.arrayContaining(list(shown)))
})

test('the ministry’s words above a part are no question', () => {
  const part = 'PHẦN II. Trong mỗi ý a), b), c), d) ở mỗi câu, thí sinh chọn đúng hoặc sai.'
  const statements = ['Câu 1. Sông Hồng', 'a) dài', 'b) rộng', 'c) sâu', 'd) đỏ']
  expect(oddQuestions(parseExam(page(...plain, part, ...statements), [])).size).toBe(0)
})

test('a question above the first one that was recognised is told of', () => {
  const exam = parseExam(page('TRƯỜNG THPT', ...asked({ 0: 'Sông nào?' }), ...QUESTION, ...QUESTION), [])
  expect([...oddQuestions(exam)]).toEqual([[0, expect.stringContaining('phía trên')]])
})

test('the teacher decides where marks aren’t clear', () => {
  const doubt = (...lines: string[]) =>
    questionsOf(parseExam(page(...lines), []))
      .map(answerDoubt)
      .join()
  expect(doubt(...asked({ 2: '<u>B.</u> Đà', 3: '<u>C.</u> Lô' }))).toContain('cả B và C')
  expect(doubt(...asked({ 2: '<u>B.</u> Đà' }, 'Đáp án: C'))).toContain('cả B và C')
  expect(doubt(...asked({ 2: '<u>B.</u> Đà' }, 'Đáp án: B'))).toBe('')
})
