import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { paperOf } from '../../editor/reading/readPaper'
import { defaultSolidModel } from '../../figures/solids'
import { readLesson } from './lesson'
import { sharedTexts } from './sharedText'
import { solidsOfLesson } from './solids'

const solid = (model: object) => `<div data-type="solid" data-model='${JSON.stringify(model)}'></div>`
const CONE = solid(defaultSolidModel('non'))

test.each([
  [
    'a drawn solid takes the place of the told one',
    `<p>Câu 1. Cho tứ diện đều ABCD.</p>${CONE}`,
    ['Câu 1: Hình nón'],
  ],
  ['a told one', '<p>Câu 1. Cho tứ diện đều ABCD. Tính góc.</p>', ['✨ Câu 1: Tứ diện đều ABCD']],
  ['above the questions', `${CONE}<p>Câu 1. Tính 1 + 1.</p>`, ['Hình nón']],
  ['in a solution', `<p>Câu 1. Tính 1 + 1.</p><p>Lời giải</p>${CONE}`, []],
  [
    'in the choices',
    '<p>Câu 1. Hình nào có 12 cạnh?</p><p>A. Hình lập phương</p><p>B. Tứ diện đều</p><p>C. Hình nón</p><p>D. Hình cầu</p>',
    [],
  ],
  ['damaged', `<p>Câu 1. Tính 1 + 1.</p>${solid({ preset: 'non', names: 7 })}`, []],
])('solids of a lesson: %s', (_, html, offered) => {
  const nodes = htmlToDoc(html).content!
  const solids = solidsOfLesson(nodes, readLesson(nodes), sharedTexts(paperOf(nodes)))
  expect(solids.map(({ label, auto }) => (auto ? `✨ ${label}` : label))).toEqual(offered)
})
