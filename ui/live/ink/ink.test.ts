import { expect, test } from 'vitest'
import {
  changedPlaces,
  EMPTY_LAYER,
  isUnused,
  type LiveBoardData,
  type LiveExtraBoard,
  type LiveLayer,
  onQuestion,
  type Place,
  type Point,
  readLiveBoard,
  withLayer,
} from './boardData'
import { begin, finish, follow, type Tool } from './gestures'
import { growingPenPath, penPath } from './strokePath'

const INK = { color: '#d32f2f', width: 4 }
const REACH = 0.01

/** The layer after a press with a tool that is drawn through the places. */
function drawn(tool: Tool, places: Point[], layer: LiveLayer = EMPTY_LAYER, isStraight = false): LiveLayer {
  const item = layer.items[0]
  const gesture = begin(tool, INK, layer, { at: places[0], item, reach: REACH })
  if (!gesture) return layer
  const followed = places
    .slice(1)
    .reduce((now, place) => follow(now, [place], { reach: REACH, isStraight }), gesture)
  return finish(followed, layer)
}

test('a file’s board is read as far as it is sound; what is damaged costs itself alone', () => {
  const stroke = { tool: 'pen', ...INK, pts: [[0.1, 0.2]] }
  const text = {
    id: 'a',
    kind: 'text',
    x: 0,
    y: 0,
    content: '<img src=x onerror=alert(1)>',
    color: '#111111',
    size: 22,
  }
  const data = readLiveBoard({
    doc: {
      strokes: [
        stroke,
        null,
        { ...stroke, tool: 'spray' },
        { ...stroke, color: 'url(https://a.b/c)' },
        {
          ...stroke,
          pts: [
            ['a', 1],
            [0.5, Infinity],
            [0.3, 0.4],
          ],
        },
      ],
      items: [text, { ...text, size: 20 }, { ...text, kind: 'img', content: 'https://a.b/c.png' }, 7],
    },
    boards: [{ bg: 'hồng', strokes: 'x' }, 'y'],
    qs: { '|Câu 1': { strokes: [stroke] }, '|Câu 2': null },
  })
  expect(data.doc.strokes).toEqual([stroke, { ...stroke, pts: [[0.3, 0.4]] }])
  expect(data.doc.items).toHaveLength(2)
  expect(new Set(data.doc.items.map(({ id }) => id)).size).toBe(2)
  expect(data.boards).toEqual([{ bg: 'trang', title: 'Bảng 1', strokes: [], items: [] }])
  expect(data.qs).toEqual({ '|Câu 1': { strokes: [stroke], items: [] }, '|Câu 2': EMPTY_LAYER })
  for (const nothing of [undefined, null, { doc: null }, 'x', []])
    expect(isUnused(readLiveBoard(nothing))).toBe(true)
})

test.each<[Tool, Point, Point, Point]>([
  ['line', [0.1, 0.1], [0.5, 0.2], [0.5, 0.1]],
  ['arrow', [0.1, 0.1], [0.2, 0.5], [0.1, 0.5]],
  ['rect', [0.2, 0.2], [0.1, 0.25], [0.1, 0.3]],
  ['ellipse', [0.2, 0.2], [0.5, 0.1], [0.5, -0.1]],
])('with Shift a %s is straight', (tool, from, to, end) => {
  const [stroke] = drawn(tool, [from, [0.9, 0.9], to], EMPTY_LAYER, true).strokes
  expect(stroke.pts[0]).toEqual(from)
  expect(stroke.pts[1][0]).toBeCloseTo(end[0])
  expect(stroke.pts[1][1]).toBeCloseTo(end[1])
})

test('the eraser takes what its way touches, also between two reports of a fast hand', () => {
  const line = drawn('line', [
    [0.1, 0.5],
    [0.9, 0.5],
  ])
  const both = drawn(
    'ellipse',
    [
      [0.4, 0.7],
      [0.6, 0.9],
    ],
    line,
  )
  expect(
    drawn(
      'eraser',
      [
        [0.5, 0.1],
        [0.5, 0.65],
      ],
      both,
    ).strokes,
  ).toEqual(both.strokes.slice(1))
  expect(
    drawn(
      'eraser',
      [
        [0.5, 0.8],
        [0.52, 0.8],
      ],
      both,
    ),
  ).toBe(both)
  expect(
    drawn(
      'eraser',
      [
        [0.3, 0.8],
        [0.41, 0.8],
      ],
      both,
    ).strokes,
  ).toEqual(line.strokes)
})

test('a step back tells where it has changed something', () => {
  const board = (title: string): LiveExtraBoard => ({ bg: 'trang', title, ...EMPTY_LAYER })
  const empty: LiveBoardData = { doc: EMPTY_LAYER, boards: [board('Bảng 1'), board('Bảng 2')] }
  const layer = drawn('pen', [[0.1, 0.1]])
  const cases: Place[] = [{ on: 'page' }, { on: 'board', index: 1 }, { on: 'card', key: '|Câu 2' }]
  for (const place of cases) {
    const full = withLayer(empty, place, layer)
    expect(changedPlaces(full, empty)).toEqual([place])
    expect(changedPlaces(empty, full)).toEqual([place])
  }
  const full = withLayer(empty, { on: 'card', key: onQuestion(empty, '|Câu 2').key }, layer)
  expect(changedPlaces(full, empty)).toEqual([cases[2]])
})

test('a question that was written on when it was still shown plain stays so until its ink is gone', () => {
  const empty: LiveBoardData = { doc: EMPTY_LAYER, boards: [] }
  const layer = drawn('pen', [[0.1, 0.1]])
  const isPlain = (data: LiveBoardData) => onQuestion(data, '|Câu 2').isPlain
  for (const key of ['|Câu 2', '|Câu 2|đề']) {
    const old = { ...empty, qs: { [key]: layer } }
    expect(isPlain(old)).toBe(true)
    expect(isPlain(withLayer(old, { on: 'card', key: '|Câu 2' }, layer))).toBe(true)
    expect(isPlain(withLayer(old, { on: 'card', key }, EMPTY_LAYER))).toBe(false)
  }
  expect(isPlain(withLayer(empty, { on: 'card', key: '|Câu 2' }, layer))).toBe(false)
})

test('a thing is moved by where it was gripped', () => {
  const item = { id: 'a', kind: 'text' as const, x: 0.2, y: 0.2, content: 'a', color: '#111111', size: 22 }
  const moved = drawn(
    'select',
    [
      [0.25, 0.2],
      [0.4, 0.9],
      [0.35, 0.4],
    ],
    { strokes: [], items: [item] },
  )
  expect(moved.items[0].x).toBeCloseTo(0.3)
  expect(moved.items[0].y).toBeCloseTo(0.4)
})

test('a stroke looks the same while it is drawn as afterwards', () => {
  const pts = Array.from({ length: 730 }, (_, i): Point => [i / 1000, Math.sin(i / 20) / 10 + 0.2])
  const grow = growingPenPath()
  const shown: string[] = []
  for (let length = 1; length <= pts.length; length += 1 + (length % 7)) {
    const { from, pieces } = grow(pts.slice(0, length))
    shown.splice(from, pieces.length, ...pieces)
  }
  const { from, pieces } = grow(pts)
  shown.splice(from, pieces.length, ...pieces)
  const bends = (path: string) => path.match(/Q[^QL]+/g)
  expect(shown.length).toBeGreaterThan(3)
  expect(shown.flatMap(bends)).toEqual(bends(penPath(pts)))
})
