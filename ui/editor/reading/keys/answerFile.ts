import type { EditorDoc } from '../../document/types'
import { headingsIn, isEnglish, labelsIn } from '../questions/labels'
import { readableNodes } from '../readPaper'
import { linesOf } from '../text/lines'
import { moduleOf } from '../words/parts'
import { type AnswerTable, readAnswerTables } from './answerTables'
import { readSolutions, type ToldSolution } from './markingGuide'
import { keyLines } from './served'

interface ToldAnswers {
  /** Each module of an English paper counts its questions from 1. */
  module?: number
  tables: AnswerTable[]
  solutions: ToldSolution[]
}

/** What a file says that holds nothing but the answers to a paper, module by module. */
export function readAnswerFile(doc: EditorDoc): ToldAnswers[] {
  const nodes = readableNodes(doc)
  const lines = linesOf({ type: 'doc', content: nodes })
  const labels = labelsIn(lines)
  const places = nodes.map((_, i) => lines.findIndex(({ path }) => path[0] === i))
  const headings = headingsIn(lines, labels, isEnglish(lines, labels))
  const kinds = keyLines(lines, places, headings, new Set())
  const blocks = nodes.map((node, i) => ({ ...kinds[i], node }))
  const modules = places.map((i) => (lines[i].cell ? undefined : moduleOf(lines[i].text)))
  const starts = modules.flatMap((module, i) => (module ? i : []))
  return [0, ...starts].map((from, i) => {
    const own = blocks.slice(from, starts[i])
    return { module: modules[from], tables: readAnswerTables(own), solutions: readSolutions(own) }
  })
}
