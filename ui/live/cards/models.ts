import { isTextblock, textWithMath, walk } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { typedExpression } from '../../figures/functions/expression'
import type { ShownModel } from '../../science/models/ModelWindow'
import { matchSimsInText } from '../../science/models/sims/matchSims'
import { cardNodes, type QuestionCard, type Section } from './lesson'
import { type SharedText, withSharedText } from './sharedText'
import { solidsOfLesson, solidsOfQuestion } from './solids'

export interface Lesson {
  nodes: readonly EditorNode[]
  sections: readonly Section[]
  shared: ReadonlyMap<EditorNode, SharedText>
}

/** Subscripts join their letters: C₂H₅OH is C2H5OH. */
const plainText = (nodes: readonly EditorNode[]): string =>
  [...walk(nodes)]
    .filter(isTextblock)
    .map((node) => textWithMath(node).normalize('NFKC'))
    .join('\n')

/** The models that a question speaks of. */
export function modelsOfQuestion(
  { nodes, shared }: Lesson,
  card: QuestionCard,
  isScience: boolean,
): ShownModel[] {
  if (isScience) {
    const sims = matchSimsInText(plainText(withSharedText(nodes, card, shared)))
    return sims.length ? [{ kind: 'sci', sims }] : []
  }
  const solids = solidsOfQuestion(nodes, card, shared)
  return solids.length ? [{ kind: 'solid', solids }] : []
}

const MOST_FUNCTIONS = 6

/** Those whose graphs the class sees, as they are typed. */
function functionsOfLesson({ nodes, sections }: Lesson): string[] {
  const shown = sections.flatMap((section) => (section.is === 'answers' ? [] : cardNodes(nodes, section)))
  const texts = [...walk(shown)].flatMap(({ type, attrs }) => {
    try {
      return type === 'graph' ? [typedExpression(attrs?.data.expr)] : []
    } catch {
      // Files from elsewhere may hold anything.
      return []
    }
  })
  return [...new Set(texts)].slice(0, MOST_FUNCTIONS)
}

/** What can be shown at any time, with what the lesson has of it. */
export const modelOfLesson = {
  solid: ({ nodes, sections, shared }: Lesson): ShownModel => ({
    kind: 'solid',
    solids: solidsOfLesson(nodes, sections, shared),
  }),
  graph: (lesson: Lesson): ShownModel => ({ kind: 'graph', functions: functionsOfLesson(lesson) }),
  circle: (): ShownModel => ({ kind: 'circle' }),
}
