import { Image as BaseImage } from '@tiptap/extension-image'
import { isOwnPicture } from '../../common/ownPicture'
import { isNumber, isOneOf, sound } from './attributes'
import { cssPixels } from './lengths'
import { framedView } from './pictureFrame'

const ALIGNMENTS = ['left', 'center', 'right']

const pixels = (name: 'width' | 'height') =>
  sound(isNumber(1, 20_000), {
    default: null,
    parseHTML: (element: HTMLElement) =>
      // Not the number of a percentage, which is no size.
      Number(element.getAttribute(name)) || cssPixels(element.style[name]),
  })

const size = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) => ({ width, height })

/** A picture in a block of its own; beside text it floats. */
export const Image = BaseImage.extend({
  addAttributes() {
    return {
      src: sound(isOwnPicture, { default: null, parseHTML: (element) => element.getAttribute('src') }),
      width: pixels('width'),
      height: pixels('height'),
      align: sound(isOneOf(...ALIGNMENTS), {
        default: 'center',
        parseHTML: (element) => element.dataset.align || element.style.float,
        renderHTML: ({ align }) => (align === 'center' ? {} : { 'data-align': align }),
      }),
    }
  },

  parseHTML() {
    return [{ tag: 'img[src]:not([data-mathtype])' }]
  },

  renderHTML({ node, HTMLAttributes }) {
    return ['img', { src: node.attrs.src, ...HTMLAttributes }]
  },

  addNodeView() {
    return (props) =>
      framedView(props, {
        draw({ attrs }, box) {
          const image = box.querySelector('img') ?? box.appendChild(document.createElement('img'))
          if (attrs.src && image.getAttribute('src') !== attrs.src) image.src = attrs.src
          // Narrower where it would be taller than its page.
          const limit = () => {
            const { width, height } = attrs.width && attrs.height ? attrs : size(image)
            box.style.maxWidth = `min(100%, calc(var(--tallest, 100000px) * ${width / height || 1}))`
          }
          image.onload = limit
          limit()
          image.style.width = attrs.width ? `${attrs.width}px` : ''
          // The ratio keeps the place of a picture that is still being decoded, also when the page is narrower.
          image.style.aspectRatio = attrs.width && attrs.height ? `${attrs.width} / ${attrs.height}` : ''
        },
      })
  },
})
