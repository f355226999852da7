import { expect, test } from 'vitest'
import { applyArrowStyle, balanceEquation, readEquation } from './equation'
import { molarMass, parseFormula } from './formula'

const outcome = (run: () => unknown) => {
  try {
    return run()
  } catch (error) {
    return (error as Error).message
  }
}

test('what is weighed is what is shown, however a formula was typed', () => {
  const shown = (typed: string) => `${parseFormula(typed).ce}: ${molarMass(typed)}`
  expect(
    Object.fromEntries(
      [
        ...['NH4+', 'SO42-', 'SO4(2-)', 'SO₄²⁻', '\\ce{SO4^{2-}}', 'Fe3+', 'Hg22+', '[Fe(CN)6]4-'],
        ...['CuSO4.5H2O', 'Na2CO3·10H2O', 'CH2=CH2', 'NaCl', 'C2H5OH'],
      ].map((typed) => [typed, shown(typed)]),
    ),
  ).toEqual({
    'NH4+': 'NH4^+: 18',
    'SO42-': 'SO4^2-: 96',
    'SO4(2-)': 'SO4^2-: 96',
    'SO₄²⁻': 'SO4^2-: 96',
    '\\ce{SO4^{2-}}': 'SO4^2-: 96',
    'Fe3+': 'Fe^3+: 56',
    'Hg22+': 'Hg2^2+: 402',
    '[Fe(CN)6]4-': '[Fe(CN)6]^4-: 212',
    'CuSO4.5H2O': 'CuSO4.5H2O: 250',
    Na2CO3·10H2O: 'Na2CO3·10H2O: 286',
    'CH2=CH2': 'CH2=CH2: 28',
    NaCl: 'NaCl: 58.5',
    C2H5OH: 'C2H5OH: 46',
  })
})

test.each(['2H2O', 'Ca(OH', 'Ca)', '', 'H2O.', 'H0', '<b>', 'h2o', '^+'])('"%s" is no formula', (typed) => {
  expect(outcome(() => parseFormula(typed))).toBe(`Không đọc được "${typed}"`)
})

test.each([
  ['Cu + HNO3 -> Cu(NO3)2 + NO + H2O', '3Cu + 8HNO3 -> 3Cu(NO3)2 + 2NO + 4H2O'],
  [
    'K4[Fe(CN)6] + KMnO4 + H2SO4 -> KHSO4 + Fe2(SO4)3 + MnSO4 + HNO3 + CO2 + H2O',
    '10K4[Fe(CN)6] + 122KMnO4 + 299H2SO4 -> 162KHSO4 + 5Fe2(SO4)3 + 122MnSO4 + 60HNO3 + 60CO2 + 188H2O',
  ],
  ['CuSO4.5H2O -> CuSO4 + H2O', 'CuSO4.5H2O -> CuSO4 + 5H2O'],
  ['H2O -> H2O', 'H2O -> H2O'],
  [
    'CH3CHO + AgNO3 + NH3 + H2O -> CH3COONH4 + Ag + NH4NO3',
    'CH3CHO + 2AgNO3 + 3NH3 + H2O -> CH3COONH4 + 2Ag + 2NH4NO3',
  ],
  ['Cu + HNO3 -> Cu(NO3)2 + NO + NO2 + H2O', 'Phương trình có nhiều cách cân bằng – hãy kiểm tra lại chất'],
  // Charges count like atoms.
  ['Cu + NO3- + H+ -> Cu2+ + NO + H2O', '3Cu + 2NO3^- + 8H^+ -> 3Cu^2+ + 2NO + 4H2O'],
  ['Fe3+ + Fe -> Fe2+', '2Fe^3+ + Fe -> 3Fe^2+'],
  ['Cu -> Cu^2+ + e', 'Cu -> Cu^2+ + 2e'],
  ['Fe^3+ -> Fe^2+', 'Điện tích hai vế không bằng nhau – kiểm tra lại điện tích của các ion'],
  // What settles, what rises and all states stay marked; typed coefficients don't matter.
  ['BaCl2 + H2SO4 -> BaSO4 v + HCl', 'BaCl2 + H2SO4 -> BaSO4 v + 2HCl'],
  ['Zn+2HCl=ZnCl2+H2↑', 'Zn + 2HCl -> ZnCl2 + H2 ^'],
  ['CaCO3(r) --> CaO (r) + CO2(k)', 'CaCO3(r) -> CaO(r) + CO2(k)'],
  ['N2 + 3 H2 <=> 2 NH3', 'N2 + 3H2 <=> 2NH3'],
  ['CH2=CH2 + O2 → CO2 + H2O', 'CH2=CH2 + 3O2 -> 2CO2 + 2H2O'],
  // So is what is said of an acid.
  [
    'Cu + HNO3 (đặc, nóng) –> Cu(NO3)2 + NO2 + H2O (1)',
    'Cu + 4HNO3\\text{ (đặc, nóng)} -> Cu(NO3)2 + 2NO2 + 2H2O',
  ],
  ['Cu + HNO3 loãng → Cu(NO3)2 + NO + H2O', '3Cu + 8HNO3\\text{ loãng} -> 3Cu(NO3)2 + 2NO + 4H2O'],
  ['Fe + HCl', 'Thiếu dấu mũi tên "->" giữa chất tham gia và sản phẩm'],
  ['Fe + Xx -> FeXx', 'Không có nguyên tố "Xx"'],
  ['H2 + O2 -> H2O + H2O2', 'Phương trình có nhiều cách cân bằng – hãy kiểm tra lại chất'],
  ['Na + Cl2 -> NaCl + KCl', 'Phản ứng không cân bằng được với các chất đã cho'],
  ['Fe -> Cu', 'Không cân bằng được – kiểm tra lại công thức các chất'],
])('%s', (typed, balanced) => {
  expect(outcome(() => balanceEquation(typed).text)).toBe(balanced)
})

test('an equation as it was typed still shows its ions, and has the chosen arrow', () => {
  const { typed } = readEquation('2Fe3+ + Fe(r) → Fe2+')
  expect(typed).toBe('2Fe^3+ + Fe(r) -> Fe^2+')
  expect(applyArrowStyle(typed, '->', '$t^\\circ$')).toBe('2Fe^3+ + Fe(r) ->[$t^\\circ$] Fe^2+')
  expect(applyArrowStyle('N2 + 3H2 <=> 2NH3', '->', '')).toBe('N2 + 3H2 <=> 2NH3')
})
