import { Icon } from '../../common/Icon'
import { useStore } from '../../common/store'
import { chooseFiles } from '../../shell/fileChooser'
import { photos, readWaiting, stopReading } from '../grading/photos'

/** Where photos are dropped or chosen, and their reading is stopped. */
export function PhotoDrop({ onFiles }: { onFiles: (files: readonly File[]) => void }) {
  const { list, isReading, isStopped } = useStore(photos, (state) => state)
  const waiting = list.filter(({ status }) => status === 'waiting').length
  const choosePhotos = async (folder: boolean) =>
    onFiles(await chooseFiles({ accept: 'image/*,.heic,.heif', multiple: true, folder }))
  return (
    <div className="drop-zone">
      <p>
        <Icon name="image" size={list.length ? 22 : 40} />
        <span>
          <b>Kéo – thả ảnh chụp phiếu vào đây</b> (chọn nhiều ảnh cùng lúc được)
        </span>
      </p>
      <div className="row">
        <button
          type="button"
          className={list.length ? '' : 'primary'}
          data-autofocus
          onClick={() => choosePhotos(false)}
        >
          <Icon name="image" size={18} /> Chọn ảnh…
        </button>
        <button type="button" onClick={() => choosePhotos(true)}>
          <Icon name="open" size={18} /> Chọn cả thư mục…
        </button>
        {isReading && waiting > 0 && (
          <button type="button" disabled={isStopped} onClick={stopReading}>
            <Icon name="stop" size={18} /> {isStopped ? 'Đang dừng…' : 'Dừng'}
          </button>
        )}
        {!isReading && waiting > 0 && (
          <button type="button" onClick={readWaiting}>
            <Icon name="refresh" size={18} /> Đọc tiếp {waiting} ảnh
          </button>
        )}
      </div>
      <p className="hint">
        Mẹo chụp: đặt phiếu trên mặt bàn tối màu, chụp thẳng từ trên xuống, thấy đủ 6 ô vuông đen, không để
        bóng tay che.
      </p>
    </div>
  )
}
