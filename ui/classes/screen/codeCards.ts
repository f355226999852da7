import { centred, escapeHtml } from '../../common/html'
import { distinctNames } from '../book/pupils'
import type { BookClass, BookStudent } from '../book/types'

const card = (className: string, name: string, code: string) =>
  centred(`<strong>${escapeHtml(name)}</strong>`) +
  centred(`Lớp ${escapeHtml(className)} · Mã học sinh:`) +
  centred(`<strong><span style="font-size: 20pt">${escapeHtml(code)}</span></strong>`) +
  centred('<em>Dùng mã này để vào thi online</em>')

const IN_A_ROW = 3

/** Cards to cut out, with the code of every pupil who has one. */
export function codeCards({ name }: BookClass, pupils: readonly BookStudent[]): string {
  const nameOf = distinctNames(pupils)
  const cells = pupils.filter(({ code }) => code).map((pupil) => card(name, nameOf(pupil), pupil.code))
  while (cells.length % IN_A_ROW) cells.push('<p></p>')
  const rows = Array.from({ length: cells.length / IN_A_ROW }, (_, i) =>
    cells.slice(i * IN_A_ROW, (i + 1) * IN_A_ROW),
  )
  const table = rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')
  return (
    `<h2 style="text-align: center">PHIẾU MÃ HỌC SINH – LỚP ${escapeHtml(name)}</h2>` +
    centred('<em>Cắt theo đường kẻ, phát cho từng em</em>') +
    `<table><tbody>${table}</tbody></table>`
  )
}
