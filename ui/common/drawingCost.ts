/** What is seen through, blurred or cut out gets a layer of its own: many within each other take for ever. */
const LAYER = 1.5
const LAYERED = /(?:filter|mask|opacity|blend-mode)\s*:/i
/** Letters that are spelled by their numbers could hide anything. */
const HIDDEN = /\\[\da-z]/i
/** Effects that reckon with all points around each point. */
const SLOW = /^fe(?:Gaussian|Morph|Turb|Diffuse|Specular|Convolve)/
const slowSteps = ({ children }: Element) =>
  [...children].filter(({ localName }) => SLOW.test(localName)).length
/** A blur far around its drawing needs as much room. */
const FAR = /(?:width|height):\s*\d{4}/
const LOOKS = /^(?!data-|aria-|d$|points$)[\w-]+$|^xlink:href$/
const MOST_LOOKED_AT = 10_000_000

export interface DrawingCost {
  /** As they stand in the file. */
  parts: number
  /** How many more the engine makes of them: each reference stands for all that it names. */
  repeated: number
}

export function drawingCost(drawing: Element): DrawingCost {
  const all = [drawing, ...drawing.getElementsByTagName('*')]
  const looks = readLooks(drawing, all)
  const named = new Map<string, Element>()
  for (const element of rootOf(drawing).querySelectorAll('[id]'))
    if (!named.has(element.id)) named.set(element.id, element)
  const known = new Map<Element, number>()

  const drawn = (element: Element): number => {
    const before = known.get(element)
    if (before !== undefined) return before
    // What names itself isn't drawn.
    known.set(element, 0)
    let parts = element.localName === 'filter' ? slowSteps(element) ** 2 : 1
    for (const child of element.children) parts += drawn(child)
    const look = looks?.get(element) ?? lookOf(element)
    for (const [, id = ''] of look.includes('#') ? look.matchAll(/#([^\s"');]+)/g) : []) {
      const other = named.get(id)
      if (other) parts += (other.localName === 'marker' ? corners(element) : 1) * drawn(other)
    }
    if (LAYERED.test(look)) parts *= LAYER
    if (HIDDEN.test(look) || (element.localName === 'filter' && FAR.test(look)))
      parts = Number.POSITIVE_INFINITY
    known.set(element, parts)
    return parts
  }
  return { parts: all.length, repeated: looks ? drawn(drawing) - all.length : Number.POSITIVE_INFINITY }
}

const rootOf = (drawing: Element) => drawing.getRootNode() as Document | DocumentFragment

const lookOf = (element: Element): string => {
  let look = ''
  for (const { name, value } of element.attributes) if (LOOKS.test(name)) look += `${name}:${value};`
  return look
}

/** Of the elements that the drawing's own rules speak of; null when there are too many to say. */
function readLooks(drawing: Element, all: readonly Element[]): Map<Element, string> | null {
  const looks = new Map<Element, string>()
  const rules = Array.from(drawing.getElementsByTagName('style'), ({ textContent }) => [
    ...textContent.matchAll(/([^{};]+)\{([^{}]*)\}/g),
  ]).flat()
  if (rules.length * all.length > MOST_LOOKED_AT) return null
  for (const [, selector = '', rule] of rules)
    for (const element of matching(drawing, selector))
      looks.set(element, `${looks.get(element) ?? lookOf(element)}${rule};`)
  return looks
}

function matching(drawing: Element, selector: string): Iterable<Element> {
  try {
    return rootOf(drawing).querySelectorAll(selector)
  } catch {
    return []
  }
}

const corners = (line: Element): number =>
  1 + ((line.getAttribute('d') ?? line.getAttribute('points'))?.match(/\d+/g)?.length ?? 0) / 2
