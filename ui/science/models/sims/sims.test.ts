import { expect, test } from 'vitest'
import { MEIOSIS_STAGES, MITOSIS_STAGES, type Stage } from '../../cellDivision'
import { SCIENCE_SIMS, type SimId } from './catalogue'
import { moved, passed, type Simulation, type Values } from './simulation'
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
  ['adn', {}, ['TACGCATGGACT', 'N = 24 nucleotide · L = 40,8 Å', '= 30']],
  ['adn', { typed: 'axg tt' }, ['sung: TGCAA']],
  ['adn', { typed: '123' }, ['sung: TACG']],
  ['menden', {}, ['1 AA : 2 Aa : 1 aa', '3 Vàng : 1 Xanh']],
  ['menden', { mother: 'AA', father: 'aa' }, ['gen: 1 Aa', 'hình: 1 Vàng']],
  [
    'menden',
    { pairs: '2' },
    [
      '1 AABB : 2 AABb : 1 AAbb : 2 AaBB : 4 AaBb : 2 Aabb : 1 aaBB : 2 aaBb : 1 aabb',
      '9 Vàng, Trơn : 3 Vàng, Nhăn : 3 Xanh, Trơn : 1 Xanh, Nhăn',
    ],
  ],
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

/** A context that paints nothing, but notes the bodies and letters that leave a picture. */
function watched(w: number, h: number) {
  const outside: string[] = []
  const places = [new DOMMatrix()]
  const place = () => places.at(-1)!
  const check = (what: string, x: number, y: number, rx: number, ry: number) => {
    const at = place().transformPoint({ x, y })
    const [dx, dy] = [rx * Math.abs(place().a), ry * Math.abs(place().a)]
    if (!(at.x >= dx - 1 && at.y >= dy - 1 && at.x <= w + 1 - dx && at.y <= h + 1 - dy)) outside.push(what)
  }
  const own = {
    canvas: { width: w, height: h },
    font: '',
    save: () => places.push(DOMMatrix.fromMatrix(place())),
    restore: () => places.pop(),
    translate: (x: number, y: number) => place().translateSelf(x, y),
    scale: (x: number, y: number) => place().scaleSelf(x, y),
    rotate: (angle: number) => place().rotateSelf((angle * 180) / Math.PI),
    getTransform: place,
    createRadialGradient: () => ({ addColorStop() {} }),
    measureText: ({ length }: string) => ({ width: 0.6 * Number(/[\d.]+(?=px)/.exec(own.font)) * length }),
    arc(x: number, y: number, r: number) {
      if (r <= 20) check(`a body at ${x}, ${y}`, x, y, r, r)
    },
    fillText(text: string, x: number, y: number) {
      const half = own.measureText(text).width / 2
      check(text, x + half, y, half, 6)
    },
  }
  const ctx = new Proxy(own, { get: (known, name) => known[name as keyof typeof own] ?? (() => {}) })
  return { ctx: ctx as unknown as CanvasRenderingContext2D, outside }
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

test('a division goes on stage by stage, and stays in the chosen one', () => {
  const sim = SIM_VIEWS['giam-phan']
  const auto = sim.start
  expect(passed(sim, auto, 3.19, 0.02)).toBeCloseTo(3.21, 9)
  expect(passed(sim, auto, 22.39, 0.02)).toBe(0)
  const kept = { kept: 2 }
  expect(moved(sim, kept, 1, true)).toBeCloseTo(6.4, 9)
  expect(passed(sim, kept, 9.59, 0.02)).toBeCloseTo(6.4, 9)
  expect(sim.chapter!(moved(sim, kept, 1, false))).toBe(2)
})

/** By their kinds, a double one twice. */
const chromatids = (stage: Stage, done: number) =>
  stage
    .chromosomes(done)
    .flatMap(({ kind, isDouble }) => (isDouble ? [kind, kind] : [kind]))
    .sort()

test('no chromatid is lost or made after the chromosomes have doubled', () => {
  for (const stages of [MITOSIS_STAGES, MEIOSIS_STAGES])
    for (const stage of stages)
      for (const done of [0.6, 1])
        expect(chromatids(stage, done), stage.name).toEqual([0, 0, 1, 1, 2, 2, 3, 3])
})
