/*
 * Draws the full-window class book and starts the work that concerns the book as a whole: opening,
 * storing, undo and redo, and fetching online results. The book lives outside these components,
 * which read it through useLiveBook, so a failed opening or storing reaches the teacher as text in
 * Troubles and the rejected promises are ignored. The classes and the tools appear once there is a
 * book. Fetching results asks its questions in a fixed order, since each answer settles what a
 * pull may count, and ends in one sentence for the teacher.
 */
import { type KeyboardEvent, useCallback, useEffect, useState } from 'react'
import { ask, tell } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { loadOnlineExams, settleExam, settleGame } from '../../service/onlineExams'
import { openBook, storeBook, takeBack, useLiveBook } from '../book/classBook'
import { type PullSummary, pullOnlineResults } from '../book/onlineResults'
import { distinctClassNames } from '../book/pupils'
import { thisYear } from '../book/thisYear'
import { PhoneDialog } from '../parents/PhoneDialog'
import { tellArrival, Unsent } from '../parents/Unsent'
import { ARRIVED, hurryLinks, teachersPhone } from '../sync/links'
import { Classes } from './Classes'
import { GuideDialog } from './Guide'
import type { PanelId } from './screen'
import './classBook.css'
import './colours.css'

interface ClassBookProps {
  /** What it shows first; the list of pupils by itself. */
  panel?: PanelId
  /** Opens this page as a new document. */
  onDocument: (html: string) => void
  onTimetable: () => void
  onClose: () => void
}

/** Every class of the teacher: lists, attendance, marks and fees. */
export default function ClassBookScreen({ panel, onDocument, onTimetable, onClose }: ClassBookProps) {
  const book = useLiveBook((live) => live.book)
  // One state for both dialogs, so they can't be open together: going from the guide to the phone
  // replaces the first with the second.
  const [open, setOpen] = useState<'guide' | 'phone' | null>(null)
  const close = () => setOpen(null)
  // Has to stay the same function between renders, because Classes builds its memoised context
  // from it. A new one each time would renew that context and redraw whatever reads it.
  const openPhone = useCallback(() => setOpen('phone'), [])
  // Runs once, when the screen appears. The phone is hurried only after the book has opened; a
  // failure is dropped here because Troubles shows it with a button to try again.
  useEffect(() => {
    // What the phone has done since is fetched.
    openBook().then(teachersPhone.hurry, () => {})
    window.addEventListener(ARRIVED, tellArrival)
    return () => {
      window.removeEventListener(ARRIVED, tellArrival)
      // Leaving the screen hurries the links just as a successful save does.
      hurryLinks()
    }
  }, [])

  return (
    <>
      <Dialog
        className="class-book"
        isFull
        title="Quản lý học sinh"
        onClose={onClose}
        onKeyDown={pressKey}
        tools={book && <Tools onTimetable={onTimetable} onOpen={setOpen} />}
      >
        <div className="class-book-body">
          <Troubles />
          <Unsent />
          {book && <Classes book={book} first={panel} onDocument={onDocument} onPhone={openPhone} />}
        </div>
      </Dialog>
      {open === 'guide' && <GuideDialog onPhone={openPhone} onClose={close} />}
      {open === 'phone' && <PhoneDialog onClose={close} />}
    </>
  )
}

/**
 * Keys are told by their place on the keyboard (event.code), so the layout in use doesn't matter.
 * Without Ctrl nothing happens. S and F do their work and then leave at the test for Z and Y.
 */
function pressKey(event: KeyboardEvent): void {
  if (!event.ctrlKey) return
  if (event.code === 'KeyS') saveNow()
  // Looks only inside the dialog that carries this handler; a panel without a search field leaves
  // the focus where it is.
  if (event.code === 'KeyF') event.currentTarget.querySelector<HTMLElement>('input[type=search]')?.focus()
  // Ctrl+Y and Ctrl+Shift+Z both go forth, plain Ctrl+Z goes back.
  const isForth = event.code === 'KeyY' || (event.code === 'KeyZ' && event.shiftKey)
  if (event.code !== 'KeyZ' && !isForth) return
  // A text beside the tables takes back its own letters.
  if ((event.target as HTMLElement).matches(':is(input, textarea):not(td *)')) return
  // Keeps the browser from undoing letters in a table cell while the book takes back a whole step.
  // The notice appears only if takeBack reports that something changed.
  event.preventDefault()
  if (takeBack(isForth ? 'forth' : 'back')) notify(isForth ? 'Đã làm lại' : 'Đã hoàn tác')
}

/** What couldn't be read or stored, with another try. */
function Troubles() {
  const unreadable = useLiveBook((live) => live.unreadable)
  const unstored = useLiveBook((live) => live.unstored)
  // The text is both the condition and the message. A book that couldn't be opened goes before a
  // change that couldn't be stored, so the two are not shown together.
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

/**
 * Shared by Ctrl+S, the save button and the retry in Troubles. The links are hurried only after
 * storing has succeeded; a failure gives no notice here, as Troubles shows it from the live state.
 */
const saveNow = () =>
  storeBook().then(
    () => {
      notify(teachersPhone.isOn() ? 'Đã lưu – điện thoại sẽ cập nhật sau ít giây' : 'Đã lưu')
      hurryLinks()
    },
    () => {},
  )

interface ToolsProps {
  onTimetable: () => void
  onOpen: (dialog: 'guide' | 'phone') => void
}

function Tools({ onTimetable, onOpen }: ToolsProps) {
  // Locks the button from the first question to the last answer, so that it can't start a second
  // pull meanwhile.
  const [isPulling, setPulling] = useState(false)
  const pull = async () => {
    setPulling(true)
    // The catch turns a failure into a text to show, so the line that unlocks the button is
    // reached either way.
    notify(await pullAndTell().catch((error) => reasonOf(error, 'Chưa lấy được điểm. Thầy/cô thử lại.')))
    setPulling(false)
  }
  return (
    <>
      <span className="spacer" />
      <button type="button" className="plain" title="Xếp lịch dạy trong tuần" onClick={onTimetable}>
        <Icon name="today" size={18} /> Lịch dạy
      </button>
      <button
        type="button"
        className="plain"
        title="Đọc kết quả mọi đề thi online đã tạo, tự ghép điểm vào học sinh theo mã"
        disabled={isPulling}
        onClick={pull}
      >
        <Icon name="results" size={18} /> {isPulling ? 'Đang lấy điểm…' : 'Lấy điểm thi online'}
      </button>
      <button
        type="button"
        className="plain"
        title="Điểm danh, tra cứu học sinh trên điện thoại"
        onClick={() => onOpen('phone')}
      >
        <Icon name="phone" size={18} /> Điện thoại
      </button>
      <button type="button" className="plain" title="Cách dùng" onClick={() => onOpen('guide')}>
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

/** A colleague's lesson brings its exams along, whose marks belong to other pupils or another subject. */
async function askWhoseExams(): Promise<void> {
  const { classes } = await openBook()
  for (const { code, title, from, classIds } of loadOnlineExams()) {
    // Only exams that came with a file raise the question of whose they are.
    if (from !== 'file') continue
    // One shared class is enough to take the exam as the teacher's own without asking. An exam
    // with no classIds counts as unknown and is asked about.
    const isKnown = classes.some(({ id }) => classIds?.includes(id))
    const answer = isKnown
      ? 0
      : await ask({
          title: `Lấy điểm đề “${title}”?`,
          text: 'Đề này đến cùng một file bài giảng. Điểm của đề do đồng nghiệp tạo không thuộc sổ lớp này.',
          buttons: ['Đề của tôi', 'Của đồng nghiệp', 'Để sau'],
        })
    // The answer is the position of the button: 0 settles the exam as the teacher's, 1 as a
    // colleague's. 2 settles nothing, so the exam stays as it was.
    if (answer < 2) settleExam(code, answer === 0)
  }
}

/** Play isn't always a test. Answers whether any of these games is one. */
async function askAboutGames(games: PullSummary['games']): Promise<boolean> {
  let isAny = false
  for (const { code, title } of games) {
    const answer = await ask({
      title: `Tính điểm game “${title}” vào sổ lớp?`,
      text: 'Nếu tính, điểm chơi vào điểm trung bình như một bài kiểm tra hệ số 1.',
      buttons: ['Không tính', 'Tính điểm', 'Để sau'],
    })
    // Here 0 is "don't count" and 1 is "count", the other way round from the question about exams.
    // Again 2 leaves the game unsettled.
    if (answer < 2) settleGame(code, answer === 1)
    // Answers 0, 1 and 2 for three games give true: one accepted game is enough to need another
    // pull.
    isAny ||= answer === 1
  }
  return isAny
}

/** Whose score books list results that the teacher has to give to their pupils. */
async function classesToMatch(): Promise<string> {
  const { classes, tests } = thisYear(await openBook())
  // A class enters once however many of its tests have unmatched results, and tests without any
  // add nothing. Two such tests in one class and none in another name just the first class.
  const waiting = new Set(tests.flatMap(({ classId, unmatched }) => (unmatched?.length ? classId : [])))
  return [...distinctClassNames({ classes })]
    .flatMap(([id, name]) => (waiting.has(id) ? name : []))
    .join(', ')
}

async function pullAndTell(): Promise<string> {
  // Must come before the pull, which would otherwise run while the ownership of some exams is
  // still open.
  await askWhoseExams()
  const first = await pullOnlineResults()
  // The games to ask about are known only from a first pull. If one is accepted, a second pull
  // runs and its summary replaces the first; otherwise the first stands.
  const summary = (await askAboutGames(first.games)) ? await pullOnlineResults() : first
  const { exams, unmatched, running, waiting, absent, failed } = summary
  // Failures are grouped by reason, so the titles are counted and not the groups: two titles under
  // one reason and one under another make 3.
  const count = [...failed.values()].flat().length
  if (count) {
    const reasons = Array.from(failed, ([reason, titles]) => `${titles.join(', ')}: ${reason}`)
    await tell(`Chưa lấy được điểm ${count} đề thi online`, reasons.join(' '))
  }
  // With no exam fetched, the first case that fits gives the reason: a game is on the list, then
  // an exam without a "from", then neither. If failures were already told in the dialog, the
  // answer is empty instead.
  if (!exams && loadOnlineExams().some(({ game }) => game))
    return count ? '' : 'Không có bài thi online nào khác để lấy điểm.'
  if (!exams && loadOnlineExams().some(({ from }) => !from))
    return count ? '' : 'Các đề thi online đã tạo không còn trên máy chủ. Điểm đã lấy về vẫn giữ nguyên.'
  if (!exams) return count ? '' : 'Chưa có đề thi online nào tạo trên máy này.'
  // The book is searched for class names only when something is unmatched, and after the pull, so
  // the new results are in it.
  const left = unmatched
    ? ` · ${unmatched} bài chưa ghép được học sinh (xem Bảng điểm lớp ${await classesToMatch()})`
    : ''
  const missed = absent > 0 ? ` · ${absent} em không làm bài: 0 điểm` : ''
  const open = running ? ` · ${running} đề còn mở: em chưa nộp chưa bị tính 0 điểm` : ''
  const essays = waiting ? ` · ${waiting} bài chờ chấm tự luận, chưa vào sổ` : ''
  // Parts whose number is 0 are left out. With 3 exams, 2 unmatched and nothing else, the sentence
  // has the count of exams and the unmatched part only.
  return `Đã lấy điểm ${exams} đề thi online${left}${missed}${essays}${open}`
}
