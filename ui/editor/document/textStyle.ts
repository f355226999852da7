import { Extension } from '@tiptap/core'
import { Color, FontFamily, FontSize, TextStyle } from '@tiptap/extension-text-style'
import { isStyle, sound } from './attributes'
import { hexColour } from './colour'
import { cssPixels } from './lengths'

/** Font sizes are kept in points, whatever unit a pasted text brings. */
function pointSize(css: string): string | null {
  const pixels = cssPixels(css)
  return pixels ? `${Math.round(pixels * 7.5) / 10}pt` : null
}

const attribute = (
  name: string,
  css: string,
  read: (style: CSSStyleDeclaration, element: HTMLElement) => string | null,
) => ({
  [name]: sound(isStyle(css), {
    default: null,
    parseHTML: (element: HTMLElement) => read(element.style, element) || null,
    renderHTML: ({ [name]: value }) => (value ? { style: `${css}: ${value}` } : {}),
  }),
})

const Run = TextStyle.extend({
  // As LibreOffice copies coloured text.
  parseHTML() {
    return [...this.parent!()!, { tag: 'font[color]', consuming: false }]
  },
})

/** Font, size and colour of a run of text; the commands come from the ready-made extensions. */
export const TextStyles = Extension.create({
  name: 'textStyles',

  addExtensions() {
    const own = { addGlobalAttributes: () => [] }
    return [Run, FontFamily.extend(own), FontSize.extend(own), Color.extend(own)]
  },

  addGlobalAttributes() {
    return [
      {
        types: ['textStyle'],
        attributes: {
          ...attribute('fontFamily', 'font-family', (style) => style.fontFamily.replace(/"/g, "'")),
          ...attribute('fontSize', 'font-size', (style) => pointSize(style.fontSize)),
          ...attribute('color', 'color', (style, element) =>
            hexColour(style.color || (element.getAttribute('color') ?? '')),
          ),
        },
      },
    ]
  },
})
