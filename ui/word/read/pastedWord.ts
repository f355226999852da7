import { escapeHtml } from '../../common/html'
import { parseXml } from '../../common/xml'
import { cssPixels } from '../../editor/document/lengths'
import { indentAttribute } from './indent'
import { ommlMathLatex } from './omml'

/** Comments, and the marks around what only some programs show. */
const MARK = /<!--.*?(?:-->|$)|<!\[(?:if !\w+|endif)\]>/gs
/** Word hides its equations in comments, each with a picture for everybody else that lies on the copying computer. */
const EQUATION = /^<!--\[if gte msEquation \d+\]>(.*)<!\[endif\]-->$/s
const ITS_PICTURE = '<![if !msEquation]>'
/** How Word writes an empty paragraph. */
const EMPTY = /<o:p>(?:&nbsp;|\s)*<\/o:p>/gi
/** The number of a list item, and the wide blanks between it and the text. */
const LIST_BLANKS = /(<[^<>]*>)([^<>]*)<span[^<>]*>(?:&nbsp;|\s)*<\/span>/gi

/** "[1]" in the text and before its note, each leading to the other. */
const NOTE_MARK = /<a\s[^<>]*mso-(?:foot|end)note-id:[^<>]*>.{0,2000}?<\/a>/gis
/** The line above the notes. */
const NOTE_LINE = /<br\s[^<>]*clear=all[^<>]*>\s*<hr\s[^<>]*width="33%"[^<>]*>/gi

const LIST_ITEM = /<p\s[^<>]*mso-list:[^<>]*>/gi
const TWIPS_PER_PX = 15
const LINE_MM = 170

/** How deep an item stands in its list, Word only says in lengths. */
function withDepth(tag: string): string {
  const twips = (length: RegExp) => (cssPixels(length.exec(tag)?.[1] ?? '') ?? 0) * TWIPS_PER_PX
  const edge = { left: twips(/margin-left:\s*([\d.]+\w+)/i), hanging: twips(/text-indent:\s*-([\d.]+\w+)/i) }
  return `<p${indentAttribute(edge, LINE_MM)}${tag.slice(2)}`
}

export interface PastedWord {
  html: string
  /** Pictures that the clipboard only names; they can't be read from there. */
  lostPictures: number
}

/** The HTML that Word puts on the clipboard, with its equations as formulas. HTML of others stays as it is. */
export function readPastedWord(html: string): PastedWord {
  // Copied here, with the equations and pictures that Word would find in it.
  if (html.includes('data-pm-slice')) return { html, lostPictures: 0 }
  const read = readEquations(html)
    .replace(EMPTY, '')
    .replace(LIST_ITEM, withDepth)
    .replace(NOTE_LINE, '')
    .replace(NOTE_MARK, (mark) => `<sup>${mark.replace(/<[^<>]*>|[[\]\s]/g, '')}</sup>`)
    .replace(LIST_BLANKS, (whole, tag, number) =>
      /mso-list:\s*Ignore/i.test(tag) ? `${tag}${number} ` : whole,
    )
  return { html: read, lostPictures: read.match(/<img\s(?:[^<>]*\s)?src="?file:/gi)?.length ?? 0 }
}

function readEquations(html: string): string {
  let read = ''
  /** What stands before it has been read. */
  let at = 0
  /** How many marks deep a picture of an equation goes. */
  let depth = 0
  for (const { 0: mark, index } of html.matchAll(MARK)) {
    const end = index + mark.length
    if (depth) {
      if (mark.startsWith('<![')) depth += mark === '<![endif]>' ? -1 : 1
      if (!depth) at = end
      continue
    }
    const equation = EQUATION.exec(mark)?.[1]
    if (equation === undefined && mark !== ITS_PICTURE) continue
    read += html.slice(at, index)
    at = index
    if (equation === undefined) depth = 1
    else {
      read += formulaHtml(equation)
      at = end
    }
  }
  return read + html.slice(at)
}

function formulaHtml(source: string): string {
  const xml = source
    // HTML elements around the runs only shape their look.
    .replace(/<(?!\/?m:)[^<>]*>/g, '')
    .replaceAll('&nbsp;', ' ')
    .replace(/(<m:r>(?:<m:rPr>(?:(?!<m:r>).)*?<\/m:rPr>)?)([^<]+)/gs, '$1<m:t>$2</m:t>')
  const equation = parseXml(`<m:e>${xml}</m:e>`)
  const latex = equation && ommlMathLatex(equation)
  return latex ? `<span data-type="mathInline" data-latex="${escapeHtml(latex)}"></span>` : ''
}
