import { escapeHtml } from '../../common/html'
import { type Command, type Commands, each, rendered } from './command'
import { block, lineHtml, text, wrap } from './flow'
import { numeral } from './numerals'
import type { PreviewHtml } from './preview'

const footnote: Command = (reader, state) => {
  const note = reader.group()
  if (note === null) return []
  const at = state.footnotes.push('')
  state.footnotes[at - 1] = lineHtml(state.render(note))
  return text(`<sup class="tx-fn">${at}</sup>`)
}

const UNKNOWN = '<span class="tx-ref">??</span>'

const reference: Command = (reader, _, name) => {
  const key = reader.group() ?? ''
  return text(`\u0001${name === 'eqref' ? '(' : ''}${escapeHtml(key)}\u0002`)
}

/** Pages are only counted on paper; the editor fills in how many there are. */
const pageref: Command = (reader) => text(reader.group()?.trim() === 'LastPage' ? '…' : UNKNOWN)

const cite: Command = (reader) => {
  reader.option()
  const keys = (reader.group() ?? '').split(',').map((key) => key.trim())
  return text(`[${keys.map((key) => (key ? `\u0003${escapeHtml(key)}\u0002` : '')).join(', ')}]`)
}

const href: Command = (reader, state) => {
  const address = reader.group()
  if (address === null) return []
  return wrap(rendered(reader, state), `<span class="tx-url" title="${escapeHtml(address)}">`, '</span>')
}

const url: Command = (reader) => {
  const address = reader.group()
  return address === null ? [] : text(`<span class="tx-url">${escapeHtml(address)}</span>`)
}

/** `\verb|x_1|` and `\lstinline{x_1}`: the first sign ends it too, a brace its fellow. */
const verb: Command = (reader, _, name) => {
  if (name === 'lstinline') reader.option()
  const braced = name === 'lstinline' ? reader.group() : null
  const source = braced ?? reader.take(/([^\sa-zA-Z])(.*?)\1/y)?.[2] ?? ''
  return source ? text(`<code>${escapeHtml(source)}</code>`) : []
}

const today: Command = () => {
  const now = new Date()
  return text(`ngày ${now.getDate()} tháng ${now.getMonth() + 1} năm ${now.getFullYear()}`)
}

/** `\ref` and `\cite` may name what comes later. */
export const withReferences = (html: PreviewHtml, labels: ReadonlyMap<string, string>): PreviewHtml =>
  html
    .replace(/\u0001(\(?)([^\u0002]*)\u0002/g, (_, open, key) => {
      const number = labels.get(key.trim())
      if (!number) return UNKNOWN
      return open ? `(${number})` : number
    })
    .replace(/\u0003([^\u0002]*)\u0002/g, (_, key) => labels.get(key) || key)

const COUNTERS = { arabic: '1', alph: 'a', Alph: 'A', roman: 'i', Roman: 'I' }

const counter =
  (type: string): Command =>
  (reader, { counters }) =>
    text(numeral(counters.get(reader.group()?.trim() ?? '') ?? 0, type))

/** A file that isn't there; those that only keep answers aren't missed. */
const otherFile: Command = (reader) => {
  const name = reader.group()?.trim()
  if (!name || /(?:^|\/)ans/i.test(name)) return []
  const hint = 'Không thấy file này trong thư mục của tài liệu.'
  return block(`<div><span class="tx-imgph">📄 ${escapeHtml(name)}<small>${hint}</small></span></div>`)
}

/** What names something that stands elsewhere: notes, numbers, addresses, files, the day. */
export const MENTIONS: Commands = {
  footnote,
  ...each('ref eqref autoref cref Cref', reference),
  pageref,
  ...each('cite citep citet', cite),
  url,
  href,
  ...each('verb lstinline', verb),
  today,
  the: (reader) => (reader.take(/\\year(?![a-zA-Z])/y) ? text(String(new Date().getFullYear())) : []),
  ...Object.fromEntries(Object.entries(COUNTERS).map(([name, type]) => [name, counter(type)])),
  ...each('input include subfile', otherFile),
}
