import type { EditorHtml } from '../editor/document/types'
import { estimateChoiceWidthMm, pickChoiceColumns } from '../editor/questions/choiceWidth'
import { parseHtml } from './reading/text'

/** Answer choices with their letters, as many side by side as their widths allow. */
export function choiceTable(choices: readonly EditorHtml[]): EditorHtml {
  const columns = pickChoiceColumns(choices.map((choice) => estimateChoiceWidthMm(parseHtml(choice))))
  const cells = choices.map((choice, i) => `<p><strong>${'ABCDEF'[i]}.</strong> ${choice}</p>`)
  while (cells.length % columns) cells.push('<p></p>')
  const rows = Array.from({ length: cells.length / columns }, (_, i) =>
    cells.slice(i * columns, (i + 1) * columns).map((cell) => `<td>${cell}</td>`),
  )
  const body = rows.map((row) => `<tr>${row.join('')}</tr>`).join('')
  return `<table class="plain" data-choices="${columns}"><tbody>${body}</tbody></table>`
}
