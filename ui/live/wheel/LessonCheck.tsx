import type { Editor } from '@tiptap/core'
import { useState } from 'react'
import type { Store } from '../../common/store'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { documentQuestions } from './documentQuestions'
import type { QuestionSet } from './questionSet'
import { type Game, WheelSetup } from './WheelSetup'
import { WheelStage } from './WheelStage'

export interface LessonCheckProps {
  document: { editor: Editor; state: Store<{ page: PageSetup }> }
  /** Sets that the slides take along, with what changes them; absent outside of them. */
  attached?: readonly QuestionSet[]
  onAttach?: (set: QuestionSet) => void
  onDetach?: (id: string) => void
  onClose: () => void
}

/** Checks the last lesson: a wheel calls a pupil, chance chooses the question. */
export default function LessonCheck({
  document,
  attached = [],
  onAttach,
  onDetach,
  onClose,
}: LessonCheckProps) {
  const [own] = useState(() => documentQuestions(document.editor.getJSON() as EditorDoc))
  const { page } = document.state.get()
  const [game, setGame] = useState<Game | null>(null)
  return (
    <>
      <WheelSetup
        own={own}
        vars={{ '--fs': `${page.fontPt}pt`, '--lh': String(page.lineHeight) }}
        attached={attached}
        onAttach={onAttach}
        onDetach={onDetach}
        onStart={setGame}
        onClose={onClose}
      />
      {game && <WheelStage game={game} onLeave={() => setGame(null)} />}
    </>
  )
}
