import { centred, escapeHtml, PAGE_BREAK } from '../../common/html'
import { distinctNames } from '../book/pupils'
import type { BookClass, BookStudent } from '../book/types'

const card = (className: string, name: string, code: string) =>
  centred(`<strong>${escapeHtml(name)}</strong>`) +
  centred(`Lớp ${escapeHtml(className)} · Mã học sinh:`) +
  centred(`<strong><span style="font-size: 20pt">${escapeHtml(code)}</span></strong>`) +
  centred('<em><span style="font-size: 11pt">Dùng mã này để vào thi online</span></em>')

const IN_A_ROW = 3
/** No card is torn by the end of a page. */
const ON_A_PAGE = 6 * IN_A_ROW

/** Cards to cut out, with the code of every pupil who has one. */
export function codeCards({ name }: BookClass, pupils: readonly BookStudent[]): string {
  const nameOf = distinctNames(pupils)
  const cells = pupils.filter(({ code }) => code).map((pupil) => card(name, nameOf(pupil), pupil.code))
  while (cells.length % IN_A_ROW) cells.push('<p></p>')
  const parts = <T>(all: readonly T[], size: number) =>
    Array.from({ length: Math.ceil(all.length / size) }, (_, i) => all.slice(i * size, (i + 1) * size))
  const rowOf = (row: string[]) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`
  const pages = parts(cells, ON_A_PAGE).map(
    (page) => `<table><tbody>${parts(page, IN_A_ROW).map(rowOf).join('')}</tbody></table>`,
  )
  return (
    `<h2 style="text-align: center">PHIẾU MÃ HỌC SINH – LỚP ${escapeHtml(name)}</h2>` +
    centred('<em>Cắt theo đường kẻ, phát cho từng em</em>') +
    pages.join(PAGE_BREAK)
  )
}
