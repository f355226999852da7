import type { EditorHtml } from '../document/types'

/** Tables and headings as AIs write them. */

const ROW = /^\s*\|(.*)\|\s*$/
const RULE = /^[\s|:-]*-[\s|:-]*$/
const HEADING = /^\s*#{1,6}\s+(?=\S)/

export const hasMarkdown = (text: string): boolean =>
  text.split('\n').some((line) => HEADING.test(line) || (ROW.test(line) && RULE.test(line)))

interface Writer {
  paragraphs: (lines: readonly string[]) => EditorHtml
  cell: (text: string) => EditorHtml
}

function toTable(rows: readonly string[], cell: Writer['cell']): EditorHtml {
  const cells = rows
    .filter((row) => !RULE.test(row))
    // A formula may hold a bar of its own.
    .map((row) => row.match(/(?:\$[^$]*\$|\\.|[^|])+/g)?.map((text) => cell(text.trim())) ?? [])
  const body = cells.map((row, i) => {
    const filled = row.map(
      (text) => `<td><p style="text-align: center">${i ? text : `<strong>${text}</strong>`}</p></td>`,
    )
    return `<tr>${filled.join('')}</tr>`
  })
  return `<table><tbody>${body.join('')}</tbody></table>`
}

/** Its tables as tables, and the lines between them as `paragraphs` has them. */
export function markdownToHtml(text: string, { paragraphs, cell }: Writer): EditorHtml {
  let html = ''
  let lines: string[] = []
  let rows: string[] = []
  const close = () => {
    if (lines.length) html += paragraphs(lines)
    if (rows.length) html += toTable(rows, cell)
    lines = []
    rows = []
  }
  for (const line of text.split('\n')) {
    const row = ROW.exec(line)?.[1]
    if (row === undefined ? rows.length : lines.length) close()
    if (row === undefined) lines.push(line.replace(HEADING, ''))
    else rows.push(row)
  }
  close()
  return html
}
