import { expect, test } from 'vitest'
import { parseFormula } from '../../formula'
import { MOLECULE_CHOICES, type MoleculeId } from './molecules'
import { type Atom, type Shape, shapeOf } from './shape'

type Vector = [number, number, number]
const way = (from: Atom, to: Atom): Vector => [to.x - from.x, to.y - from.y, to.z - from.z]
const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const cross = ([a, b, c]: Vector, [d, e, f]: Vector): Vector => [b * f - c * e, c * d - a * f, a * e - b * d]
const length = (v: Vector) => Math.hypot(...v)

const neighbours = ({ atoms, bonds }: Shape, at: number) =>
  bonds.flatMap(([from, to, order]) =>
    from === at ? [{ atom: atoms[to], order }] : to === at ? [{ atom: atoms[from], order }] : [],
  )

/** In degrees. */
const angle = (a: Vector, b: Vector) => (Math.acos(dot(a, b) / length(a) / length(b)) * 180) / Math.PI

test.each(
  MOLECULE_CHOICES.filter(({ id }) => id !== 'nacl').map(({ id, formula }) => [id, formula] as const),
)('%s has the atoms of %s, as far apart and at such angles as in nature', (id, formula) => {
  const shape = shapeOf(id)
  const counts = new Map<string, number>()
  for (const { el } of shape.atoms) counts.set(el, (counts.get(el) ?? 0) + 1)
  expect(counts).toEqual(new Map(parseFormula(formula).counts))
  for (const [from, to] of shape.bonds) {
    const [a, b] = [shape.atoms[from], shape.atoms[to]]
    const hasHydrogen = a.el === 'H' || b.el === 'H'
    const apart = length(way(a, b))
    expect(apart).toBeGreaterThan(hasHydrogen ? 0.94 : 1.15)
    expect(apart).toBeLessThan(hasHydrogen ? 1.12 : 1.78)
  }
  for (const [at, atom] of shape.atoms.entries()) {
    const around = neighbours(shape, at)
    const doubles = around.filter(({ order }) => order === 2).length
    const [a, b, c] = around.map((each) => way(atom, each.atom))
    // Flat around a double bond, straight around two of them or a triple one.
    if (atom.el === 'C' && doubles === 1)
      expect(Math.abs(dot(a, cross(b, c))) / length(a) / length(b) / length(c)).toBeLessThan(0.06)
    if (doubles === 2 || around.some(({ order }) => order === 3)) expect(angle(a, b)).toBeGreaterThan(179)
    if (atom.el === 'C' && around.length === 4) expect(Math.abs(angle(a, b) - 109.5)).toBeLessThan(6)
  }
})

test.each<MoleculeId>(['c2h4', 'c6h6', 'c3h6', 'vinylcl'])('the double bonds of %s turn no end', (id) => {
  const { atoms } = shapeOf(id)
  for (const { el, z } of atoms) if (el !== 'H' || id !== 'c3h6') expect(Math.abs(z)).toBeLessThan(0.02)
})

/** By the rules of chemists: against the clock for S, seen with the hydrogen behind. */
const turns = (shape: Shape, centre: number, ...ranked: number[]) => {
  const [a, b, c] = ranked.map((to) => way(shape.atoms[centre], shape.atoms[to]))
  return dot(a, cross(b, c)) > 0 ? 'S' : 'R'
}

test('alanine and glucose are those of nature, not their mirror images', () => {
  // Centre, then its neighbours by their rank.
  expect(turns(shapeOf('alanine'), 1, 2, 3, 0)).toBe('S')
  const glucose = shapeOf('glucose')
  const centres = [
    [8, 9, 10, 6],
    [6, 7, 8, 4],
    [4, 5, 6, 2],
    [2, 3, 4, 1],
  ]
  expect(centres.map(([centre, ...ranked]) => turns(glucose, centre, ...ranked)).join('')).toBe('RSRR')
})
