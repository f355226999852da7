import { toBase64 } from '../../common/bytes'

const WIDEST_PX = 560

/** A drawing inside a text, as a picture in a paragraph of its own: as such it runs nothing and loads nothing. */
export function svgPicture(svg: Element): Element {
  const told = svg.getAttribute('width') ?? '%'
  const drawn = svg.getAttribute('viewBox')?.split(/[\s,]+/)[2] ?? ''
  const width = Number.parseFloat(told.endsWith('%') ? drawn : told)
  svg.removeAttribute('style')
  const picture = svg.ownerDocument.createElement('img')
  const text = new XMLSerializer().serializeToString(svg)
  picture.src = `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(text))}`
  picture.setAttribute('width', String(Math.round(Math.min(width || 300, WIDEST_PX))))
  const paragraph = svg.ownerDocument.createElement('p')
  paragraph.style.textAlign = 'center'
  paragraph.append(picture)
  return paragraph
}
