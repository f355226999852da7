import { expect, test } from 'vitest'
import { cleanHtml } from './cleanHtml'
import { drawingCost } from './drawingCost'
import { isOwnPicture, TOO_LARGE_PICTURE } from './ownPicture'

const svg = (inside: string, head = '') =>
  `${head}<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400">${inside}</svg>`
const list = (length: number, part: (i: number) => string) =>
  Array.from({ length }, (_, i) => part(i)).join('')
const within = (depth: number, start: string, inside: string) =>
  start.repeat(depth) + inside + '</g>'.repeat(depth)
const RECT = '<rect width="9" height="9"/>'

/** Groups that show the one before several times each. */
const groups = (levels: number, times: number, use = (id: string) => `<use href="#${id}"/>`) =>
  `<g id="g0">${RECT}</g>${list(levels, (i) => `<g id="g${i + 1}">${use(`g${i}`).repeat(times)}</g>`)}${use(`g${levels}`)}`

/** Small files that the engine would need minutes or gigabytes for. */
const HEAVY = {
  groups: svg(groups(6, 10)),
  'groups with a prefix': `<s:svg xmlns:s="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">${groups(6, 10, (id) => `<use xlink:href="#${id}"/>`).replaceAll(/<(\/?)(?=\w)/g, '<$1s:')}</s:svg>`,
  'groups under another name': svg(
    '&a;',
    `<!DOCTYPE svg [<!ENTITY a '${groups(6, 10).replaceAll('<', '&#60;')}'>]>`,
  ),
  'groups that come later': svg(
    groups(6, 10).replace('<use href="#g5"/>', '<use><set attributeName="href" to="#g5"/></use>'),
  ),
  masks: svg(
    list(20, (i) => `<mask id="m${i + 1}"><g mask="url(#m${i})"/><g style="mask:url( '#m${i}' )"/></mask>`) +
      '<rect mask="url(#m20)"/>',
  ),
  markers: svg(
    `${list(
      4,
      (i) => `<marker id="k${i + 1}"><path d="M0 0${'L1 1'.repeat(40)}" marker-mid="url(#k${i})"/></marker>`,
    )}<path d="M0 0${'L1 1'.repeat(40)}" marker-mid="url(#k4)"/>`,
  ),
  layers: svg(within(500, '<g opacity=".99">', RECT)),
  blurs: svg(within(60, '<g style="filter:blur(9px)">', RECT)),
  'blurs of a class': svg(`<style>.a .a,.a{filter:blur(9px)}</style>${within(60, '<g class="a">', RECT)}`),
  'blurs in other letters': svg(within(60, '<g style="f\\69lter:blur(9px)">', RECT)),
  'one blur after the other': svg(
    `<filter id="f">${'<feGaussianBlur stdDeviation="9"/>'.repeat(100)}</filter><g filter="url(#f)">${RECT}</g>`,
  ),
  'a drawing within a drawing': svg(
    `<g><image href="data:image/svg+xml;base64,${btoa(svg(groups(6, 10)))}"/></g>`,
  ),
  parts: svg(RECT.repeat(130_000)),
}

const LIGHT = {
  'a plot with thousands of points': svg(
    `<defs><path id="p" d="M0 0L9 9"/></defs>${list(5000, (i) => `<use href="#p" x="${i}"/>`)}`,
  ),
  'a drawing of many lines': svg('<path d="M0 0L9 9" style="opacity:.5;fill:url(#a)"/>'.repeat(10_000)),
  'a drawing that names itself': svg('<g id="a"><use href="#a"/></g>'),
  'shades and arrows': svg(
    `<style>.s{fill:url(#s);filter:url(#f)}</style><filter id="f"><feGaussianBlur stdDeviation="3"/></filter>
    <linearGradient id="s"><stop/></linearGradient><marker id="m"><path d="M0 0"/></marker>
    ${'<g><path class="s" d="M0 0L9 9" marker-end="url(#m)"/></g>'.repeat(200)}`,
  ),
}

const WAYS: Record<string, (drawing: string) => string> = {
  base64: (drawing) => `data:image/svg+xml;base64,${btoa(drawing)}`,
  'lines of base64': (drawing) =>
    `data:image/svg+xml;charset=utf-8;base64,${btoa(drawing).replaceAll(/(.{1500})/g, '$1\n')}`,
  text: (drawing) => `data:IMAGE/svg+xml;utf8,${encodeURIComponent(drawing)}`,
}

const pictureIn = (html: string) =>
  new DOMParser().parseFromString(html, 'text/html').images[0]?.getAttribute('src')

test.each(Object.keys(HEAVY))('a drawing that would fill the memory is refused: %s', (name) => {
  const drawing = HEAVY[name as keyof typeof HEAVY]
  for (const [way, written] of Object.entries(WAYS)) {
    const src = written(drawing)
    expect(isOwnPicture(src), way).toBe(false)
    expect(pictureIn(cleanHtml(`<p>a<img src="${src}"></p>`)), way).toBe(TOO_LARGE_PICTURE)
  }
  const shown = document.createElement('div')
  shown.innerHTML = cleanHtml(`<p>a</p>${drawing}`)
  expect(shown.firstChild?.textContent).toBe('a')
  const { parts, repeated } = drawingCost(shown)
  expect(parts + repeated).toBeLessThan(2000)
})

test.each(Object.entries(LIGHT))('%s stays', (_, drawing) => {
  const src = WAYS.base64(drawing)
  expect(pictureIn(cleanHtml(`<img src="${src}">`)) === src).toBe(true)
})

test('many drawings that are heavy alone are too heavy together', () => {
  const src = WAYS.base64(svg(groups(3, 10)))
  expect(isOwnPicture(src)).toBe(true)
  const shown = cleanHtml(`<img src="${src}">`.repeat(1000)).split(src).length - 1
  expect(shown).toBeGreaterThan(5)
  expect(shown).toBeLessThan(100)
})

const bytes = (...parts: (string | number[])[]) =>
  parts.map((part) => (typeof part === 'string' ? part : String.fromCharCode(...part))).join('')
const big = (value: number, length: number) =>
  Array.from({ length }, (_, i) => (value >> (8 * (length - 1 - i))) & 255)
const little = (value: number, length: number) => big(value, length).reverse()

/** The beginnings of files, as each kind tells its size. */
const FILES: Record<string, (side: number) => string> = {
  png: (side) => bytes('\x89PNG\r\n\x1a\n\0\0\0\rIHDR', big(side, 4), big(side, 4)),
  gif: (side) => bytes('GIF89a', little(side, 2), little(side, 2)),
  bmp: (side) => bytes('BM', little(0, 16), little(side, 4), little(-side, 4)),
  jpeg: (side) =>
    bytes(
      '\xff\xd8',
      ...Array(30).fill(`\xff\xe1\xff\xff${'a'.repeat(65533)}`),
      '\xff\xff\xc2\0\x11\x08',
      big(side, 2),
      big(side, 2),
    ),
  'webp of one colour': (side) =>
    bytes('RIFFaaaaWEBPVP8L', little(9, 4), '/', little((side - 1) | ((side - 1) << 14), 4)),
  'webp with more': (side) =>
    bytes('RIFFaaaaWEBPVP8X', little(10, 4), little(0, 4), little(side - 1, 3), little(side - 1, 3)),
  avif: (side) => bytes('\0\0\0\x1cftypavif', 'a'.repeat(99), 'ispe\0\0\0\0', big(side, 4), big(side, 4)),
}

test.each(Object.entries(FILES))('a picture is measured before it is shown: %s', (_, file) => {
  const src = (side: number) => `data:image/png;base64,${btoa(file(side) + 'a'.repeat(50))}`
  expect([4000, 16_000].map((side) => isOwnPicture(src(side)))).toEqual([true, false])
  expect(pictureIn(cleanHtml(`<img src="${src(16_000)}">`))).toBe(TOO_LARGE_PICTURE)
})
