import { useEffect, useMemo, useRef, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { late } from '../../common/late'
import { Tabs } from '../../common/Tabs'
import type { DocQuestion } from '../../exams/reading/docQuestions'
import type { TaughtLesson } from '../lessons/taught'
import { teacherName } from '../script/prompt'
import { type DialogStep, loadLessons, showStep, useDesk } from './desk'
import { HomeStep } from './HomeStep'
import { loadKeys } from './keys'
import { bringLesson } from './library'
import { QuestionStep } from './QuestionStep'
import { ReviewStep } from './ReviewStep'
import { ScriptStep } from './ScriptStep'
import { useTeacher } from './teacherSettings'
import { VoiceStep } from './VoiceStep'
import './teacherDialog.css'

const SimRoom = late(() => import('../../simulations/SimRoom'))

interface TeacherDialogProps {
  /** Of the open document. */
  questions: readonly DocQuestion[]
  onTeach?: (lesson: TaughtLesson) => void
  /** Opens the settings of videos. */
  onRecorder: () => void
  /** A saved lesson to begin at once, and when it was asked for: the phone may ask for the same again. */
  autoOpen?: { id: string; n: number }
  onClose: () => void
}

const STEPS: readonly { id: DialogStep; title: string }[] = [
  { id: 'home', title: 'Bắt đầu' },
  { id: 'src', title: '① Chọn câu' },
  { id: 'script', title: '② Soạn kịch bản' },
  { id: 'review', title: '③ Duyệt' },
  { id: 'voice', title: '④ Giọng & lên lớp' },
]

/** Before there is a lesson. */
const FIRST_STEPS = STEPS.map((step) =>
  step.id === 'review' || step.id === 'voice' ? { ...step, waitsFor: 'Soạn kịch bản ở ② trước' } : step,
)

/** What is chosen before the teacher chooses. */
const FIRST_QUESTIONS = 8

/** From the questions of the open document to a lesson that the co-teacher can give. */
export default function TeacherDialog({
  questions,
  onTeach,
  onRecorder,
  autoOpen,
  onClose,
}: TeacherDialogProps) {
  const step = useDesk((state) => state.step)
  // Not the lesson itself, which changes with every letter.
  const hasLesson = useDesk((state) => !!state.lesson)
  const busy = useDesk((state) => state.busy)
  const error = useDesk((state) => state.error)
  const { who } = useTeacher()
  const [chosen, setChosen] = useState<ReadonlySet<number>>(
    () => new Set(questions.slice(0, FIRST_QUESTIONS).keys()),
  )
  const selected = useMemo(() => questions.filter((_, i) => chosen.has(i)), [questions, chosen])

  const [isSims, setSims] = useState(false)

  useEffect(() => {
    loadLessons()
    loadKeys()
  }, [])

  const teach = useRef(onTeach)
  teach.current = onTeach
  useEffect(() => {
    if (autoOpen) bringLesson(autoOpen.id).then((taught) => taught && teach.current?.(taught))
  }, [autoOpen])

  return (
    <Dialog
      isFull
      title={`Trợ giảng AI – ${teacherName(who)}`}
      className="teacher-dialog"
      onClose={busy ? undefined : onClose}
      tools={<Tabs label="Các bước" tabs={hasLesson ? STEPS : FIRST_STEPS} open={step} onOpen={showStep} />}
    >
      <div className="teacher-body" key={step}>
        {error && (
          <p className="error" role="alert">
            ⚠ {error}
          </p>
        )}
        {step === 'home' && (
          <HomeStep
            isBusy={!!busy}
            onNew={() => showStep('src')}
            onSims={() => setSims(true)}
            onRecorder={onRecorder}
          />
        )}
        {isSims && <SimRoom questions={questions} onClose={() => setSims(false)} />}
        {step === 'src' && (
          <QuestionStep
            questions={questions}
            chosen={chosen}
            onChoose={setChosen}
            onNext={() => showStep('script')}
          />
        )}
        {step === 'script' && <ScriptStep questions={selected} />}
        {step === 'review' && hasLesson && <ReviewStep />}
        {step === 'voice' && hasLesson && <VoiceStep onTeach={onTeach} />}
      </div>
    </Dialog>
  )
}
