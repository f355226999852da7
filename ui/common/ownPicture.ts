import { drawingCost } from './drawingCost'
import { pictureSize } from './pictureSize'

/** A picture that comes with its document; everything else would be fetched from somewhere. */
export const comesAlong = (src: unknown): src is string => typeof src === 'string' && OWN.test(src)

const OWN = /^\s*data:image\/(png|jpeg|gif|webp|bmp|svg\+xml)[;,]/i

/** In the place of a drawing or picture that isn't shown. */
export const TOO_LARGE_DRAWING =
  '<svg xmlns="http://www.w3.org/2000/svg" width="420" height="40" viewBox="0 0 420 40"><rect x="1" y="1" width="418" height="38" fill="#fff" stroke="#c2410c"></rect><text x="210" y="25" text-anchor="middle" font-family="sans-serif" font-size="14" fill="#c2410c">Hình này quá nặng nên phần mềm không hiện.</text></svg>'
export const TOO_LARGE_PICTURE = `data:image/svg+xml;utf8,${encodeURIComponent(TOO_LARGE_DRAWING)}`

/** Half a gigabyte while it is shown; the photos of most phones have less. */
const MOST_POINTS = 2 ** 27
const MOST_LETTERS = 2 ** 25
/** The engine draws so many parts in about a second, and a repeated one takes it as long as five. */
const MOST_PARTS = 60_000
const REPEATED = 5
/** Without any of these each part is drawn once: most drawings needn't be looked at more closely. */
const REPEATS = /<(?:[\w-]+:)?(?:use|set|animate|style)|<!|&#|data:|\\|url|filter|mask|opacity|blend/i
/** So many drawings as heavy as can be stand in one text. */
const MOST_HEAVY = 5

/** Says of each picture of a text whether it can be shown: together they must not be too much either. */
export interface PictureLimits {
  allowPicture(src: string): boolean
  allowDrawing(drawing: Element): boolean
}

export function pictureLimits(): PictureLimits {
  let left = MOST_HEAVY * MOST_PARTS
  const allowDrawing = (drawing: Element) => {
    if (drawing.getElementsByTagName('*').length > MOST_PARTS) return false
    const { parts, repeated } = drawingCost(drawing)
    const more = REPEATED * repeated
    if (parts + more > MOST_PARTS || more > left) return false
    left -= more
    return picturesWithin(drawing).every(allowPicture)
  }
  const allowPicture = (src: string): boolean => {
    const comma = src.indexOf(',')
    const [head, data] = [src.slice(0, comma), src.slice(comma + 1)]
    const bytes = (length?: number) => decode(data.slice(0, length), /;\s*base64\s*$/i.test(head))
    if (!/svg/i.test(head)) {
      const [width, height] = pictureSize(bytes)
      return width * height <= MOST_POINTS
    }
    if (data.length > MOST_LETTERS) return false
    const text = bytes()
    // Written with two bytes a letter, it would be read otherwise here.
    if (text.includes('\0')) return false
    if (!REPEATS.test(text)) return text.split('<', 2 * MOST_PARTS).length < 2 * MOST_PARTS
    return allowDrawing(new DOMParser().parseFromString(text, 'image/svg+xml').documentElement)
  }
  return { allowDrawing, allowPicture }
}

/** And can be shown. */
export const isOwnPicture = (src: unknown): src is string =>
  comesAlong(src) && pictureLimits().allowPicture(src)

const picturesWithin = (drawing: Element): string[] =>
  Array.from(drawing.getElementsByTagName('*'), ({ attributes }) =>
    Array.from(attributes, ({ value }) => value.match(/data:image[^"')]+/gi) ?? []),
  ).flat(2)

/** As bytes, a letter each. What can't be read isn't shown either. */
function decode(data: string, isBase64: boolean): string {
  const plain = data.includes('%') ? unescape(data) : data
  if (!isBase64) return plain
  const letters = plain.replace(/[^A-Za-z\d+/]/g, '')
  return atob(letters.slice(0, letters.length - Number(letters.length % 4 === 1)))
}
