import type { Bench } from '../../common/bench'
import { pause, questions, showApp, shown } from '../benchTools'

/** What other programs put on the clipboard. */
const TABLE = `<table>${questions(1000, (row) => `<tr>${questions(100, (column) => `<td>${row * column}</td>`)}</tr>`)}</table>`
const LIST = `<ul>${questions(20_000, (n) => `<li>Việc thứ ${n}</li>`)}</ul>`

/** Whole worksheets and lists, pasted into an empty document. */
export default (async ({ row }) => {
  for (const [what, html, under] of [
    ['100 × 1,000 cells pasted', TABLE],
    ['20,000 list items pasted', LIST, 3000],
  ] as const) {
    const { app, close } = await showApp()
    const begun = performance.now()
    row(what, await shown(() => app.editor.view.pasteHTML(html)), under)
    const { dom } = app.editor.view
    while (dom.querySelectorAll('tr, li').length < 1000) await pause(20)
    row('  until all of them are there', performance.now() - begun)
    close()
  }
}) satisfies Bench
