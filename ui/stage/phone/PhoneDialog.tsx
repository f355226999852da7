/*
 * Shows the pairing with the phone and lets the teacher make a code, copy its link or end the
 * pairing. Whether a phone is paired and open comes from the shared store in remote, which the
 * background exchange also changes; the link, the error and the busy flag belong to this dialog
 * alone. The code is drawn only while there is both a pairing and a link.
 */
import { useState } from 'react'
import { agree } from '../../common/ask'
import { copyText } from '../../common/copyText'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { QrCode } from '../../common/QrCode'
import { pairPhone, unpairPhone, useRemote } from './remote'
import './phone.css'

/** Pairs the phone that steers lessons. */
export function PhoneDialog({ onClose }: { onClose: () => void }) {
  const { isPaired, isPhoneOn } = useRemote()
  // Empty at first even when an earlier pairing is kept, since only a fresh reply carries the
  // link. The button then offers a new code.
  const [url, setUrl] = useState('')
  const [error, setError] = useState('')
  const [isBusy, setBusy] = useState(false)

  // The busy flag disables the button, so a second click can't open another pairing meanwhile.
  // After a failure the old link stays on view, because pairPhone replaces the kept pairing only
  // on success.
  async function pair() {
    setBusy(true)
    const reply = await pairPhone()
    setBusy(false)
    setError('error' in reply ? reply.error : '')
    if ('url' in reply) setUrl(reply.url)
  }
  async function unpair() {
    const isSure = await agree({
      title: 'Hủy kết nối điện thoại',
      text: 'Hủy kết nối? Điện thoại sẽ không điều khiển được nữa.',
      yes: 'Hủy kết nối',
    })
    if (!isSure) return
    // The link goes first, and unpairPhone forgets the pairing before it waits for the service, so
    // the code disappears without delay.
    setUrl('')
    await unpairPhone()
  }

  return (
    <Dialog title="Điện thoại điều khiển" className="stage-phone" width={560} onClose={onClose}>
      {isPaired && url ? (
        <>
          <QrCode url={url} pixels={480} />
          <p>Mở camera điện thoại và quét mã này, rồi dạy từ bất cứ chỗ nào trong lớp.</p>
          <p className="hint">
            Đừng mở mã QR khi đang phát trực tiếp – người xem quét được sẽ điều khiển được.
          </p>
        </>
      ) : (
        <p>
          Từ điện thoại thầy/cô dừng và cho giảng tiếp, chuyển bước, nhờ trợ giảng nói một câu hoặc ghi thêm
          lên bảng.
        </p>
      )}
      {isPaired && (
        <p role="status">{isPhoneOn ? '● Điện thoại đang mở' : '○ Đã kết nối, điện thoại chưa mở'}</p>
      )}
      {error && (
        <p className="error" role="alert">
          ⚠ {error}
        </p>
      )}
      <div className="stage-phone-buttons">
        <button
          type="button"
          className={isPaired ? '' : 'primary'}
          data-autofocus
          disabled={isBusy}
          onClick={pair}
        >
          <Icon name="qr" size={18} />
          {isBusy ? 'Đang tạo mã…' : isPaired ? 'Tạo mã mới' : 'Kết nối điện thoại'}
        </button>
        {isPaired && url && (
          <button type="button" onClick={() => copyText(url, 'Đã chép link – mở trên điện thoại')}>
            <Icon name="copy" size={18} /> Chép link
          </button>
        )}
        {isPaired && (
          <button type="button" onClick={unpair}>
            Hủy kết nối
          </button>
        )}
      </div>
    </Dialog>
  )
}
