import { cleanHtml } from '../../common/cleanHtml'
import type { EditorHtml } from '../document/types'
import { dollarTextToHtml } from './dollarText'

const FORMULA = /(?<!\\)\$\$[\s\S]+?\$\$|\\\[[\s\S]+?\\\]|\\\([\s\S]+?\\\)/g

/** One way of writing formulas, each in one line. */
const withDollars = (text: string, isInline: boolean): string =>
  text
    .replace(FORMULA, (formula) => {
      const latex = formula.slice(2, -2).replace(/\s+/g, ' ').trim()
      if (formula.startsWith('\\(')) return `$${latex}$`
      return isInline ? `$\\displaystyle ${latex}$` : `\n$$${latex}$$\n`
    })
    .replace(/<br\s*\/?>|\r\n?/gi, '\n')

/** The tags that an AI may use in a text; the rest stays text. */
const withTags = (html: EditorHtml): EditorHtml =>
  html.replace(/"[^"]*"|&lt;(\/?(?:b|i|u|em|strong|sup|sub))\s*&gt;/gi, (found, tag) =>
    tag ? `<${tag}>` : found,
  )

const toBlocks = (text: string): EditorHtml => cleanHtml(withTags(dollarTextToHtml(text)))

/** A text with formulas between dollar signs, as AIs write it, to stand inside a paragraph. */
export const latexTextToHtml = (text: string): EditorHtml =>
  toBlocks(withDollars(text, true))
    .replaceAll('</p><p>', '<br>')
    .replace(/^<p>|<\/p>$/g, '')

const ROW = /^\s*\|(.*)\|\s*$/
const RULE = /^[\s|:-]*-[\s|:-]*$/

function toTable(rows: readonly string[]): EditorHtml {
  const cells = rows
    .filter((row) => !RULE.test(row))
    // A formula may hold a bar of its own.
    .map((row) => row.match(/(?:\$[^$]*\$|\\.|[^|])+/g)?.map((cell) => latexTextToHtml(cell.trim())) ?? [])
  const body = cells.map((row, i) => {
    const filled = row.map(
      (cell) => `<td><p style="text-align: center">${i ? cell : `<strong>${cell}</strong>`}</p></td>`,
    )
    return `<tr>${filled.join('')}</tr>`
  })
  return `<table><tbody>${body.join('')}</tbody></table>`
}

/** The same as paragraphs, with Markdown tables as tables and display formulas on lines of their own. */
export function latexTextToBlocks(text: string): EditorHtml {
  let html = ''
  let lines: string[] = []
  let rows: string[] = []
  const close = () => {
    if (lines.length) html += toBlocks(lines.join('\n'))
    if (rows.length) html += toTable(rows)
    lines = []
    rows = []
  }
  for (const line of withDollars(text, false).split('\n')) {
    const row = ROW.exec(line)?.[1]
    if (row === undefined ? rows.length : lines.length) close()
    if (row === undefined) lines.push(line)
    else rows.push(row)
  }
  close()
  return html
}
