import { useEffect, useState } from 'react'
import { ask, askText } from '../../common/ask'
import { copyText } from '../../common/copyText'
import { Dialog } from '../../common/Dialog'
import { formatMoment, formatMomentDay } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { plainAddress, QrCode } from '../../common/QrCode'
import { useStore } from '../../common/store'
import { useServiceAddress } from '../../service/useServiceAddress'
import { editSettings, useLiveBook } from '../book/classBook'
import { linkedPhones, linkPhone, teachersPhone } from '../sync/links'
import './parents.css'
import './phone.css'

const CAN = [
  { what: 'Điểm danh', how: 'ngay trên lớp, tự chuyển về máy tính.' },
  { what: 'Tra cứu học sinh', how: 'chuyên cần, điểm, xếp hạng; gửi phụ huynh ảnh thông báo qua Zalo.' },
  { what: 'Gửi ảnh bảng điểm', how: 'của cả lớp.' },
  {
    what: 'Mở đề thi online',
    how: 'đã tạo trên máy: hẹn giờ, gửi link cho lớp, xem điểm, đóng hoặc dùng lại.',
  },
]

/** Services write seconds or milliseconds. */
const openedAt = (last = 0) => (last ? `mở lúc ${formatMoment(last < 1e12 ? last * 1000 : last)}` : 'chưa mở')

/** How often it looks whether the phone has opened the address on view. */
const LOOK_EVERY_MS = 10_000

/** Links the teacher's phones to the class book. */
export function PhoneDialog({ onClose }: { onClose: () => void }) {
  const view = useStore(teachersPhone.view, (all) => all)
  const phones = useStore(linkedPhones, (all) => all.phones)
  const hasName = useLiveBook(({ book }) => !!book?.settings.teacher)
  const host = plainAddress(useServiceAddress())
  const [url, setUrl] = useState('')
  const isOn = view.state === 'on'
  useEffect(() => {
    if (!isOn) return
    teachersPhone.sendNow()
    const timer = url ? setInterval(teachersPhone.sendNow, LOOK_EVERY_MS) : 0
    return () => clearInterval(timer)
  }, [isOn, url])

  async function link() {
    if (!hasName) {
      const teacher = await askText({
        title: 'Tên thầy/cô',
        label: 'Hiện trên điện thoại và thông báo gửi phụ huynh',
        button: 'Tiếp tục',
      })
      if (teacher) editSettings({ teacher })
    }
    const reply = await linkPhone(`Điện thoại ${formatMomentDay(Date.now())}`)
    if (reply.ok && 'url' in reply) setUrl(reply.url)
  }
  async function unlink() {
    const answer = await ask({
      title: 'Hủy kết nối điện thoại?',
      text: 'Mọi điện thoại đã kết nối sẽ không xem được nữa, dữ liệu trên máy chủ bị xóa. Sổ lớp trên máy này giữ nguyên.',
      buttons: ['Hủy kết nối', 'Giữ lại'],
      isLoss: true,
    })
    if (answer !== 0) return
    setUrl('')
    if ((await teachersPhone.close()).ok) notify('Đã hủy kết nối điện thoại, dữ liệu trên máy chủ đã xóa')
  }
  async function syncNow() {
    if ((await teachersPhone.sendNow()).ok) notify('Đã đồng bộ với điện thoại')
  }

  return (
    <Dialog className="phone-dialog" title="Dùng trên điện thoại" width={820} onClose={onClose}>
      <div className="pairing">
        {isOn && url ? (
          <>
            <QrCode url={url} pixels={560} />
            <p>Mở camera điện thoại (hoặc Zalo → Quét mã QR) và quét mã này. Không cần cài ứng dụng.</p>
            <button
              type="button"
              onClick={() => copyText(url, 'Đã chép – gửi vào Zalo của chính mình rồi mở trên điện thoại')}
            >
              <Icon name="copy" size={18} /> Chép link
            </button>
          </>
        ) : (
          <>
            <Icon name="phone" size={96} />
            {isOn && <p>Đã kết nối.</p>}
            <button
              type="button"
              className={isOn ? '' : 'primary'}
              data-autofocus
              disabled={view.isBusy}
              onClick={link}
            >
              <Icon name={isOn ? 'plus' : 'qr'} size={18} />{' '}
              {isOn ? 'Kết nối thêm điện thoại' : view.isBusy ? 'Đang tạo mã…' : 'Kết nối điện thoại'}
            </button>
          </>
        )}
      </div>
      <div className="about">
        <b>Trên điện thoại thầy/cô có thể:</b>
        <ul>
          {CAN.map(({ what, how }) => (
            <li key={what}>
              <b>{what}</b> {how}
            </li>
          ))}
        </ul>
        <p className="hint">
          Gửi lên {host || 'máy chủ'}: danh sách lớp với ngày sinh, phụ huynh, số điện thoại; điểm danh, điểm,
          học phí, thông báo, tài khoản nhận học phí và các đề online. Chỉ điện thoại đã quét mã mới xem được.
        </p>
        {view.state === 'leaving' && (
          <p role="status">
            Đã hủy: máy này không gửi gì nữa. Máy chủ chưa nhận được lệnh xóa, phần mềm tự báo lại khi có
            mạng.
          </p>
        )}
        {isOn && (
          <>
            <p role="status">
              {view.isBusy
                ? 'Đang đồng bộ…'
                : view.isWaiting
                  ? 'Thay đổi mới nhất chưa lên điện thoại, phần mềm tự gửi.'
                  : 'Điện thoại đã có mọi thay đổi.'}{' '}
              <span className="hint">Lần cuối: {view.last ? formatMoment(view.last) : '—'}</span>
            </p>
            {phones.length > 0 && (
              <ul className="phones">
                {phones.map(({ label, last }, i) => (
                  <li key={i}>
                    <Icon name="phone" size={16} /> {label || 'Điện thoại'} · {openedAt(last)}
                  </li>
                ))}
              </ul>
            )}
          </>
        )}
        {view.error && (
          <p className="fault" role="alert">
            <Icon name="warning" size={18} /> {view.error}
          </p>
        )}
        {isOn && (
          <div className="buttons">
            <button type="button" disabled={view.isBusy} onClick={syncNow}>
              <Icon name="refresh" size={18} /> Đồng bộ ngay
            </button>
            <button type="button" className="danger" onClick={unlink}>
              <Icon name="stop" size={18} /> Hủy kết nối
            </button>
          </div>
        )}
      </div>
    </Dialog>
  )
}
