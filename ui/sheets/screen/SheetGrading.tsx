import { useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { useStore } from '../../common/store'
import { Tabs } from '../../common/Tabs'
import { loadClass, type OmrClassList, saveClass } from '../classList'
import { photos } from '../grading/photos'
import type { ReadExam } from '../keySets'
import { ClassListBox } from './ClassListBox'
import { GradePhotos } from './GradePhotos'
import { KeySetEditor } from './KeySetEditor'
import { useKeySets } from './keys'
import { PrintSheets } from './PrintSheets'
import { type GradingTab, TABS } from './tabs'
import './sheetGrading.css'

export interface SheetGradingProps {
  docTitle: string
  readExam: ReadExam
  onClose: () => void
}

/** From the blank sheet to the marks: prints answer sheets, keeps their keys and reads their photos. */
export default function SheetGrading({ docTitle, readExam, onClose }: SheetGradingProps) {
  const [tab, setTab] = useState<GradingTab>('grade')
  const keys = useKeySets()
  const [classList, setClassList] = useState(loadClass)
  const isReading = useStore(photos, (state) => state.isReading)
  const changeClass = (list: OmrClassList | null): boolean => {
    setClassList(list)
    return saveClass(list)
  }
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
        <PrintSheets classList={classList} title={title} keySet={keys.current} readExam={readExam} />
      )}
      {tab === 'keys' && (
        <div className="tab-page keys-page" role="tabpanel">
          <KeySetEditor keys={keys} docTitle={docTitle} readExam={readExam} />
          <ClassListBox list={classList} onChange={changeClass} />
        </div>
      )}
      {tab === 'grade' && <GradePhotos keys={keys} classList={classList} onTab={setTab} />}
    </Dialog>
  )
}
