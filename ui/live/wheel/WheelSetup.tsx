import { useEffect, useMemo, useState } from 'react'
import { openBook, useLiveBook } from '../../classes/book/classBook'
import { readClassList } from '../../classes/exchange/readClassList'
import { agree, askText, tell } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { newId } from '../../common/newId'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { chooseFiles } from '../../shell/fileChooser'
import { readSetting, writeSetting } from '../../shell/settings'
import { deleteList, deleteSet, readLibrary, saveList, saveSet, useLibrary } from './library'
import { nameLists, readNames } from './pupils'
import { QuestionPicker } from './QuestionPicker'
import type { QuestionSet, WheelQuestion } from './questionSet'
import './wheel.css'

export interface Game {
  names: readonly string[]
  questions: readonly WheelQuestion[]
  vars: QuestionSet['vars']
  /** Whoever was called stays off the wheel until all were. */
  isOnce: boolean
}

interface WheelSetupProps {
  own: readonly WheelQuestion[]
  vars: QuestionSet['vars']
  attached: readonly QuestionSet[]
  onAttach?: (set: QuestionSet) => void
  onDetach?: (id: string) => void
  onStart: (game: Game) => void
  onClose: () => void
}

const LIST_SETTING = 'qor.dobai.cur'

/** Tells what couldn't be stored; what was there stays. */
const orTell = (work: Promise<void>): Promise<boolean> =>
  work.then(
    () => true,
    async (error) => {
      await tell('Chưa lưu được', reasonOf(error, 'Thầy/cô thử lại.'))
      return false
    },
  )

/** Which questions, and which class. */
export function WheelSetup({ own, vars, attached, onAttach, onDetach, onStart, onClose }: WheelSetupProps) {
  const { sets, lists } = useLibrary()
  const book = useLiveBook((live) => live.book)
  const [setId, setSetId] = useState(attached.at(-1)?.id ?? '')
  const [chosen, setChosen] = useState<ReadonlySet<WheelQuestion>>(() => new Set(own))
  const [isPicking, setPicking] = useState(false)
  const [listName, setListName] = useState(readSetting(LIST_SETTING) ?? '')
  const [typed, setTyped] = useState<string | null>(null)
  const [isOnce, setOnce] = useState(true)

  useEffect(() => {
    // Without them there are still the document and typed names.
    openBook().catch(() => {})
    readLibrary().catch(() => {})
  }, [])

  const offered = useMemo(
    () => [...attached, ...sets.filter(({ id }) => !attached.some((set) => set.id === id))],
    [attached, sets],
  )
  const set = offered.find(({ id }) => id === setId)
  const isAttached = attached.some(({ id }) => id === setId)
  const questions = set ? set.qs : own.filter((question) => chosen.has(question))

  const classes = nameLists(book, lists)
  const list = classes.find(({ name }) => name === listName)
  const text = typed ?? list?.names.join('\n') ?? ''
  const names = readNames(text)

  const chooseList = (name: string) => {
    setListName(name)
    setTyped(null)
    writeSetting(LIST_SETTING, name || null)
  }
  const importNames = async () => {
    const [file] = await chooseFiles({ accept: '.xlsx,.xls,.csv' })
    if (!file) return
    try {
      const { rows, title } = await readClassList(new Uint8Array(await file.arrayBuffer()))
      if (!rows.length) return notify('Không thấy cột họ tên trong file.')
      setTyped(rows.map(({ name }) => name).join('\n'))
      if (title) setListName(title)
      notify(`Đã nhập ${rows.length} học sinh từ “${file.name}”. Bấm Lưu danh sách để dùng lần sau.`)
    } catch (error) {
      await tell('Không đọc được danh sách', reasonOf(error, 'Thầy/cô thử một file Excel khác.'))
    }
  }
  const keepList = async () => {
    const name = await askText({
      title: 'Lưu danh sách lớp',
      label: 'Tên danh sách (ví dụ: Lớp 12A1)',
      value: listName,
      button: 'Lưu',
    })
    if (!name || !(await orTell(saveList({ name, names })))) return
    chooseList(name)
    notify(`Đã lưu danh sách “${name}” (${names.length} học sinh).`)
  }
  const dropList = async () => {
    const isAgreed = await agree({
      title: 'Xóa danh sách',
      text: `Xóa danh sách “${listName}”?`,
      yes: 'Xóa',
    })
    if (isAgreed && (await orTell(deleteList(listName)))) chooseList('')
  }

  const keepSet = async (isForSlides: boolean) => {
    const title = await askText({
      title: 'Lưu bộ câu hỏi',
      label: 'Tên bộ câu (ví dụ: Dò bài đơn điệu – tiết 1)',
      value: set?.title,
      button: 'Lưu',
    })
    if (!title) return
    const kept: QuestionSet = {
      id: set && title === set.title ? set.id : newId('d', 4),
      title,
      created: Date.now(),
      qs: questions,
      vars: set?.vars ?? vars,
    }
    const isStored = await orTell(saveSet(kept))
    if (isForSlides) onAttach?.(kept)
    if (!isStored && !isForSlides) return
    setSetId(kept.id)
    notify(
      isForSlides
        ? `Đã gắn “${title}” (${questions.length} câu) vào bài chiếu. Lưu bài là mang theo được.`
        : `Đã lưu bộ “${title}” (${questions.length} câu). Lần sau chọn lại trong danh sách.`,
    )
  }
  const attach = () => {
    if (!set) return keepSet(true)
    if (isAttached) onDetach?.(set.id)
    else onAttach?.(set)
    notify(isAttached ? 'Đã bỏ bộ câu khỏi bài chiếu.' : `Đã gắn “${set.title}” vào bài chiếu.`)
  }
  const dropSet = async () => {
    const isAgreed = await agree({
      title: 'Xóa bộ câu',
      text: `Xóa bộ “${set!.title}” khỏi máy này?`,
      yes: 'Xóa',
    })
    if (isAgreed && (await orTell(deleteSet(setId)))) setSetId('')
  }

  const missing =
    names.length < 2
      ? 'Cần ít nhất 2 học sinh trong danh sách.'
      : questions.length
        ? ''
        : own.length
          ? 'Chưa chọn câu nào để dò.'
          : 'Bài đang soạn chưa có câu hỏi (dòng bắt đầu bằng “Câu 1.”, “Bài 1.”, “Ví dụ 1”…).'

  return (
    <Dialog
      title="Dò bài: vòng quay học sinh"
      width={980}
      className="wheel-setup"
      onClose={onClose}
      footer={
        <>
          <span className={missing ? 'hint' : ''}>
            {missing || `${names.length} học sinh · ${questions.length} câu hỏi`}
          </span>
          <span className="spacer" />
          <button type="button" onClick={onClose}>
            Đóng
          </button>
          <button
            type="button"
            className="primary"
            data-autofocus
            disabled={missing !== ''}
            onClick={() => onStart({ names, questions, vars: set?.vars ?? vars, isOnce })}
          >
            <Icon name="wheel" size={18} /> Bắt đầu dò bài
          </button>
        </>
      }
    >
      <div className="wheel-columns">
        <section>
          <h3>1. Câu hỏi để dò</h3>
          <select value={set ? setId : ''} onChange={(event) => setSetId(event.target.value)}>
            <option value="">
              Câu trong bài đang soạn ({chosen.size}/{own.length} câu)
            </option>
            {offered.map(({ id, title, qs }) => (
              <option key={id} value={id}>
                {title} ({qs.length} câu
                {attached.some((each) => each.id === id) ? ', gắn trong bài chiếu' : ''})
              </option>
            ))}
          </select>
          <div className="wheel-buttons">
            {!set && (
              <button type="button" disabled={!own.length} onClick={() => setPicking(!isPicking)}>
                <Icon name="check" size={17} /> {isPicking ? 'Xong' : 'Chọn câu cần dò'}
              </button>
            )}
            <button type="button" disabled={!questions.length} onClick={() => keepSet(false)}>
              <Icon name="save" size={17} /> Lưu bộ câu
            </button>
            {onAttach && (
              <button
                type="button"
                aria-pressed={isAttached}
                title="Bộ câu lưu cùng bài chiếu, mang sang máy khác vẫn dò được"
                disabled={!questions.length}
                onClick={attach}
              >
                <Icon name="attach" size={17} /> {isAttached ? 'Đã gắn vào bài' : 'Gắn vào bài chiếu'}
              </button>
            )}
            {set && !isAttached && (
              <button type="button" className="danger" onClick={dropSet}>
                <Icon name="trash" size={17} /> Xóa bộ
              </button>
            )}
          </div>
          {!set && isPicking && <QuestionPicker questions={own} chosen={chosen} onChoose={setChosen} />}
        </section>
        <section>
          <h3>2. Danh sách lớp</h3>
          <select value={list ? listName : ''} onChange={(event) => chooseList(event.target.value)}>
            <option value="">Danh sách đã lưu…</option>
            {classes.map(({ name, names: pupils }) => (
              <option key={name} value={name}>
                {name} ({pupils.length} em)
              </option>
            ))}
          </select>
          <textarea
            rows={9}
            aria-label="Tên học sinh"
            placeholder={'Mỗi dòng một tên học sinh, hoặc bấm “Nhập từ Excel”\nNguyễn Minh An\nTrần Thu Bình'}
            value={text}
            onChange={(event) => setTyped(event.target.value)}
          />
          <div className="wheel-buttons">
            <button type="button" onClick={importNames}>
              <Icon name="fromExcel" size={17} /> Nhập từ Excel
            </button>
            <button type="button" disabled={!names.length} onClick={keepList}>
              <Icon name="save" size={17} /> Lưu danh sách
            </button>
            {list?.isOwn && (
              <button type="button" className="danger" onClick={dropList}>
                <Icon name="trash" size={17} /> Xóa
              </button>
            )}
          </div>
          <label className="check">
            <input type="checkbox" checked={isOnce} onChange={(event) => setOnce(event.target.checked)} />
            Em đã trúng không quay lại (hết lượt thì quay lại từ đầu)
          </label>
        </section>
      </div>
    </Dialog>
  )
}
