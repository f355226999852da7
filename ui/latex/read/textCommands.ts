import { escapeHtml } from '../../common/html'
import { backgroundColour, latexColour, modelColour } from './colours'
import { always, type Command, type Commands, each, rendered, skipping, wrapping } from './command'
import { block, type Flow, lineHtml, paragraphs, paragraphsHtml, styled, text, wrap } from './flow'
import { typesetFormula } from './formulas'
import { lengthToCss } from './lengths'
import { numeral } from './numerals'
import type { Reader } from './reader'
import type { RenderState } from './state'

const SIZE_COMMANDS = {
  tiny: '.55em',
  scriptsize: '.7em',
  footnotesize: '.8em',
  small: '.9em',
  normalsize: '1em',
  large: '1.2em',
  Large: '1.44em',
  LARGE: '1.73em',
  huge: '2.07em',
  Huge: '2.49em',
}

const FONT_SWITCHES = {
  'bf bfseries': 'font-weight:bold',
  'it itshape em': 'font-style:italic',
  'sl slshape': 'font-style:oblique',
  'tt ttfamily': 'font-family:monospace',
  'sc scshape': 'font-variant:small-caps',
  sffamily: 'font-family:Arial,sans-serif',
  upshape: 'font-style:normal',
  mdseries: 'font-weight:normal',
  normalfont: 'font-weight:normal;font-style:normal',
  'rm rmfamily': '',
}

/** A declaration holds until its group ends. */
const declaration =
  (css: string): Command =>
  (reader, state) =>
    styled(state.render(reader.rest()), css)

const declarations: Commands = {
  ...Object.fromEntries(
    Object.entries(SIZE_COMMANDS).map(([name, size]) => [name, declaration(`font-size:${size}`)]),
  ),
  ...Object.assign({}, ...Object.entries(FONT_SWITCHES).map(([names, css]) => each(names, declaration(css)))),
}

/** The rest of the group stands in the middle, or at the right; each paragraph is a block of its own. */
const aligned =
  (open: string): Command =>
  (reader, state) =>
    paragraphs(state.render(reader.rest())).flatMap((html) => block(`${open}${html}</div>`))

/** A colour, given by name or as "[HTML]{0B4EA2}"; null without one. */
function colourArgument(reader: Reader, { colours }: RenderState, isBackground = false): string | null {
  const model = reader.option()
  const value = reader.group()
  if (value === null) return null
  if (model) return modelColour(model.trim(), value)
  return isBackground ? backgroundColour(value, colours) : latexColour(value, colours)
}

const colour: Command = (reader, state) => {
  const value = colourArgument(reader, state)
  return styled(state.render(reader.rest()), value ? `color:${value}` : '')
}

const textcolor: Command = (reader, state) => {
  const value = colourArgument(reader, state)
  return styled(rendered(reader, state), value ? `color:${value}` : '')
}

const boxed = (css: string, flow: Flow): Flow =>
  text(`<span style="${css};padding:1px 4px">${lineHtml(flow)}</span>`)

const colorbox: Command = (reader, state) => {
  const background = colourArgument(reader, state, true)
  return background === null ? [] : boxed(`background:${background || 'none'}`, rendered(reader, state))
}

const fcolorbox: Command = (reader, state) => {
  const frame = colourArgument(reader, state)
  const background = colourArgument(reader, state, true)
  if (background === null) return []
  const css = `border:1px solid ${frame || '#000'};background:${background || 'none'}`
  return boxed(css, rendered(reader, state))
}

/** Its text stays in one line; lines cut by `\\` are set one below the other. */
const stacked: Command = (reader, state) => {
  reader.option()
  return text(`<span class="tx-stack">${lineHtml(rendered(reader, state))}</span>`)
}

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
  if (/\\fill|\\stretch/.test(length)) return [{ kind: 'fill', html: '<span class="tx-hfill"></span>' }]
  const css = lengthToCss(length) || '1em'
  return css.startsWith('-') ? [] : text(`<span style="display:inline-block;width:${css}"></span>`)
}

const footnote: Command = (reader, state) => {
  const note = reader.group()
  if (note === null) return []
  const at = state.footnotes.push('')
  state.footnotes[at - 1] = lineHtml(state.render(note))
  return text(`<sup class="tx-fn">${at}</sup>`)
}

const inMath =
  (name: string): Command =>
  (reader, state) => {
    const values: string[] = []
    const options = reader.option()
    for (const _ of name === 'SI' || name === 'qty' ? [1, 2] : [1]) values.push(`{${reader.group() ?? ''}}`)
    const option = options === null ? '' : `[${options}]`
    return text(typesetFormula(state, `\\${name}${option}${values.join('')}`))
  }

const reference: Command = (reader, _, name) => {
  const key = reader.group() ?? ''
  return text(`\u0001${name === 'eqref' ? '(' : ''}${escapeHtml(key)}\u0002`)
}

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

/** `\verb|x_1|`: the first sign ends it too. */
const verb: Command = (reader) => {
  const [, , source = ''] = reader.take(/([^\sa-zA-Z])(.*?)\1/y) ?? []
  return source ? text(`<code>${escapeHtml(source)}</code>`) : []
}

const today: Command = () => {
  const now = new Date()
  return text(`ngày ${now.getDate()} tháng ${now.getMonth() + 1} năm ${now.getFullYear()}`)
}

const LINE = '<hr>'

const plain = wrapping('<span>', '</span>', 2)

export const TEXT_COMMANDS: Commands = {
  ...declarations,
  color: colour,
  textcolor,
  colorbox,
  fcolorbox,
  textbf: wrapping('<b>', '</b>'),
  ...each('textit emph textsl', wrapping('<i>', '</i>')),
  ...each('underline uline', wrapping('<u>', '</u>')),
  ...each('sout st', wrapping('<s>', '</s>')),
  texttt: wrapping('<code>', '</code>'),
  hl: wrapping('<span style="background:#ffeb3b">', '</span>'),
  textsc: wrapping('<span style="font-variant:small-caps">', '</span>'),
  textsf: wrapping('<span style="font-family:Arial,sans-serif">', '</span>'),
  ...each('textrm textup textnormal textmd mbox hbox text makebox raisebox', plain),
  raisebox: (reader, state) => {
    reader.group()
    return plain(reader, state, 'raisebox')
  },
  ...each('scalebox resizebox rotatebox', (reader, state, name) => {
    reader.option()
    reader.group()
    if (name.startsWith('resizebox')) reader.group()
    return rendered(reader, state)
  }),
  textsuperscript: wrapping('<sup>', '</sup>'),
  textsubscript: wrapping('<sub>', '</sub>'),
  ...each('fbox framebox boxed', (reader, state) => {
    reader.option()
    reader.option()
    return text(`<span class="tx-fbox">${lineHtml(rendered(reader, state))}</span>`)
  }),
  textcircled: wrapping('<span class="tx-circled">', '</span>'),
  phantom: wrapping('<span style="visibility:hidden">', '</span>'),
  hphantom: wrapping('<span style="visibility:hidden">', '</span>'),
  ...each('thead makecell shortstack', stacked),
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
  ...Object.fromEntries(
    Object.entries({ arabic: '1', alph: 'a', Alph: 'A', roman: 'i', Roman: 'I' }).map(([name, type]) => [
      name,
      (reader: Reader, { counters }: RenderState) =>
        text(numeral(counters.get(reader.group()?.trim() ?? '') ?? 0, type)),
    ]),
  ),
  footnote,
  url,
  href,
  verb,
  today,
  the: (reader) => (reader.take(/\\year(?![a-zA-Z])/y) ? text(String(new Date().getFullYear())) : []),
  ...each('ref eqref pageref autoref', reference),
  ...each('cite citep citet', cite),
  ...each('SI si qty unit num ang ce pu ensuremath', (reader, state, name) =>
    inMath(name)(reader, state, name),
  ),
  multicolumn: (reader, state) => {
    reader.group()
    reader.group()
    return rendered(reader, state)
  },
  hrule: always(block(LINE)),
  rule: (reader) => {
    reader.option()
    const [width, height] = [lengthToCss(reader.group() ?? ''), lengthToCss(reader.group() ?? '')]
    if (width === '100.0%') return block(LINE)
    if (!Number.parseFloat(width)) return []
    const size = `width:${width};height:${height || '1px'}`
    return text(`<span style="display:inline-block;vertical-align:middle;${size};background:#000"></span>`)
  },
  ...each(
    'pagestyle thispagestyle pagenumbering usepackage documentclass usetikzlibrary usepgfplotslibrary ' +
      'pgfplotsset tikzset bibliographystyle bibliography hypersetup graphicspath geometry newgeometry setlist ' +
      'Closesolutionfile Loigiai ifhidden linespread index nocite ' +
      'captionsetup sisetup theoremstyle usetkzobj titleformat fancyhf lhead rhead chead lfoot rfoot cfoot hyphenation ' +
      'setmainfont pdfmapfile fontfamily fontseries fontshape fontencoding vphantom rowcolor cellcolor bibitem',
    skipping(1),
  ),
  ...each('setlength addtolength settowidth', (reader) => {
    reader.argument()
    reader.group()
    return []
  }),
  ...each('setkeys fontsize DeclareSIUnit', skipping(2)),
  ...each('input include subfile', (reader) => {
    const name = reader.group()?.trim()
    if (!name || /^ans|(?:^|\/)ans\//i.test(name)) return []
    return block(
      `<div><span class="tx-imgph">📄 ${escapeHtml(name)}<small>Phần này nằm ở một file khác. Mở file đó để xem.</small></span></div>`,
    )
  }),
  Opensolutionfile: (reader) => {
    reader.group()
    reader.option()
    return []
  },
}
