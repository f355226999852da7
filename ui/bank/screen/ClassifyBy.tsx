import { type ReactNode, useState } from 'react'
import { agree } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { SUBJECT_NAME } from '../curriculum/curriculum'
import type { TopicSet } from '../topicSets/topicSets'
import { useBank, useBankState } from './bankScreen'
import { TopicSetDialog } from './TopicSetDialog'
import './topicSets.css'

interface ClassifyByProps {
  /** The id of a topic set; empty for the school programme. */
  value: string
  onChange: (set: string) => void
  /** What more there is to say of the programme. */
  children?: ReactNode
}

/** Where new questions belong: in the school programme or in a topic set, which can be made here. */
export function ClassifyBy({ value, onChange, children }: ClassifyByProps) {
  const bank = useBank()
  const sets = useBankState((state) => state.sets)
  /** Null for a new one. */
  const [edited, setEdited] = useState<TopicSet | null>()
  const chosen = sets.some(({ id }) => id === value) ? value : ''

  function save(set: TopicSet): boolean {
    const isSaved = bank.changeSets((now) => {
      const at = now.findIndex(({ id }) => id === set.id)
      return at < 0 ? [...now, set] : now.with(at, set)
    })
    if (!isSaved) return false
    onChange(set.id)
    return true
  }

  async function remove({ id, name }: TopicSet) {
    const isAgreed = await agree({
      title: `Xóa bộ chủ đề “${name}”?`,
      text: 'Các câu đã lưu trong Kho đề vẫn còn.',
      yes: 'Xóa',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (isAgreed && bank.changeSets((now) => now.filter((set) => set.id !== id)) && id === value) onChange('')
  }

  const option = (id: string, name: string, text: string) => (
    <label className="check">
      <input type="radio" name="classify-by" checked={chosen === id} onChange={() => onChange(id)} />
      <span>
        <b>{name}</b> {text}
      </span>
    </label>
  )
  return (
    <fieldset className="classify-by">
      <legend>Phân loại câu theo</legend>
      {option(
        '',
        `Chương trình ${bank.subjects.map((subject) => SUBJECT_NAME[subject]).join(' · ')}`,
        '– lớp, chương, bài và mức độ',
      )}
      {!chosen && children}
      {sets.map((set) => (
        <div key={set.id}>
          {option(
            set.id,
            set.name,
            `– bộ chủ đề riêng, ${set.groups.reduce((sum, { topics }) => sum + topics.length, 0)} chủ đề`,
          )}
          <IconButton icon="edit" size={17} title="Sửa bộ chủ đề" onClick={() => setEdited(set)} />
          <IconButton icon="trash" size={17} title="Xóa bộ chủ đề" onClick={() => remove(set)} />
        </div>
      ))}
      <button type="button" className="plain" onClick={() => setEdited(null)}>
        <Icon name="plus" size={17} /> Tạo bộ chủ đề riêng (SAT, chuyên đề…)
      </button>
      {edited !== undefined && (
        <TopicSetDialog set={edited} onSave={save} onClose={() => setEdited(undefined)} />
      )}
    </fieldset>
  )
}
