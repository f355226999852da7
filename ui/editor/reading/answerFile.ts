import type { EditorDoc } from '../document/types'
import { type AnswerTable, readAnswerTables } from './answerTables'
import { markKeys } from './keyLines'
import { readLine, readNumbering } from './lines'
import { readSolutions, type ToldSolution } from './markingGuide'
import { readableNodes } from './usualForm'

/** What a file says that holds nothing but the answers to a paper. */
export function readAnswerFile(doc: EditorDoc): { tables: AnswerTable[]; solutions: ToldSolution[] } {
  const nodes = readableNodes(doc)
  const numbering = readNumbering(nodes)
  const lines = markKeys(
    nodes,
    nodes.map((node) => readLine(node, numbering)),
  )
  return { tables: readAnswerTables(nodes, lines), solutions: readSolutions(nodes, lines) }
}
