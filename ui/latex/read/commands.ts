import { type Command, type Commands, each, rendered } from './command'
import { DEFINITIONS } from './definitions'
import { EXAM_COMMANDS } from './exam'
import { renderFigure } from './figures'
import { text } from './flow'
import { typesetFormula } from './formulas'
import { HEADINGS } from './headings'
import { LOOKS } from './looks'
import { MENTIONS } from './mentions'
import { PICTURES } from './pictures'
import { SPACING } from './spacing'
import { UNSEEN } from './unseen'

/** Quantities and chemical formulas also stand in running text. */
const inMath =
  (groups: number): Command =>
  (reader, state, name) => {
    const option = reader.option()
    const values = Array.from({ length: groups }, () => `{${reader.group() ?? ''}}`)
    return text(typesetFormula(state, `\\${name}${option === null ? '' : `[${option}]`}${values.join('')}`))
  }

export const COMMANDS: Commands = {
  ...UNSEEN,
  ...LOOKS,
  ...SPACING,
  ...MENTIONS,
  ...DEFINITIONS,
  ...HEADINGS,
  ...PICTURES,
  ...EXAM_COMMANDS,
  ...each('SI qty', inMath(2)),
  ...each('SIrange qtyrange', inMath(3)),
  ...each('si unit num ang ce pu ensuremath', inMath(1)),
  multicolumn: (reader, state) => {
    reader.group()
    reader.group()
    return rendered(reader, state)
  },
  chemfig: (reader, state) => {
    reader.option()
    const structure = reader.group()
    return structure === null ? [] : renderFigure(state, `\\chemfig{${structure}}`)
  },
  schemestart: (reader, state) => {
    const [scheme = ''] = reader.take(/.*?\\schemestop(?![a-zA-Z])/sy) ?? []
    return scheme ? renderFigure(state, `\\schemestart${scheme}`) : []
  },
  tikz: (reader, state) => {
    const options = reader.option()
    const group = reader.group()
    const drawing = group ?? reader.take(/[^;]*;/y)?.[0]
    const option = options === null ? '' : `[${options}]`
    return drawing === undefined
      ? []
      : renderFigure(state, `\\begin{tikzpicture}${option}${drawing}\\end{tikzpicture}`)
  },
}
