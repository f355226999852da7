import { useEffect, useState } from 'react'
import type { RecItem } from '../../../bridge/recorder'
import { formatMoment } from '../../common/dates'
import { IconButton } from '../../common/IconButton'
import { formatSize } from '../../common/numbers'
import { Tabs } from '../../common/Tabs'
import { platformApi } from '../../shell/platformApi'
import { clock } from '../bar/frame'

const NONE = {
  video: 'Chưa có video. Video lưu ở thư mục Videos\\VoreloHD.',
  pic: 'Chưa có ảnh. Ảnh lưu ở thư mục Pictures\\VoreloHD.',
}

const aboutFile = ({ at, size, w, h, dur }: RecItem) =>
  [formatMoment(at), formatSize(size), w && `${w}×${h}`, dur && clock(dur)].filter(Boolean).join(' · ')

/** The latest videos and pictures. */
export function RecentFiles() {
  const [kind, setKind] = useState<RecItem['kind']>('video')
  const [items, setItems] = useState<RecItem[]>([])
  useEffect(() => {
    const read = () => void platformApi.recRecent?.().then(setItems, console.error)
    read()
    return platformApi.onRec?.(read)
  }, [])
  const shown = items.filter((item) => item.kind === kind)

  return (
    <section className="recorder-files">
      <header>
        <Tabs
          label="Loại file"
          tabs={[
            { id: 'video', title: 'Video', icon: 'video' },
            { id: 'pic', title: 'Ảnh chụp', icon: 'image' },
          ]}
          open={kind}
          onOpen={setKind}
        />
        <button type="button" onClick={() => platformApi.recReveal?.(kind)}>
          Mở thư mục
        </button>
      </header>
      {shown.length === 0 && <p className="hint">{NONE[kind]}</p>}
      <ul className="kept-list">
        {shown.map((item) => (
          <li key={item.path}>
            <button
              type="button"
              className="plain"
              title={`Mở ${item.path}`}
              onClick={() => platformApi.recOpen?.(item.path)}
            >
              <b>{item.name}</b>
              <small>{aboutFile(item)}</small>
            </button>
            <IconButton
              icon="open"
              title="Hiện trong thư mục"
              onClick={() => platformApi.recReveal?.(item.path)}
            />
          </li>
        ))}
      </ul>
    </section>
  )
}
