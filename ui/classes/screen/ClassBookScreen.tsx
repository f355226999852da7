import { type KeyboardEvent, useEffect, useMemo, useState } from 'react'
import { moveWithArrows } from '../../common/arrows'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { readSetting, writeSetting } from '../../shell/settings'
import { openBook, storeBook, useLiveBook } from '../book/classBook'
import { pullOnlineResults } from '../book/onlineResults'
import { pupilsOf } from '../book/pupils'
import type { BookClass, ClassBook } from '../book/types'
import { FirstSteps, GuideDialog } from './Guide'
import { addClass } from './importing'
import { PANELS } from './panels'
import { type ClassScreen, ClassScreenContext, type PanelId, takeFocus } from './screen'
import './classBook.css'
import './colours.css'

const CURRENT_CLASS = 'qor.hs.class'

interface ClassBookProps {
  /** Opens this page as a new document. */
  onDocument: (html: string) => void
  onClose: () => void
}

/** Every class of the teacher: lists, attendance, marks and fees. */
export default function ClassBookScreen({ onDocument, onClose }: ClassBookProps) {
  const book = useLiveBook((live) => live.book)
  const [isGuideOpen, setGuideOpen] = useState(false)
  useEffect(() => {
    openBook().catch(() => {})
  }, [])

  const save = (event: KeyboardEvent) => {
    if (event.ctrlKey && event.code === 'KeyS') saveNow()
  }
  return (
    <>
      <Dialog
        className="full-window class-book"
        title="Quản lý học sinh"
        width={100_000}
        onClose={onClose}
        tools={book && <Tools onGuide={() => setGuideOpen(true)} />}
      >
        {/* biome-ignore lint/a11y/noStaticElementInteractions: Ctrl+S belongs to everything in it, and has a button too */}
        <div className="class-book-body" onKeyDown={save}>
          <Troubles />
          {book && <Classes book={book} onDocument={onDocument} />}
        </div>
      </Dialog>
      {isGuideOpen && <GuideDialog onClose={() => setGuideOpen(false)} />}
    </>
  )
}

/** What couldn't be read or stored, with another try. */
function Troubles() {
  const unreadable = useLiveBook((live) => live.unreadable)
  const unstored = useLiveBook((live) => live.unstored)
  if (unreadable)
    return (
      <div className="trouble" role="alert">
        <h3>Chưa mở được sổ lớp</h3>
        <p>{unreadable}</p>
        <p>Dữ liệu cũ vẫn nằm nguyên trên máy; phần mềm không ghi gì vào sổ khi chưa đọc được.</p>
        <button type="button" className="primary" onClick={() => openBook().catch(() => {})}>
          Thử lại
        </button>
      </div>
    )
  return (
    unstored && (
      <p className="unstored" role="alert">
        <Icon name="warning" size={18} /> Thay đổi mới nhất chưa lưu được. {unstored}
        <button type="button" onClick={saveNow}>
          Lưu lại
        </button>
      </p>
    )
  )
}

const saveNow = () =>
  storeBook().then(
    () => notify('Đã lưu'),
    () => {},
  )

function Tools({ onGuide }: { onGuide: () => void }) {
  const [isPulling, setPulling] = useState(false)
  const pull = async () => {
    setPulling(true)
    notify(await pullAndTell().catch((error) => reasonOf(error, 'Chưa lấy được điểm. Thầy/cô thử lại.')))
    setPulling(false)
  }
  return (
    <>
      <span className="spacer" />
      <button
        type="button"
        className="plain"
        title="Đọc kết quả mọi đề thi online đã tạo, tự ghép điểm vào học sinh theo mã"
        disabled={isPulling}
        onClick={pull}
      >
        <Icon name="results" size={18} /> {isPulling ? 'Đang lấy điểm…' : 'Lấy điểm thi online'}
      </button>
      <button type="button" className="plain" title="Cách dùng" onClick={onGuide}>
        <Icon name="help" size={18} /> Hướng dẫn
      </button>
      <button
        type="button"
        className="plain"
        title="Lưu ngay (Ctrl+S). Sổ lớp cũng tự lưu sau mỗi thay đổi."
        onClick={saveNow}
      >
        <Icon name="save" size={18} /> Lưu
      </button>
    </>
  )
}

async function pullAndTell(): Promise<string> {
  const { exams, unmatched, errors } = await pullOnlineResults()
  if (!exams) return errors[0] ?? 'Chưa có đề thi online nào tạo trên máy này.'
  const left = unmatched ? ` · ${unmatched} bài chưa ghép được học sinh (xem Bảng điểm)` : ''
  return `Đã lấy điểm ${exams} đề thi online${left}${errors.length ? ` · lỗi: ${errors[0]}` : ''}`
}

function Classes({ book, onDocument }: { book: ClassBook; onDocument: (html: string) => void }) {
  const [wanted, setWanted] = useState(() => readSetting(CURRENT_CLASS) ?? '')
  const [panel, setPanel] = useState<PanelId>('ds')
  const [pupil, setPupil] = useState('')
  const cls = book.classes.find(({ id }) => id === wanted) ?? book.classes[0]
  const current = cls?.id ?? ''
  useEffect(() => {
    if (current) writeSetting(CURRENT_CLASS, current)
  }, [current])
  const pupils = useMemo(() => pupilsOf(book, current), [book, current])

  const screen = useMemo(
    (): ClassScreen => ({
      pupil,
      showClass: setWanted,
      showPanel(id, pupil = '') {
        setPupil(pupil)
        setPanel(id)
      },
      openDocument: onDocument,
    }),
    [pupil, onDocument],
  )
  if (!cls)
    return (
      <ClassScreenContext value={screen}>
        <FirstSteps />
      </ClassScreenContext>
    )

  const { component: Panel } = PANELS.find(({ id }) => id === panel) ?? PANELS[0]
  return (
    <ClassScreenContext value={screen}>
      <ClassTabs book={book} current={current} onChoose={setWanted} />
      <div className="panel-tabs">
        <div role="tablist" aria-label="Phần của sổ lớp" onKeyDown={moveWithArrows}>
          {PANELS.map(({ id, title, icon }) => (
            <button
              key={id}
              type="button"
              role="tab"
              className="plain"
              aria-selected={id === panel}
              tabIndex={id === panel ? 0 : -1}
              onClick={() => screen.showPanel(id)}
            >
              <Icon name={icon} size={18} /> {title}
            </button>
          ))}
        </div>
        <span className="hint">{describe(cls, pupils.length, book.settings.lastPull)}</span>
      </div>
      <Panel cls={cls} pupils={pupils} />
    </ClassScreenContext>
  )
}

const PULL_TIME = { hour: '2-digit', minute: '2-digit', day: '2-digit', month: '2-digit' } as const

const describe = ({ name, year }: BookClass, pupils: number, lastPull = 0): string =>
  [
    name,
    year,
    `${pupils} học sinh`,
    lastPull && `lấy điểm lúc ${new Date(lastPull).toLocaleString('vi-VN', PULL_TIME)}`,
  ]
    .filter(Boolean)
    .join(' · ')

interface ClassTabsProps {
  book: ClassBook
  current: string
  onChoose: (id: string) => void
}

function ClassTabs({ book, current, onChoose }: ClassTabsProps) {
  const [first] = useState(current)
  const counts = new Map<string, number>()
  for (const { classId } of book.students) counts.set(classId, (counts.get(classId) ?? 0) + 1)
  return (
    <div className="class-tabs" role="tablist" aria-label="Lớp" onKeyDown={moveWithArrows}>
      {book.classes.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          role="tab"
          ref={id === first ? takeFocus : undefined}
          aria-selected={id === current}
          tabIndex={id === current ? 0 : -1}
          onClick={() => onChoose(id)}
        >
          {name} <small>{counts.get(id) ?? 0}</small>
        </button>
      ))}
      <button
        type="button"
        className="plain"
        title="Thêm lớp"
        onClick={async () => {
          const id = await addClass()
          if (id) onChoose(id)
        }}
      >
        <Icon name="plus" size={16} /> Lớp
      </button>
    </div>
  )
}
