import { remember } from '../../common/remember'
import type { EditorHtml } from '../../editor/document/types'
import { renderLessonMath } from '../../editor/math/boardMath'
import type { SolidModel } from '../../figures/types'
import { renderStepFigure, stepSolidModel } from '../script/figures'
import type { TimelineEntry } from '../script/timeline'
import type { LessonFigureKind } from '../script/types'
import { questionParts } from './questionParts'

/** More than a lesson shows. */
const MOST = 200

/** A solid that can be turned, else the SVG of a figure; empty when it can't be drawn. */
export const drawingOf = remember(
  (type: LessonFigureKind, src: string): SolidModel | string =>
    stepSolidModel({ type, src }) ?? renderStepFigure({ type, src }),
  MOST,
)

export const shownQuestion = remember(questionParts, MOST)

/** Draws what the lesson will show while nobody waits for it; answers how to end that. */
export function drawAhead(timeline: readonly TimelineEntry[], questions: readonly EditorHtml[]): () => void {
  const work = [
    ...questions.map((html) => () => shownQuestion(html)),
    ...timeline.flatMap(({ step: { fig, write } }) => [
      () => fig && drawingOf(fig.type, fig.src),
      () => write && renderLessonMath(write),
    ]),
  ]
  let next = requestIdleCallback(function draw() {
    work.shift()?.()
    if (work.length) next = requestIdleCallback(draw)
  })
  return () => cancelIdleCallback(next)
}
