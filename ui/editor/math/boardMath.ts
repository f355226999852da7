import { escapeHtml } from '../../common/html'
import { typesetLatex } from './typeset'

/** Limits stand below their sign, as on a blackboard. */
export const fixLimits = (latex: string): string =>
  latex
    .replace(/(?<![\\\p{L}])lim(?=\s*_)/gu, '\\lim')
    .replace(/\\lim(?!its)\s*_/g, '\\lim\\limits_')
    .replace(/(\\lim\\limits)\\limits/g, '$1')
    .replace(/\\(max|min|sup|inf)(?!its)\s*_/g, '\\$1\\limits_')

/** A line of the board: its formulas between dollars are typeset, all else is plain text. */
export const renderLessonMath = (text: string): string =>
  text
    .split(/(\$\$[^$]+\$\$|\$[^$]+\$)/)
    .map((piece, i) => {
      if (i % 2 === 0) return escapeHtml(piece)
      const isDisplay = piece.startsWith('$$')
      return typesetLatex(fixLimits(piece.replace(/^\$+|\$+$/g, '')), isDisplay)
    })
    .join('')
