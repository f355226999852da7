import { escapeHtml } from '../../common/html'
import { BREAK, END, type Flow, type Piece, text } from './flow'
import { typesetFormula } from './formulas'
import { Reader } from './reader'
import type { RenderState } from './state'

const PLAIN = /[^\\${}~\n\-`'&]+/y
const BLANK_LINE = /\n[ \t]*\n\s*/y
const PAIRS = /---?|``|''|[-`'&\n]/y

const WRITTEN: Record<string, string> = {
  '---': '—',
  '--': '–',
  '``': '“',
  "''": '”',
  '`': '‘',
  "'": '’',
  '&': ' ',
}

const display = (state: RenderState, latex: string): Piece => ({
  kind: 'block',
  html: `<div class="tx-display">${typesetFormula(state, latex, true)}</div>`,
})

/** Reads running text: words, formulas, commands and environments. */
export function renderInline(state: RenderState, source: string): Flow {
  const reader = new Reader(source)
  const pieces: Piece[] = []
  const add = (html: string) => {
    const last = pieces.at(-1)
    if (last?.kind === 'text') pieces[pieces.length - 1] = { kind: 'text', html: last.html + html }
    else if (html) pieces.push({ kind: 'text', html })
  }
  while (!reader.isAtEnd) {
    const words = reader.take(PLAIN)
    if (words) add(escapeHtml(words[0]))
    else if (reader.take(BLANK_LINE)) pieces.push(END)
    else if (reader.take(/~/y)) add('&nbsp;')
    else if (reader.take(/\$\$/y)) pieces.push(display(state, reader.formula('$$')))
    else if (reader.take(/\$/y)) add(typesetFormula(state, reader.formula('$')))
    else if (source[reader.at] === '{') pieces.push(...state.render(reader.group()!))
    else if (reader.take(/\\\[/y)) pieces.push(display(state, reader.formula('\\]')))
    else if (reader.take(/\\\(/y)) add(typesetFormula(state, reader.formula('\\)')))
    else if (reader.take(/\\\\\*?/y)) {
      reader.option()
      pieces.push(BREAK)
    } else if (reader.take(/\\/y)) pieces.push(...text(escapeHtml(reader.command())))
    else {
      const [sign] = reader.take(PAIRS) ?? reader.take(/./sy)!
      add(WRITTEN[sign] ?? (sign === '}' ? '' : escapeHtml(sign)))
    }
  }
  return pieces
}
