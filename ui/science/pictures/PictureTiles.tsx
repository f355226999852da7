import { memo, useEffect, useRef, useState } from 'react'
import { withUnits } from '../../common/numbers'
import { Drawing } from '../../figures/dialogs/Drawing'
import type { Drawing as Picture } from '../drawings/drawing'
import { LAB_SUBJECT_NAMES, type LabPicture } from './catalogue'
import './pictureTiles.css'

export interface PictureLook {
  colour: string
  hasNames: boolean
}

const YELLOW = '#fef08a'
export const BLUE = '#bfdbfe'

const drawPicture = ({ draw }: LabPicture, { colour, hasNames }: PictureLook): Picture =>
  draw({ c: colour, c2: colour === YELLOW ? BLUE : YELLOW, lb: hasNames })

interface TileProps {
  picture: LabPicture
  look: PictureLook
  /** Stands before the grade where pictures of all subjects are shown. */
  subject?: string
  onChoose: (picture: Picture) => void
}

/** Draws its picture once it comes into view: drawing all of them would hold up the window. */
const Tile = memo(({ picture, look, subject, onChoose }: TileProps) => {
  const button = useRef<HTMLButtonElement>(null)
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    // While one types, a tile comes below the others and moves into view: several entries at once.
    const watcher = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && setSeen(true),
      { rootMargin: '200px' },
    )
    watcher.observe(button.current!)
    return () => watcher.disconnect()
  }, [])
  return (
    <button
      ref={button}
      type="button"
      title={`Bấm để chèn · Lớp ${picture.lop}`}
      onClick={() => onChoose(drawPicture(picture, look))}
    >
      <span className="drawing">{isSeen && <Drawing svg={drawPicture(picture, look).svg} title="" />}</span>
      {withUnits(picture.name)}
      <small>
        {subject && `${subject} · `}Lớp {picture.lop}
      </small>
    </button>
  )
})

interface PictureTilesProps {
  pictures: readonly LabPicture[]
  look: PictureLook
  hasSubjects: boolean
  /** Always the same function, so that tiles stay as they are. */
  onChoose: (picture: Picture) => void
}

/** Laboratory pictures to choose from. */
export const PictureTiles = ({ pictures, look, hasSubjects, onChoose }: PictureTilesProps) => (
  <div className="picture-tiles">
    {pictures.map((picture) => (
      <Tile
        key={picture.id}
        picture={picture}
        look={look}
        subject={hasSubjects ? LAB_SUBJECT_NAMES[picture.s] : undefined}
        onChoose={onChoose}
      />
    ))}
    {!pictures.length && (
      <p className="hint">Không có hình phù hợp. Thử từ khóa khác (gõ không dấu cũng được).</p>
    )}
  </div>
)
