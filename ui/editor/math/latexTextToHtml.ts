import { cleanHtml } from '../../common/cleanHtml'
import type { EditorHtml } from '../document/types'
import { dollarTextToHtml } from './dollarText'
import { markdownToHtml } from './markdown'

const FORMULA = /(?<!\\)\$\$[\s\S]+?\$\$|\\\[[\s\S]+?\\\]|\\\([\s\S]+?\\\)/g

/** One way of writing formulas, each in one line. */
const withDollars = (text: string, isInline: boolean): string =>
  text
    .replace(FORMULA, (formula) => {
      const latex = formula.slice(2, -2).replace(/\s+/g, ' ').trim()
      if (formula.startsWith('\\(')) return `$${latex}$`
      return isInline ? `$\\displaystyle ${latex}$` : `\n$$${latex}$$\n`
    })
    .replace(/<br\s*\/?>|\r\n?/gi, '\n')
    .replace(/\*\*([^*\n]+)\*\*/g, '<b>$1</b>')

/** The tags that an AI may use in a text; the rest stays text. */
const withTags = (html: EditorHtml): EditorHtml =>
  html.replace(/"[^"]*"|&lt;(\/?(?:b|i|u|em|strong|sup|sub))\s*&gt;/gi, (found, tag) =>
    tag ? `<${tag}>` : found,
  )

const toBlocks = (text: string): EditorHtml => cleanHtml(withTags(dollarTextToHtml(text)))

/** A text with formulas between dollar signs, as AIs write it, to stand inside a paragraph. */
export const latexTextToHtml = (text: string): EditorHtml =>
  toBlocks(withDollars(text, true))
    .replaceAll('</p><p>', '<br>')
    .replace(/^<p>|<\/p>$/g, '')

/** The same as paragraphs, with Markdown tables as tables and display formulas on lines of their own. */
export const latexTextToBlocks = (text: string): EditorHtml =>
  markdownToHtml(withDollars(text, false), {
    paragraphs: (lines) => toBlocks(lines.join('\n')),
    cell: latexTextToHtml,
  })
