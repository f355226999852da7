import { useEffect, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { useStore } from '../../common/store'
import { Tabs } from '../../common/Tabs'
import type { SheetBook } from '../book'
import { loadClass, type OmrClassList, renewedClass, saveClass, withKeptNumbers } from '../classList'
import { readKeptPhotos } from '../grading/keptPhotos'
import { photos } from '../grading/photos'
import type { KeepExam, OpenCorrections, ReadExam } from '../keySets'
import { BookClasses } from './BookClasses'
import { ClassListBox } from './ClassListBox'
import { GradePhotos } from './GradePhotos'
import { KeySetEditor } from './KeySetEditor'
import { useKeySets } from './keys'
import { PrintSheets } from './PrintSheets'
import type { WriteLesson } from './ResultBar'
import { type GradingTab, TABS } from './tabs'
import './sheetGrading.css'

export interface SheetGradingProps {
  docTitle: string
  readExam: ReadExam
  openCorrections: OpenCorrections
  keepExam: KeepExam
  openBook: () => Promise<SheetBook>
  onLesson: WriteLesson
  onClose: () => void
}

/** From the blank sheet to the marks: prints answer sheets, keeps their keys and reads their photos. */
export default function SheetGrading({
  docTitle,
  readExam,
  openCorrections,
  keepExam,
  openBook,
  onLesson,
  onClose,
}: SheetGradingProps) {
  const [tab, setTab] = useState<GradingTab>('grade')
  const keys = useKeySets()
  const [classList, setClassList] = useState(loadClass)
  const [book, setBook] = useState<SheetBook | null>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the book is opened once
  useEffect(() => {
    // Without it names are typed and marks go to Excel.
    openBook().then((opened) => {
      if (!opened.classes.length) return
      setBook(opened)
      changeClass(renewedClass(loadClass(), opened.classes))
    }, console.error)
  }, [])
  const isReading = useStore(photos, (state) => state.isReading)
  useEffect(() => {
    readKeptPhotos().catch((error) => notify(reasonOf(error, 'Chưa đọc được các phiếu đã chấm.')))
  }, [])
  const changeClass = (list: OmrClassList | null): boolean => {
    setClassList(list)
    return saveClass(list)
  }
  const bookClasses = (
    <BookClasses book={book} list={classList} onChoose={(list) => changeClass(withKeptNumbers(list))} />
  )
  const title = keys.current?.title || docTitle
  const tabs = (Object.keys(TABS) as GradingTab[]).map((id) => ({
    id,
    title: (
      <>
        {TABS[id]}
        {id === 'grade' && isReading && <span className="spinner" />}
      </>
    ),
  }))
  return (
    <Dialog
      className="sheet-grading"
      isFull
      title="Chấm phiếu trắc nghiệm bằng ảnh"
      onClose={onClose}
      tools={
        <>
          <Tabs label="Các bước" tabs={tabs} open={tab} onOpen={setTab} />
          <span className="spacer" />
          {classList && (
            <span className="hint">
              <Icon name="student" size={16} /> {classList.name || 'Danh sách lớp'}: {classList.rows.length}{' '}
              HS
            </span>
          )}
        </>
      }
    >
      {tab === 'print' && (
        <PrintSheets
          classList={classList}
          title={title}
          keySet={keys.current}
          readExam={readExam}
          bookClasses={bookClasses}
        />
      )}
      {tab === 'keys' && (
        <div className="tab-page keys-page" role="tabpanel">
          <KeySetEditor
            keys={keys}
            docTitle={docTitle}
            readExam={readExam}
            openCorrections={openCorrections}
            keepExam={keepExam}
          />
          <ClassListBox list={classList} onChange={changeClass} bookClasses={bookClasses} />
        </div>
      )}
      {tab === 'grade' && (
        <GradePhotos keys={keys} classList={classList} book={book} onLesson={onLesson} onTab={setTab} />
      )}
    </Dialog>
  )
}
