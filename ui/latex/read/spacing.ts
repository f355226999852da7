import { always, type Command, type Commands, each, rendered } from './command'
import { block, paragraphs, paragraphsHtml, text } from './flow'
import { lengthToCss } from './lengths'
import type { Reader } from './reader'
import { HFILL } from './symbols'

/** The rest of the group stands in the middle, or at the right; each paragraph is a block of its own. */
const aligned =
  (open: string): Command =>
  (reader, state) =>
    paragraphs(state.render(reader.rest())).flatMap((html) => block(`${open}${html}</div>`))

/** A length in braces, or bare as TeX's own commands have it. */
const lengthArgument = (reader: Reader): string | null =>
  reader.group() ?? reader.take(/-?[\d.]+\s*(?:cm|mm|in|pt|em|ex)/y)?.[0] ?? null

const vspace: Command = (reader) => {
  const length = lengthArgument(reader)
  if (length === null) return []
  const css = lengthToCss(length) || '1em'
  return css.startsWith('-') ? [] : block(`<div style="height:${css}"></div>`)
}

const hspace: Command = (reader) => {
  const length = lengthArgument(reader)
  if (length === null) return []
  if (/\\fill|\\stretch/.test(length)) return [{ kind: 'fill', html: HFILL }]
  const css = lengthToCss(length) || '1em'
  return css.startsWith('-') ? [] : text(`<span style="display:inline-block;width:${css}"></span>`)
}

const LINE = block('<hr>')

const rule: Command = (reader) => {
  reader.option()
  const [width, height] = [lengthToCss(reader.group() ?? ''), lengthToCss(reader.group() ?? '')]
  if (width === '100.0%') return LINE
  if (!Number.parseFloat(width)) return []
  const size = `width:${width};height:${height || '1px'}`
  return text(`<span style="display:inline-block;vertical-align:middle;${size};background:#000"></span>`)
}

/** Where things stand, and the room and lines between them. */
export const SPACING: Commands = {
  centering: aligned('<div class="tx-center">'),
  raggedleft: aligned('<div style="text-align:right">'),
  centerline: (reader, state) => {
    const html = paragraphsHtml(rendered(reader, state))
    return html ? block(`<div class="tx-center">${html}</div>`) : []
  },
  parbox: (reader, state) => {
    reader.option()
    const width = lengthToCss(reader.group() ?? '') || '48%'
    const html = paragraphsHtml(rendered(reader, state))
    return [{ kind: 'box', html: `<div class="tx-minipage" style="width:${width}">${html}</div>` }]
  },
  ...each('vspace addvspace vskip', vspace),
  ...each('hspace hskip', hspace),
  hrule: always(LINE),
  rule,
}
