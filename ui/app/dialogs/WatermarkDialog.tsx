import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { readPictureFile } from '../../common/pictures'
import { WATERMARK_OPACITY, type Watermark } from '../../editor/page/watermark'
import { chooseFiles } from '../../shell/fileChooser'

/** A logo is shown small; the settings have little room. */
const MAX_PIXELS = 900

interface WatermarkProps {
  watermark: Watermark
  /** False when the logo could not be kept. */
  onChange: (watermark: Watermark) => boolean
  onClose: () => void
}

export default function WatermarkDialog({ watermark, onChange, onClose }: WatermarkProps) {
  const [draft, setDraft] = useState(watermark)
  const [error, setError] = useState('')

  const choose = async () => {
    const [file] = await chooseFiles({ accept: 'image/*' })
    if (!file) return
    const picture = await readPictureFile(file, MAX_PIXELS)
    setError(picture ? '' : 'File này không phải là ảnh. Thầy/cô chọn file PNG hoặc JPG.')
    if (picture) setDraft({ ...draft, on: true, picture: picture.src })
  }

  const apply = () => {
    if (onChange(draft)) onClose()
    else setError('Ảnh quá lớn nên không lưu được. Thầy/cô chọn ảnh nhỏ hơn.')
  }

  return (
    <Dialog
      title="Logo bản quyền giữa trang"
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="button" className="primary" title="Lưu lựa chọn này" onClick={apply}>
            Áp dụng
          </button>
        </>
      }
    >
      <div className="watermark-setup">
        <div className="watermark-preview">
          {draft.picture && (
            <img
              src={draft.picture}
              alt="Logo đã chọn"
              style={{ opacity: draft.on ? WATERMARK_OPACITY : 0 }}
            />
          )}
        </div>
        <div>
          <p className="hint">Logo in mờ giữa mỗi trang: trên màn hình, khi in, trong PDF và Word.</p>
          <button type="button" data-autofocus onClick={choose}>
            <Icon name="image" size={18} />
            {draft.picture ? 'Đổi ảnh khác' : 'Chọn ảnh logo'}
          </button>
          <label className="check">
            <input
              type="checkbox"
              checked={draft.on}
              disabled={!draft.picture}
              onChange={({ target }) => setDraft({ ...draft, on: target.checked })}
            />
            Hiện logo trên trang
          </label>
          <label className="check">
            <input
              type="checkbox"
              checked={draft.protect}
              disabled={!draft.on}
              onChange={({ target }) => setDraft({ ...draft, protect: target.checked })}
            />
            Khóa file Word, chỉ cho xem
          </label>
          <p className="error" role="alert">
            {error}
          </p>
        </div>
      </div>
    </Dialog>
  )
}
