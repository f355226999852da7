import type { XmlElement } from '../../common/xml'

const OFFICE = 'http://schemas.openxmlformats.org'
/** Word's "Strict Open XML Document" is the same format under other names. */
const STRICT = 'http://purl.oclc.org/ooxml'
const MICROSOFT = 'http://schemas.microsoft.com/office/word/2010'

/** The prefixes under which the reader knows the parts of the format, whatever a file calls them. */
export const PREFIXES: Record<string, string> = {
  [`${OFFICE}/wordprocessingml/2006/main`]: 'w',
  [`${STRICT}/wordprocessingml/main`]: 'w',
  [`${OFFICE}/officeDocument/2006/math`]: 'm',
  [`${STRICT}/officeDocument/math`]: 'm',
  [`${OFFICE}/officeDocument/2006/relationships`]: 'r',
  [`${STRICT}/officeDocument/relationships`]: 'r',
  [`${OFFICE}/package/2006/relationships`]: 'rel',
  [`${OFFICE}/drawingml/2006/main`]: 'a',
  [`${STRICT}/drawingml/main`]: 'a',
  [`${OFFICE}/drawingml/2006/wordprocessingDrawing`]: 'wp',
  [`${STRICT}/drawingml/wordprocessingDrawing`]: 'wp',
  [`${OFFICE}/drawingml/2006/picture`]: 'pic',
  [`${STRICT}/drawingml/picture`]: 'pic',
  [`${MICROSOFT}/wordprocessingShape`]: 'wps',
  [`${MICROSOFT}/wordprocessingGroup`]: 'wpg',
  [`${MICROSOFT}/wordprocessingCanvas`]: 'wpc',
  [`${OFFICE}/markup-compatibility/2006`]: 'mc',
  'urn:schemas-microsoft-com:vml': 'v',
  'urn:schemas-microsoft-com:office:office': 'o',
}

export const child = (element: XmlElement | undefined, name: string): XmlElement | undefined =>
  element?.children.find((candidate) => candidate.name === name)

/** The "w:val" of a child: the way Word writes most properties. */
export const val = (element: XmlElement | undefined, name: string): string | undefined =>
  child(element, name)?.attributes['w:val']

/** On/off properties such as "w:b" are on without a value. */
export function isOn(element: XmlElement | undefined, name: string): boolean {
  const property = child(element, name)
  return !!property && !['0', 'false', 'none', 'off'].includes(property.attributes['w:val'] ?? '')
}

export function find(element: XmlElement, name: string): XmlElement | undefined {
  for (const candidate of element.children) {
    const found = candidate.name === name ? candidate : find(candidate, name)
    if (found) return found
  }
  return undefined
}

export function* findAll(element: XmlElement, name: string): Generator<XmlElement> {
  for (const candidate of element.children) {
    if (candidate.name === name) yield candidate
    yield* findAll(candidate, name)
  }
}

const WRAPPERS = new Set([
  'w:sdt',
  'w:sdtContent',
  'w:customXml',
  'w:smartTag',
  'w:hyperlink',
  'w:fldSimple',
  'w:ins',
  'w:moveTo',
  'w:dir',
  'w:bdo',
])

/** Opens the elements that only say something about their content, but for those of a name. */
export function openWrappers(elements: XmlElement[], closed = ''): XmlElement[] {
  const isOpened = ({ name }: XmlElement) => name !== closed && WRAPPERS.has(name)
  return elements.some(isOpened)
    ? elements.flatMap((element) => (isOpened(element) ? contentOf(element, closed) : [element]))
    : elements
}

export const contentOf = (element: XmlElement, closed?: string): XmlElement[] =>
  openWrappers(element.children, closed)
