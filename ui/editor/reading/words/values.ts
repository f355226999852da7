import { textWithMath } from '../../document/nodes'
import type { EditorNode } from '../../document/types'

/** A LaTeX number as people type it, 1/2 for \frac{1}{2}; null for anything else. */
export function plainNumber(latex: string): string | null {
  const plain = latex
    .trim()
    .replace(/^\$|\$$/g, '')
    .replace(/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
    .replace(/\\left|\\right|\s/g, '')
    .replaceAll('{,}', ',')
    .replaceAll('−', '-')
  return /^-?(?:\d[\d.,]*(?:\/\d+)?|\.\d+)$/.test(plain) ? plain : null
}

export const isRaised = ({ marks }: EditorNode): boolean =>
  marks?.some(({ type }) => type === 'superscript') ?? false

/** What a node says as a value; its formulas may be numbers. */
export const readValue = (node: EditorNode): string =>
  textWithMath(node, (latex) => plainNumber(latex) ?? latex).trim()
