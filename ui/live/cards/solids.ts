import { withoutLabel } from '../../bank/askedQuestion'
import { isTextblock, textWithMath, walk } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { stemOf } from '../../editor/reading/questions/choices'
import { suggestFigure } from '../../figures/patterns/suggest'
import { renderSolidView } from '../../figures/render'
import { solidTitle } from '../../figures/solids/rename'
import type { SolidModel } from '../../figures/types'
import type { TaughtSolid } from '../../science/models/SolidViewer'
import { cardNodes, type Section } from './lesson'
import { type SharedText, withSharedText } from './sharedText'

/** Files from elsewhere may hold a model that can't be drawn. */
function isSolid(model: SolidModel | null): model is SolidModel {
  try {
    return model !== null && renderSolidView(model) !== ''
  } catch {
    return false
  }
}

const drawnIn = (nodes: readonly EditorNode[]): SolidModel[] =>
  [...walk(nodes)].flatMap(({ type, attrs }) =>
    type === 'solid' && isSolid(attrs?.data) ? [attrs.data] : [],
  )

/** The solid that a question is worded for. */
function toldIn(nodes: readonly EditorNode[], { type }: Section): SolidModel[] {
  const [first, ...rest] = nodes
  const asked = first && isTextblock(first) ? [withoutLabel(first), ...rest] : nodes
  const text = stemOf(asked, type ?? 'tn')
    .map((node) => textWithMath(node, (latex) => `$${latex}$`))
    .join(' ')
  const figure = suggestFigure(text)
  return figure?.type === 'solid' && isSolid(figure.data as SolidModel) ? [figure.data as SolidModel] : []
}

/** The solids that the class sees with a question; without any, the one that its wording tells of. */
export function solidsOfQuestion(
  nodes: readonly EditorNode[],
  question: Section,
  shared: ReadonlyMap<EditorNode, SharedText>,
): TaughtSolid[] {
  const shown = withSharedText(nodes, question, shared)
  const drawn = drawnIn(shown)
  return (drawn.length ? drawn : toldIn(shown, question)).map((spec) => ({
    label: `${question.label}: ${solidTitle(spec)}`,
    spec,
    auto: !drawn.length,
  }))
}

/** All solids of a lesson, but those of its solutions. */
export const solidsOfLesson = (
  nodes: readonly EditorNode[],
  sections: readonly Section[],
  shared: ReadonlyMap<EditorNode, SharedText>,
): TaughtSolid[] =>
  sections.flatMap((section) => {
    if (section.is === 'question') return solidsOfQuestion(nodes, section, shared)
    if (section.is === 'answers') return []
    return drawnIn(cardNodes(nodes, section)).map((spec) => ({ label: solidTitle(spec), spec, auto: false }))
  })
