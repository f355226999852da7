import katex from 'katex'
import { expect, test } from 'vitest'
import { escapeHtml } from '../../common/html'
import { parseXml } from '../../common/xml'
import {
  ARROW_NAMES,
  OMML_ACCENTS,
  OMML_DELIMITERS,
  OMML_NARY_COMMANDS,
  UNICODE_TO_LATEX,
} from '../equations/latexTables'
import { PREFIXES } from './names'
import { ommlMathLatex } from './omml'
import { part } from './testing/wordFile'

/** Elements without their prefix: `<f><num>…` for `<m:f><m:num>…`. */
function latexOf(omml: string): string {
  const prefixed = omml.replace(/<(\/?)(?=\w)(?!w:)/g, '<$1m:').replace(/ val=/g, ' m:val=')
  const document = parseXml(part('w:p', `<m:oMath>${prefixed}</m:oMath>`), PREFIXES)
  return ommlMathLatex(document!.children[0])
}

const r = (text: string) => `<r><t>${escapeHtml(text)}</t></r>`
const upright = (text: string) => `<r><rPr><nor/></rPr><t>${escapeHtml(text)}</t></r>`
const e = (...content: string[]) => `<e>${content.join('')}</e>`
const delimited = (open: string, close: string, content: string) =>
  `<d><dPr><begChr val="${open}"/><endChr val="${close}"/></dPr>${content}</d>`
const over = (character: string, base: string) =>
  `<acc><accPr><chr val="${character}"/></accPr>${e(r(base))}</acc>`
const group = (character: string, position: string, content: string) =>
  `<groupChr><groupChrPr><chr val="${character}"/>${position}</groupChrPr>${e(content)}</groupChr>`
const half = `<f><num>${r('1')}</num><den>${r('2')}</den></f>`
const squared = (base: string) => `<sSup>${e(base)}<sup>${r('2')}</sup></sSup>`

test.each([
  ['exponents', squared(r('x')) + squared(r('ab')), 'x^{2}{ab}^{2}'],
  [
    'substances stand upright',
    `${upright('2FeC')}<sSub>${e(upright('l'))}<sub>${r('3')}</sub></sSub>${upright('(aq)→')}`,
    '2\\mathrm{FeCl}_{3}(\\mathrm{aq})\\to',
  ],
  ['points and numbers do not', r('x∈') + upright('R') + upright('ABC') + upright('Max'), 'x\\in RABCMax'],
  ['a prime is raised by itself', `<sSup>${e(r('f'))}<sup>${r('′')}</sup></sSup>`, "f'"],
  ['a prime after an exponent', squared(r('x')) + r('′'), "x^{2}{}'"],
  ['degrees and minutes', r('30°′'), "30^\\circ {}'"],
  ['a fraction', `<f><num>${r('a')}</num><den>${r('b')}</den></f>`, '\\dfrac{a}{b}'],
  [
    'a fraction in a line',
    `<f><fPr><type val="lin"/></fPr><num>${r('a+b')}</num><den>${r('c')}</den></f>`,
    '{a+b}/c',
  ],
  [
    'signs and digits as they are typed',
    r('a²⩽10⁻¹²') + r('A⊄B') + r('2½'),
    'a^{2}\\leqslant 10^{-12}A\\not\\subset B2\\dfrac{1}{2}',
  ],
  [
    'what is crossed out has no frame',
    `<borderBox><borderBoxPr>${['hideTop', 'hideBot', 'hideLeft', 'hideRight', 'strikeBLTR'].map((name) => `<${name} val="1"/>`).join('')}</borderBoxPr>${e(r('x'))}</borderBox>`,
    '\\cancel{x}',
  ],
  [
    'the number of an equation',
    `<eqArr>${e(r('a=b#') + delimited('(', ')', e(r('1.2'))))}</eqArr>`,
    'a=b\\qquad \\left(1.2\\right)',
  ],
  ['a hidden degree', `<rad><radPr><degHide/></radPr><deg>${r('3')}</deg>${e(r('x'))}</rad>`, '\\sqrt{x}'],
  ['a cube root', `<rad><deg>${r('3')}</deg>${e(r('x'))}</rad>`, '\\sqrt[3]{x}'],
  [
    'a system of equations, without the marks that align it',
    delimited('{', '', e(`<eqArr>${e(r('x&=1'))}${e(r('y&=2'))}</eqArr>`)),
    '\\begin{cases}x=1\\\\y=2\\end{cases}',
  ],
  [
    'a matrix with its column to the left',
    `<m><mPr><mcs><mc><mcPr><mcJc val="left"/></mcPr></mc></mcs></mPr><mr>${e(r('x'))}</mr><mr>${e(r('y'))}</mr></m>`,
    '\\begin{array}{l}x\\\\y\\end{array}',
  ],
  ['several parts between brackets', delimited('[', ')', e(r('a')) + e(r('b'))), '\\left[a\\mid b\\right)'],
  ['an unknown bracket', delimited('⟅', ')', e(r('a'))), '\\left.⟅a\\right)'],
  [
    'a sum and an integral',
    `<nary><naryPr><chr val="∑"/></naryPr><sub>${r('i=1')}</sub><sup>${r('n')}</sup>${e(r('i'))}</nary>` +
      `<nary><naryPr><supHide/></naryPr><sub>${r('D')}</sub><sup>${r('x')}</sup>${e(r('f'))}</nary>`,
    '\\sum\\limits_{i=1}^{n} i\\int_{D} f',
  ],
  [
    'a limit',
    `<func><fName><limLow>${e(r('lim'))}<lim>${r('x→0')}</lim></limLow></fName>${e(r('x'))}</func>`,
    '\\lim\\limits_{x\\to 0} x',
  ],
  [
    'arrows over one letter and over two',
    over('\u20d7', 'u') + over('\u20d7', 'AB'),
    '\\vec{u}\\overrightarrow{AB}',
  ],
  [
    'bars, however they were written',
    ['\u0304', '\u0305', '\u203e', '¯', '\u033f'].map((c) => over(c, 'z')).join(''),
    '\\bar{z}\\overline{z}\\overline{z}\\overline{z}\\overline{\\overline{z}}',
  ],
  [
    'half an arrow, and a mark without a name',
    over('\u20d1', 'v') + over('\u0309', 'x'),
    '\\overrightharpoon{v}\\overset{\\char"309}{x}',
  ],
  [
    'arrows with text above and below, and one over letters',
    group('⇒', '', r('t°')) +
      group('→', '<pos val="top"/>', r('xt')) +
      group('→', '<pos val="top"/>', r('AB')),
    '\\xRightarrow{t^\\circ}\\xrightarrow[xt]{}\\overrightarrow{AB}',
  ],
  [
    'fractions in scripts are small',
    `<sSup>${e(r('x'))}<sup>${half}</sup></sSup>${half}`,
    'x^{\\frac{1}{2}}\\dfrac{1}{2}',
  ],
  ['functions', r('sin x+cosx') + r('log') + r('5'), '\\sin x+cosx\\log 5'],
  ['signs', r('x ≤ 90°'), 'x \\le 90^\\circ'],
  ['an integral sign without a frame', r('∫f') + r('60\u2005m'), '\\int f60~m'],
  ['words keep their blanks', r('x') + upright(' với ') + r('y'), 'x\\text{ với }y'],
  ['signs among words', r('vì a ≠ b'), '\\text{vì a }\\ne \\text{ b}'],
  ['what LaTeX would take for commands', r('5%_#$&~^'), '5\\%\\_\\#\\$\\&\\sim \\text{\\textasciicircum}'],
  [
    'the same between words',
    upright('giá 5% {a_b} ~^'),
    '\\text{giá 5\\% \\{a\\_b\\} \\textasciitilde \\textasciicircum }',
  ],
  ['sets of numbers', '<r><rPr><scr val="double-struck"/></rPr><t>R</t></r>', '\\mathbb{R}'],
  ['mathematical italics and invisible signs', r('𝑥\u2061𝛼'), 'x\\alpha'],
  ['Word’s own runs, inserted ones too', '<w:ins><w:r><w:t>với</w:t></w:r></w:ins>', '\\text{với}'],
  ['nothing', '<r><t></t></r>', ''],
])('%s', (_, omml, latex) => {
  expect(latexOf(omml)).toBe(latex)
})

test('whatever a formula holds can be typeset', () => {
  const ascii = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i))
  const characters = [...ascii, ...UNICODE_TO_LATEX.keys(), 'ế', '⟅']
  const each = (table: Map<string, string>, element: string, content: string) =>
    ['?', 'constructor', ...table.keys()].map(
      (c) => `<${element}><${element}Pr><chr val="${escapeHtml(c)}"/></${element}Pr>${content}</${element}>`,
    )
  const formulas = [
    ...characters.flatMap((c) => [r(c), upright(`à ${c} b`), squared(r(c)), squared(r('x')) + r(c)]),
    ...[...OMML_DELIMITERS.keys(), 'constructor'].map((c) =>
      delimited(escapeHtml(c), escapeHtml(c), e(r('x'))),
    ),
    ...each(OMML_NARY_COMMANDS, 'nary', `<sub>${r('a')}</sub>${e(r('x'))}`),
    ...each(OMML_ACCENTS, 'acc', e(r('AB'))),
    ...each(ARROW_NAMES, 'groupChr', e(r('AB'))),
  ]
  const faulty = formulas.map(latexOf).filter((latex) => {
    try {
      katex.renderToString(latex, { strict: 'ignore' })
      return false
    } catch {
      return true
    }
  })
  expect(faulty).toEqual([])
})
