import { getSchema } from '@tiptap/core'
import { DOMSerializer, DOMParser as DocumentParser, type Schema } from '@tiptap/pm/model'
import { documentExtensions } from './extensions'
import type { EditorDoc, EditorHtml, EditorNode } from './types'

let schema: Schema | undefined

/** The schema of all documents, for work without an editor. */
export function documentSchema(): Schema {
  schema ??= getSchema(documentExtensions())
  return schema
}

export const htmlToDoc = (html: EditorHtml): EditorDoc =>
  elementToDoc(new DOMParser().parseFromString(html, 'text/html').body)

/** The document that an element holds. */
function elementToDoc(body: Element): EditorDoc {
  // In HTML written by hand, over several lines, blanks are layout; elsewhere people line up their text with them.
  const preserveWhitespace = !body.textContent!.includes('\n')
  return DocumentParser.fromSchema(documentSchema()).parse(body, { preserveWhitespace }).toJSON()
}

/** Belongs to no page: nothing in it loads. */
let aside: Document | undefined

export function docToHtml(doc: EditorDoc): EditorHtml {
  const { content } = documentSchema().nodeFromJSON(doc)
  aside ??= document.implementation.createHTMLDocument()
  const container = aside.createElement('div')
  container.append(DOMSerializer.fromSchema(documentSchema()).serializeFragment(content, { document: aside }))
  return container.innerHTML
}

/** Some blocks as HTML, such as those of a question. */
export const nodesToHtml = (nodes: readonly EditorNode[]): EditorHtml =>
  docToHtml({ type: 'doc', content: [...nodes] })
