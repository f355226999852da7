import type { Commands } from './command'
import { DEFINITIONS } from './definitions'
import { EXAM_COMMANDS } from './exam'
import { renderFigure } from './figures'
import { HEADINGS } from './headings'
import { PICTURES } from './pictures'
import { TEXT_COMMANDS } from './textCommands'

export const COMMANDS: Commands = {
  ...TEXT_COMMANDS,
  ...DEFINITIONS,
  ...HEADINGS,
  ...PICTURES,
  ...EXAM_COMMANDS,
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
