import { expect, test } from 'vitest'
import { SCIENCE_SIMS, type SimId } from './catalogue'
import { passed, type Simulation, simulation, type Values } from './simulation'
import { SIM_VIEWS } from './views'

const told = (sim: Simulation, values: Values): string =>
  sim
    .side({ ...sim.start, ...values }, 0)
    .flatMap((item) => ('tells' in item ? item.tells.replaceAll('*', '') : []))
    .join('; ')

/** Worked out by hand. */
test.each<[SimId, Values, string[]]>([
  ['con-lac-don', {}, ['= 2,007 s', 'f = 0,498 Hz']],
  ['con-lac-lo-xo', {}, ['= 20 rad/s', '= 0,314 s', '= 0,125 J']],
  ['song-co', {}, ['v = λf = 0,4 m/s', 'T = 1/f = 1 s']],
  ['giao-thoa', {}, ['S₁S₂: 11']],
  ['giao-thoa', { d: 6 }, ['S₁S₂: 7']],
  ['giao-thoa', { d: 3, l: 3 }, ['S₁S₂: 1']],
  ['nem-xien', {}, ['bay: 2,89 s', 'L = 40,82 m', 'H = 10,2 m']],
  ['nem-xien', { a: 0 }, ['bay: 0 s', 'L = 0 m']],
  ['khuc-xa', {}, ['r = 25,4°']],
  ['khuc-xa', { n1: 1.5, n2: 1 }, ['r = 74,6°', '= 41,8°']],
  ['khuc-xa', { n1: 1.5, n2: 1, i: 42 }, ['Phản xạ toàn phần!']],
  ['thau-kinh', {}, ['d′ = 16,67 cm', '= -0,67', 'Ảnh thật, ngược chiều, nhỏ hơn vật']],
  ['thau-kinh', { d: 10 }, ['∞ (ảnh ở vô cực)']],
  ['thau-kinh', { d: 20 }, ['= -1', 'bằng vật']],
  ['thau-kinh', { d: 5 }, ['d′ = -10 cm', '= 2', 'Ảnh ảo, cùng chiều, lớn hơn vật']],
  ['thau-kinh', { kind: 'phan' }, ['d′ = -7,14 cm', '= 0,29']],
  ['mach-dien', {}, ['= 10 Ω', '= 1,091 A', '= 10,91 V']],
  ['mach-dien', { kind: 'ss' }, ['= 2,4 Ω', '= 3,529 A', '= 8,47 V', 'I₁ = 2,118 A · I₂ = 1,412 A']],
  ['tu-truong', {}, ['B = 2,00·10⁻⁵ T']],
  ['tu-truong', { i: -5 }, ['B = -2,00·10⁻⁵ T']],
  ['tu-truong', { i: 0 }, ['B = 0 T']],
  ['tu-truong', { kind: 'ong' }, ['B = 6,28·10⁻³ T']],
])('%s with %o', (id, values, parts) => {
  for (const part of parts) expect(told(SIM_VIEWS[id], values)).toContain(part)
})

/** The values at their start, and each at every end and choice. */
function* everyEnd(sim: Simulation): Generator<Values> {
  yield sim.start
  for (const item of sim.side(sim.start, 0)) {
    if ('slider' in item) for (const end of [item.min, item.max]) yield { ...sim.start, [item.slider]: end }
    if ('buttons' in item) for (const { set } of item.buttons) yield { ...sim.start, ...(set as Values) }
  }
}

/** A context that notes the bodies and letters that leave a picture. */
function watched(w: number, h: number) {
  const ctx = new OffscreenCanvas(w, h).getContext('2d') as unknown as CanvasRenderingContext2D
  const outside: string[] = []
  const check = (what: string, left: number, top: number, right: number, bottom: number) => {
    if (!(left >= -1 && top >= -1 && right <= w + 1 && bottom <= h + 1)) outside.push(what)
  }
  const { arc, fillText } = ctx
  ctx.arc = (x, y, r, ...turn) => {
    if (r <= 20) check(`a body at ${x}, ${y}`, x - r, y - r, x + r, y + r)
    arc.call(ctx, x, y, r, ...turn)
  }
  ctx.fillText = (text, x, y) => {
    check(text, x, y - 8, x + ctx.measureText(text).width, y + 8)
    fillText.call(ctx, text, x, y)
  }
  return { ctx, outside }
}

test.each(SCIENCE_SIMS.map(({ id }) => id))('%s stays in its picture', (id) => {
  const sim = SIM_VIEWS[id]
  for (const [w, h] of [
    [525, 395],
    [640, 560],
  ])
    for (const values of everyEnd(sim)) {
      const { ctx, outside } = watched(w, h)
      for (let clock = 0, i = 0; i < 6; i++) {
        clock = passed(sim, values, clock, 1.3)
        sim.draw(ctx, w, h, values, clock)
      }
      expect(outside, JSON.stringify({ w, h, ...values })).toEqual([])
    }
})

test('a clock runs round in its span, and moves into a new one', () => {
  const own = simulation({
    start: { stage: null as number | null },
    side: () => [],
    draw() {},
    span: ({ stage }) => (stage === null ? [0, 10] : [stage, stage + 1]),
  })
  expect(passed(own, own.start, 9.9, 0.05)).toBeCloseTo(9.95, 9)
  expect(passed(own, own.start, 9.9, 0.2)).toBe(0)
  expect(passed(own, { stage: 4 }, 7, 0)).toBe(4)
})
