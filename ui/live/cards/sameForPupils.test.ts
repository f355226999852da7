import { expect, test } from 'vitest'
import { splitQuestions } from '../../bank/splitQuestions'
import { seededRandom, seededShuffle } from '../../common/seededRandom'
import { docToHtml, documentSchema, htmlToDoc } from '../../editor/document/html'
import type { EditorNode } from '../../editor/document/types'
import { questionsOf } from '../../editor/reading/paper'
import { readableNodes } from '../../editor/reading/readPaper'
import { docQuestions } from '../../exams/reading/docQuestions'
import { parseExam } from '../../exams/reading/parseExam'
import { buildSet, DEFAULT_SET_OPTIONS } from '../../exams/set/buildSet'
import { readCards } from '../slides/cards'
import { questionCards, readLesson } from './lesson'
import { sharedTexts, withSharedText } from './sharedText'

/*
 * Pupils' papers say nothing about the key: an exam that is written twice, in the same way but with other right answers,
 * gives the same papers, cards, slides and online questions, to the last sign. No test here knows what to look for.
 */

const random = seededRandom(32)
const pick = <T>(list: readonly T[] | string): T => list[Math.floor(random() * list.length)] as T

type Wrap = (text: string) => string
const tag =
  (name: string, style = ''): Wrap =>
  (text) =>
    `<${name}${style && ` style="${style}"`}>${text}</${name}>`
const LOOKS: Record<string, Wrap> = {
  underlined: tag('u'),
  bold: tag('strong'),
  italic: tag('em'),
  highlighted: (text) => `<mark data-color="#00ff00">${text}</mark>`,
  red: tag('span', 'color:#ff0000'),
  larger: tag('span', 'font-size:17pt'),
  'in another font': tag('span', 'font-family:Arial'),
}
const SIGNS = [
  '*',
  '#',
  '✓',
  '→',
  '@',
  '♦',
  '§',
  '(x)',
  '[Đ]',
  '(đúng)',
  '!!',
  '=>',
  '❖',
  ':)',
  '^^',
  '(1 điểm)',
  'ok',
].map((sign) => sign.replace('>', '&gt;'))

/** How the right choice, and how the others are written. */
type Way = [name: string, write: (label: string, text: string, isRight: boolean) => string]
const WAYS: Way[] = [
  ...Object.entries(LOOKS).flatMap(([look, wrap]): Way[] => [
    [`${look} letters`, (label, text, is) => `${is ? wrap(label) : label} ${text}`],
    [`${look} choices`, (label, text, is) => (is ? wrap(`${label} ${text}`) : `${label} ${text}`)],
    [`${look} wrong choices`, (label, text, is) => (is ? `${label} ${text}` : wrap(`${label} ${text}`))],
  ]),
  ...SIGNS.flatMap((sign): Way[] => [
    [`${sign} before the letter`, (label, text, is) => `${is ? `${sign} ` : ''}${label} ${text}`],
    [`${sign} behind the text`, (label, text, is) => `${label} ${text}${is ? ` ${sign}` : ''}`],
  ]),
  ['a sign within the label', (label, text, is) => `${is ? `${label[0]}*${label[1]}` : label} ${text}`],
  ['signs of two kinds', (label, text, is) => `${is ? '=' : '~'}${label} ${text}`],
  ['reasons', (label, text, is) => `${label} ${text}${is ? ' → Đúng vì đã học' : ' → Sai vì khác bài'}`],
]

const STEMS = [
  'Sông nào dài nhất?',
  'Kim loại nào nhẹ nhất',
  'Giá trị của x là',
  'Ai viết truyện này?',
  'Đơn vị của lực là',
  'Loài nào có vú?',
]
const WORDS = 'sông núi liti vàng cá ngựa lực công thơ vua biển rừng gió mây đất đá lúa chè tôm cua'.split(
  ' ',
)
const FORMULA = '<span data-type="mathInline" data-latex="x^2"></span>'
const TEXTS = WORDS.flatMap((word, i) => [
  `${word} ${WORDS[(i * 7 + 3) % 20]}`,
  `${i + 2},5 ${word}`,
  i % 4 ? `${word} (N)` : FORMULA,
  `${i * 3 + 11}`,
])

interface Exam {
  stems: string[]
  texts: string[][]
  gap: string
}
const anyExam = (): Exam => ({
  stems: Array.from({ length: 8 }, () => pick(STEMS)),
  texts: Array.from({ length: 8 }, () => seededShuffle([...TEXTS], random).slice(0, 4)),
  gap: pick(['</p><p>', '</p><p>', '\t']),
})

const choosing = ({ stems, texts, gap }: Exam, [, write]: Way, key: readonly string[]) =>
  stems.map((stem, q) => {
    const choices = texts[q].map((text, i) => write(`${'ABCD'[i]}.`, text, 'ABCD'[i] === key[q]))
    return `<p>Câu ${q + 1}. ${stem}</p><p>${choices.join(gap)}</p>`
  })
const judging = ({ stems, texts }: Exam, [, write]: Way, key: readonly string[]) => [
  '<p>PHẦN II. Câu trắc nghiệm đúng sai</p>',
  ...stems.slice(0, 4).map((stem, q) => {
    const items = texts[q].map((text, i) => `<p>${write(`${'abcd'[i]})`, text, key[q][i] === 'Đ')}</p>`)
    return `<p>Câu ${q + 1}. ${stem}</p>${items.join('')}`
  }),
]

const html = (content: readonly EditorNode[]) => docToHtml({ type: 'doc', content: [...content] })

/** Everything that pupils see of an exam. */
function seen(source: string): Record<string, string[]> {
  const doc = htmlToDoc(source)
  const exam = parseExam(doc, [])
  const { codes } = buildSet(exam, [], { ...DEFAULT_SET_OPTIONS, codesPer: 2 }, () => [], 7)
  const nodes = readableNodes(doc)
  const shared = sharedTexts(exam)
  return {
    papers: codes.map((code) => html(code.doc.content!)),
    online: docQuestions(doc, [], documentSchema()).map((question) => question.html),
    bank: splitQuestions(source, 'Đề.docx').map((question) => question.html),
    board: questionCards(readLesson(nodes)).map((card) => html(withSharedText(nodes, card, shared))),
    slides: readCards(doc).cards.flatMap((card) => (card.kind === 'sol' ? [] : [html(card.nodes)])),
  }
}

const ONE_OF_FOUR = [...'ABCD']
/** Statements are hardly ever all true, or all false. */
const BOTH = ['ĐSSS', 'SĐSĐ', 'ĐĐSĐ', 'SSĐĐ', 'SĐĐĐ', 'ĐSĐS', 'SSSĐ', 'ĐSSĐ']

test.each(WAYS)('pupils see nothing of a key by %s', (...way) => {
  for (const [write, answers] of [
    [choosing, ONE_OF_FOUR],
    [judging, BOTH],
  ] as const) {
    const exam = anyExam()
    const keys = [1, 2].map(() => exam.stems.map(() => pick(answers)))
    const [first, second] = keys.map((key) => write(exam, way, key).join(''))
    expect(seen(second)).toEqual(seen(first))
    // Whoever marks false statements as others mark true ones can't be understood.
    if (write === judging && way[0].includes('wrong')) continue
    const found = questionsOf(parseExam(htmlToDoc(first), [])).map(({ answer }) => answer)
    expect(found.filter((answer, i) => answer && answer !== keys[0][i])).toEqual([])
  }
})

/** The letter of the right choice, somewhere in its question. */
const NOTES: [name: string, write: (number: number, stem: string, letter: string) => string][] = [
  ...['(X)', '[X]', '…X…', '-X-', 'X-', '*X', '{X}', '[D2.1-TH-X]', '<sup>X</sup>', '/X/', '=X'].flatMap(
    (form): typeof NOTES => [
      [`${form} behind the number`, (n, stem, letter) => `Câu ${n}. ${form.replace('X', letter)} ${stem}`],
      [`${form} behind the question`, (n, stem, letter) => `Câu ${n}. ${stem} ${form.replace('X', letter)}`],
      [
        `${form} above the choices`,
        (n, stem, letter) => `Câu ${n}. ${stem}</p><p>${form.replace('X', letter)}`,
      ],
    ],
  ),
]

test.each(NOTES)('pupils see nothing of a key by %s', (_, write) => {
  const { stems, texts } = anyExam()
  const [first, second] = ['BDACABDC', 'ACBDDCAB'].map((key) =>
    stems
      .map((stem, q) => {
        const choices = texts[q].map((text, i) => `<p>${'ABCD'[i]}. ${text}</p>`)
        return `<p>${write(q + 1, stem, key[q])}</p>${choices.join('')}`
      })
      .join(''),
  )
  expect(seen(second)).toEqual(seen(first))
})

test.each(['#5', 'ĐS 5', '→ 5', '**5**', '…5…', '– 5 –', 'Đáp án: 5 (km/h)'])(
  'pupils see nothing of a value by %s behind, below or before the question',
  (form) => {
    const write = (key: readonly string[]) =>
      key.map((value, q) => {
        const note = form.replace('5', value)
        return [`${STEMS[q]} ${note}`, `${STEMS[q]}</p><p>${note}`, `${note.split(' (')[0]} ${STEMS[q]}`]
      })
    const [first, second] = [
      ['5', '-12', '2,5', '40'],
      ['8', '31', '-0,5', '7'],
    ].map(write)
    for (const place of [0, 1, 2]) {
      const [one, other] = [first, second].map(
        (texts) => `<p>PHẦN III</p>${texts.map((own, q) => `<p>Câu ${q + 1}. ${own[place]}</p>`).join('')}`,
      )
      expect(seen(other)).toEqual(seen(one))
    }
  },
)

test('pupils see nothing of a bare value behind the words of short questions', () => {
  const stems = ['Tính x', 'Tìm giá trị của m', 'Có mấy nghiệm?', 'Tính quãng đường AB']
  const write = (key: readonly string[]) =>
    `<p>PHẦN III</p>${stems.map((stem, q) => `<p>Câu ${q + 1}. ${stem} ${key[q]}</p>`).join('')}`
  expect(seen(write(['8', '31', '-0,5', '7']))).toEqual(seen(write(['5', '-12', '2,5', '40'])))
})

/** What a question with the key "ĐSSĐ" has behind it, and how its statements are written. */
type Judged = [name: string, note: (key: string) => string, write?: Way[1]]
const signs = (yes: string, no: string) => (key: string) => key.replaceAll('Đ', yes).replaceAll('S', no)
const JUDGED: Judged[] = [
  ['aĐ bS', (key) => [...key].map((mark, i) => 'abcd'[i] + mark).join(' ')],
  ['TFFT', signs('T', 'F')],
  ['T-F-F-T', (key) => [...signs('T', 'F')(key)].join('-')],
  ['1001', signs('1', '0')],
  ['a, d đúng', (key) => `${[...'abcd'].filter((_, i) => key[i] === 'Đ').join(', ')} đúng`],
  ['a raised Đ', () => '', (label, text, is) => `${label} ${text}${is ? '<sup>Đ</sup>' : ''}`],
  ['1 and 0', () => '', (label, text, is) => `${label} ${text} ${is ? 1 : 0}`],
  ['faces', () => '', (label, text, is) => `${label} ${text} ${is ? ':)' : ':('}`],
  ['dung and sai', () => '', (label, text, is) => `${label} ${text} ${is ? 'dung' : 'sai'}`],
  ['capital labels', () => '', (label, text, is) => `${is ? label.toUpperCase() : label} ${text}`],
]

test.each(JUDGED)(
  'pupils see nothing of true statements by %s',
  (name, note, write = (...own) => own.slice(0, 2).join(' ')) => {
    const { stems, texts, gap } = anyExam()
    const keys = [
      ['ĐSSĐ', 'SĐSĐ', 'ĐĐSĐ', 'SSĐĐ'],
      ['SĐĐS', 'ĐĐSS', 'SSSĐ', 'ĐSĐS'],
    ]
    const [first, second] = keys.map((key) =>
      judging(
        { stems: stems.map((stem, q) => `${stem} ${note(key[q] ?? '')}`), texts, gap },
        [name, write],
        key,
      ).join(''),
    )
    expect(seen(second)).toEqual(seen(first))
    const exam = parseExam(htmlToDoc(first), [])
    // Only the teacher knows what a capital means.
    const told = exam.ask ? [...exam.ask.marks.values()] : questionsOf(exam).map(({ answer }) => answer)
    expect(told).toEqual(keys[0])
    expect(Boolean(exam.ask)).toBe(name === 'capital labels')
  },
)
