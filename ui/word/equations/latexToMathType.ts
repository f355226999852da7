import { buildCompoundFile } from './compoundFile'
import type { EquationAtom } from './equationAtom'
import type { DrawOp } from './equationBox'
import { buildEquationNative } from './equationNative'
import { SOURCE_STREAM, sourceStream } from './latexSource'
import { parseLatexToAtoms } from './latexToAtoms'
import { EquationLayout } from './layout'
import { writePreviewWmf } from './previewWmf'
import { EQUATION_STREAM } from './readEquation'

/** An equation that its editor opens, and the picture that Word shows until then. */
export interface MathTypeObject {
  /** A compound file. */
  ole: Uint8Array
  /** A placeable metafile. */
  wmf: Uint8Array
  wPt: number
  hPt: number
  /** From the baseline to the lower edge. */
  depthPt: number
}

const CLASS_ID = Uint8Array.of(0x03, 0xce, 0x02, 0, 0, 0, 0, 0, 0xc0, 0, 0, 0, 0, 0, 0, 0x46)

const number32 = (value: number): number[] => [0, 8, 16, 24].map((shift) => (value >>> shift) & 255)

/** Preceded by its length. */
const sizedText = (text: string): number[] => [
  ...number32(text.length + 1),
  ...[...text].map((letter) => letter.charCodeAt(0)),
  0,
]

/** Says which program the object is of. */
const COMP_OBJ = Uint8Array.from([
  ...number32(0xfffe0001),
  ...number32(0x00000a03),
  ...number32(0xffffffff),
  ...CLASS_ID,
  ...sizedText('MathType 6.0 Equation'),
  ...sizedText('MathType EF'),
  ...sizedText('Equation.DSMT4'),
  ...number32(0x71b239f4),
  ...Array(12).fill(0),
])
const OLE = Uint8Array.from([...number32(0x02000001), ...number32(8), ...Array(12).fill(0)])
const OBJ_INFO = Uint8Array.of(0, 0, 3, 0, 1, 0)

function latexToAtoms(latex: string): EquationAtom[] | null {
  const source = latex
    .replace(/(?:\{\s*\})?(?:(?<!\s)\s+)?\^\s*(\\circ(?![a-zA-Z])|\{\s*\\circ\s*\})/g, '°')
    .replace(/\\[dt]frac(?![a-zA-Z])/g, '\\frac')
    .trim()
  const atoms = parseLatexToAtoms(source)
  return atoms?.length ? atoms : null
}

/** What the equation editor would draw for a formula; null for one that it can't say. */
export function typesetEquation(latex: string): DrawOp[] | null {
  const atoms = latexToAtoms(latex)
  return atoms && new EquationLayout().row(atoms, 0).operations
}

/** Null when an equation object can't say the same as the formula; a Word equation is right for it then. */
export function latexToMathType(latex: string, { sizePt = 12 } = {}): MathTypeObject | null {
  const atoms = latexToAtoms(latex)
  if (!atoms) return null

  const layout = new EquationLayout(sizePt)
  const picture = writePreviewWmf(layout.row(atoms, 0), layout.levelSize(0))
  if (!picture) return null

  const equation = buildEquationNative(atoms, sizePt)
  const streams = [
    { name: '\u0001CompObj', data: COMP_OBJ },
    { name: '\u0001Ole', data: OLE },
    { name: '\u0003ObjInfo', data: OBJ_INFO },
    { name: EQUATION_STREAM, data: equation },
    { name: SOURCE_STREAM, data: sourceStream(latex, equation) },
  ]
  return {
    ole: buildCompoundFile(streams, CLASS_ID),
    wmf: picture.bytes,
    wPt: picture.width / 32,
    hPt: picture.height / 32,
    depthPt: (picture.height - picture.baseline) / 32,
  }
}
