import type { ReactNode } from 'react'
import { Icon } from '../../common/Icon'
import { useStore } from '../../common/store'
import { takeFocus } from '../screen/screen'
import { type LongWork, longWork, stopLongWork } from './longWork'
import { copyPicture, type Letters, printLetters, savePdf, savePicture } from './output'

interface LetterToolsProps {
  letters: Letters
  /** More ways out for this kind of letter. */
  children: ReactNode
}

/** What can be done with a letter that stands on the screen; while many are made, how far they are. */
export function LetterTools({ letters, children }: LetterToolsProps) {
  const work = useStore(longWork, ({ now }) => now)
  return (
    <span className="letter-tools">
      {work ? (
        <WorkShown {...work} />
      ) : (
        <>
          <button type="button" className="primary" onClick={() => printLetters(letters)}>
            <Icon name="print" size={18} /> In
          </button>
          <button type="button" title="Lưu thành file PDF" onClick={() => savePdf(letters)}>
            <Icon name="pdf" size={18} /> PDF
          </button>
          <button type="button" title="Lưu thành file ảnh" onClick={() => savePicture(letters)}>
            <Icon name="image" size={18} /> Ảnh
          </button>
          <button
            type="button"
            title="Sao chép ảnh, dán thẳng vào Zalo, Messenger"
            onClick={() => copyPicture(letters)}
          >
            <Icon name="copy" size={18} /> Chép ảnh
          </button>
          {children}
        </>
      )}
    </span>
  )
}

const WorkShown = ({ doing, share, isStopping }: LongWork) => (
  <>
    <label className="long-work" role="status">
      {doing} <progress value={share} />
    </label>
    <button type="button" ref={takeFocus} disabled={isStopping} onClick={stopLongWork}>
      <Icon name="stop" size={18} /> {isStopping ? 'Đang dừng…' : 'Dừng'}
    </button>
  </>
)
