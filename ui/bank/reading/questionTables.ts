import { groupBy } from '../../common/groupBy'
import { docToHtml, htmlToDoc } from '../../editor/document/html'
import { composed, nodeText } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { openQuestionRows } from '../../editor/reading/questionRows'
import { reworded, rewordingsOf } from '../../editor/reading/usualForm'
import { elementText, parseHtml } from './text'

const NUMBERED = /^(?:câu|bài|question)?\s*\d{1,3}\s*[.:)]?(?:\s|$)/iu

/** A table with a question in each row gives way to its questions; other elements stay. */
export function openQuestionTable(element: Element): Element[] {
  const rows = element.localName === 'table' ? [...(element as HTMLTableElement).rows] : []
  if (rows.filter(({ cells }) => cells[0] && NUMBERED.test(elementText(cells[0]))).length < 2)
    return [element]
  const tables = htmlToDoc(element.outerHTML).content ?? []
  const questions = openQuestionRows(tables)
  if (questions.length === tables.length) return [element]
  return [...parseHtml(docToHtml({ type: 'doc', content: questions })).children]
}

const blockOf = (element: Element): EditorNode => composed(htmlToDoc(element.outerHTML).content![0])

/** The same text as that of its block in a document; of a table only where it may have to change. */
const lineText = (element: Element): string => {
  const text = element.textContent ?? ''
  const isParted = element.querySelector('br') || (element.localName === 'table' && /\(x\)|II/i.test(text))
  return isParted ? nodeText(blockOf(element)) : text.normalize('NFC')
}

/** A paper's lines with labels and notes as every reader knows them. */
export function inUsualForm(elements: readonly Element[]): Element[] {
  const rewordings = groupBy(rewordingsOf(elements.map(lineText)), ({ line }) => line)
  return elements.map((element, i) => {
    const own = rewordings.get(i)
    if (!own || !/^(?:p|h\d|table)$/.test(element.localName)) return element
    const html = docToHtml({ type: 'doc', content: [reworded(blockOf(element), own)] })
    return parseHtml(html).children[0]
  })
}
