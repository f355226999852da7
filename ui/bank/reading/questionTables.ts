import { docToHtml, htmlToDoc } from '../../editor/document/html'
import { openQuestionRows } from '../../editor/questions/questionRows'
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
