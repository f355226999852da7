import { expect, test } from 'vitest'
import { withUsualNames } from './plane/wording/readShapes'
import { plainWording } from './wording'
import { readPoints } from './wordingPoints'
import { readAngles, readLengths } from './wordingSizes'

test.each([
  ['Cho $S . A B C D$, $S A \\perp \\left(A B C D\\right)$.', 'cho S.ABCD, SA vuong goc voi (ABCD).'],
  ['$A B C D \\cdot A^{\\prime} B^{\\prime} C^{\\prime} D^{\\prime}$', "ABCD.A'B'C'D'"],
  ['lập phương $ABCD.A’$ $B’$ $C’$ $D’$', "lap phuong ABCD.A'B'C'D'"],
  ['Ở đáy: $\\widehat{BAD}=60^{\\circ}$', 'o day: goc BAD=60°'],
])('%s is read as %s', (text, wording) => {
  expect(plainWording(text)).toBe(wording)
})

const places = (text: string) =>
  readPoints(plainWording(text)).map(({ name, rule, of, ratio }) =>
    [name, rule, of.join(''), ...(ratio ? [ratio.toFixed(2)] : [])].join(' '),
  )

test.each([
  ['M, N lần lượt là trung điểm của các đoạn thẳng AA’ và BB’', ["M mid AA'", "N mid BB'"]],
  ['Tam giác ABC vuông tại A, M là trung điểm BC, đường cao AH', ['M mid BC']],
  ['Tam giác ABC vuông tại A, M là trung điểm BC, AB = 5, AC = 6', ['M mid BC']],
  ['Hình bình hành ABCD, M là trung điểm AB, DM cắt AC tại N', ['M mid AB', 'N meet DMAC']],
  ['trung điểm E của SD; trung điểm của SC là F', ['E mid SD', 'F mid SC']],
  ['đáy là hình vuông ABCD tâm O, G là trọng tâm tam giác SAB', ['G centroid SAB', 'O centre ']],
  ['H, K lần lượt là hình chiếu vuông góc của A lên SB và SD', ['H foot ASB', 'K foot ASD']],
  ['kẻ AH vuông góc với BC', ['H foot ABC']],
  [
    'Mặt phẳng (AMN) cắt SC tại P, M là trung điểm SB, N là trung điểm SD',
    ['M mid SB', 'N mid SD', 'P meet SCAMN'],
  ],
  ['Điểm M thuộc cạnh SC sao cho SM = 2MC', ['M on SC 0.67']],
  ['điểm N trên cạnh AB thỏa mãn $AN=\\frac{1}{3}AB$', ['N on AB 0.33']],
  ['SA = SB = SC và AB = BC = CA. Gọi M là trung điểm BC', ['M mid BC']],
  ['Mặt cầu tâm I, tam giác ABC', []],
])('%s', (text, points) => {
  expect(places(text)).toEqual(points)
})

test('lengths and angles carry their values', () => {
  const wording = plainWording(
    'AB = 3,5 cm, $AD=DC=a, SA=\\dfrac{a\\sqrt{3}}{2}$, SM = 2MC, $\\widehat{BAD}=60^\\circ$, góc ABC bằng 45 độ',
  )
  expect(readLengths(wording).map(({ of, value }) => [of.join(''), Number(value.toFixed(2))])).toEqual([
    ['AB', 3.5],
    ['AD', 1],
    ['DC', 1],
    ['SA', 0.87],
  ])
  expect(readAngles(wording)).toMatchObject([
    { of: ['B', 'A', 'D'], degrees: 60 },
    { of: ['A', 'B', 'C'], degrees: 45 },
  ])
})

test.each([
  ['Vẽ tam giác đều cạnh 4 cm', true],
  ['Một tam giác tăng trưởng của miền Bắc', false],
  ['Tứ giác Long Xuyên', false],
])('%s speaks of a shape: %s', (text, isShape) => {
  const wording = plainWording(text)
  expect(withUsualNames(wording) !== wording).toBe(isShape)
})

test('no wording keeps the reader busy', () => {
  expect(places(`Trọng tâm ${'AA, '.repeat(700)} y`)).toEqual([])
})
