import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import type { RealWorldModelType } from '../script/types'
import { REAL_WORLD_MODELS } from './RealWorldModel'

/** All that a model says at the end of its film. */
function told(type: RealWorldModelType, p: object, isSolved = true): string {
  const end = type === 'projectile' ? 5 : type === 'motion' ? 8 : type === 'ferris' ? 3 : 60
  const scene = document.createElement('div')
  scene.innerHTML = renderToStaticMarkup(
    <svg>{REAL_WORLD_MODELS[type](p as Record<string, unknown>, end, isSolved)}</svg>,
  )
  expect(scene.innerHTML).not.toMatch(/NaN|Infinity/)
  return [...scene.querySelectorAll('text')].map((text) => text.textContent).join('\n')
}

/** The value that stands behind these words. */
function valueAfter(text: string, words: string): number {
  const value = /^[^\d−-]*([−-]?[\d.,]+)/.exec(text.slice(text.lastIndexOf(words) + words.length))?.[1]
  expect(text).toContain(words)
  return Number(value?.replace(/\./g, '').replace(',', '.').replace('−', '-'))
}

/** The best of very many values. */
function leastOf(from: number, to: number, f: (x: number) => number): number {
  let best = from
  for (let i = 0; i <= 20_000; i++) {
    const x = from + ((to - from) * i) / 20_000
    if (f(x) < f(best)) best = x
  }
  return best
}

/** The area under a curve, in very many strips. */
function areaOf(from: number, to: number, f: (x: number) => number): number {
  const width = (to - from) / 20_000
  let sum = 0
  for (let i = 0; i < 20_000; i++) sum += f(from + (i + 0.5) * width) * width
  return sum
}

const rad = (degrees: number) => (degrees * Math.PI) / 180

/** Numbers of a problem, what the model says about it, and the same worked out in another way. */
type Problem = (any: (from: number, to: number) => number) => {
  p: object
  claims: [words: string, value: number][]
}

const PROBLEMS: Record<RealWorldModelType, Problem> = {
  ladder(any) {
    const L = any(2, 20)
    const angle = any(30, 85)
    return { p: { L, a: L * Math.cos(rad(angle)) }, claims: [['⇒  h =', L * Math.sin(rad(angle))]] }
  },
  shadow(any) {
    const [h, angle] = [any(2, 60), any(15, 75)]
    const s = h * Math.tan(rad(90 - angle))
    return { p: { h, angle, ask: 's' }, claims: [['⇒  bóng =', s]] }
  },
  tower(any) {
    const [h, a1] = [any(20, 300), any(10, 40)]
    const a2 = any(a1 + 5, 80)
    const d = h * (Math.tan(rad(90 - a1)) - Math.tan(rad(90 - a2)))
    // An AI mixes up near and far now and then.
    return { p: any(0, 1) > 0.5 ? { d, a1, a2 } : { d, a1: a2, a2: a1 }, claims: [['≈', h]] }
  },
  river(any) {
    const [w, d, c1, c2] = [any(1, 9), any(1, 20), any(1, 10), any(0, 10)]
    const cost = (x: number) => c1 * Math.sqrt(w * w + x * x) + c2 * (d - x)
    return { p: { w, d, c1, c2 }, claims: [['chi phí', cost(leastOf(0, d, cost))]] }
  },
  box(any) {
    const a = any(5, 60)
    const x = any(0.1, a / 2.3)
    return { p: { a, x }, claims: [['² =', areaOf(0, x, () => (a - 2 * x) * (a - 2 * x))]] }
  },
  fence(any) {
    const L = any(10, 400)
    const wall = any(0, 1) > 0.5
    const area = (x: number) => x * (wall ? L - 2 * x : (L - 2 * x) / 2)
    return { p: { L, wall }, claims: [['→ S =', area(leastOf(0, L / 2, (x) => -area(x)))]] }
  },
  tank(any) {
    const [r, h, fill] = [any(0.3, 5), any(0.5, 9), any(0, 1)]
    const volume = areaOf(0, h, (y) => Math.PI * ((r * y) / h) ** 2)
    return {
      p: { shape: 'cone', r, h, fill },
      claims: [['π·r²·h =', volume]],
    }
  },
  cone(any) {
    const [R, deg] = [any(2, 40), any(20, 350)]
    const arc = rad(deg) * R
    const r = arc / (2 * Math.PI)
    return {
      p: { R, deg },
      claims: [
        ['\nr =', r],
        ['≈', R * Math.sin(Math.acos(r / R))],
      ],
    }
  },
  projectile(any) {
    const [v0, deg, h0, g] = [any(5, 40), any(10, 80), any(0, 9), any(9, 10)]
    const height = (t: number) => h0 + v0 * Math.sin(rad(deg)) * t - (g * t * t) / 2
    const top = leastOf(0, 9, (t) => -height(t))
    const landing = leastOf(top, 20, (t) => Math.abs(height(t)))
    return {
      p: { v0, deg, h0, g },
      claims: [
        ['cao nhất', height(top)],
        ['tầm xa', v0 * Math.cos(rad(deg)) * landing],
      ],
    }
  },
  arch(any) {
    const [w, h] = [any(2, 30), any(2, 30)]
    const door = (x: number) => 2 * x * h * (1 - (2 * x) / w) * (1 + (2 * x) / w)
    return { p: { w, h }, claims: [['cửa S =', door(leastOf(0, w / 2, (x) => -door(x)))]] }
  },
  growth(any) {
    const [P0, r, n, add] = [
      any(10, 500),
      any(0.1, 12),
      Math.round(any(1, 30)),
      any(0, 1) > 0.5 ? any(1, 20) : 0,
    ]
    let money = P0
    for (let year = 0; year < n; year++) money += (money * r) / 100 + add
    return { p: { P0, r, n, add }, claims: [[`sau ${n} năm:`, money]] }
  },
  motion(any) {
    const times = [0, any(1, 3), any(4, 7), any(8, 12)]
    const speeds = [any(0, 20), any(0, 20), any(-20, 20), any(0, 20)]
    const speed = (t: number) => {
      const i = times.findIndex((time) => time > t)
      return speeds[i - 1] + ((speeds[i] - speeds[i - 1]) * (t - times[i - 1])) / (times[i] - times[i - 1])
    }
    return {
      p: { pts: times.map((time, i) => [time, speeds[i]]) },
      claims: [['v(t) =', areaOf(0, times[3], (t) => Math.abs(speed(t)))]],
    }
  },
  can(any) {
    const V = any(50, 5000)
    const tin = (r: number) => 2 * Math.PI * r * (r + V / (Math.PI * r * r))
    return { p: { V }, claims: [['2V/r =', tin(leastOf(0.5, 30, tin))]] }
  },
  urn(any) {
    const [red, green, draw] = [any(1, 7), any(1, 7), any(1, 4)].map(Math.round)
    const balls = red + green
    let sets = 0
    for (let set = 0; set < 2 ** balls; set++) if (set.toString(2).replaceAll('0', '').length === draw) sets++
    return { p: { red, green, draw }, claims: [[`C(${balls}, ${draw}) =`, sets]] }
  },
  ferris(any) {
    const [R, h0, T] = [any(10, 60), any(0, 5), any(5, 30)]
    // Three tenths of a turn from the lowest point.
    return { p: { R, h0, T }, claims: [['cabin đỏ cao', h0 + R + R * Math.sin(rad(0.3 * 360 - 90))]] }
  },
  drone(any) {
    const point = () => [any(-9, 9), any(-9, 9), any(0, 9)]
    const [A, B] = [point(), point()]
    const squares = A.reduce((sum, value, i) => sum + (value - B[i]) ** 2, 0)
    return { p: { A, B }, claims: [['|AB| =', squares ** 0.5]] }
  },
}

test.each(Object.keys(PROBLEMS) as RealWorldModelType[])(
  '%s tells the truth, and only once it is asked to',
  (type) => {
    const random = seededRandom(41)
    const any = (from: number, to: number) => Number((from + random() * (to - from)).toFixed(3))
    for (let i = 0; i < 40; i++) {
      const { p, claims } = PROBLEMS[type](any)
      const text = told(type, p)
      for (const [words, value] of claims) {
        const claim = valueAfter(text, words)
        // Two decimals are shown, or one.
        const isRight = Math.abs(claim - value) <= 0.051 + Math.abs(value) * 2e-4
        expect(isRight, `${JSON.stringify(p)}: ${words} ${claim}, not ${value}`).toBe(true)
      }
      const answer = text.split('\n').find((line) => line.includes(claims.at(-1)![0].trim()))
      expect(told(type, p, false).split('\n')).not.toContain(answer)
    }
  },
)

test.each<[RealWorldModelType, object, string]>([
  ['ladder', { L: 5, a: 6 }, '4,75'],
  ['ladder', { L: '5 m', a: '3', ask: 'angle' }, 'α ≈ 53,1°'],
  ['shadow', {}, '11,92'],
  ['river', { w: 3, d: 8, c1: 3, c2: 5 }, 'x = 8  →  chi phí 25,63  (nhỏ nhất)'],
  ['river', { w: 3, d: 8 }, 'x = 4  →  dài 9'],
  ['tank', { fill: '0,5' }, 'mực nước 50%'],
  ['can', { V: '1.000 cm³' }, 'V = 1000 cm³'],
  ['projectile', { deg: 90 }, 'ném thẳng đứng'],
  ['projectile', { deg: 0 }, 'tầm xa 0 m'],
  ['arch', { dw: 3 }, 'cao 5,16 m'],
  ['growth', { n: 20 }, 'sau 20 năm: 320,71 triệu'],
  ['growth', { P0: '50.000.000', unit: 'đồng' }, 'sau 5 năm: 66.911.279 đồng'],
  ['motion', { pts: [[1, 2]] }, 'v(t) = 60 m'],
  ['urn', { red: 20, draw: 9 }, 'C(20, 9) = 167960'],
  ['urn', { red: 1, draw: 2 }, 'C(1, 2) = 0'],
  ['drone', { A: [1, 2] }, '|AB| = 6'],
])('%s with %j', (type, p, words) => {
  expect(told(type, p)).toContain(words)
})
