import type { BookSettings } from '../book/types'
import type { ClassTable, Column } from './classTable'
import { tableCells } from './classTable'
import { escapeLines, escapeText, heading, LETTER_TITLE, periodText, signature } from './paper'

export interface ClassLetterOptions {
  from: string
  to: string
  title: string
  message: string
  signer: string
  /** "LỚP 10A1" or "KHỐI 10". */
  scope: string
}

export const classLetterTitle = ({ title, scope }: Pick<ClassLetterOptions, 'title' | 'scope'>): string =>
  `${title.trim() || LETTER_TITLE} – ${scope}`

/** One table for the parents of a class or a grade, across the page. */
export function classLetter(
  settings: BookSettings,
  table: ClassTable,
  columns: readonly Column[],
  options: ClassLetterOptions,
  /** Rows that are shown; the others are only counted. */
  most = table.rows.length,
): string {
  const { classes, rows } = table
  const [head, ...body] = tableCells({ ...table, rows: rows.slice(0, most) }, columns)
  const about = [
    periodText(options, classes[0]),
    classes.length > 1 && `Gồm ${classes.length} lớp: ${classes.map(({ name }) => name).join(', ')}`,
    `${rows.length} học sinh`,
  ]
  const subjects = [...new Set(classes.map(({ subject }) => subject.trim()).filter(Boolean))]
  const place = classes.length > 1 ? options.scope.replace('KHỐI', 'Khối') : `Lớp ${classes[0]?.name ?? ''}`
  const cells = (row: readonly (string | number)[]) =>
    `<tr>${row.map((cell) => `<td>${escapeText(String(cell))}</td>`).join('')}</tr>`
  const tests = columns.flatMap(({ name, title }) => (title ? `${name}: ${title}` : []))
  const size = head.length > 14 ? 'many' : head.length > 10 ? 'some' : ''
  return `<article class="letter across">${heading(settings, place, subjects)}
<h1>${escapeText(classLetterTitle(options))}</h1><p class="period">${escapeText(about.filter(Boolean).join(' · '))}</p>
<table class="class ${size}"><thead><tr>${head.map((title) => `<th>${escapeText(String(title))}</th>`).join('')}</tr></thead><tbody>${body.map(cells).join('')}</tbody></table>${rows.length > most ? `<p class="footnote">… và ${rows.length - most} học sinh nữa, có đủ khi in và lưu.</p>` : ''}${tests.length ? `<p class="footnote">${escapeText(tests.join(' · '))}</p>` : ''}
<p class="message">${escapeLines(options.message)}</p>
<footer>${signature(settings, options.signer)}</footer></article>`
}
