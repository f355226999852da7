import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import type { BankQuestion, CognitiveLevel } from '../record'
import { useBank, useBankState } from './bankScreen'
import { LevelSelect } from './KindSelects'
import { TopicSelect } from './TopicSelect'
import { inTopic, topicsOfProgramme, topicsOfSet } from './topicChoices'
import './bankDialogs.css'

interface AssignDialogProps {
  picked: readonly BankQuestion[]
  onClose: () => void
}

/** Gives the picked questions a topic, a level or both. */
export function AssignDialog({ picked, onClose }: AssignDialogProps) {
  const bank = useBank()
  const sets = useBankState((state) => state.sets)
  const [topic, setTopic] = useState('')
  const [level, setLevel] = useState<CognitiveLevel | null>(null)
  /** While they are being stored. */
  const [done, setDone] = useState<number | null>(null)
  const ids = [...new Set(picked.map(({ set }) => set))]
  const isMixed = ids.length > 1
  const set = isMixed ? undefined : sets.find(({ id }) => id === ids[0])

  async function assign() {
    const inSet = set?.id
    setDone(0)
    const isSaved = await bank.save(
      picked.map(({ id }) => id),
      (question) => ({
        ...(level && { level }),
        ...(topic && (inSet ? { setTopic: topic } : !question.set && inTopic(topic))),
      }),
      setDone,
    )
    setDone(null)
    if (!isSaved) return
    notify(`Đã gán cho ${formatNumber(picked.length)} câu.`)
    onClose()
  }

  return (
    <Dialog
      className="bank-dialog"
      title={`Gán cho ${formatNumber(picked.length)} câu đã chọn`}
      width={560}
      onClose={done === null ? onClose : undefined}
      footer={
        done === null ? (
          <>
            <CancelButton onClick={onClose} />
            <button type="button" className="primary" disabled={!topic && !level} onClick={assign}>
              Gán
            </button>
          </>
        ) : (
          <>
            <progress value={done} max={picked.length} />
            <span role="status">
              Đang lưu {formatNumber(done)}/{formatNumber(picked.length)} câu…
            </span>
          </>
        )
      }
    >
      {isMixed ? (
        <p className="hint">
          Các câu đã chọn thuộc nhiều bộ chủ đề khác nhau nên chỉ gán được mức độ. Thầy/cô lọc theo một bộ chủ
          đề rồi chọn lại để gán chủ đề.
        </p>
      ) : (
        <div className="field">
          Chủ đề {set && `(bộ ${set.name})`}
          <TopicSelect
            value={topic}
            shown=""
            none="— Giữ nguyên —"
            choices={() => (set ? topicsOfSet(set) : topicsOfProgramme(bank.subjects))}
            onChange={setTopic}
          />
        </div>
      )}
      <div className="field">
        Mức độ
        <LevelSelect value={level} none="— Giữ nguyên —" inSet={!!set} onChange={setLevel} />
      </div>
    </Dialog>
  )
}
