import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { dragged, placeBar } from './barPlace'
import type { Display } from './displays'
import { captureNumber, displayAt, findDisplay } from './displays'
import { keyLabel, keyNames } from './keyLabels'
import { recordings, stamp } from './recordings'

const display = (id: string, x: number, isMain = false): Display => ({
  id,
  isMain,
  scale: 1,
  number: 1,
  area: { x, y: 0, w: 1920, h: 1080 },
  grab: () => Promise.reject(new Error('no screen')),
})
const left = display('a', 0)
const right = display('b', 1920, true)

test('a display is found by its name or under the pointer, else it is the main one', () => {
  const both = [left, right]
  expect([findDisplay(both, 'a'), findDisplay(both, 'gone'), findDisplay(both)]).toEqual([left, right, right])
  expect([0, 1919, 1920, 9000].map((x) => displayAt(both, { x, y: 5 })?.id)).toEqual(['a', 'a', 'b', 'b'])
})

test('a browser may count the displays in its own order', () => {
  const numbers = (corners: { x: number; y: number }[] | null) =>
    [left, { ...right, number: 2 }].map((one) => captureNumber(one, corners))
  expect(numbers(null)).toEqual([1, 2])
  expect(numbers([right.area, left.area])).toEqual([2, 1])
})

const high = { x: 0, y: 0, w: 1920, h: 900 }
const low = { x: 100, y: 200, w: 800, h: 600 }

test.each([
  { name: 'left out of pictures', canKeepOut: true, y: 8, isHiding: false },
  { name: 'a part below the bar', region: low, y: 8, isHiding: false },
  { name: 'a part above the bar', region: high, y: 1020, isHiding: false },
  { name: 'everything', y: 8, isHiding: true },
  { name: 'everything, with another display', displays: [left, right], x: 2560, y: 8, isHiding: false },
])('where the bar stands: $name', ({ x = 640, y, isHiding, region = null, ...recorded }) => {
  const place = placeBar(
    { w: 640, h: 52 },
    { display: left, region, displays: [left], canKeepOut: false, ...recorded },
  )
  expect(place).toEqual({ area: { x, y, w: 640, h: 52 }, isHiding })
})

test('a bar is dragged no further than to the edges of a display', () => {
  const bar = { x: 640, y: 8, w: 640, h: 52 }
  const to = (x: number, y: number, { area } = left) => dragged(bar, { x, y }, area)
  expect([to(-700, 100), to(900, 2000), to(900, -20, right)]).toMatchObject([
    { x: 0, y: 108 },
    { x: 1280, y: 1028 },
    { x: 1920, y: 0 },
  ])
})

test('of the keys only combinations and special keys are shown, never what is typed', () => {
  const codes = { Ctrl: 1, C: 2, Z: 3, F5: 4, Numpad5: 5, Backspace: 6, Shift: 7, ArrowLeft: 8 }
  const names = keyNames({ ...codes, Other: 2 })
  const press = (name: keyof typeof codes, held = '') =>
    keyLabel(names, {
      keycode: codes[name],
      ctrlKey: held.includes('c'),
      altKey: held.includes('a'),
      shiftKey: held.includes('s'),
      metaKey: false,
    })?.join('+')
  expect([press('C', 'c'), press('Z', 'cs'), press('F5'), press('ArrowLeft', 's')]).toEqual([
    'Ctrl+C',
    'Ctrl+Shift+Z',
    'F5',
    'Shift+←',
  ])
  expect([press('Numpad5', 'c'), press('Backspace', 'c')]).toEqual(['Ctrl+Num 5', 'Ctrl+⌫ Xóa'])
  expect([press('C'), press('C', 's'), press('Ctrl', 'c'), press('Backspace')]).toEqual(
    Array(4).fill(undefined),
  )
})

test('the latest 30 files are remembered, each once, and those that are gone are not shown', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-recorder-'))
  const pathOf = (i: number) => join(folder, `${i}.png`)
  const { add, recent } = recordings(folder)
  for (const i of [...Array(31).keys(), 30, 5]) {
    await writeFile(pathOf(i), 'png')
    await add(pathOf(i), { kind: 'pic', w: 1, h: 1 })
  }
  await rm(pathOf(30))
  const names = (await recordings(folder).recent()).map(({ name }) => name)
  expect(names.slice(0, 3)).toEqual(['5.png', '29.png', '28.png'])
  expect([names.length, (await recent()).length]).toEqual([29, 29])
  await writeFile(join(folder, 'vorelohd-recent.json'), '{ damaged')
  expect(await recordings(folder).recent()).toEqual([])
  expect(await readFile(pathOf(1), 'utf8')).toBe('png')
  await rm(folder, { recursive: true })
})

test('files sort by their time', () => {
  expect(stamp(new Date(2024, 2, 9, 7, 5, 0))).toBe('2024-03-09_07-05-00')
})
