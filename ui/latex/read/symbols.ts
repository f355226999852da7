import { always, type Command, type Commands, each, shows } from './command'
import { BREAK, block, END, PAGE_BREAK, type Piece, text } from './flow'

const LOWERED_E = '<span style="position:relative;top:.5ex;margin:0 -.125em 0 -.1667em">E</span>'
const TEX = `T${LOWERED_E}X`
const RAISED_A = '<span style="font-size:.7em;position:relative;top:-.3em;margin:0 -.15em 0 -.3em">A</span>'

const room = (em: number) => shows(`<span style="display:inline-block;width:${em}em"></span>`)
const below = (em: number) => always(block(`<div style="height:${em}em"></div>`))
const fill = (html: string) => always([{ kind: 'fill', html } satisfies Piece])

export const HFILL = '<span class="tx-hfill"></span>'

const SIGNS: Record<string, string> = {
  dots: '…',
  ldots: '…',
  textellipsis: '…',
  textbackslash: '\\',
  textless: '&lt;',
  textgreater: '&gt;',
  textbar: '|',
  textasciitilde: '~',
  textasciicircum: '^',
  textasciigrave: '`',
  textquotedbl: '&quot;',
  textquotesingle: "'",
  textquoteleft: '‘',
  textquoteright: '’',
  textquotedblleft: '“',
  textquotedblright: '”',
  quotedblbase: '„',
  textbullet: '•',
  textendash: '–',
  textemdash: '—',
  textunderscore: '_',
  texteuro: '€',
  euro: '€',
  textsterling: '£',
  pounds: '£',
  textyen: '¥',
  textdong: '₫',
  S: '§',
  P: '¶',
  copyright: '©',
  textcopyright: '©',
  textregistered: '®',
  texttrademark: '™',
  textdegree: '°',
  degree: '°',
  textperthousand: '‰',
  textmu: 'µ',
  dj: 'đ',
  DJ: 'Đ',
  i: 'ı',
  ss: 'ß',
  o: 'ø',
  O: 'Ø',
  ae: 'æ',
  AE: 'Æ',
  abreve: 'ă',
  Abreve: 'Ă',
  acircumflex: 'â',
  Acircumflex: 'Â',
  ecircumflex: 'ê',
  Ecircumflex: 'Ê',
  ocircumflex: 'ô',
  Ocircumflex: 'Ô',
  ohorn: 'ơ',
  Ohorn: 'Ơ',
  uhorn: 'ư',
  Uhorn: 'Ư',
  aa: 'å',
  AA: 'Å',
}

/** Twice in a row it is a quotation mark, as "\lq\lq". */
const quote =
  (name: string, single: string, double: string): Command =>
  (reader) =>
    text(reader.take(new RegExp(`\\\\${name}(?![a-zA-Z])\\s*`, 'y')) ? double : single)

/** What the document may not give another meaning. */
export const SYMBOL_COMMANDS: Commands = {
  LaTeX: shows(`L${RAISED_A}${TEX}`),
  TeX: shows(TEX),
  ...Object.fromEntries(Object.entries(SIGNS).map(([name, sign]) => [name, shows(sign)])),
  lq: quote('lq', '‘', '“'),
  rq: quote('rq', '’', '”'),
  quad: room(1),
  qquad: room(2),
  enspace: room(0.5),
  thinspace: shows('&thinsp;'),
  space: shows(' '),
  indent: room(1.5),
  hfill: fill(HFILL),
  hfil: fill(HFILL),
  dotfill: fill('<span class="tx-dotfill"></span>'),
  hrulefill: fill('<span class="tx-rulefill"></span>'),
  ...each('newline linebreak', always([BREAK])),
  par: always([END]),
  smallskip: below(0.4),
  medskip: below(0.8),
  bigskip: below(1.4),
  ...each('newpage clearpage pagebreak cleardoublepage eject', always(PAGE_BREAK)),
  ...each(
    'noindent raggedright hline True vfill vfil null nopagebreak nobreak ignorespaces ' +
      'relax protect selectfont item itemch arraybackslash leavevmode strut sloppy allowbreak unskip ' +
      'endhead endfoot endfirsthead endlastfoot fi bgroup egroup begingroup endgroup makeatletter makeatother ' +
      'frontmatter mainmatter backmatter hidetextchoice showtextchoice onecolumn twocolumn boldmath unboldmath ' +
      'displaystyle phantomsection switchcolumn columnbreak doublespacing onehalfspacing singlespacing',
    always([]),
  ),
}
