import type { Attributes } from '@tiptap/core'
import type { MarkType, NodeType, Schema } from '@tiptap/pm/model'
import type { EditorNode } from './types'

/** Says whether a value from outside may stand in an attribute. */
type Fits = (value: unknown) => boolean

export const isText: Fits = (value) => typeof value === 'string'

export const isOneOf =
  (...values: unknown[]): Fits =>
  (value) =>
    values.includes(value)

export const isNumber =
  (from: number, to: number): Fits =>
  (value) =>
    typeof value === 'number' && value >= from && value <= to

export const isCount =
  (from: number, to: number): Fits =>
  (value) =>
    Number.isInteger(value) && isNumber(from, to)(value)

export const isList =
  (fits: Fits, longest: number): Fits =>
  (value) =>
    Array.isArray(value) && value.length <= longest && value.every(fits)

export const isStyle =
  (property: string): Fits =>
  (value) =>
    typeof value === 'string' && CSS.supports(property, value)

/** Attributes that hold nothing but what fits them, wherever a document comes from; else their defaults. */
export function sound(attributes: Attributes, fits: Record<string, Fits>): Attributes {
  return Object.fromEntries(
    Object.entries(attributes).map(([name, attribute]) => {
      const isSound = (value: unknown) => value === attribute?.default || fits[name](value)
      const read = attribute?.parseHTML ?? ((element: HTMLElement) => readAttribute(element, name, isSound))
      return [
        name,
        {
          ...attribute,
          parseHTML(element: HTMLElement) {
            const value = read(element)
            return isSound(value) ? value : null
          },
          validate(value: unknown) {
            if (!isSound(value)) throw new RangeError(`${name} can't be ${JSON.stringify(value)}`)
          },
        },
      ]
    }),
  )
}

/** What HTML writes as text may be a number. */
function readAttribute(element: HTMLElement, name: string, isSound: Fits): unknown {
  const text = element.getAttribute(name)
  return text === null || isSound(text) ? text : Number(text)
}

/** A stored document, or a part of one, with the default in place of every attribute that is unsound. */
export function withSoundAttributes(node: EditorNode, schema: Schema): EditorNode {
  return {
    ...node,
    attrs: soundAttributes(schema.nodes[node.type], node.attrs),
    content: node.content?.map((child) => withSoundAttributes(child, schema)),
    marks: node.marks?.map((mark) => ({ ...mark, attrs: soundAttributes(schema.marks[mark.type], mark.attrs) })),
  }
}

function soundAttributes(type: NodeType | MarkType | undefined, attributes: EditorNode['attrs']) {
  const isSound = ([name, value]: [string, unknown]) => {
    const validate = type?.spec.attrs?.[name]?.validate
    if (typeof validate !== 'function') return false
    try {
      validate(value)
      return true
    } catch {
      return false
    }
  }
  return Object.fromEntries(Object.entries(attributes ?? {}).filter(isSound))
}
