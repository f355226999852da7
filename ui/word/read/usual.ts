import type { PageSetup } from '../../editor/document/types'
import type { Block } from './blocks'

/** What most of a document's text has in common: its page says that. */
export type Usual = Required<Pick<PageSetup, 'fontPt' | 'lineHeight' | 'belowPt'>>

/** How much larger the letters of headings are here, in points. */
const HEADINGS: Record<string, number> = { h1: 3, h2: 1, h3: 0 }

const TAG = /<(\/?)(p|h[1-3]|span)\b([^>]*)>/g

/** The same HTML, in which only what differs from the rest of its document has a size, a distance or a line height. */
export function withoutUsual(block: Block, { fontPt, lineHeight, belowPt }: Usual): Block {
  if (!/data-below=|line-height:|font-size:/.test(block)) return block
  let size = `font-size:${fontPt}pt`
  const spans: boolean[] = []
  return block.replace(TAG, (tag, slash, name, attributes: string) => {
    if (name === 'span') {
      if (slash) return spans.pop() ? tag : ''
      const left = withoutStyle(attributes, size)
      spans.push(left !== '')
      return left && `<span${left}>`
    }
    if (slash) return tag
    size = `font-size:${fontPt + (HEADINGS[name] ?? 0)}pt`
    const own = withoutStyle(attributes, `line-height:${lineHeight}`)
    return `<${name}${own.replace(` data-below="${belowPt}"`, '')}>`
  })
}

/** The attributes without one declaration of their style; the style goes when it holds no other. */
const withoutStyle = (attributes: string, declaration: string): string =>
  attributes.replace(/ style="([^"]*)"/, (_, style: string) => {
    const left = style.split(';').filter((one) => one && one !== declaration)
    return left.length ? ` style="${left.join(';')}"` : ''
  })
