import { type CommandProps, commands, Extension, getMarkType } from '@tiptap/core'
import { Fragment, type Mark, type Node, type NodeType, Slice } from '@tiptap/pm/model'
import { AllSelection, Plugin, type Transaction } from '@tiptap/pm/state'
import { ReplaceStep } from '@tiptap/pm/transform'

/**
 * Everything is selected. To the engine this is a mere caret at the beginning: it would lay out and paint all pages that
 * it shows as selected, which takes seconds in a long document.
 */
class WholeSelection extends AllSelection {
  constructor(doc: Node) {
    super(doc)
    Object.assign(this, { $head: this.$anchor, visible: false })
  }
  override map(doc: Node) {
    return new WholeSelection(doc)
  }
}

/** Gives each node of the document another look, in one step: the work for single ones grows with their square. */
export function restyleAll(tr: Transaction, restyle: (node: Node, parent: NodeType) => Node): boolean {
  const inside = (parent: Node): Fragment =>
    Fragment.from(
      parent.children.map((node) => restyle(node.isLeaf ? node : node.copy(inside(node)), parent.type)),
    )
  tr.step(new ReplaceStep(0, tr.doc.content.size, new Slice(inside(tr.doc), 0, 0)))
  return true
}

const remark =
  (change: (marks: readonly Mark[], parent: NodeType) => readonly Mark[]) => (node: Node, parent: NodeType) =>
    node.isInline ? node.mark(change(node.marks, parent)) : node

const isAll = ({ tr, dispatch }: CommandProps) =>
  tr.selection instanceof AllSelection && dispatch !== undefined

/** Shows that everything is selected, whoever has selected it, and gives all of it another look without a long wait. */
export const WholeSelected = Extension.create({
  name: 'wholeSelected',

  addCommands: () => ({
    setMark:
      (name, attributes = {}) =>
      (props) => {
        if (!isAll(props)) return commands.setMark(name, attributes)(props)
        const type = getMarkType(name, props.state.schema)
        return restyleAll(
          props.tr,
          remark((marks, parent) =>
            parent.allowsMarkType(type)
              ? type.create({ ...type.isInSet(marks)?.attrs, ...attributes }).addToSet(marks)
              : marks,
          ),
        )
      },
    unsetMark: (name, options) => (props) => {
      if (!isAll(props)) return commands.unsetMark(name, options)(props)
      const type = getMarkType(name, props.state.schema)
      return restyleAll(
        props.tr,
        remark((marks) => type.removeFromSet(marks)),
      )
    },
    updateAttributes: (name, attributes) => (props) => {
      const type = props.state.schema.nodes[String(name)]
      if (!isAll(props) || !type) return commands.updateAttributes(name, attributes)(props)
      return restyleAll(props.tr, (node) =>
        node.type === type ? type.create({ ...node.attrs, ...attributes }, node.content, node.marks) : node,
      )
    },
    // Without a value they have their defaults.
    resetAttributes: (name, attributes) => (props) =>
      isAll(props)
        ? props.commands.updateAttributes(
            name,
            Object.fromEntries([attributes].flat().map((one) => [one, undefined])),
          )
        : commands.resetAttributes(name, attributes)(props),
  }),

  addProseMirrorPlugins: () => [
    new Plugin({
      props: {
        attributes: ({ selection }): Record<string, string> =>
          selection instanceof AllSelection ? { class: 'whole-selected' } : {},
        handleDOMEvents: {
          // The engine would take its caret to where the menu opens.
          mousedown({ state }, event) {
            const isForMenu = event.button === 2 && state.selection instanceof AllSelection
            if (isForMenu) event.preventDefault()
            return isForMenu
          },
        },
      },
      appendTransaction: (_changes, _before, { selection, doc, tr }) =>
        selection instanceof AllSelection && !(selection instanceof WholeSelection)
          ? tr.setSelection(new WholeSelection(doc))
          : null,
    }),
  ],
})
