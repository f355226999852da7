import type { EditorMark, EditorNode } from '../../editor/document/types'
import { joinScripts } from '../../word/equations/latexTables'
import { type LatexExportContext, mm } from './context'
import { adaptMathLatex } from './formula'
import { addPicture } from './pictures'
import { textSign } from './signs'
import { detectItalicMath } from './typedMath'

const ADDRESS = /(?:https?:\/\/|www\.)\S+/g

/** Running text in which every sign is one that LaTeX prints; a long address ends its line where it may. */
export function escapeLatexText(text: string, onMissing: (sign: string) => void = () => {}): string {
  return escapeSigns(text, onMissing).replace(ADDRESS, (address) =>
    address.replace(/(?<=[^/]\/)(?=[^/])/g, '\\allowbreak{}'),
  )
}

function escapeSigns(text: string, onMissing: (sign: string) => void): string {
  let out = ''
  // A tone typed twice shows once.
  const typed = text.normalize('NFD').replace(/(\p{M})\1+/gu, '$1')
  let last = ''
  for (const sign of typed.normalize('NFC')) {
    const written = textSign(sign)
    if (written === undefined) onMissing(sign)
    // Fonts make a dash of two hyphens, and a quotation mark of two commas.
    else out += sign === last && /[-,']/.test(sign) ? `{}${written}` : written
    last = sign
  }
  // Neighbours such as "x²" and "≥" make one formula.
  return joinScripts(out.replaceAll('$$', ''))
}

/** "#f00" as FF0000; nothing for black and for what is no such colour. */
function colourOf(color: unknown): string {
  const [, short, long] = /^#(?:([\da-f]{3})|([\da-f]{6}))$/i.exec(String(color ?? '').trim()) ?? []
  const full = (long ?? short?.replace(/./g, '$&$&') ?? '').toUpperCase()
  return full === '000000' ? '' : full
}

const WRAPPERS: Record<string, string> = {
  bold: '\\textbf',
  italic: '\\textit',
  underline: '\\uline',
  strike: '\\sout',
  superscript: '\\textsuperscript',
  subscript: '\\textsubscript',
  highlight: '\\hl',
}

function wrap(latex: string, { type, attrs = {} }: EditorMark): string {
  if (type === 'textStyle') {
    const colour = colourOf(attrs.color)
    return colour ? `\\textcolor[HTML]{${colour}}{${latex}}` : latex
  }
  return WRAPPERS[type] ? `${WRAPPERS[type]}{${latex}}` : latex
}

/** Lines and bars go around colours, never within: they measure their text letter by letter. */
const DRAWN = ['underline', 'strike', 'highlight']

/** The text with its marks; the blanks at its ends stay outside. */
function wrapMarksLatex(latex: string, marks: readonly EditorMark[] = []): string {
  const [, before, text, after] = /^(\s*)(.*?)(\s*)$/s.exec(latex)!
  if (!text) return latex
  const order = marks.toSorted((a, b) => Number(DRAWN.includes(a.type)) - Number(DRAWN.includes(b.type)))
  return before + order.reduce(wrap, text) + after
}

const SMALLEST_MM = 5
const TALLEST_MM = 25

async function smallPicture(context: LatexExportContext, node: EditorNode): Promise<string> {
  const picture = await addPicture(context, node)
  if (!picture) return ''
  const height = node.attrs?.hMm || Math.min(TALLEST_MM, Math.max(SMALLEST_MM, picture.hMm))
  return `\\raisebox{-0.3\\height}{\\includegraphics[height=${mm(height)}]{${picture.name}}}`
}

/** The content of a paragraph. */
export async function inlineToLatex(
  context: LatexExportContext,
  nodes: readonly EditorNode[] = [],
): Promise<string> {
  const onMissing = (sign: string) => context.missing.add(`“${sign}”`)
  let out = ''
  for (const node of detectItalicMath(nodes)) {
    if (node.marks?.some(({ type }) => type === 'pageCount')) out += '\\pageref{LastPage}'
    else if (node.text !== undefined) out += wrapMarksLatex(escapeLatexText(node.text, onMissing), node.marks)
    else if (node.type === 'hardBreak') out += out.trim() ? '\\newline\n' : ''
    else if (node.type === 'mathInline') {
      const latex = adaptMathLatex(node.attrs?.latex, onMissing)
      if (latex) out += `$${latex}$`
    } else if (node.attrs?.src !== undefined) out += await smallPicture(context, node)
  }
  return out.replace(/(?:\\newline\n)+$/, '')
}

/** What follows a line's end or an item must not look like its option: "[0;1] là đoạn". */
export const safeStart = (latex: string): string => (/^\s*[[*]/.test(latex) ? `{}${latex}` : latex)
