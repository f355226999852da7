import { useMemo, useState } from 'react'
import type { EditorNode } from '../../editor/document/types'
import type { QuestionCard, Section } from '../cards/lesson'
import type { SharedText } from '../cards/sharedText'
import { solidsOfLesson, solidsOfQuestion } from '../cards/solids'

interface Lesson {
  nodes: readonly EditorNode[]
  sections: readonly Section[]
  shared: ReadonlyMap<EditorNode, SharedText>
}

/** The solids to turn before the class: those of the question on show, or all and the samples. */
export function useSolids(
  { nodes, sections, shared }: Lesson,
  card: QuestionCard | undefined,
  isOffered: boolean,
) {
  const [open, setOpen] = useState<'question' | 'all' | null>(null)
  const own = useMemo(
    () => (card && isOffered ? solidsOfQuestion(nodes, card, shared) : []),
    [nodes, card, shared, isOffered],
  )
  const all = useMemo(
    () => (open === 'all' ? solidsOfLesson(nodes, sections, shared) : []),
    [open, nodes, sections, shared],
  )
  if (open === 'question' && !own.length) setOpen(null)
  return {
    open,
    solids: open === 'question' ? own : all,
    hasOwn: own.length > 0,
    show: setOpen,
    close: () => setOpen(null),
  }
}
