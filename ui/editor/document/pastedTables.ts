/** Pixels between the margins of a page. */
const PAGE = 640
/** Beside the text of a cell; other programs don't count it as a part of the column. */
const ROOM = 12

const SHEET_CELL = /<td(?=[^<>]*\sclass="?(xl\d+))/gi

/** Excel keeps in a style sheet which cells are bold or centred. */
export function withCellLooks(html: string): string {
  const looks = new Map([...html.matchAll(/\.(xl\d+)\s*\{([^{}]*)\}/g)].map(([, name, look]) => [name, look]))
  if (!looks.size) return html
  return html.replace(SHEET_CELL, (cell, name) => {
    const look = looks.get(name) ?? ''
    const side = /text-align:\s*(center|right)/.exec(look)?.[1]
    const bold = /font-weight:\s*(?:bold|[7-9]00)/.test(look) ? ' style="font-weight:bold"' : ''
    return `${cell}${side ? ` align="${side}"` : ''}${bold}`
  })
}

/**
 * The columns of pasted tables as wide as they were, in the one way that documents read; the widest become narrower
 * until all fit the page.
 */
export function withColumnWidths(html: string): string {
  if (!/<(?:col|colgroup|t[dh])\b[^<>]* width=/i.test(html)) return html
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const table of body.querySelectorAll('table')) {
    const widths = columnWidths(table)
    for (const group of table.querySelectorAll(':scope > colgroup')) group.remove()
    if (!widths.length || !widths.every((width) => width > 0)) continue
    const widest = widthForAll(widths)
    // In a table that fills the page the last of the widest columns takes what the others leave.
    const rest = widths.findLastIndex((width) => width > widest)
    const columns = widths.map((width, i) =>
      i === rest ? '<col>' : `<col width="${Math.round(Math.min(width, widest))}">`,
    )
    table.insertAdjacentHTML('afterbegin', `<colgroup>${columns.join('')}</colgroup>`)
  }
  return body.innerHTML
}

/** How wide a column may be at most; the narrow ones, such as of numbers, keep their width. */
function widthForAll(widths: number[]): number {
  let left = PAGE
  for (const [i, width] of widths.toSorted((a, b) => a - b).entries()) {
    const share = left / (widths.length - i)
    if (width > share) return share
    left -= width
  }
  return PAGE
}

function columnWidths(table: HTMLTableElement): number[] {
  const columns = table.querySelectorAll<HTMLTableColElement>(
    ':scope > colgroup > col, :scope > colgroup[width]',
  )
  if (columns.length)
    return [...columns].flatMap((column) =>
      Array<number>(Math.min(column.span, 63)).fill(Number(column.getAttribute('width')) + ROOM),
    )
  // Word names them in each row; the first one has no cells that hang down from above.
  const count = [...(table.rows[0]?.cells ?? [])].reduce((sum, cell) => sum + cell.colSpan, 0)
  const whole = [...table.rows].find(
    ({ cells }) => cells.length === count && [...cells].every(({ colSpan }) => colSpan === 1),
  )
  return [...(whole?.cells ?? [])].map((cell) => Number(cell.getAttribute('width')))
}
