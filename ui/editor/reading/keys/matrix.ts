import type { Line } from '../text/lines'

const LEVELS = [/nhận biết/iu, /thông hiểu/iu, /vận dụng/iu]
const TITLE = /^\s*(?:[IVX\d]+\s*[.)]\s*)?(?:khung\s+)?(?:ma trận|bản(?:g)? đặc tả)(?!\p{L})/iu

/** The matrix of an exam, with the title above it: "Câu 1, 3, 5" in its cells asks nothing, and it's the teacher's own. */
export function matrixLines(lines: readonly Line[]): Set<number> {
  const tables = new Map<number, string>()
  for (const { cell, text } of lines)
    if (cell) tables.set(cell.table, `${tables.get(cell.table) ?? ''}\n${text}`)
  const isMatrix = ({ cell }: Line) =>
    cell !== undefined && LEVELS.every((level) => level.test(tables.get(cell.table)!))
  const found = new Set(lines.flatMap((line, i) => (isMatrix(line) ? [i] : [])))
  for (const first of [...found].filter((i) => !found.has(i - 1))) {
    let title = first - 1
    while (title > 0 && !lines[title].text.trim()) title--
    if (title >= 0 && TITLE.test(lines[title].text)) for (let i = title; i < first; i++) found.add(i)
  }
  return found
}
