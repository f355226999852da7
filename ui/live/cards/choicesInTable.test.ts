import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { nodeText } from '../../editor/document/nodes'
import { choicesInTable } from './choicesInTable'

const PICTURE = '<img src="data:image/png;base64,iVBORw0KGgo=" width="100">'

/** What each cell holds; then what stands below the table. */
function arranged(choices: string): string[][] {
  const nodes = choicesInTable(htmlToDoc(`<p>Câu 5. Đồ thị nào?</p>${choices}`).content!)
  const [, table, ...below] = nodes
  const told = (all: typeof nodes) => all.map((node) => nodeText(node).trim() || node.type)
  return [...table.content![0].content!.map(({ content = [] }) => told(content)), told(below)]
}

const lines = (write: (letter: string, i: number) => string) =>
  [...'ABCD'].map((letter, i) => `<p>${write(letter, i)}</p>`).join('')

test('choices stand side by side, with the pictures that they are', () => {
  const pictures = [...'ABCD'].map((letter) => [`${letter}.`, 'image'])
  expect(arranged(lines((letter) => `${letter}. ${PICTURE}`))).toEqual([...pictures, []])
  expect(arranged(lines((letter) => `${letter}. ${PICTURE}.`))).toEqual([...pictures, []])
})

test('a picture behind the last choice belongs to the question', () => {
  const numbers = [['A. 0'], ['B. 1'], ['C. 2'], ['D. 3'], ['image']]
  expect(arranged(lines((letter, i) => `${letter}. ${i}`) + PICTURE)).toEqual(numbers)
  expect(arranged(`<p>A. 0 B. 1 C. 2 D. 3</p>${PICTURE}`)).toEqual(numbers)
})
