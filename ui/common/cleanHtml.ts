import DOMPurify from 'dompurify'
import type { OutsideHtml } from './outsideHtml'
import { comesAlong, pictureLimits, TOO_LARGE_DRAWING, TOO_LARGE_PICTURE } from './ownPicture'

const LINK = /^(https?:|mailto:|tel:|#)/i
/** Everything in CSS that fetches something or runs code. */
const FETCHING_CSS = /url\(|src\(|image\(|image-set\(|expression\(|@import|behavior\s*:|-moz-binding|\\/i

/** Whether a value of a style stays with itself. */
export const fetchesNothing = (css: string): boolean => !FETCHING_CSS.test(css)

/**
 * What documents and drawings look like. Nothing else of a foreign style stays: whatever has a place or a layer of its own
 * could lie over the program and pass for it.
 */
const PAPER_LOOK = new RegExp(
  `^\\s*(?:${[
    '(?:font|text|border|margin|padding|list-style|fill|stroke|stop)(?:-[a-z-]+)?',
    '(?:m(?:in|ax)-)?(?:width|height)|aspect-ratio|float|clear|display|visibility|opacity',
    'color|background(?:-color)?|line-height|--[\\w-]+|white-space|tab-size|(?:letter|word)-spacing',
    '[a-z]+-(?:align|baseline)|baseline-shift|clip-rule|paint-order|shape-rendering',
  ].join('|')})\\s*:[^{}]*$`,
  'i',
)

/** Those that the document's own styles know; any other may be one of the program's. */
const PAPER_CLASS =
  /^(?:plain|bbt|dense|ans-(?:key|box|tln)|inline-img|qb-mblock|pr-(?:ring|ds)|language-[\w+#-]+)$/

/** Of drawings: names a resource, which has to be one of the drawing's own. */
const NAMES_RESOURCE = /^(?:fill|stroke|clip-path|mask|marker-(?:start|mid|end)|cursor)$/
const OWN_RESOURCE = /url\(\s*["']?#[^()"'\\]*["']?\s*\)/g

/**
 * Attributes lose their value when it holds what could end a comment or an element, as the formula "x∈[1;2]>0" does.
 * In JSON such signs have another spelling; between the words of formulas and texts a blank changes nothing.
 */
function harmless(name: string, value: string): string {
  if (!/(?:--!?|\])>|<\//.test(value)) return value
  return name === 'data-model'
    ? value.replaceAll('>', '\\u003e').replaceAll('</', '\\u003c/')
    : value.replace(/(--!?|\])>/g, '$1 >').replaceAll('</', '< /')
}

/**
 * A text without endless white space, which says nothing: whoever looks for something in it would begin anew at each
 * blank. Two lines of a page have room for what is left.
 */
export const withShortBlanks = (text: string): string =>
  text.replace(/((?:\s|&nbsp;){300})(?:\s|&nbsp;)+/g, '$1')

const HTML = 'http://www.w3.org/1999/xhtml'

/** An instance of its own: the hook binds nobody else. */
const purify = DOMPurify(window)

/** Of the text that is being cleaned. */
let limits = pictureLimits()

purify.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName !== 'svg' || !(node instanceof Element) || node.parentElement?.closest('svg')) return
  if (!limits.allowDrawing(node)) node.outerHTML = TOO_LARGE_DRAWING
})

purify.addHook('uponSanitizeAttribute', (element, attribute) => {
  const value = attribute.attrValue.trim()
  switch (attribute.attrName) {
    case 'href':
    case 'xlink:href':
      attribute.keepAttr =
        element.localName === 'a'
          ? LINK.test(value)
          : value.startsWith('#') || (/^data:image\/(?!svg)/i.test(value) && limits.allowPicture(value))
      break
    case 'src':
      attribute.keepAttr = comesAlong(value)
      if (attribute.keepAttr && !limits.allowPicture(value)) attribute.attrValue = TOO_LARGE_PICTURE
      break
    case 'style':
      attribute.attrValue = value
        .split(';')
        .filter((look) => PAPER_LOOK.test(look) && fetchesNothing(look))
        .join(';')
      attribute.keepAttr = attribute.attrValue !== ''
      break
    case 'class':
      attribute.attrValue = value
        .split(/\s+/)
        .filter((name) => PAPER_CLASS.test(name))
        .join(' ')
      attribute.keepAttr = attribute.attrValue !== ''
      break
    case 'id':
      // Of the parts of drawings, which name each other.
      attribute.keepAttr = element.namespaceURI !== HTML && element.localName !== 'svg'
      break
    default:
      if (attribute.attrName.startsWith('data-'))
        attribute.attrValue = harmless(attribute.attrName, attribute.attrValue)
      else if (NAMES_RESOURCE.test(attribute.attrName))
        attribute.keepAttr = fetchesNothing(value.replace(OWN_RESOURCE, ''))
  }
})

purify.setConfig({
  USE_PROFILES: { html: true, svg: true },
  FORBID_TAGS: [
    'style',
    'dialog',
    'marquee',
    'filter',
    'form',
    'input',
    'button',
    'select',
    'textarea',
    'audio',
    'video',
    'source',
    'track',
  ],
  // Of the columns of a table.
  ADD_ATTR: ['colwidth'],
  FORBID_ATTR: [
    'srcset',
    'background',
    'poster',
    'ping',
    'action',
    'download',
    // What belongs to controls, or lies over others.
    'role',
    'tabindex',
    'inert',
    'slot',
    'part',
    'popover',
    'popovertarget',
    'command',
    'commandfor',
    'filter',
  ],
  ALLOW_ARIA_ATTR: false,
})

const PICTURE = /data:image\/[\w+]+;base64,/g
const LARGE = 1000

/** The letters of a picture hide nothing, and are most of what there is to read: numbers stand for them meanwhile. */
function takeOutPictures(html: string, pictures: string[]): string {
  let rest = ''
  let from = 0
  for (const { 0: type, index } of html.matchAll(PICTURE)) {
    const start = index + type.length
    // Looked for by its end: a pattern for all of them takes too much room for millions.
    const end = /[^A-Za-z\d+/=]/g
    end.lastIndex = start
    const to = end.exec(html)?.index ?? html.length
    // What goes on behind another sign is looked at with the rest.
    if (to - start < LARGE || !/["'>]/.test(html.charAt(to))) continue
    rest += limits.allowPicture(html.slice(index, to))
      ? `${html.slice(from, start)}~${pictures.push(html.slice(start, to)) - 1}~`
      : html.slice(from, index) + TOO_LARGE_PICTURE
    from = to
  }
  return rest + html.slice(from)
}

/**
 * The one door through which HTML from outside comes in: files, the clipboard, AI answers, mail.
 * No script, handler, frame, form or remote address survives; links stay, since only a click follows them.
 * Letters written in pieces, "e" and its marks, become whole: nothing would find them otherwise.
 */
export function cleanHtml(written: OutsideHtml | string): string {
  const html = written as string
  const pictures: string[] = []
  limits = pictureLimits()
  return purify
    .sanitize(withShortBlanks(takeOutPictures(html, pictures).normalize()))
    .replace(/(?<=;base64,)~(\d+)~/g, (place, number) => pictures[number] ?? place)
}
