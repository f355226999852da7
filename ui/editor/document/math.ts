import { Node } from '@tiptap/core'
import type { Node as DocumentNode } from '@tiptap/pm/model'
import { NodeSelection, Plugin } from '@tiptap/pm/state'
import type { NodeView } from '@tiptap/pm/view'
import { drawFormula } from '../math/drawFormula'
import { moreLeading } from '../math/moreLeading'
import { isText, sound } from './attributes'
import { request } from './events'
import { drawSoon } from './lazyDrawing'

declare module '@tiptap/core' {
  interface Commands<ReturnType> {
    math: {
      /** Inserts a formula at the caret, in the line or as a block of its own. */
      insertMath: (latex: string, block?: boolean) => ReturnType
      updateMathAt: (pos: number, latex: string) => ReturnType
    }
  }
}

const mathNode = (name: 'mathInline' | 'mathBlock') => {
  const block = name === 'mathBlock'
  const tag = block ? 'div' : 'span'
  return Node.create({
    name,
    atom: true,
    group: block ? 'block' : 'inline',
    inline: !block,

    addAttributes() {
      return {
        latex: sound(isText, { default: '', parseHTML: (element) => element.getAttribute('data-latex') }),
      }
    },

    parseHTML() {
      return [{ tag: `${tag}[data-type="${name}"]` }]
    },

    renderHTML({ node }) {
      return [tag, { 'data-type': name, 'data-latex': node.attrs.latex }]
    },

    // What a plain text, such as a message, gets of it when it is pasted there.
    renderText: ({ node }) => (block ? `$$${node.attrs.latex}$$` : `$${node.attrs.latex}$`),

    addNodeView() {
      return ({ node }) => formulaView(node, block)
    },
  })
}

function formulaView(node: DocumentNode, block: boolean): NodeView {
  const dom = document.createElement(block ? 'div' : 'span')
  dom.className = `math-node ${block ? 'math-block' : 'math-inline'}`
  dom.dataset.type = node.type.name
  dom.title = 'Bấm đúp để sửa công thức (Enter)'
  const show = (latex: string) => {
    dom.dataset.latex = latex
    if (!block) dom.style.setProperty('--more-leading', `${moreLeading(latex)}em`)
    drawSoon(dom, () => drawFormula(dom, latex, block))
  }
  show(node.attrs.latex)
  return {
    dom,
    update(next) {
      if (next.type !== node.type) return false
      if (next.attrs.latex !== dom.dataset.latex) show(next.attrs.latex)
      return true
    },
    ignoreMutation: () => true,
  }
}

export const MathBlock = mathNode('mathBlock')

export const MathInline = mathNode('mathInline').extend({
  addCommands() {
    return {
      insertMath:
        (latex, block = false) =>
        ({ commands }) =>
          commands.insertContent({ type: block ? 'mathBlock' : 'mathInline', attrs: { latex } }),
      updateMathAt:
        (pos, latex) =>
        ({ tr, dispatch }) => {
          if (!isMath(tr.doc.nodeAt(pos))) return false
          dispatch?.(tr.setNodeAttribute(pos, 'latex', latex))
          return true
        },
    }
  },

  addKeyboardShortcuts() {
    return {
      Enter: ({ editor: { state } }) =>
        state.selection instanceof NodeSelection && edit(state.selection.node, state.selection.from),
    }
  },

  addProseMirrorPlugins() {
    return [
      new Plugin({
        props: {
          handleDoubleClickOn(view, _, node, pos) {
            if (!view.editable || !isMath(node)) return false
            // By now the word beside it is selected, which the next key would replace (prosemirror-view 1.44).
            const { doc, tr } = view.state
            view.dispatch(tr.setSelection(NodeSelection.create(doc, pos)))
            return edit(node, pos)
          },
        },
      }),
    ]
  },
})

const isMath = (node: DocumentNode | null) =>
  node?.type.name === 'mathInline' || node?.type.name === 'mathBlock'

function edit(node: DocumentNode, pos: number): boolean {
  if (!isMath(node)) return false
  request('math:edit', { pos, latex: node.attrs.latex, display: node.type.name === 'mathBlock' })
  return true
}
