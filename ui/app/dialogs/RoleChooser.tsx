import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon, type IconName } from '../../common/Icon'
import { getLevel, ROLES, type RoleId, type SchoolLevel } from '../../shell/roles'

const ABOUT: Record<RoleId, { icon: IconName; text: string }> = {
  toan: { icon: 'formula', text: 'Soạn đề, công thức, bảng biến thiên, đồ thị, hình vẽ, trộn mã đề' },
  khtn: {
    icon: 'science',
    text: 'Soạn đề Lí, Hóa, Sinh với công thức và hình vẽ; môn khác cũng chọn mục này',
  },
  vanphong: { icon: 'office', text: 'Công văn, biểu mẫu, bảng tính, sổ thu chi, kế toán' },
  hocsinh: { icon: 'pupil', text: 'Ghi bài, làm bài tập có công thức, tự ôn tập Toán' },
  sinhvien: { icon: 'student', text: 'Báo cáo, tiểu luận, luận văn có công thức, LaTeX' },
}
const LEVELS: { id: SchoolLevel; name: string }[] = [
  { id: 'thpt', name: 'THPT (lớp 10–12)' },
  { id: 'thcs', name: 'THCS (lớp 6–9)' },
]

interface RoleChooserProps {
  role: RoleId | null
  onChoose: (role: RoleId, level: SchoolLevel) => void
  /** Absent while a role must be chosen. */
  onClose?: () => void
}

export default function RoleChooser({ role, onChoose, onClose }: RoleChooserProps) {
  const [chosen, setChosen] = useState<RoleId>(role ?? 'toan')
  const [level, setLevel] = useState(getLevel)
  return (
    <Dialog
      title={role ? 'Đổi đối tượng sử dụng' : 'Chào Thầy/cô! Phần mềm này dành cho ai?'}
      width={660}
      className="settings"
      onClose={onClose}
      footer={
        <>
          <span className="hint spacer">Đổi lại lúc nào cũng được: Tệp → Đổi đối tượng sử dụng.</span>
          {onClose && <CancelButton onClick={onClose} />}
          <button
            type="submit"
            form="role"
            className="primary"
            title="Dùng phần mềm theo đối tượng này (Enter)"
          >
            Bắt đầu
          </button>
        </>
      }
    >
      <form id="role" action={() => onChoose(chosen, level)}>
        <div className="choice-cards">
          {ROLES.map(({ id, name }) => (
            <label key={id}>
              <input
                type="radio"
                name="role"
                checked={chosen === id}
                data-autofocus={chosen === id || undefined}
                onChange={() => setChosen(id)}
              />
              <Icon name={ABOUT[id].icon} size={28} />
              <span>
                <strong>{name}</strong>
                <span className="hint">{ABOUT[id].text}</span>
              </span>
            </label>
          ))}
        </div>
        {(chosen === 'toan' || chosen === 'khtn') && (
          <fieldset className="row">
            <legend>Thầy/cô dạy cấp nào?</legend>
            {LEVELS.map(({ id, name }) => (
              <label key={id} className="check">
                <input type="radio" name="level" checked={level === id} onChange={() => setLevel(id)} />
                {name}
              </label>
            ))}
          </fieldset>
        )}
      </form>
    </Dialog>
  )
}
