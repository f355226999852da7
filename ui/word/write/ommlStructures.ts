import { escapeXml } from '../../common/html'
import { NOTHING } from './ommlRuns'

/*
 * Structures of Word equations. Bases and arguments come as finished XML: an `m:e` element, or several for a fence
 * with separators; properties stand in the order that the schema asks for.
 */

export const fence = (left: string, right: string, arguments_: string, separator = ''): string =>
  `<m:d><m:dPr><m:begChr m:val="${escapeXml(left)}"/>${separator && `<m:sepChr m:val="${escapeXml(separator)}"/>`}` +
  `<m:endChr m:val="${escapeXml(right)}"/></m:dPr>${arguments_}</m:d>`

export const bar = (position: 'top' | 'bot', base: string): string =>
  `<m:bar><m:barPr><m:pos m:val="${position}"/></m:barPr>${base}</m:bar>`

/** A stretched character over or under a base; of the two, the upper or the lower stands on the baseline. */
export function group(
  character: string,
  position: 'top' | 'bot',
  base: string,
  onBaseline?: 'top' | 'bot',
): string {
  const properties =
    `<m:chr m:val="${character}"/><m:pos m:val="${position}"/>` +
    `<m:vertJc m:val="${onBaseline ?? (position === 'top' ? 'bot' : 'top')}"/>`
  return `<m:groupChr><m:groupChrPr>${properties}</m:groupChrPr>${base}</m:groupChr>`
}

const STRIKES: Record<string, string[]> = {
  '\\cancel': ['BLTR'],
  '\\bcancel': ['TLBR'],
  '\\xcancel': ['BLTR', 'TLBR'],
  '\\sout': ['H'],
}

/** A frame around a base or, by the command, a stroke through it. */
export function enclosure(command: string, base: string): string {
  const strikes = STRIKES[command]
  const noFrame = ['Top', 'Bot', 'Left', 'Right'].map((side) => `<m:hide${side} m:val="1"/>`).join('')
  const properties = strikes
    ? noFrame + strikes.map((strike) => `<m:strike${strike} m:val="1"/>`).join('')
    : ''
  return `<m:borderBox>${properties && `<m:borderBoxPr>${properties}</m:borderBoxPr>`}${base}</m:borderBox>`
}

export const equationArray = (lines: string[]): string =>
  `<m:eqArr>${lines.map((line) => `<m:e>${line}</m:e>`).join('')}</m:eqArr>`

const JUSTIFICATION: Record<string, string> = { l: 'left', r: 'right' }

/** With `isClose` the columns are the halves of equations that meet at a sign. */
export function matrix(rows: string[][], alignments: (string | undefined)[], isClose: boolean): string {
  const columns = Array.from({ length: Math.max(...rows.map((row) => row.length)) }, (_, i) => i)
  const justified = columns.map((i) => {
    const side = JUSTIFICATION[alignments[i] ?? ''] ?? 'center'
    return `<m:mc><m:mcPr><m:count m:val="1"/><m:mcJc m:val="${side}"/></m:mcPr></m:mc>`
  })
  const gap = isClose ? '<m:cGpRule m:val="3"/><m:cGp m:val="60"/>' : ''
  const properties = `<m:plcHide m:val="1"/>${gap}<m:mcs>${justified.join('')}</m:mcs>`
  const lines = rows.map(
    (row) => `<m:mr>${columns.map((i) => `<m:e>${row[i] || NOTHING}</m:e>`).join('')}</m:mr>`,
  )
  return `<m:m><m:mPr>${properties}</m:mPr>${lines.join('')}</m:m>`
}
