import { Extension } from '@tiptap/core'
import { isNumber, sound } from './attributes'

const TYPES = ['paragraph', 'heading']

function factor(css: string): number | null {
  const value = Number.parseFloat(css) / (css.endsWith('%') ? 100 : 1)
  return /^[\d.]+%?$/.test(css) && value > 0 ? value : null
}

/** The line height of single paragraphs, as a factor of their font size; the page sets the rest. */
export const LineHeight = Extension.create({
  name: 'lineHeight',

  addGlobalAttributes() {
    return [
      {
        types: TYPES,
        attributes: {
          lineHeight: sound(isNumber(0.1, 20), {
            default: null,
            parseHTML: (element) => factor(element.style.lineHeight),
            renderHTML: ({ lineHeight }) =>
              lineHeight ? { style: `line-height: ${lineHeight}; --lines: ${lineHeight}` } : {},
          }),
        },
      },
    ]
  },

  addCommands() {
    return {
      setLineHeight:
        (lineHeight) =>
        ({ commands }) =>
          TYPES.map((type) => commands.updateAttributes(type, { lineHeight: factor(lineHeight) })).some(
            Boolean,
          ),
      unsetLineHeight:
        () =>
        ({ commands }) =>
          TYPES.map((type) => commands.resetAttributes(type, 'lineHeight')).some(Boolean),
    }
  },
})
