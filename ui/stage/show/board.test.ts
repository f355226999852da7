import { expect, test } from 'vitest'
import { flattenLessonScript } from '../script/timeline'
import type { LessonStep } from '../script/types'
import { boardItems, shownFigure, stageMarks } from './board'
import { questionParts } from './questionParts'

const timelineOf = (steps: LessonStep[]) =>
  flattenLessonScript({
    title: '',
    intro: [{ say: '', write: 'Chào' }],
    qs: [{ q: 1, title: '', steps }],
    outro: [],
  })

test('pupils see a question without its number, its answer and its solution', () => {
  const { text, pictures } = questionParts(
    '<p><strong>Câu 7.</strong> Nghiệm nào đúng? <img src="data:image/gif;base64,R0lGODlhAQABAAAAACw="></p>' +
      '<p>A. 1</p><p><u>B</u>. <mark>2</mark></p><p>C. 3</p><p>D. 4</p><p>Lời giải</p><p>Chọn B vì x = 2.</p>',
  )
  const shown = new DOMParser().parseFromString(text, 'text/html').body
  expect(shown.textContent?.replace(/\s+/g, ' ').trim()).toBe('Nghiệm nào đúng? A. 1B. 2C. 3D. 4')
  expect(shown.querySelector('u, mark, strong, img')).toBeNull()
  expect(pictures).toContain('<img')
})

test('the board has what this question wrote, and marks come after the line they are on', () => {
  const timeline = timelineOf([
    { say: '', key: 'Nhớ', theory: { title: 'Đạo hàm', lines: [] }, mark: [{ t: 'a', k: 'box' }] },
    {
      say: '',
      write: '12345678901234567890',
      key: 'Chốt',
      mark: [
        { t: 'b', k: 'circle' },
        { t: 'c', k: 'circle' },
      ],
    },
  ])
  const items = boardItems(timeline, 2, [
    { part: 'q', qi: 0, text: 'thêm' },
    { part: 'intro', qi: -1, text: 'khác' },
  ])
  expect(items.map(({ is, isNew }) => `${is} ${isNew}`)).toEqual([
    ...['theory false', 'key false', 'line true', 'key true', 'added false'],
  ])
  expect(stageMarks(timeline, 2).map(({ delay }) => delay)).toEqual([0, 2, 2.9])
})

test('a model tells its answer once the class has it', () => {
  const model = { type: 'box' as const, p: {} }
  const solved = (steps: LessonStep[], isRevealed = false) =>
    steps.map((_, i) => {
      const shown = shownFigure(timelineOf(steps), i + 1, isRevealed)
      return shown && 'model' in shown && shown.isSolved
    })
  const announced = [{ say: '', model }, { say: '', reveal: 'B' }, { say: '' }]
  expect(solved(announced)).toEqual([false, false, true])
  expect(solved(announced, true)[1]).toBe(true)
  expect(solved([{ say: '', model }, { say: '' }, { say: '' }])).toEqual([false, false, true])
})

test("a figure stays when the next one can't be drawn", () => {
  const fig = { type: 'graph' as const, src: 'y=x^2' }
  const timeline = timelineOf([
    { say: '', fig },
    { say: '', fig: { type: 'graph', src: 'như hình trên' } },
  ])
  expect(shownFigure(timeline, 2, false)).toEqual({ fig })
})

test('until pupils were asked, no graph or table tells the answer, wherever the ask and the announcement stand', () => {
  const kinds = ['graph', 'bbt', 'sign'] as const
  for (let asked = 0; asked < 4; asked++)
    for (let announced = asked; announced < 5; announced++)
      for (const type of kinds) {
        const fig = { type, src: 'y=x^3-3x' }
        const timeline = timelineOf(
          Array.from({ length: 5 }, (_, i) => ({
            say: 'a',
            ...(i === 0 && { fig }),
            ...(i === asked && { ask: { text: 'Chọn gì?', sec: 9 } }),
            ...(i === announced && { reveal: 'B' }),
          })),
        )
        const first = timeline.findIndex(({ part }) => part === 'q')
        const seen = Array.from({ length: 5 }, (_, i) => !!shownFigure(timeline, first + i, false))
        expect(seen).toEqual(Array.from({ length: 5 }, (_, i) => i > asked))
        expect(shownFigure(timeline, first + announced, true)).toEqual({ fig })
      }
})
