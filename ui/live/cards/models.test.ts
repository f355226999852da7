import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { paperOf } from '../../editor/reading/readPaper'
import { questionCards, readLesson } from './lesson'
import { modelOfLesson, modelsOfQuestion } from './models'
import { sharedTexts } from './sharedText'

function lessonOf(html: string) {
  const nodes = htmlToDoc(html).content!
  return { nodes, sections: readLesson(nodes), shared: sharedTexts(paperOf(nodes)) }
}

const formula = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`

test.each([
  ['subscripts', 'C<sub>2</sub>H<sub>5</sub>OH'],
  ['signs', 'C₂H₅OH'],
  ['a formula', formula('\\mathrm{C_2H_5OH}')],
  ['what a catalyst makes', formula('C_{2}H_{4}+H_2O\\xrightarrow{\\text{xt}}2\\mathrm{C_2H_5OH}')],
  [
    'an equation of its own',
    '</p><div data-type="mathBlock" data-latex="\\ce{C2H5OH + 3O2 -> 2CO2}"></div><p>',
  ],
])('a question names ethanol by %s', (_, written) => {
  const lesson = lessonOf(`<p>Câu 1. Đốt cháy ${written} rồi đo nhiệt lượng.</p>`)
  const [model] = modelsOfQuestion(lesson, questionCards(lesson.sections)[0], true)
  expect(model).toMatchObject({ kind: 'mol', molecules: expect.arrayContaining(['c2h5oh']) })
})

test('the graphs of a lesson are offered as they are typed, but those of its solutions', () => {
  const graph = (expr: string) => `<div data-type="graph" data-model='${JSON.stringify({ expr })}'></div>`
  const lesson = lessonOf(
    `${graph('log(x)')}<p>Câu 1. Tính 1 + 1.</p>${graph('3*x^2')}<p>Lời giải</p>${graph('x+1')}`,
  )
  expect(modelOfLesson.graph(lesson)).toEqual({ kind: 'graph', functions: ['ln(x)', '3x^2'] })
})
