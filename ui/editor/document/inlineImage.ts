import { Node } from '@tiptap/core'
import { isOwnPicture } from '../../common/ownPicture'
import { isNumber, isText, sound } from './attributes'
import { pictureBaselineMm } from './equationBaseline'
import { inlineFrame } from './inlineFrame'

const isSize = isNumber(0, 1000)

const millimetres = (css: string): number | null => (css.endsWith('mm') ? Number.parseFloat(css) : null)

function baselineShift(src: string, heightMm: number | null): number | null {
  const depth = pictureBaselineMm(src, heightMm)
  return depth === null ? null : -Math.round(depth * 100) / 100
}

/** A picture standing in the line of text, such as an equation from Word. */
export const InlineImage = Node.create({
  name: 'inlineImage',
  group: 'inline',
  inline: true,
  atom: true,

  addAttributes() {
    return {
      src: sound(isOwnPicture, { default: null, parseHTML: (element) => element.getAttribute('src') }),
      wMm: sound(isSize, { default: null, parseHTML: (element) => millimetres(element.style.width) }),
      hMm: sound(isSize, { default: null, parseHTML: (element) => millimetres(element.style.height) }),
      /** The shift of the baseline in millimetres; none means the middle. */
      va: sound(isNumber(-500, 500), {
        default: null,
        parseHTML: (element) =>
          millimetres(element.style.verticalAlign) ??
          baselineShift(element.getAttribute('src') ?? '', millimetres(element.style.height)),
      }),
      /** The equation as text. */
      alt: sound(isText, { default: null, parseHTML: (element) => element.getAttribute('data-alt') }),
    }
  },

  parseHTML() {
    return [{ tag: 'img[data-mathtype]' }]
  },

  renderHTML({ node }) {
    const { src, wMm, hMm, va, alt } = node.attrs
    const image = document.createElement('img')
    if (src) image.setAttribute('src', src)
    image.setAttribute('data-mathtype', '1')
    image.setAttribute('class', 'inline-img')
    // Written as text, because readers of a saved document search it in exactly this form.
    image.setAttribute(
      'style',
      [
        wMm && `width:${wMm}mm`,
        hMm && `height:${hMm}mm`,
        `vertical-align:${va === null ? 'middle' : `${va}mm`}`,
      ]
        .filter(Boolean)
        .join(';'),
    )
    if (alt !== null) image.setAttribute('data-alt', alt)
    return image
  },

  addNodeView: () => inlineFrame,
})
