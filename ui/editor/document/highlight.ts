import { Highlight as BaseHighlight } from '@tiptap/extension-highlight'
import { isStyle, sound } from './attributes'
import { hexColour, wordHighlightColour } from './colour'

export const Highlight = BaseHighlight.extend({
  addAttributes() {
    return {
      color: sound(isStyle('background-color'), {
        default: '#ffff00',
        parseHTML: (element) =>
          wordHighlightColour(element.dataset.color ?? '') ||
          hexColour(element.style.backgroundColor) ||
          '#ffff00',
        renderHTML: ({ color }) => ({
          'data-color': color,
          style: `background-color: ${color}`,
        }),
      }),
    }
  },
}).configure({ multicolor: true })
