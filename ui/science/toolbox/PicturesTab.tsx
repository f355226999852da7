import { memo, useDeferredValue, useEffect, useRef, useState } from 'react'
import { foldVietnamese } from '../../common/vietnamese'
import { Drawing } from '../../figures/dialogs/Drawing'
import type { Drawing as Picture } from '../drawings/drawing'
import {
  gradeInRange,
  LAB_PICTURES,
  LAB_SUBJECT_NAMES,
  type LabPicture,
  labCategories,
} from '../pictures/catalogue'
import { type Inserting, insertDrawing } from './inserting'
import { useFocus } from './useFocus'
import './picturesTab.css'

const GRADES = [6, 7, 8, 9, 10, 11, 12]
const COLOURS = ['#bfdbfe', '#fecaca', '#bbf7d0', '#fef08a', '#e9d5ff', '#ffffff']
const YELLOW = '#fef08a'
const BLUE = '#bfdbfe'

const SUBJECTS = [...new Set(LAB_PICTURES.map(({ s }) => s))]

interface Look {
  colour: string
  hasNames: boolean
}

const drawPicture = ({ draw }: LabPicture, { colour, hasNames }: Look): Picture =>
  draw({ c: colour, c2: colour === YELLOW ? BLUE : YELLOW, lb: hasNames })

interface TileProps {
  picture: LabPicture
  look: Look
  /** Stands before the grade where pictures of all subjects are shown. */
  subject?: string
  onChoose: (picture: Picture) => void
}

/** Draws its picture once it comes into view: measuring all of them would hold up the window. */
const Tile = memo(({ picture, look, subject, onChoose }: TileProps) => {
  const button = useRef<HTMLButtonElement>(null)
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    const watcher = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && setSeen(true), {
      rootMargin: '200px',
    })
    watcher.observe(button.current!)
    return () => watcher.disconnect()
  }, [])
  return (
    <button
      ref={button}
      type="button"
      title={`Bấm để chèn vào bài · Lớp ${picture.lop}`}
      onClick={() => onChoose(drawPicture(picture, look))}
    >
      <span className="drawing">{isSeen && <Drawing svg={drawPicture(picture, look).svg} title="" />}</span>
      {picture.name}
      <small>
        {subject && `${subject} · `}Lớp {picture.lop}
      </small>
    </button>
  )
})

export default function PicturesTab(inserting: Inserting) {
  const [subject, setSubject] = useState(SUBJECTS[0])
  const [category, setCategory] = useState('')
  const [grade, setGrade] = useState(0)
  const [search, setSearch] = useState('')
  const [look, setLook] = useState<Look>({ colour: COLOURS[0], hasNames: true })
  const field = useFocus<HTMLInputElement>()
  // What is typed shows at once, the pictures a moment later.
  const drawnLook = useDeferredValue(look)

  const words = foldVietnamese(search).split(/\s+/).filter(Boolean)
  const isSearching = words.length > 0
  const shown = LAB_PICTURES.filter(
    (picture) =>
      (isSearching
        ? words.every((word) => picture.kw.includes(word))
        : picture.s === subject && (!category || picture.cat === category)) &&
      (!grade || gradeInRange(picture.lop, grade)),
  )
  const choose = useRef((picture: Picture) => insertDrawing(inserting, picture))

  return (
    <div className="pictures">
      <div className="choices">
        <input
          ref={field}
          type="search"
          aria-label="Tìm hình"
          placeholder="Tìm hình: thấu kính, chưng cất, nguyên phân, điện phân…"
          value={search}
          onChange={({ target }) => setSearch(target.value)}
        />
        {SUBJECTS.map((id) => (
          <button
            type="button"
            key={id}
            aria-pressed={!isSearching && id === subject}
            onClick={() => {
              setSubject(id)
              setCategory('')
              setSearch('')
            }}
          >
            {LAB_SUBJECT_NAMES[id]}
          </button>
        ))}
        <select title="Lọc theo lớp" value={grade} onChange={({ target }) => setGrade(Number(target.value))}>
          <option value={0}>Mọi lớp</option>
          {GRADES.map((each) => (
            <option key={each} value={each}>
              Lớp {each}
            </option>
          ))}
        </select>
      </div>
      {!isSearching && (
        <div className="choices">
          {['', ...labCategories(subject)].map((each) => (
            <button
              type="button"
              className="plain"
              key={each}
              aria-pressed={each === category}
              onClick={() => setCategory(each)}
            >
              {each || 'Tất cả'}
            </button>
          ))}
        </div>
      )}
      <div className="choices">
        <label className="check">
          <input
            type="checkbox"
            checked={look.hasNames}
            onChange={({ target }) => setLook({ ...look, hasNames: target.checked })}
          />
          Hiện chú thích
        </label>
        <span className="next">Màu dung dịch:</span>
        {COLOURS.map((colour) => (
          <button
            type="button"
            className="colour"
            key={colour}
            title={colour === '#ffffff' ? 'Không màu (in đen trắng)' : 'Màu dung dịch trong hình'}
            aria-pressed={colour === look.colour}
            style={{ background: colour }}
            onClick={() => setLook({ ...look, colour })}
          />
        ))}
        <span className="count">{shown.length} hình</span>
      </div>
      <div className="tiles">
        {shown.map((picture) => (
          <Tile
            key={picture.id}
            picture={picture}
            look={drawnLook}
            subject={isSearching ? LAB_SUBJECT_NAMES[picture.s] : undefined}
            onChoose={choose.current}
          />
        ))}
        {!shown.length && (
          <p className="hint">Không có hình phù hợp. Thử từ khóa khác (gõ không dấu cũng được).</p>
        )}
      </div>
      <p className="hint">
        Hình chèn vào bài kéo góc để phóng to/thu nhỏ, căn trái – giữa – phải như ảnh. Tắt “Hiện chú thích” để
        có hình trống cho học sinh tự điền. Bỏ màu (ô trắng) khi in đen trắng.
      </p>
    </div>
  )
}
