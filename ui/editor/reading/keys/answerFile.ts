import { isTextblock, nodeText } from '../../document/nodes'
import type { EditorDoc, EditorNode } from '../../document/types'
import { moduleOf, readLine, readNumbering } from '../questions/lineKinds'
import { readableNodes } from '../readPaper'
import { type AnswerTable, readAnswerTables } from './answerTables'
import { markKeys } from './keyLines'
import { readSolutions, type ToldSolution } from './markingGuide'

interface ToldAnswers {
  /** Each module of an English paper counts its questions from 1. */
  module?: number
  tables: AnswerTable[]
  solutions: ToldSolution[]
}

const moduleAt = (node: EditorNode | undefined) =>
  node && isTextblock(node) ? moduleOf(nodeText(node)) : undefined

/** What a file says that holds nothing but the answers to a paper, module by module. */
export function readAnswerFile(doc: EditorDoc): ToldAnswers[] {
  const nodes = readableNodes(doc)
  const numbering = readNumbering(nodes)
  const lines = markKeys(
    nodes,
    nodes.map((node) => readLine(node, numbering)),
  )
  const starts = nodes.flatMap((node, i) => (moduleAt(node) ? i : []))
  return [0, ...starts].map((from, i) => {
    const [own, ownLines] = [nodes.slice(from, starts[i]), lines.slice(from, starts[i])]
    return {
      module: moduleAt(own[0]),
      tables: readAnswerTables(own, ownLines),
      solutions: readSolutions(own, ownLines),
    }
  })
}
