import { useEffect } from 'react'
import { Dialog } from '../common/Dialog'
import { plainAddress, QrCode } from '../common/QrCode'
import { holdFullScreen } from '../shell/fullScreen'
import './online.css'

interface QrProjectorProps {
  url: string
  code: string
  title: string
  onClose: () => void
}

/** The way to an exam, large enough for the last row of a classroom. */
export function QrProjector({ url, code, title, onClose }: QrProjectorProps) {
  useEffect(holdFullScreen, [])
  return (
    <Dialog className="qr-projector" isFull title={title} onClose={onClose}>
      <button type="button" className="plain" data-autofocus title="Bấm để đóng" onClick={onClose}>
        <QrCode url={url} pixels={900} />
        <span className="words">
          <span>
            Mã đề: <b>{code}</b>
          </span>
          <span className="address">{plainAddress(url)}</span>
          <span className="hint">Mở camera điện thoại quét mã để vào làm bài · bấm Esc để đóng</span>
        </span>
      </button>
    </Dialog>
  )
}
