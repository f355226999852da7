import { backgroundColour, latexColour, modelColour } from './colours'
import { type Command, type Commands, each, rendered, wrapping } from './command'
import { type Flow, lineHtml, styled, text } from './flow'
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

const framed: Command = (reader, state) => {
  reader.option()
  reader.option()
  return text(`<span class="tx-fbox">${lineHtml(rendered(reader, state))}</span>`)
}

const plain = wrapping('<span>', '</span>', 2)
const unseen = wrapping('<span style="visibility:hidden">', '</span>')

/** Fonts, sizes, colours and frames. */
export const LOOKS: Commands = {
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
  textsuperscript: wrapping('<sup>', '</sup>'),
  textsubscript: wrapping('<sub>', '</sub>'),
  textcircled: wrapping('<span class="tx-circled">', '</span>'),
  ...each('textrm textup textnormal textmd mbox hbox text makebox', plain),
  raisebox: (reader, state, name) => {
    reader.group()
    return plain(reader, state, name)
  },
  ...each('scalebox resizebox rotatebox', (reader, state, name) => {
    reader.option()
    reader.group()
    if (name.startsWith('resizebox')) reader.group()
    return rendered(reader, state)
  }),
  ...each('fbox framebox boxed', framed),
  ...each('phantom hphantom', unseen),
  ...each('thead makecell shortstack', stacked),
  // What stands on both sides of a line through the cell.
  ...each('diagbox backslashbox slashbox', (reader, state) => {
    reader.option()
    return [...rendered(reader, state), ...text(' / '), ...rendered(reader, state)]
  }),
}
