import { useState } from 'react'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { notify } from '../../common/notice'
import { TimeInput } from '../../common/TimeInput'
import { shownTime } from '../../common/times'
import { MEETINGS } from './ClassEditor'
import { addFrame, freeName, hasClass, newTeachClass, removeFrame, toggled } from './changes'
import {
  inOrder,
  MEETING_MINUTES,
  minutesOf,
  SHORT_DAYS,
  type TeachClass,
  type TeachFrame,
  type TeachWeek,
} from './week'

const GRADES = [12, 11, 10, 9, 8, 7, 6]

/** A class more, with a name that is still free. */
export function NewClass({ week, onAdd }: { week: TeachWeek; onAdd(cls: TeachClass): void }) {
  const [grade, setGrade] = useState(10)
  const [typed, setTyped] = useState('')
  const [kind, setKind] = useState<TeachClass['kind']>('flex')
  const [meetings, setMeetings] = useState(2)
  const suggested = freeName(week, grade)
  const add = () => {
    const name = typed.trim() || suggested
    if (hasClass(week, name)) return notify(`Đã có lớp ${name}.`)
    onAdd(newTeachClass(week, name, kind, meetings))
    setTyped('')
  }
  return (
    <form
      className="new-class"
      onSubmit={(event) => {
        event.preventDefault()
        add()
      }}
    >
      <select
        title="Khối"
        value={grade}
        onChange={(event) => {
          setGrade(Number(event.target.value))
          setTyped('')
        }}
      >
        {GRADES.map((grade) => (
          <option key={grade} value={grade}>
            Khối {grade}
          </option>
        ))}
      </select>
      <input
        type="text"
        title="Tên lớp"
        placeholder={suggested}
        value={typed}
        onChange={(event) => setTyped(event.target.value)}
      />
      <select
        title="Lịch của lớp"
        value={kind}
        onChange={(event) => setKind(event.target.value as typeof kind)}
      >
        <option value="flex">Lịch thay đổi</option>
        <option value="fixed">Lịch cố định</option>
      </select>
      <select
        title="Số buổi mỗi tuần"
        value={meetings}
        onChange={(event) => setMeetings(Number(event.target.value))}
      >
        {MEETINGS.map((count) => (
          <option key={count} value={count}>
            {count} buổi
          </option>
        ))}
      </select>
      <button type="submit">
        <Icon name="plus" size={16} /> Thêm lớp
      </button>
    </form>
  )
}

interface PartProps {
  week: TeachWeek
  onChange(week: TeachWeek): void
}

/** The hours that the teacher keeps for classes without fixed ones. */
export function TeachFrames({ week, onChange }: PartProps) {
  const change = (id: string, patch: Partial<TeachFrame>) =>
    onChange({
      ...week,
      frames: week.frames.map((frame) => (frame.id === id ? { ...frame, ...patch } : frame)),
    })
  return (
    <section className="part">
      <h3>Khung giờ cho lớp có lịch thay đổi</h3>
      <p className="hint">Mỗi khung 1 giờ 30 phút, vào những ngày được chọn.</p>
      {inOrder(week.frames).map(({ id, start, days }) => (
        <div key={id} className="teach-frame">
          <TimeInput
            className="time"
            aria-label="Bắt đầu"
            value={start}
            onChange={(start) => change(id, { start })}
          />
          <small>→ {shownTime(minutesOf(start) + MEETING_MINUTES)}</small>
          <span className="days">
            {SHORT_DAYS.map((name, day) => (
              <button
                key={name}
                type="button"
                aria-pressed={days.includes(day)}
                onClick={() => change(id, { days: toggled(days, day).sort((a, b) => a - b) })}
              >
                {name}
              </button>
            ))}
          </span>
          <IconButton icon="close" title="Xóa khung" onClick={() => onChange(removeFrame(week, id))} />
        </div>
      ))}
      <button type="button" onClick={() => onChange(addFrame(week))}>
        <Icon name="plus" size={16} /> Thêm khung giờ
      </button>
    </section>
  )
}

export const Options = ({ week, onChange }: PartProps) => (
  <section className="part">
    <h3>Cách xếp</h3>
    <label className="check">
      <input
        type="checkbox"
        checked={week.oneADay}
        onChange={(event) => onChange({ ...week, oneADay: event.target.checked })}
      />
      Mỗi lớp học tối đa 1 buổi/ngày
    </label>
    <label className="check">
      <input
        type="checkbox"
        checked={week.spread}
        onChange={(event) => onChange({ ...week, spread: event.target.checked })}
      />
      Giãn đều trong tuần, tránh 2 ngày liền nhau
    </label>
    <label className="line">
      Tối đa
      <select
        value={week.maxPerDay}
        onChange={(event) => onChange({ ...week, maxPerDay: Number(event.target.value) })}
      >
        {[1, 2, 3, 4, 5, 6, 7, 8].map((count) => (
          <option key={count}>{count}</option>
        ))}
      </select>
      ca dạy/ngày (cả cố định)
    </label>
    <h3>In trên lịch dạy</h3>
    <label className="field">
      Họ tên giáo viên
      <input
        type="text"
        placeholder="Nguyễn Thu Hà"
        value={week.teacher}
        onChange={(event) => onChange({ ...week, teacher: event.target.value })}
      />
    </label>
    <label className="field">
      Môn dạy
      <input
        type="text"
        value={week.subject}
        onChange={(event) => onChange({ ...week, subject: event.target.value })}
      />
    </label>
  </section>
)
