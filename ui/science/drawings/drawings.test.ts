import { Molecule } from 'openchemlib'
import { expect, test } from 'vitest'
import { ORGANIC_COMPOUNDS } from '../compounds'
import { drawDataGraph, readPoints } from './dataGraph'
import { crossGenotypes, type PunnettSquare } from './punnett'
import { readSmiles } from './readSmiles'
import { drawStructure, type Structure } from './structure'

/** What a chemist would read off the drawing. */
function moleculeOf({ atoms, bonds }: Structure): string {
  const molecule = new Molecule(atoms.length, bonds.length)
  for (const { x, y, symbol, charge } of atoms) {
    const atom = molecule.addAtom(Molecule.getAtomicNoFromLabel(symbol || 'C'))
    molecule.setAtomX(atom, x)
    molecule.setAtomY(atom, y)
    molecule.setAtomCharge(atom, charge)
  }
  for (const { from, to, order, wedge } of bonds) {
    const bond = molecule.addBond(from, to)
    const { cBondTypeUp, cBondTypeDown } = Molecule
    molecule.setBondOrder(bond, order)
    if (wedge) molecule.setBondType(bond, wedge === 'solid' ? cBondTypeUp : cBondTypeDown)
  }
  molecule.removeExplicitHydrogens()
  return molecule.getIDCode()
}

const L_ALANINE = 'C[C@H](N)C(=O)O'
const D_GLUCOSE = 'OC[C@@H](O)[C@@H](O)[C@H](O)[C@@H](O)C=O'

test('every compound is drawn as what it is, also turned and spelled out', async () => {
  const wrong: string[] = []
  for (const smiles of [...ORGANIC_COMPOUNDS.map((compound) => compound.smiles), L_ALANINE, D_GLUCOSE])
    for (const isSpelledOut of [false, true]) {
      const structure = (await readSmiles(smiles, isSpelledOut))!
      if (structure.atoms.some(({ carbons = 1 }) => carbons > 1)) continue
      if (moleculeOf(structure) !== Molecule.fromSmiles(smiles).getIDCode()) wrong.push(smiles)
    }
  expect(wrong).toEqual([])
})

test.each(['', 'abc', '<b>', 'CH3COOH', 'C1CC', '((('])('"%s" is no molecule', async (smiles) => {
  expect(await readSmiles(smiles, false)).toBeNull()
})

/** Its letters in the order in which they stand in a line. */
const lettersOf = (svg: string) => [...svg.matchAll(/<text[^>]*>([^<]*)/g)].map(([, text]) => text).join('')

test('groups are written from the side of their bond, and long chains of fats as one', async () => {
  const letters = async (smiles: string) => lettersOf(drawStructure((await readSmiles(smiles, true))!).svg)
  expect(await letters('NCC(=O)O')).toBe('H2NOOH')
  expect(await letters('CC(=O)O')).toBe('H3COOH')
  expect(await letters('[NH3+]CC(=O)[O-]')).toBe('+H3NOO−')
  expect(await letters('O')).toBe('H2O')
  expect(await letters('O=C=O')).toBe('OCO')
  expect(await letters(`${'C'.repeat(17)}C(=O)O`)).toBe('C17H35OOH')
})

test.each([
  ['Aa', 'Aa', '2 Aa, 1 AA, 1 aa', '3 A_, 1 aa', 4],
  [
    'AaBb',
    'AaBb',
    '4 AaBb, 2 AABb, 2 AaBB, 2 Aabb, 2 aaBb, 1 AABB, 1 AAbb, 1 aaBB, 1 aabb',
    '9 A_B_, 3 A_bb, 3 aaB_, 1 aabb',
    16,
  ],
  ['AaBb', 'AABb', '2 AABb, 2 AaBb, 1 AABB, 1 AAbb, 1 AaBB, 1 Aabb', '3 A_B_, 1 A_bb', 8],
  ['aA', 'Aa', '2 Aa, 1 aa, 1 AA', '3 A_, 1 aa', 4],
])('%s × %s', (first, second, genotypes, phenotypes, total) => {
  const square = crossGenotypes(first, second) as PunnettSquare
  const told = (shares: [string, number][]) => shares.map(([text, count]) => `${count} ${text}`).join(', ')
  expect([told(square.genotypes), told(square.phenotypes), square.total]).toEqual([
    genotypes,
    phenotypes,
    total,
  ])
})

test.each([
  ['AaB', 'AaB', 'Nhập'],
  ['Aa', 'AaBb', 'Nhập'],
  ['AaBbDdEe', 'AaBbDdEe', 'Nhập'],
  ['', '', 'Nhập'],
  ['A1', 'Aa', 'Nhập'],
  ['IAIO', 'IBIO', 'Hai alen'],
  ['AaBb', 'BbAa', 'Hai alen'],
])('%s × %s can’t be crossed: %s…', (first, second, reason) => {
  expect(crossGenotypes(first, second)).toMatch(reason)
})

test('measurements are read as teachers write them', () => {
  expect(readPoints('0,5;1\n1,5 2\nx y\n3\n−4\t1,6.10^-19\n 25°C 2e3 9')).toEqual([
    [0.5, 1],
    [1.5, 2],
    [-4, 1.6e-19],
    [25, 2000],
  ])
})

test.each([
  ['0 0\n2 0,2\n8 0,8', '2 4 6 8 0,2 0,4 0,6 0,8 O y x'],
  ['0 -10\n6 8', '1 2 3 4 5 6 −10 −5 5 10 O y x'],
  // A charge neither takes a billion marks nor is it zero.
  ['1,6e-19 1\n3,2e-19 2', '0,5 1 1,5 2 2,5 3 3,5 0,5 1 1,5 2 O y x (10⁻¹⁹)'],
  ['2010 87\n2020 98', '2010 2012 2014 2016 2018 2020 20 40 60 80 100 y x'],
  ['0 5\n0 5', '0,2 1 2 3 4 5 O y x'],
])('the axes of %j', (data, written) => {
  const { svg } = drawDataGraph({ xl: 'x', yl: 'y', points: readPoints(data), style: 'line', hasGrid: false })
  const texts = [...svg.matchAll(/<text[^>]*>([^<]*)/g)].map(([, text]) => text)
  expect(texts.join(' ').replaceAll('− ', '−')).toBe(written)
  expect(svg).not.toMatch(/NaN|Infinity/)
})
