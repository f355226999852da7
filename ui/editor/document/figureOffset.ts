import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { NodeSelection } from '@tiptap/pm/state'
import { isNumber, sound } from './attributes'
import { resized, setAttributes } from './pictureFrame'

declare module '@tiptap/core' {
  interface Commands<ReturnType> {
    figureOffset: {
      /** Aligns the selected picture or figure, else the paragraphs. */
      alignHere: (side: 'left' | 'center' | 'right' | 'justify') => ReturnType
    }
  }
}

export const FIGURE_TYPES = ['variationTable', 'graph', 'solid', 'figure']

const offset = (name: 'ox' | 'oy') =>
  sound(isNumber(-10_000, 10_000), {
    default: 0,
    parseHTML: (element: HTMLElement) => Number(element.getAttribute(`data-${name}`)),
    renderHTML: (attributes: Record<string, number>) =>
      attributes[name] ? { [`data-${name}`]: attributes[name] } : {},
  })

/** A millimetre on paper, about. */
const STEP = 4

/** How far, in pixels, a picture or figure has been moved from its place, and the keys that move and scale it. */
export const FigureOffset = Extension.create({
  name: 'figureOffset',
  // Its keys mean the selected picture before they mean the paragraph.
  priority: 200,

  addGlobalAttributes() {
    return [{ types: ['image', ...FIGURE_TYPES], attributes: { ox: offset('ox'), oy: offset('oy') } }]
  },

  addCommands: () => ({
    alignHere:
      (side) =>
      ({ state: { selection }, tr, commands }) => {
        const isPicture = selection instanceof NodeSelection && 'ox' in selection.node.attrs
        if (!isPicture) return side === 'left' ? commands.unsetTextAlign() : commands.setTextAlign(side)
        if (side !== 'justify') tr.setNodeAttribute(selection.from, 'align', side)
        return true
      },
  }),

  addKeyboardShortcuts() {
    const change = (attributes: (node: Node, box: HTMLElement) => Record<string, string | number>) => () => {
      const { state, view } = this.editor
      if (!(state.selection instanceof NodeSelection) || !('ox' in state.selection.node.attrs)) return false
      const { node, from } = state.selection
      const box = (view.nodeDOM(from) as HTMLElement).querySelector<HTMLElement>('.model-box')!
      setAttributes(view, from, attributes(node, box))
      return true
    }
    return {
      'Alt-ArrowLeft': change(({ attrs }) => ({ ox: attrs.ox - STEP })),
      'Alt-ArrowRight': change(({ attrs }) => ({ ox: attrs.ox + STEP })),
      'Alt-ArrowUp': change(({ attrs }) => ({ oy: attrs.oy - STEP })),
      'Alt-ArrowDown': change(({ attrs }) => ({ oy: attrs.oy + STEP })),
      '+': change((node, box) => resized(node, 1.1, box)),
      '-': change((node, box) => resized(node, 1 / 1.1, box)),
    }
  },
})
