import { useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'
import { platformOf } from '../../recorder/platforms'
import { platformApi } from '../../shell/platformApi'

interface RecorderCardProps {
  disabled: boolean
  onOpen: () => void
}

/** How the lesson becomes a video, and where it can be sent at once. */
export function RecorderCard({ disabled, onOpen }: RecorderCardProps) {
  const [keys, setKeys] = useState<Record<string, string>>({})
  const readKeys = () => void platformApi.recLiveKeys?.().then(setKeys, console.error)
  useEffect(readKeys, [])
  const kept = Object.entries(keys).map(([id, mask]) => `${platformOf(id).name} ${mask}`)
  return (
    <section className="teacher-card">
      <h3>Quay video và phát trực tiếp</h3>
      <p>
        Trên sân khấu bấm “Quay” hoặc “Phát”, hoặc bấm trên điện thoại. Video lưu ở thư mục Videos\VoreloHD.
      </p>
      <p className="hint">Khóa phát đã lưu: {kept.join(', ') || 'chưa có'}.</p>
      {/* The focus comes back when the settings are closed. */}
      <button type="button" disabled={disabled} onFocus={readKeys} onClick={onOpen}>
        <Icon name="video" size={17} /> Cài đặt quay: màn hình, độ nét, micro, khóa phát…
      </button>
    </section>
  )
}
