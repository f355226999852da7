import { toDataURL } from 'qrcode'
import { useState } from 'react'
import { fromBase64 } from '../../common/bytes'
import { copyText } from '../../common/copyText'
import { Icon } from '../../common/Icon'
import { plainAddress, QrCode } from '../../common/QrCode'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { openAddress } from '../../shell/openAddress'
import { platformApi } from '../../shell/platformApi'
import { GameBoard } from '../game/GameBoard'
import { QrProjector } from '../QrProjector'

async function savePicture({ url, code }: OnlineExamEntry): Promise<void> {
  const picture = await toDataURL(url, { width: 900, margin: 2 })
  const data = fromBase64(picture.slice(picture.indexOf(',') + 1))
  await platformApi.saveBinary({ suggestedName: `QR-de-${code}`, ext: 'png', filterName: 'Ảnh PNG', data })
}

interface PublishedProps {
  exam: OnlineExamEntry
  /** False when this computer had no room to remember the exam. */
  isStored: boolean
  onStoreAgain: () => void
  onResults: (code: string) => void
}

/** The exam is on the web: how pupils come to it, and where the teacher goes on. */
export function Published({ exam, isStored, onStoreAgain, onResults }: PublishedProps) {
  const [shown, setShown] = useState<'code' | 'board' | null>(null)
  const { url, code, title, game, essay } = exam
  return (
    <div className="published">
      <QrCode url={url} pixels={640} />
      <div className="way-on">
        <h3>
          <Icon name="check" size={22} />{' '}
          {game ? `Đã tạo trò chơi “${game.title}”` : 'Đã tạo đề thi trực tuyến'}
        </h3>
        <p className="code">
          Mã đề <b>{code}</b>
        </p>
        <p className="address">{plainAddress(url)}</p>
        {!isStored && (
          <div className="note" role="alert">
            <p>
              Máy hết chỗ nên chưa nhớ được đề này; đóng cửa sổ là mất lối vào xem kết quả. Thầy/cô xóa bớt đề
              cũ trong Kết quả thi online, rồi bấm Lưu lại.
            </p>
            <button type="button" onClick={onStoreAgain}>
              Lưu lại
            </button>
          </div>
        )}
        <p>
          {game
            ? game.play === 'solo'
              ? 'Học sinh quét mã QR, nhập họ tên là chơi ngay. Bảng xếp hạng cập nhật liên tục cho cả lớp.'
              : game.play === 'team'
                ? `Mỗi đội dùng một máy, quét mã rồi chọn Đội 1…${game.teams}. Thầy/cô chiếu bảng xếp hạng lên lớp, đủ đội thì bấm Bắt đầu – màn hình game các đội hiện ngay trên đó.`
                : 'Học sinh quét mã QR, nhập họ tên để vào phòng. Thầy/cô chiếu bảng xếp hạng lên lớp, đủ học sinh thì bấm Bắt đầu.'
            : essay
              ? 'Học sinh quét mã QR hoặc mở link, nhập họ tên, lớp (mã học sinh nếu có) rồi gõ bài giải hoặc chụp bài làm trên giấy. Nộp bài là AI chấm ngay.'
              : 'Học sinh quét mã QR hoặc mở đường link, nhập họ tên, lớp rồi làm bài ngay trên điện thoại. Điểm hiện ngay ở Kiểm tra → Kết quả thi.'}
        </p>
        <div className="actions">
          {game && (
            <button type="button" className="primary" data-autofocus onClick={() => setShown('board')}>
              <Icon name="trophy" size={18} /> Chiếu bảng xếp hạng
            </button>
          )}
          <button
            type="button"
            className={game ? '' : 'primary'}
            data-autofocus={!game || undefined}
            onClick={() => setShown('code')}
          >
            <Icon name="qr" size={18} /> Chiếu mã QR lên màn hình
          </button>
          <button type="button" onClick={() => onResults(code)}>
            <Icon name="chart" size={18} /> Xem kết quả trực tiếp
          </button>
          <button type="button" onClick={() => copyText(url, 'Đã chép link')}>
            <Icon name="copy" size={18} /> Chép link
          </button>
          <button type="button" onClick={() => openAddress(url)}>
            <Icon name="outside" size={18} /> Mở trang thi
          </button>
          <button type="button" onClick={() => savePicture(exam)}>
            <Icon name="image" size={18} /> Lưu ảnh QR
          </button>
        </div>
      </div>
      {shown === 'code' && <QrProjector url={url} code={code} title={title} onClose={() => setShown(null)} />}
      {shown === 'board' && (
        <GameBoard exam={exam} onClose={() => setShown(null)} onResults={() => onResults(code)} />
      )}
    </div>
  )
}
