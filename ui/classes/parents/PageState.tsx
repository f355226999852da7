import { ask } from '../../common/ask'
import { copyText } from '../../common/copyText'
import { formatMoment } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { plainAddress, QrCode } from '../../common/QrCode'
import { useStore } from '../../common/store'
import { openAddress } from '../../shell/openAddress'
import type { LinkState } from '../sync/link'
import { pageUrl, parentsPage, publishPage } from '../sync/links'

async function publishAndTell(): Promise<void> {
  const reply = await publishPage()
  const count = 'students' in reply ? `: ${reply.students} học sinh` : ''
  if (reply.ok) notify(`Đã cập nhật lên web${count}`)
}

async function switchOff(): Promise<void> {
  const answer = await ask({
    title: 'Tắt tra cứu trên web?',
    text: 'Phụ huynh sẽ không mở được trang nữa, dữ liệu trên máy chủ bị xóa. Sổ lớp trên máy này giữ nguyên.',
    buttons: ['Tắt tra cứu', 'Hủy'],
    isLoss: true,
  })
  if (answer === 0 && (await parentsPage.close()).ok) notify('Đã tắt tra cứu trên web')
}

/** Whether parents can look things up, where, and how fresh it is. */
export function PageState() {
  const view = useStore(parentsPage.view, (all) => all)
  const url = pageUrl()
  // What waits is told above all panels.
  const fault = view.error && !view.isWaiting && (
    <p className="fault" role="alert">
      <Icon name="warning" size={18} /> {view.error}
    </p>
  )
  if (view.state === 'on' && url)
    return (
      <section className="page-state">
        <QrCode url={url} pixels={480} />
        <div>
          <h3>Trang tra cứu cho phụ huynh đang mở</h3>
          <button type="button" className="plain address" title="Mở trang" onClick={() => openAddress(url)}>
            {plainAddress(url)}
          </button>
          <p className="hint">
            Gửi link hoặc mã QR vào nhóm phụ huynh. Phụ huynh nhập <b>họ tên và lớp</b> của con là xem được.
          </p>
          <p role="status">
            {view.isBusy
              ? 'Đang gửi lên web…'
              : view.isWaiting
                ? 'Thay đổi mới nhất chưa lên web, phần mềm tự gửi sau ít giây.'
                : 'Trang đã có mọi thay đổi.'}{' '}
            <span className="hint">Lần cuối: {view.last ? formatMoment(view.last) : '—'}</span>
          </p>
          {fault}
          <div className="buttons">
            <button type="button" onClick={() => copyText(url, 'Đã chép link')}>
              <Icon name="copy" size={18} /> Chép link
            </button>
            <button type="button" disabled={view.isBusy} onClick={publishAndTell}>
              <Icon name="refresh" size={18} /> Cập nhật ngay
            </button>
            <button type="button" className="danger" onClick={switchOff}>
              <Icon name="stop" size={18} /> Tắt tra cứu
            </button>
          </div>
        </div>
      </section>
    )
  return (
    <section className="page-state">
      <div>
        <h3>Trang tra cứu cho phụ huynh</h3>
        <p role="status">{ABOUT[view.state]}</p>
        {fault}
        <div className="buttons">
          {view.state === 'on' ? (
            <button type="button" onClick={parentsPage.close}>
              Thôi, không mở nữa
            </button>
          ) : (
            <button type="button" className="primary" disabled={view.isBusy} onClick={publishAndTell}>
              <Icon name="online" size={18} /> Mở tra cứu cho phụ huynh
            </button>
          )}
        </div>
      </div>
    </section>
  )
}

/** While there is no page to show. */
const ABOUT: Record<LinkState, string> = {
  off: 'Phụ huynh xem thông báo và tình hình học tập của con trên điện thoại. Thầy/cô chọn bên dưới những mục được xem.',
  on: 'Đang mở trang. Máy chủ chưa trả lời thì phần mềm tự gửi lại.',
  leaving:
    'Đã tắt: máy này không gửi gì nữa. Máy chủ chưa nhận được lệnh xóa trang, phần mềm tự báo lại khi có mạng.',
}
