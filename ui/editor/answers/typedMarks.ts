import { nodeAt, nodeText, replaceAt, replaceText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import { findStatements } from './choices'

/** What teachers type behind a statement: "(Đ)", "→ Sai", "[S]", "Đúng." */
const MARK = /\s*(?:(?:[([→]|[-–=]>)\s*|(?<=[.\s]))([Đđ]úng|ĐÚNG|[Ss]ai|SAI|Đ|S)\s*[)\]]?\s*\.?\s*$/u

interface TypedMark {
  path: readonly number[]
  from: number
  to: number
  mark: string
}

/** Only when every statement ends with one it is no part of them. */
function typedMarks(nodes: readonly EditorNode[]): TypedMark[] {
  const statements = findStatements(nodes)
  const marks = statements.flatMap(({ spans }) => {
    const { path } = spans.at(-1)!
    const text = nodeText(nodeAt(nodes, path))
    const match = MARK.exec(text)
    return match ? [{ path, from: match.index, to: text.length, mark: /^s/i.test(match[1]) ? 'S' : 'Đ' }] : []
  })
  return statements.length === 4 && marks.length === 4 ? marks : []
}

export const typedStatements = (nodes: readonly EditorNode[]): string =>
  typedMarks(nodes)
    .map(({ mark }) => mark)
    .join('')

export const withoutTypedMarks = (nodes: readonly EditorNode[]): EditorNode[] =>
  typedMarks(nodes).reduce<EditorNode[]>(
    (all, { path, from, to }) => replaceAt(all, path, replaceText(nodeAt(all, path), from, to, '')),
    [...nodes],
  )
