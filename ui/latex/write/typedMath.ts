import type { EditorNode } from '../../editor/document/types'

type Kind = 'sup' | 'sub' | 'letter' | 'sign' | null

const has = ({ marks = [] }: EditorNode, type: string): boolean => marks.some((mark) => mark.type === type)

const SIGNS = "\\s\\d=+\\-−–()\\[\\];,.<>≤≥≠±×÷'|/"
const ONLY_SIGNS = new RegExp(`^[${SIGNS}∞π∆Δ°]*$`, 'u')
const FUNCTIONS = /^(?:[A-Za-z]|[A-Z]{2,4}|sin|cos|tan|cot|log|ln|lim|max|min|exp)$/

/** What a piece of text can be in a formula that was typed as text. */
function kindOf(node: EditorNode): Kind {
  const { text } = node
  if (text === undefined) return null
  if (has(node, 'superscript') && /^[A-Za-z\d+\-−'()\s]+$/.test(text)) return 'sup'
  if (has(node, 'subscript') && /^[A-Za-z\d+\-−\s]+$/.test(text)) return 'sub'
  if (has(node, 'bold') || has(node, 'ansKey')) return null
  if (has(node, 'italic')) {
    const words = text.match(/[A-Za-z]+/g)
    const isMath = /^[A-Za-z\d\s;,.'()′]*$/.test(text) && words?.every((word) => FUNCTIONS.test(word))
    return isMath ? 'letter' : null
  }
  const isPlain = !has(node, 'superscript') && !has(node, 'subscript')
  return isPlain && ONLY_SIGNS.test(text) ? 'sign' : null
}

const withText = (node: EditorNode, text: string): EditorNode[] => (text ? [{ ...node, text }] : [])

/** Signs at the ends of plain text may belong to the formula beside it. */
function parted(node: EditorNode): EditorNode[] {
  const isPlain = !['bold', 'italic', 'superscript', 'subscript'].some((type) => has(node, type))
  if (node.text === undefined || !isPlain) return [node]
  const [, before, middle, after] = new RegExp(`^([${SIGNS}]*)(.*?)([${SIGNS}]*)$`, 'su').exec(node.text)!
  return middle ? [before, middle, after].flatMap((text) => withText(node, text)) : [node]
}

const EDGE = /^[\s,.;:]+/
const EDGE_BEHIND = /[\s,.;:]+$/

function formulaOf(run: readonly { node: EditorNode; kind: Kind }[]): string {
  return run
    .map(({ node, kind }) => {
      const text = node.text!.replace(/[−–]/g, '-').replace(/′/g, "'")
      if (kind === 'sup') return `^{${text.trim()}}`
      return kind === 'sub' ? `_{${text.trim()}}` : text.replace(/\s+/g, ' ')
    })
    .join('')
    .trim()
}

const isFormula = (text: string): boolean =>
  text !== '' &&
  text.split('(').length === text.split(')').length &&
  (/[=<>≤≥+\-^_;(]/.test(text) || /^[A-Za-z]{1,4}(?:'|\([^()]*\))?$/.test(text.replaceAll(' ', '')))

/** Teachers often type a formula as an italic letter with raised digits: such runs become formulas. */
export function detectItalicMath(nodes: readonly EditorNode[]): EditorNode[] {
  const pieces = nodes.flatMap(parted).map((node) => ({ node, kind: kindOf(node) }))
  const out: EditorNode[] = []
  for (let at = 0; at < pieces.length; ) {
    const begins =
      pieces[at].kind === 'letter' || (pieces[at].kind === 'sign' && pieces[at + 1]?.kind === 'letter')
    if (!begins) {
      out.push(pieces[at++].node)
      continue
    }
    let end = at
    while (pieces[end]?.kind) end++
    const run = pieces.slice(at, end)
    const [before, after]: EditorNode[][] = [[], []]
    const trim = (take: 'shift' | 'pop', edge: RegExp, aside: EditorNode[]) => {
      while (run.length) {
        const piece = take === 'shift' ? run[0] : run.at(-1)!
        const cut = piece.kind === 'sign' && edge.exec(piece.node.text!)?.[0]
        if (!cut) return
        aside[take === 'shift' ? 'push' : 'unshift']({ ...piece.node, text: cut })
        run[take]()
        const rest = piece.node.text!.replace(edge, '')
        if (!rest) continue
        run[take === 'shift' ? 'unshift' : 'push']({ ...piece, node: { ...piece.node, text: rest } })
        return
      }
    }
    trim('shift', EDGE, before)
    trim('pop', EDGE_BEHIND, after)
    const latex = formulaOf(run)
    if (run.some(({ kind }) => kind === 'letter') && isFormula(latex)) {
      const tight = latex.replace(/\s*([=+\-<>])\s*/g, '$1').replace(/;\s+/g, ';')
      out.push(...before, { type: 'mathInline', attrs: { latex: tight } }, ...after)
    } else out.push(...pieces.slice(at, end).map(({ node }) => node))
    at = end
  }
  return out
}
