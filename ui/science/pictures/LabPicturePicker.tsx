import { useDeferredValue, useRef, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { type Drawing, svgBase64Url } from '../drawings/drawing'
import { findPictures, LAB_SUBJECT_NAMES, LAB_SUBJECTS } from './catalogue'
import { lastSubject, rememberSubject } from './lastSubject'
import { BLUE, type PictureLook, PictureTiles } from './PictureTiles'
import './labPicturePicker.css'

/** Width by height, as its view box says. */
function svgAspectRatio(svg: string): number {
  const [, width, height] = svg.match(/viewBox="0 0 ([\d.]+) ([\d.]+)"/)!
  return Number(width) / Number(height)
}

interface LabPicturePickerProps {
  onClose: () => void
  /** Takes the address of a picture and its width by its height. */
  onPick: (source: string, aspect: number) => void
}

/** Laboratory pictures for the board: a press on one puts it there. */
export default function LabPicturePicker({ onClose, onPick }: LabPicturePickerProps) {
  const [subject, setSubject] = useState(lastSubject)
  const [search, setSearch] = useState('')
  const [look, setLook] = useState<PictureLook>({ colour: BLUE, hasNames: true })
  const drawnLook = useDeferredValue(look)
  const shown = findPictures(search, subject)
  const pick = useRef(({ svg }: Drawing) => onPick(svgBase64Url(svg), svgAspectRatio(svg)))

  const subjectButton = (id: typeof subject, name: string) => (
    <button
      type="button"
      key={name}
      aria-pressed={id === subject}
      onClick={() => {
        setSubject(id)
        rememberSubject(id)
      }}
    >
      {name}
    </button>
  )
  return (
    <Dialog
      title="Hình thí nghiệm – bấm để chèn lên bảng"
      width={1100}
      className="lab-picture-picker"
      onClose={onClose}
    >
      <div className="choices">
        <input
          type="search"
          data-autofocus
          aria-label="Tìm hình"
          placeholder="Tìm: chưng cất, điện phân, con lắc, tế bào… (gõ không dấu được)"
          value={search}
          onChange={({ target }) => setSearch(target.value)}
        />
        {subjectButton(undefined, 'Tất cả')}
        {LAB_SUBJECTS.map((id) => subjectButton(id, LAB_SUBJECT_NAMES[id]))}
        <label className="check">
          <input
            type="checkbox"
            checked={look.hasNames}
            onChange={({ target }) => setLook({ ...look, hasNames: target.checked })}
          />
          Chú thích
        </label>
        <span className="count">{shown.length} hình</span>
      </div>
      <PictureTiles pictures={shown} look={drawnLook} hasSubjects={!subject} onChoose={pick.current} />
    </Dialog>
  )
}
