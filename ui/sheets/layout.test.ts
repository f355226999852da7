import { expect, test } from 'vitest'
import { sheetGeometry } from './geometry'
import { clampLayout, decodeLayoutCode, encodeLayoutCode, type OmrLayout } from './layout'
import { cleanExamTitle, renderSheetSvg } from './sheet'

const layout = (n1: number, n2: number, n3: number): OmrLayout => ({ n1, n2, n3 })

test('any record becomes a valid layout', () => {
  expect(clampLayout({ n1: 45, n2: -1, n3: '6' })).toEqual(layout(40, 0, 6))
  expect(clampLayout({ n1: 3.7 })).toEqual(layout(3, 0, 0))
})

test.each([
  [layout(12, 4, 6), '1 01 001100 0100 0110 0111 1'],
  [layout(18, 4, 6), '1 01 010010 0100 0110 1101 1'],
  [layout(24, 4, 0), '1 01 011000 0100 0000 1001 1'],
  [layout(40, 8, 6), '1 01 101000 1000 0110 1111 1'],
])('the strip of %o', (cfg, strip) => {
  const cells = encodeLayoutCode(cfg)
  expect(cells.join('')).toBe(strip.replaceAll(' ', ''))
  expect(decodeLayoutCode(cells)).toEqual(cfg)
})

test('a misread strip names no layout', () => {
  const cells = encodeLayoutCode(layout(12, 4, 6))
  const flipped = cells.map((cell, i) => decodeLayoutCode(cells.with(i, 1 - cell)))
  // The check can't see the two highest bits of the first number.
  expect(flipped.map((read, i) => (read ? i : -1)).filter((i) => i >= 0)).toEqual([4])
  expect([cells.slice(1), [...cells, 1], encodeLayoutCode(layout(0, 0, 0))].map(decodeLayoutCode)).toEqual([
    null,
    null,
    null,
  ])
})

/** Places to a hundredth of a millimetre. */
const mm = (values: number[]) => values.map((value) => Math.round(value * 100) / 100)

test.each([
  {
    cfg: layout(40, 8, 6),
    heads: [91, 150.77, 188.75],
    bottom: 256.5,
    p1: [20, 63.8, 107.6, 151.4],
    p2: [20, 41.51, 63.03, 84.54, 106.06, 127.57, 149.09, 170.6],
    p3: [20, 48.84, 77.68, 106.52, 135.36, 164.2],
  },
  {
    cfg: layout(12, 4, 6),
    heads: [91, 139.2, 184.41],
    bottom: 252.16,
    p1: [59.4, 112],
    p2: [57.2, 82.6, 108, 133.4],
    p3: [20, 48.84, 77.68, 106.52, 135.36, 164.2],
  },
  { cfg: layout(1, 0, 0), heads: [91], bottom: 108.3, p1: [85.7], p2: [], p3: [] },
  { cfg: layout(0, 0, 1), heads: [91], bottom: 158.75, p1: [], p2: [], p3: [92.1] },
])('frames and headings of $cfg', ({ cfg, heads, bottom, p1, p2, p3 }) => {
  const geometry = sheetGeometry(cfg)
  expect(mm(geometry.heads.map(({ y }) => y))).toEqual(heads)
  expect(mm([geometry.bottom])).toEqual([bottom])
  expect(mm(geometry.p1.map(({ frame }) => frame.x))).toEqual(p1)
  expect(mm(geometry.p2.map(({ x }) => x))).toEqual(p2)
  expect(mm(geometry.p3.map(({ x }) => x))).toEqual(p3)
})

test('every kind of bubble stands at its place', () => {
  const { groups } = sheetGeometry(layout(40, 8, 6))
  const bubbles = new Map(groups.flatMap((group) => group.bubbles.map((bubble) => [bubble.id, bubble])))
  expect(bubbles.size).toBe(60 + 30 + 160 + 64 + 6 * 43)
  const places = {
    sbd0_0: [126, 40.5],
    sbd5_9: [151, 81.9],
    made2_7: [172, 72.7],
    p1_0_A: [29, 97.5],
    p1_39_D: [180.2, 139.8],
    p2_0_0_D: [27.6, 163.47],
    p2_7_3_S: [184.4, 177.87],
    p3_0_0_0: [24.3, 203.25],
    p3_5_3_11: [183.8, 253.3],
  }
  for (const [id, place] of Object.entries(places)) {
    const { x, y } = bubbles.get(id)!
    expect(mm([x, y]), id).toEqual(place)
  }
  expect(bubbles.get('p3_0_0_0')).toMatchObject({ val: '-', label: '−' })
})

test('every bubble belongs to one grid', () => {
  const { grids } = sheetGeometry(layout(11, 1, 1))
  expect(grids.map((grid) => grid.length)).toEqual([60, 30, 24, 20, 8, 43])
})

test('the sheet prints what it is given, and nothing of it as markup', () => {
  const svg = renderSheetSvg({ exam: 'Toán <12> & 11', sbd: '0123', tl: '2' }, layout(24, 4, 0))
  const drawn = new DOMParser().parseFromString(svg, 'image/svg+xml')
  const texts = [...drawn.querySelectorAll('text')].map((text) => text.textContent)
  expect(texts).toContain('Toán <12> & 11')
  expect(texts).toContain('PHẦN TỰ LUẬN (2 câu): làm trên giấy thi riêng – không tô trên phiếu này')
  expect(texts.some((text) => text?.includes('Phần III'))).toBe(false)
  expect(drawn.querySelector('rect[stroke-dasharray]')?.getAttribute('y')).toBe('204')
})

test.each([
  ['Câu 5', ''],
  [' đề thi ', ''],
  ['PHẦN I', ''],
  ['Kiểm tra giữa kì', 'Kiểm tra giữa kì'],
])('the exam line of a document called %s', (title, line) => {
  expect(cleanExamTitle(title)).toBe(line)
})
