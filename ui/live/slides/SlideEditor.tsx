import { useRef } from 'react'
import { Empty } from '../../common/Empty'
import { useDeck } from './useDeck'
import { useKeys } from './useKeys'
import { Workshop, type WorkshopProps } from './Workshop'
import './slideEditor.css'

type SlideEditorProps = Omit<WorkshopProps, 'deck' | 'work'>

/** The document as slides, to be changed and shown. */
export default function SlideEditor(props: SlideEditorProps) {
  const { deck, ...work } = useDeck(props.document, props.title)
  if (!deck) return <Waiting onClose={props.onClose} />
  if (!deck.slides.length) return <EmptyEditor onClose={props.onClose} />
  return <Workshop {...props} deck={deck} work={work} />
}

/** It has the keys already: they would go into the text. */
function Waiting({ onClose }: { onClose: () => void }) {
  const root = useRef<HTMLDivElement>(null)
  useKeys(root, ({ key }) => {
    if (key === 'Escape') onClose()
    return true
  })
  return (
    <div ref={root} className="slide-editor ui waiting" tabIndex={-1}>
      <p>
        <span className="spinner" /> Đang tạo trang chiếu từ bài soạn…
      </p>
    </div>
  )
}

function EmptyEditor({ onClose }: { onClose: () => void }) {
  const root = useRef<HTMLDivElement>(null)
  useKeys(root, ({ key }) => {
    if (key === 'Escape' || key === 'Enter') onClose()
    return true
  })
  return (
    <div ref={root} className="slide-editor ui waiting" tabIndex={-1}>
      <Empty icon="slides" title="Bài soạn đang trống – chưa có gì để trình chiếu.">
        <p>Thầy/cô viết bài hoặc mở một đề, rồi bấm Trình chiếu (F6).</p>
        <button type="button" className="primary" onClick={onClose}>
          Quay lại
        </button>
      </Empty>
    </div>
  )
}
