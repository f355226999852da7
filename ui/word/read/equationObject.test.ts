import { expect, test } from 'vitest'
import { buildCompoundFile } from '../equations/compoundFile'
import { latexToMathType } from '../equations/latexToMathType'
import { importDocx } from './importDocx'
import { paragraph, run, wordFile } from './testing/wordFile'

const raw = String.raw

/** An equation object as its editor writes it: only the records count. */
const object = (records: string) => {
  const bytes = records.split(' ').map((byte) => Number.parseInt(byte, 16))
  const header = [28, ...Array<number>(27).fill(0)]
  const data = Uint8Array.from([...header, ...bytes])
  return buildCompoundFile([{ name: 'Equation Native', data }], new Uint8Array(16))
}
/** Version 5 with its preamble, and version 3, which Word's own old editor wrote. */
const v5 = (records: string) => object(`05 01 00 06 09 44 53 4d 54 36 00 01 0a ${records} 00`)
const v3 = (records: string) => object(`03 01 01 03 0a 0a ${records} 00`)

const picture = (latex: string) => latexToMathType(latex)!.wmf

const equation = (ole: Uint8Array, wmf: Uint8Array, properties = '') =>
  importDocx(
    wordFile(
      paragraph(
        '<w:r><w:object><v:shape style="width:20pt;height:20pt"><v:imagedata r:id="p0"/></v:shape>' +
          '<o:OLEObject ProgID="Equation.3" r:id="p1"/></w:object></w:r>',
        properties,
      ),
      { pictures: { 'a.wmf': wmf, 'a.bin': ole } },
    ),
  )

const formula = (latex: string) => `<p><span data-type="mathInline" data-latex="${latex}"></span></p>`

const HALF = '03 00 0b 00 00 01 00 02 00 88 31 00 00 01 00 02 00 88 32 00 00 00'

test.each([
  ['a fraction', v5(`01 00 ${HALF} 00`), raw`\dfrac{1}{2}`],
  ['a script', v5('01 00 02 00 83 78 00 03 00 1c 00 00 0b 01 01 01 00 02 00 88 32 00 00 00 00'), 'x^{2}'],
  [
    'a fraction in a script is small',
    v5(`01 00 02 00 83 78 00 03 00 1c 00 00 0b 01 01 01 00 ${HALF} 00 00 00`),
    raw`x^{\frac{1}{2}}`,
  ],
  [
    'words keep their blanks',
    v5('01 00 02 00 83 78 00 02 00 81 20 00 02 00 81 64 00 02 00 81 b0 01 02 00 81 20 00 02 00 83 79 00 00'),
    raw`x\text{ dư }y`,
  ],
  [
    'a letter with a bar, an arrow over two',
    v5(
      '01 00 02 01 83 7a 00 06 00 11 00 02 04 86 3d 00 3d 03 00 1f 02 00 01 00 02 00 83 41 00 02 00 83 42 00 00 02 00 96 d7 20 00 00',
    ),
    raw`\bar{z}=\overrightarrow{AB}`,
  ],
  [
    'the old editor’s root, script and blank',
    v3(
      '01 03 0d 00 00 01 12 83 78 00 03 0f 00 00 0b 11 01 02 88 32 00 00 00 0a 00 11 00 02 98 04 eb 02 81 6d 00 00',
    ),
    raw`\sqrt{x^{2}}\;\text{m}`,
  ],
])('an equation object opens as a formula: %s', async (_, ole, latex) => {
  const { html, stats } = await equation(ole, picture(latex))
  expect(html).toBe(formula(latex))
  expect(stats).toMatchObject({ math: 1, mathType: 0 })
})

test.each([
  ['its picture shows something else', v5(`01 00 ${HALF} 00`), raw`\frac{2}{1}`],
  // A "2" moved up by hand is an exponent, whatever the records say.
  ['somebody moved a character', v5('01 00 02 00 83 78 00 0b 02 08 80 20 88 32 00 00'), 'x^2'],
  ['it holds what no formula can say', v5('01 00 03 00 24 01 00 01 00 02 00 83 78 00 00 00 00'), 'x'],
  ['it is torn', v5('01 00 02 00 83 78 00 03 00'), 'x'],
])('an equation object stays a picture when %s', async (_, ole, latex) => {
  const { html, stats } = await equation(ole, picture(latex))
  expect(html).toMatch(/^<p><img src="data:image\/svg\+xml;base64,[^"]+" data-mathtype="1" /)
  expect(stats).toMatchObject({ math: 0, mathType: 1 })
})

test('our own formulas come back from Word as they were typed, unless somebody changed them there', async () => {
  const latex = raw`\displaystyle\sum_{i=1}^{n}\color{red}{i}`
  const { ole, wmf } = latexToMathType(latex)!
  expect((await equation(ole, wmf)).html).toBe(formula(latex))
  expect((await equation(ole, wmf, '<w:pStyle w:val="MTDisplayEquation"/>')).html).toBe(
    `<div data-type="mathBlock" data-latex="${latex}"></div>`,
  )
  // The "i" of the sum becomes a "j".
  const changed = ole.map((byte, at) => (byte === 0x69 && ole[at - 1] === 0x83 ? 0x6a : byte))
  expect((await equation(changed, picture(raw`\sum_{j=1}^{n}j`))).html).toBe(
    formula(raw`\sum\limits_{j=1}^{n} j`),
  )
})

test('a formula stands in its line', async () => {
  const { ole } = latexToMathType('x')!
  const object = '<w:r><w:object><o:OLEObject ProgID="Equation.DSMT4" r:id="p0"/></w:object></w:r>'
  const { html } = await importDocx(
    wordFile(paragraph(run('a ') + object + run('.')), { pictures: { 'a.bin': ole } }),
  )
  expect(html).toBe('<p>a <span data-type="mathInline" data-latex="x"></span>.</p>')
})
