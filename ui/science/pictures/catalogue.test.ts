import { expect, test } from 'vitest'
import { findPictures, gradeInRange, LAB_PICTURES } from './catalogue'
import { liquid, tubeWall } from './kit/glass'
import { turnSpots } from './kit/lines'

const COLOURS = { c: '#bfdbfe', c2: '#fef08a' }

test('every picture is drawn whole, and keeps no name where names are left out', () => {
  expect(new Set(LAB_PICTURES.map(({ id }) => id)).size).toBe(LAB_PICTURES.length)
  for (const { id, draw } of LAB_PICTURES) {
    const [named, plain] = [true, false].map((lb) => draw({ ...COLOURS, lb }).svg)
    for (const svg of [named, plain]) {
      expect(svg, id).not.toMatch(/NaN|undefined|Infinity/)
      const page = new DOMParser().parseFromString(svg, 'image/svg+xml')
      expect(page.querySelector('parsererror'), id).toBeNull()
    }
    expect(plain, id).not.toContain('class="lb"')
  }
})

test.each([0, 45, -60, 100])('liquid lies level in a tube turned by %i°', (angle) => {
  const wall = turnSpots(tubeWall(100, 0), angle, [100, 60])
  const [path] = liquid(wall, 70, '#00f').match(/(?<= d=")[^"]+/)!
  const heights = path.match(/-?[\d.]+ -?[\d.]+/g)!.map((spot) => Number(spot.split(' ')[1]))
  expect(Math.min(...heights)).toBe(70)
  expect(heights.filter((height) => height === 70)).toHaveLength(2)
})

test.each([
  ['chưng  cất', undefined, ['h-chung-cat']],
  ['thận', undefined, ['s-than']],
  // Also stems and nerves, but no scale of colours.
  ['than', undefined, ['s-van-chuyen-nuoc', 's-neuron', 's-than']],
  ['điện phân', undefined, ['h-dien-phan']],
  ['chưng cât', undefined, ['h-chung-cat']],
  ['NH₃ phun', undefined, ['h-nh3-phun']],
  ['oxi', 'hoa', ['h-nhiet-phan-thu-nuoc', 'h-sat-chay-o2']],
  ['không có hình này', undefined, []],
] as const)('“%s” finds its pictures', (search, subject, ids) => {
  expect(findPictures(search, subject).map(({ id }) => id)).toEqual(ids)
})

test.each([
  ['6-12', 9, true],
  ['12', 11, false],
  ['6-9,11', 10, false],
  ['6-9,11', 11, true],
])('grades %s hold %i: %s', (range, grade, isHeld) => {
  expect(gradeInRange(range, grade)).toBe(isHeld)
})
