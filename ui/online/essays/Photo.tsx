import { useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { Dialog } from '../../common/Dialog'
import { loadPhoto, type ReadyPhoto, readyPhoto } from './photos'
import './photo.css'

/** A photographed page of a pupil's, small; a click shows it as large as the window. */
export function Photo({ named }: { named: string }) {
  const place = useRef<HTMLSpanElement>(null)
  const [isMissing, setMissing] = useState(false)
  const [isLarge, setLarge] = useState(false)
  useLayoutEffect(() => {
    let isGone = false
    const show = ({ small }: ReadyPhoto) => place.current?.replaceChildren(small)
    const there = readyPhoto(named)
    if (there) show(there)
    else
      loadPhoto(named).then((photo) => {
        if (isGone) return
        setMissing(!photo)
        if (photo) show(photo)
      })
    return () => {
      isGone = true
    }
  }, [named])
  return (
    <>
      <button
        type="button"
        className="photo"
        title="Bấm để phóng to"
        disabled={isMissing}
        onClick={() => setLarge(true)}
      >
        <span ref={place} />
        {isMissing && 'Chưa tải được ảnh'}
      </button>
      {isLarge &&
        // The parts of a paper are drawn apart: nothing in them can fill the window.
        createPortal(
          <Dialog className="large-photo" isFull title="Bài làm trên giấy" onClose={() => setLarge(false)}>
            <button type="button" className="plain" title="Bấm để đóng" onClick={() => setLarge(false)}>
              <img src={readyPhoto(named)?.src} alt="Bài làm trên giấy" />
            </button>
          </Dialog>,
          document.body,
        )}
    </>
  )
}
