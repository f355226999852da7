import { DynFrame } from './DynFrame'
import { SolidViewer, type TaughtSolid } from './SolidViewer'

interface ModelWindowProps {
  solids: readonly TaughtSolid[]
  /** The question being taught, when they are its own; the window then stands beside it. */
  question?: string
  onClose: () => void
}

/** Models that move, over the lesson. */
export default function ModelWindow({ solids, question, onClose }: ModelWindowProps) {
  const only = question !== undefined
  return (
    <DynFrame
      key={String(only)}
      icon="solid"
      title={only ? 'Hình 3D của câu đang giảng' : 'Hình không gian xoay 3D'}
      isBesideQuestion={only}
      onClose={onClose}
    >
      <SolidViewer key={question} solids={solids} only={only} autoSpin={only} />
    </DynFrame>
  )
}
