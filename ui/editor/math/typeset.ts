import katex from 'katex'
import 'katex/contrib/mhchem'
import { escapeHtml } from '../../common/html'
import { formulaWidthEm } from '../questions/formulaWidth'
import { groupEnd, normalizeMathLatex } from './latexText'
import './letters'
import './typeset.css'

/** Typeset formulas, the least recently used first; bounded by their length, since one formula may be a page long. */
const remembered = new Map<string, string>()
const MEMORY_CHARS = 16_000_000
let rememberedChars = 0

/** The commands that a document defines itself, such as "\\R" for "\\mathbb{R}". */
export type Macros = Readonly<Record<string, string>>

/**
 * The HTML of a formula. Faulty source is shown in place, in red; the source itself stays in a hidden annotation.
 * Never raises.
 */
export function typesetLatex(latex: string, display = false, macros?: Macros): string {
  const key = (display ? 'd' : 'i') + latex + (macros ? JSON.stringify(macros) : '')
  const known = remembered.get(key)
  if (known !== undefined) {
    remembered.delete(key)
    remembered.set(key, known)
    return known
  }
  const html = typeset(latex, display, macros)
  remembered.set(key, html)
  rememberedChars += html.length
  for (const [oldest, old] of remembered) {
    if (rememberedChars <= MEMORY_CHARS) break
    remembered.delete(oldest)
    rememberedChars -= old.length
  }
  return html
}

/** What screen readers say of a formula. It takes the engine as long as the rest. */
export const MATHML = /<span class="katex-mathml">.*?<\/math><\/span>/s

/** A formula that is only seen or measured. */
export const typesetSilently = (latex: string, display = false): string =>
  typesetLatex(latex, display).replace(MATHML, '')

function typeset(latex: string, display: boolean, macros: Macros = {}): string {
  try {
    const clean = hideAccents(withCloseBrackets(normalizeMathLatex(latex)).replace(DECIMAL_COMMA, '{,}'))
    const html = katex.renderToString(display ? clean : asInWord(clean), {
      displayMode: display,
      macros: { ...OWN, '\\arraystretch': rowDistance(clean), ...macros }, // a definition inside a formula would be added to them
      throwOnError: false, // an unknown command is then the only red spot of its formula
      strict: 'ignore',
      maxSize: 50,
    })
    if (!html.startsWith('<span class="katex-error"')) {
      const near = display ? html : withCloseSigns(html)
      const lettered = clean.search(HIDDEN) < 0 ? near : showAccents(near)
      const shown = lettered.replace(SOURCE_IN_HTML, (_, tag) => tag + escapeHtml(latex))
      return formulaWidthEm(latex) < SHORT_EM ? shown.replace('"katex-html"', '"katex-html short"') : shown
    }
  } catch {}
  return `<span class="katex-error" title="Công thức viết chưa đúng cú pháp LaTeX">${escapeHtml(latex)}</span>`
}

/** What the typesetter would draw otherwise. */
const OWN: Macros = {
  // The stroke stands in the middle of the text's sign, which is narrower.
  '\\neq': '\\html@mathml{\\mathrel{\\mathrel{\\mathrlap{\\mkern-1.9mu\\@not}}=}}{\\mathrel{\\char"2260}}',
  '\\lineIntegral': '\\mathop{\\vcenter{\\Large\\textstyle#1}}\\limits',
}

/** In a line of text, what is high is as high as in Word, where lines would else be further apart. */
function asInWord(latex: string): string {
  if (!/\\d(?:frac|isplaystyle)/.test(latex)) return latex
  const source = latex.replace(/\\dfrac *(\w) *(\w)/g, '\\dfrac{$1}{$2}')
  /** Of each group around, whether it stands in the line itself, as a root does, and the base of a power. */
  const inLine = [true]
  /** Unseen rules that make a fraction's lines as high as Word's, by the places where those lines end. */
  const ends = new Map<number, string>()
  let rows = 0
  return source.replace(
    /\\dfrac(?![a-z])|\\displaystyle(\\(?:i{1,3}|oi)nt)\\limits|\\begin|\\end|((?:\\sqrt(?:\[[^\]]*\])?|(?<![a-z}\]^_]))\{)|\\.|[{}]/gs,
    (token, integral: string | undefined, plain: string | undefined, at: number) => {
      if (integral) return `\\lineIntegral{${integral}}`
      if (plain || token === '{') inLine.push(!!plain && inLine.at(-1)!)
      else if (token === '\\begin') rows++
      else if (token === '\\end') rows--
      else if (token === '}') {
        inLine.pop()
        return (ends.get(at) ?? '') + token
      } else if (token === '\\dfrac' && inLine.at(-1)) {
        const over = at + token.length
        const under = groupEnd(source, over)
        const end = groupEnd(source, under)
        const [height, depth] = [source.slice(over, under), source.slice(under, end)].map(moreRoom)
        ends.set(under - 1, `\\rule[-0.25em]{0em}{${1 + height}em}`)
        ends.set(end - 1, `\\rule[${-0.25 - depth}em]{0em}{${1 + depth}em}`)
        if (rows) return '\\rule[-1.2em]{0em}{2.9em}\\dfrac'
      }
      return token
    },
  )
}

/**
 * A fraction is as high whatever letters stand in it; raised signs, lowered ones and brackets each take more room. What is
 * raised at a bracket takes it anyway.
 */
const moreRoom = (line: string): number =>
  0.14 * [/(?<!\)\}?)[\^']/, /_/, /[([|]/].filter((sign) => sign.test(line)).length

/** Rows with scripts or brackets are further apart. */
const rowDistance = (latex: string) => (/\\begin.*[_^(].*\\end/s.test(latex) ? '1.2' : '1.1')

/** Round and square brackets around what is no higher than a line. */
const LOW =
  /\\left([([])((?:[^\\]|\\(?!left|middle|right|[dt]?frac|[dt]?binom|begin|over|under|wide|displaystyle|big))*)\\right([)\]])/g

/** Brackets as broad as those of a text, and as near to what stands before them: "f(x)". */
function withCloseBrackets(latex: string): string {
  if (!latex.includes('\\left')) return latex
  for (let before = ''; before !== latex; ) {
    before = latex
    latex = latex.replace(LOW, '$1$2$3')
  }
  return latex
    .replace(/\\left(?![a-z])/g, '\\mathopen{}\\left')
    .replace(
      /(\\right(?![a-z])\s*(?:\\[a-z]+|\\?.))(\s*[\^_'])?/gi,
      (_, bracket, script = '\\mathclose{}') => bracket + script,
    )
}

/** Else it would stand between two numbers. */
const DECIMAL_COMMA = /(?<=\d),(?=\d)/g

/** Signs in a line of text keep closer to what they join. */
const GAPS: Record<string, string> = {
  'margin-right:0.2778em': 'margin-right:0.2em',
  'margin-right:0.2222em': 'margin-right:0.15em',
}
const withCloseSigns = (html: string) => html.replace(/margin-right:0\.2(?:778|222)em/g, (gap) => GAPS[gap])

/** A formula no longer than this, such as "2*10^6", isn't torn at the end of a line. */
const SHORT_EM = 6

const SOURCE_IN_HTML = /(<annotation encoding="application\/x-tex">)[^<]*/

/** True when the whole source can be typeset. */
export const isValidLatex = (latex: string): boolean => !/katex-error|#cc0000/.test(typesetLatex(latex))

/**
 * KaTeX builds accented letters from pieces, lacks the dot below and the hook, and takes a letter like "ế" for
 * one without height. So Vietnamese letters pass it as letters of a script that it sets whole (Burmese).
 */
const VIETNAMESE = [
  ...'ÀÁÂÃÈÉÊÌÍÒÓÔÕÙÚÝàáâãèéêìíòóôõùúýĂăĐđĨĩŨũƠơƯư',
  ...Array.from({ length: 90 }, (_, i) => String.fromCharCode(0x1ea0 + i)),
]
const STAND_IN = new Map(VIETNAMESE.map((letter, i) => [letter, String.fromCharCode(0x1000 + i)]))
const ANY_VIETNAMESE = new RegExp(`[${VIETNAMESE.join('')}]`, 'g')

const hideAccents = (latex: string) => latex.normalize('NFC').replace(ANY_VIETNAMESE, (c) => STAND_IN.get(c)!)
const HIDDEN = /[\u1000-\u1085]/g
const showAccents = (html: string) => html.replace(HIDDEN, (c) => VIETNAMESE[c.charCodeAt(0) - 0x1000])

/** Editor HTML with every formula typeset; display formulas stand in a block of class "qb-mblock". */
export function renderMathElements(html: string): string {
  if (!/data-type=.?math/.test(html)) return html
  const tree = document.createElement('template')
  tree.innerHTML = html
  typesetWithin(tree.content, typesetLatex)
  return tree.innerHTML
}

/** Typesets the formulas of editor HTML in place. */
export function typesetWithin(tree: ParentNode, typesetOne: typeof typesetSilently): void {
  for (const element of tree.querySelectorAll('[data-type="mathInline"], [data-type="mathBlock"]')) {
    const latex =
      element.getAttribute('data-latex') || element.getAttribute('latex') || element.textContent || ''
    const display = element.getAttribute('data-type') === 'mathBlock'
    const typeset = document.createElement(display ? 'div' : 'span')
    if (display) typeset.className = 'qb-mblock'
    typeset.innerHTML = typesetOne(latex, display)
    element.replaceWith(typeset)
  }
}

/** The same service under the name the question bank knows. */
export const renderMathTags = renderMathElements

/** The other way round: web pages and our own previews keep the source beside what they show, where x² reads "x2". */
export function readTypesetMath(html: string): string {
  if (!html.includes('application/x-tex')) return html
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const source of body.querySelectorAll('annotation[encoding="application/x-tex"]')) {
    const display = source.closest('.katex-display')
    const formula = document.createElement(display ? 'div' : 'span')
    formula.dataset.type = display ? 'mathBlock' : 'mathInline'
    formula.dataset.latex = source.textContent!.trim()
    const shown = display ?? source.closest('.katex') ?? source.closest('math')
    shown?.replaceWith(formula)
  }
  return body.innerHTML
}
