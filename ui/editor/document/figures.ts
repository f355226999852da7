import { Node } from '@tiptap/core'
import type { Node as DocumentNode } from '@tiptap/pm/model'
import { NodeSelection } from '@tiptap/pm/state'
import type { FigureNodeType } from '../../figures/types'
import { isNumber, isOneOf, isText, sound } from './attributes'
import { request } from './events'
import { drawFigure } from './figureDrawing'
import { framedView } from './pictureFrame'

/** A drawing as wide as a street, or with a million corners, would take for ever. What else is wrong shows when it is drawn. */
function isModel(value: unknown): boolean {
  if (typeof value !== 'object') return false
  const { widthMm = 70, n = 3 } = (value ?? {}) as { widthMm?: unknown; n?: unknown }
  return isNumber(1, 1000)(widthMm) && isNumber(3, 30)(n)
}

function readModel(element: HTMLElement): unknown {
  try {
    return JSON.parse(element.getAttribute('data-model') ?? 'null')
  } catch {
    return null
  }
}

function edit(node: DocumentNode, pos: number): boolean {
  const { data, source } = node.attrs
  request('model:edit', { pos, type: node.type.name as FigureNodeType, data, source })
  return true
}

/** A figure drawn from its model; it keeps the text it was built from, so that its dialog opens on it again. */
const figureNode = (name: FigureNodeType) =>
  Node.create({
    name,
    group: 'block',
    atom: true,
    draggable: true,

    addAttributes() {
      return {
        data: sound(isModel, {
          default: null,
          parseHTML: readModel,
          renderHTML: ({ data }) => ({ 'data-model': JSON.stringify(data) }),
        }),
        source: sound(isText, {
          default: '',
          parseHTML: (element) => element.getAttribute('data-source') ?? '',
          renderHTML: ({ source }) => ({ 'data-source': source }),
        }),
        /** Per cent of the size that the model asks for. */
        scale: sound(isNumber(1, 1000), {
          default: 100,
          parseHTML: (element) => Number(element.getAttribute('data-scale')),
          renderHTML: ({ scale }) => (scale === 100 ? {} : { 'data-scale': scale }),
        }),
        align: sound(isOneOf('left', 'center', 'right'), {
          default: 'center',
          parseHTML: (element) => element.getAttribute('data-align'),
          renderHTML: ({ align }) => (align === 'center' ? {} : { 'data-align': align }),
        }),
      }
    },

    parseHTML() {
      return [{ tag: `div[data-type="${name}"]` }]
    },

    renderHTML({ HTMLAttributes: { 'data-model': model, 'data-source': source, ...rest } }) {
      return ['div', { 'data-type': name, 'data-model': model, 'data-source': source, ...rest }]
    },

    addNodeView() {
      return (props) => framedView(props, { draw: drawFigure, edit })
    },

    addKeyboardShortcuts() {
      return {
        Enter: ({ editor: { state } }) =>
          state.selection instanceof NodeSelection &&
          state.selection.node.type === this.type &&
          edit(state.selection.node, state.selection.from),
      }
    },
  })

export const VariationTable = figureNode('variationTable')
export const Graph = figureNode('graph')
export const Solid = figureNode('solid')
export const Figure = figureNode('figure')
