import { SaxesParser } from 'saxes'

export interface XmlElement {
  /** With its prefix, such as "w:p". */
  name: string
  /** By name, with prefixes. */
  attributes: Record<string, string | undefined>
  children: XmlElement[]
  /** The characters that stand directly in the element, not those of its children. */
  text: string
}

/** No document that a person made is deeper; what lies below is left out, so that no walk exhausts the stack. */
const MAX_DEPTH = 1000

/**
 * Reads XML into a plain tree, several times faster than the engine's own parser. Null when the text is
 * malformed; a DOCTYPE counts as that, since its entities can make a small file huge.
 *
 * Prefixes are the choice of a file's author. With `prefixes` (namespace → prefix), names come out under the
 * prefixes given there whatever the file calls them. Names of other namespaces stay as written, unless they
 * would pass for one of these: then they come out as "{namespace}name".
 */
export function parseXml(text: string, prefixes?: Record<string, string>): XmlElement | null {
  const reader = createXmlReader(prefixes)
  reader.write(text)
  return reader.end()
}

export interface XmlReader {
  write(text: string): void
  end(): XmlElement | null
}

/**
 * `parseXml` for a text that comes in pieces. `take` hears of each element when it is complete; those for which
 * it answers true stay out of the tree, so that a long document needn't be held at once.
 */
export function createXmlReader(
  prefixes: Record<string, string> = {},
  take?: (element: XmlElement, parent: XmlElement) => boolean,
): XmlReader {
  const root: XmlElement = { name: '', attributes: {}, children: [], text: '' }
  const open = [root]
  const scopes: Scope[] = []
  let declares = false

  const parser = new SaxesParser()
  parser.on('doctype', () => parser.fail('DOCTYPE'))
  parser.on('attribute', ({ name }) => {
    declares ||= name.startsWith('xmlns')
  })
  parser.on('opentag', ({ name, attributes }) => {
    let scope = scopes.at(-1) ?? OUTERMOST
    if (declares) scope = scopeInside(scope, attributes, prefixes)
    declares = false
    const element: XmlElement = { name, attributes, children: [], text: '' }
    if (scope.names) rename(element, scope, prefixes)
    open.push(element)
    scopes.push(scope)
  })
  parser.on('closetag', () => {
    scopes.pop()
    const element = open.pop()
    const parent = open.at(-1) ?? root
    if (element && open.length <= MAX_DEPTH && !take?.(element, parent)) parent.children.push(element)
  })
  const addText = (characters: string) => {
    const element = open.at(-1) ?? root
    element.text += characters
  }
  parser.on('text', addText)
  parser.on('cdata', addText)

  let isMalformed = false
  const malformed = new Error('malformed XML')
  parser.on('error', () => {
    isMalformed = true
    throw malformed
  })
  const unlessMalformed = (read: () => void) => {
    try {
      if (!isMalformed) read()
    } catch (error) {
      if (error !== malformed) throw error
    }
  }
  return {
    write: (text) => unlessMalformed(() => parser.write(text)),
    end() {
      unlessMalformed(() => parser.close())
      return isMalformed ? null : (root.children[0] ?? null)
    },
  }
}

/** What prefixes mean within an element; elements that declare none share the scope of their parent. */
interface Scope {
  /** prefix as written → namespace; the default namespace under the empty prefix */
  namespaces: Record<string, string>
  /** name as written → name as given out; missing where all names are given out as written */
  names?: Map<string, string>
}

const OUTERMOST: Scope = { namespaces: {} }

function scopeInside(
  outer: Scope,
  attributes: Record<string, string>,
  prefixes: Record<string, string>,
): Scope {
  const namespaces = { ...outer.namespaces }
  for (const [name, namespace] of Object.entries(attributes))
    if (name === 'xmlns' || name.startsWith('xmlns:')) namespaces[name.slice(6)] = namespace
  const known = new Set(Object.values(prefixes))
  const asWritten = Object.entries(namespaces).every(([prefix, namespace]) =>
    namespace in prefixes ? prefixes[namespace] === prefix : !known.has(prefix),
  )
  return asWritten ? { namespaces } : { namespaces, names: new Map() }
}

function rename(element: XmlElement, scope: Scope, prefixes: Record<string, string>): void {
  element.name = nameIn(scope, element.name, prefixes)
  const attributes: XmlElement['attributes'] = Object.create(null)
  for (const name in element.attributes)
    attributes[name.includes(':') ? nameIn(scope, name, prefixes) : name] = element.attributes[name]
  element.attributes = attributes
}

function nameIn({ namespaces, names }: Scope, written: string, prefixes: Record<string, string>): string {
  let name = names?.get(written)
  if (name === undefined) {
    const colon = written.indexOf(':')
    const prefix = written.slice(0, Math.max(0, colon))
    const namespace = namespaces[prefix] ?? ''
    const local = written.slice(colon + 1)
    if (namespace in prefixes) name = `${prefixes[namespace]}:${local}`
    else name = Object.values(prefixes).includes(prefix) ? `{${namespace}}${local}` : written
    names?.set(written, name)
  }
  return name
}
