import { paragraph, run, wordFile } from '../../../word/read/testing/wordFile'
import { latexToOmml } from '../../../word/write/omml'

const paragraphXml = (text: string): string =>
  paragraph(
    text
      .split(/(\$[^$]+\$|⏎)/)
      .map((piece) =>
        piece === '⏎'
          ? '<w:r><w:br/></w:r>'
          : piece.startsWith('$')
            ? latexToOmml(piece.slice(1, -1), false, 13)
            : run(piece),
      )
      .join(''),
  )

function rowXml(cells: readonly string[], below: readonly string[] = []): string {
  const written = cells.map((cell, i) => {
    if (cell === '<') return ''
    let span = 1
    while (cells[i + span] === '<') span++
    const merge = cell === '^' ? '<w:vMerge/>' : below[i] === '^' ? '<w:vMerge w:val="restart"/>' : ''
    const lines = cell === '^' ? [''] : cell.split('//').map((line) => line.trim())
    return `<w:tc><w:tcPr><w:gridSpan w:val="${span}"/>${merge}</w:tcPr>${lines.map(paragraphXml).join('')}</w:tc>`
  })
  return `<w:tr>${written.join('')}</w:tr>`
}

const tableXml = (rows: readonly string[][]): string =>
  `<w:tbl>${rows.map((row, i) => rowXml(row, rows[i + 1])).join('')}</w:tbl>`

/**
 * A Word file from lines of text with LaTeX between dollar signs. Lines between bars are rows of a table: "//" begins
 * a new line in a cell, "^" belongs to the cell above, "<" to the one on the left.
 */
export function essayFile(text: string): Uint8Array<ArrayBuffer> {
  let body = ''
  let rows: string[][] = []
  for (const line of [
    ...text
      .trim()
      .split('\n')
      .map((line) => line.trim()),
    '',
  ]) {
    if (line.startsWith('|')) {
      rows.push(
        line
          .slice(1, -1)
          .split('|')
          .map((cell) => cell.trim()),
      )
      continue
    }
    if (rows.length) body += tableXml(rows)
    rows = []
    if (line) body += paragraphXml(line)
  }
  return wordFile(body)
}
