import { expect, test } from 'vitest'
import { findTypedEquation } from './typedEquation'

/** What stands in the text after all its words were typed, a blank behind each. */
function typed(text: string): string {
  let done = ''
  let rest = ''
  let previous: string | null = null
  for (const word of text.split(' ')) {
    rest += rest || !done ? word : ` ${word}`
    const found = findTypedEquation(rest, previous)
    if (found && found !== 'unfinished' && 'latex' in found) {
      done =
        (found.joins ? done.slice(0, -previous!.length) : done + rest.slice(0, found.start)) + found.latex
      previous = found.latex
      rest = rest.slice(found.end)
    }
    rest += ' '
  }
  return (done + rest).trim()
}

test.each([
  ['Cho H2 + I2 = 2HI.', 'Cho \\ce{H2 + I2 = 2HI}.'],
  ['2H2+O2=2H2O', '\\ce{2H2 + O2 = 2H2O}'],
  ['CO + H2O -> CO2 + H2', '\\ce{CO + H2O -> CO2 + H2}'],
  ['2KMnO4 = K2MnO4 + MnO2 + O2↑', '\\ce{2KMnO4 = K2MnO4 + MnO2 + O2 ^}'],
  ['Fe + HCl → FeCl2 + H2', '\\ce{Fe + HCl -> FeCl2 + H2}'],
  ['Fe3+ + 3OH- = Fe(OH)3', '\\ce{Fe^3+ + 3OH^- = Fe(OH)3}'],
  ['Fe + S -> FeS', '\\ce{Fe + S -> FeS}'],
  ['Cu + 2H2SO4 đặc -> CuSO4 + SO2 + 2H2O', '\\ce{Cu + 2H2SO4\\text{ đặc} -> CuSO4 + SO2 + 2H2O}'],
  ['Zn + 2HCl (loãng, dư) = ZnCl2 + H2', '\\ce{Zn + 2HCl\\text{ (loãng, dư)} = ZnCl2 + H2}'],
  ['NaOH (aq) + HCl (aq) -> NaCl (aq) + H2O', '\\ce{NaOH(aq) + HCl(aq) -> NaCl(aq) + H2O}'],
  ['CH2=CH2 + H2 -> CH3-CH3', '\\ce{CH2=CH2 + H2 -> CH3-CH3}'],
  ...[
    'A + B -> C + D',
    'P1V1 = P2V2',
    'C1V1 + C2V2 = CV',
    'BC2 = BH.BC',
    'OH = HK',
    'S1 + S2 = S3',
    'U1I1 = U2I2',
    'H2SO4',
  ].map((other) => [other, other]),
])('%s', (text, shown) => {
  expect(typed(text)).toBe(shown)
})

test.each(['CnH2n+2 + (3n+1)/2', 'VCO2 = 2,479', 'p2 AA + 2pq Aa + q2 aa = 1'])(
  '%s stays a text, and becomes no formula of mathematics',
  (text) => {
    expect(findTypedEquation(text, null)).toBe('unfinished')
  },
)

/** Lowered numbers in braces, raised charges in brackets. */
function shown(text: string): string {
  const found = findTypedEquation(text, null)
  if (!found || found === 'unfinished' || !('pieces' in found)) return text
  const marks = { subscript: '{}', superscript: '<>' }
  const written = found.pieces.map(({ text, mark }) => (mark ? marks[mark][0] + text + marks[mark][1] : text))
  const length = found.pieces.reduce((sum, piece) => sum + piece.text.length, 0)
  return text.slice(0, found.start) + written.join('') + text.slice(found.start + length)
}

test.each([
  ['dung dịch H2SO4', 'dung dịch H{2}SO{4}'],
  ['2Ca(OH)2,', '2Ca(OH){2},'],
  ['(CuSO4.5H2O)', '(CuSO{4}.5H{2}O)'],
  ['(Ca(OH)2)', '(Ca(OH){2})'],
  ['(NH4)2SO4', '(NH{4}){2}SO{4}'],
  ['Chất CH2=CH2', 'Chất CH{2}=CH{2}'],
  ['CH2=CH-COOH,', 'CH{2}=CH-COOH,'],
  ['CH3-CH2-OH', 'CH{3}-CH{2}-OH'],
  ['ion Fe3+', 'ion Fe<3+>'],
  ['SO42-', 'SO{4}<2->'],
  ['NH4+', 'NH{4}<+>'],
  ['Đốt cháy C2H5OH thu được CO2', 'Đốt cháy C2H5OH thu được CO{2}'],
  ['khí O2.', 'khí O{2}.'],
  ...[
    'SO2',
    'đường tròn (O2',
    'BC2',
    'lớp 10A1',
    'vitamin B12',
    'Zn+ HCl',
    'CaCO3+',
    'H2+',
    'Hg',
    'A4',
    'Câu 1',
  ].map((other) => [other, other]),
])('%s is one substance, or none', (text, written) => {
  expect(shown(text)).toBe(written)
})
