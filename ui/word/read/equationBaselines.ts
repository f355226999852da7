import { pictureBaselineMm } from '../../editor/document/equationBaseline'

const CENTRED = 'vertical-align:middle'

/** Sets equation pictures that are centred on the line of text onto its baseline instead. */
export function fixMathTypeBaseline(html: string): string {
  if (!html.includes(CENTRED)) return html
  return html.replace(/<img\s[^>]*>/g, (tag) => {
    if (!tag.includes('data-mathtype="1"') || !tag.includes(CENTRED)) return tag
    const src = /\ssrc="([^"]*)"/.exec(tag)?.[1] ?? ''
    const height = Number(/[";\s]height:([\d.]+)mm/.exec(tag)?.[1])
    const depth = pictureBaselineMm(src, height)
    return depth === null ? tag : tag.replace(CENTRED, `vertical-align:-${depth.toFixed(2)}mm`)
  })
}
