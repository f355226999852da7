import { escapeHtml } from '../../common/html'
import { typesetLatex } from './typeset'

/** Limits stand below their sign, as on a blackboard. */
export const fixLimits = (latex: string): string =>
  latex
    .replace(/(?<![\\\p{L}])lim(?=\s*_)/gu, '\\lim')
    .replace(/\\lim(?!its)\s*_/g, '\\lim\\limits_')
    .replace(/(\\lim\\limits)\\limits/g, '$1')
    .replace(/\\(max|min|sup|inf)(?!its)\s*_/g, '\\$1\\limits_')

const FORMULA = /(\$\$[^$]+\$\$|\$[^$]+\$|\\\(.+?\\\)|\\\[.+?\\\])/s

/** A line of the board: its formulas are typeset, `**words**` stand out as AIs mean them to, all else is plain text. */
export const renderLessonMath = (text: string): string =>
  text
    .split(FORMULA)
    .map((piece, i) => {
      if (i % 2 === 0) return escapeHtml(piece)
      const latex = piece.replace(/^(?:\$+|\\[([])|(?:\$+|\\[)\]])$/g, '')
      return typesetLatex(fixLimits(latex), /^(?:\$\$|\\\[)/.test(piece))
    })
    .join('')
    .replace(/(?<![\w{*])\*\*(?=[^\s*}])(.+?)(?<=[^\s*{])\*\*(?![\w*}])/g, '<b>$1</b>')
