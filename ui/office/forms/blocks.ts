import { centred, escapeHtml } from '../../common/html'
import type { EditorHtml } from '../../editor/document/types'

/** Official forms and vouchers are put together from these: one look for all that an office prints. */

/** A place to be filled in by hand, of so many "…". */
export const blank = (length: number): string => '…'.repeat(length)

export const bold = (text: string): EditorHtml => `<strong>${escapeHtml(text)}</strong>`
export const italic = (text: string): EditorHtml => `<em>${escapeHtml(text)}</em>`
export const paragraph = (html: EditorHtml): EditorHtml => `<p>${html}</p>`
export const atRight = (html: EditorHtml): EditorHtml => `<p style="text-align: right">${html}</p>`

/** Paragraphs side by side without lines around them; the shares are those of the page's width. */
export function besideEachOther(cells: readonly EditorHtml[], shares?: readonly number[]): EditorHtml {
  const columns = cells.map((html, i) => `<td${shares ? ` colwidth="${shares[i]}"` : ''}>${html}</td>`)
  return `<table class="plain"><tbody><tr>${columns.join('')}</tr></tbody></table>`
}

export const formTitle = (title: string): EditorHtml =>
  centred(`<span style="font-size: 15pt">${bold(title)}</span>`)

/** The national name needs more than half of the page to stand on one line. */
const HEAD_SHARES = [250, 374]

/** The issuing body at the left, the nation's name and motto at the right. */
export const nationalHead = (left: EditorHtml): EditorHtml =>
  besideEachOther(
    [
      left,
      centred(bold('CỘNG HÒA XÃ HỘI CHỦ NGHĨA VIỆT NAM')) +
        centred(`<u>${bold('Độc lập - Tự do - Hạnh phúc')}</u>`),
    ],
    HEAD_SHARES,
  )

export interface Signer {
  title: string
  /** Below the title. */
  note?: string
}

/** Where people sign, with room for their names. */
export const signatureRow = (signers: readonly Signer[]): EditorHtml =>
  besideEachOther(
    signers.map(
      ({ title, note = '(Ký, họ tên)' }) => `${centred(bold(title)) + centred(italic(note))}<p></p><p></p>`,
    ),
  )

export interface Column {
  title: string
  align?: 'center' | 'right'
  /** Its share of the page's width. */
  share?: number
}

/** A table with lines; rows hold HTML, and a cell that is left out is empty. */
export function linedTable(columns: readonly Column[], rows: readonly (readonly EditorHtml[])[]): EditorHtml {
  const width = ({ share }: Column) => (share ? ` colwidth="${share}"` : '')
  const head = columns.map((column) => `<th${width(column)}>${centred(bold(column.title))}</th>`).join('')
  const body = rows.map((cells) =>
    columns
      .map((column, i) => {
        const style = column.align ? ` style="text-align: ${column.align}"` : ''
        return `<td${width(column)}><p${style}>${cells[i] ?? ''}</p></td>`
      })
      .join(''),
  )
  return `<table><tbody>${[head, ...body].map((cells) => `<tr>${cells}</tr>`).join('')}</tbody></table>`
}
