/*
 * Turns the book into Excel sheets and hands the finished file to the platform to be saved. Both
 * choices share one path and differ in the sheets, the suggested name and the closing message.
 */
import { Dropdown } from '../../common/Dropdown'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { buildXlsx, type Sheet } from '../../common/workbook/buildXlsx'
import { platformApi } from '../../shell/platformApi'
import type { BookClass, ClassBook } from '../book/types'
import { centreSheets, classSheet } from '../exchange/workbooks'

async function save(suggestedName: string, sheets: readonly Sheet[], done: string): Promise<void> {
  // The whole workbook is built before the platform is asked to save it. The message appears only
  // if saving reports success, so a save that didn't happen isn't announced as done.
  const data = await buildXlsx(sheets)
  if (await platformApi.saveBinary({ suggestedName, ext: 'xlsx', filterName: 'Excel', data })) notify(done)
}

/** Saves one class, or all of them, as an Excel file. */
export function ExportMenu({ book, cls }: { book: ClassBook; cls: BookClass }) {
  const { students, classes } = book
  return (
    <Dropdown
      className="framed"
      title="Lưu danh sách và điểm thành file Excel"
      button={
        <>
          <Icon name="toExcel" size={18} /> Xuất Excel
        </>
      }
    >
      {(close) => (
        <div className="export-menu">
          <button
            type="button"
            className="plain"
            onClick={() => {
              // The menu closes at once, while building and saving go on after it.
              close()
              save(`Danh sach lop ${cls.name}`, [classSheet(book, cls)], 'Đã xuất Excel')
            }}
          >
            <b>Lớp {cls.name}</b>
            <span className="hint">Danh sách, điểm danh và điểm của lớp này</span>
          </button>
          <button
            type="button"
            className="plain"
            onClick={() => {
              close()
              // Counted over the whole book, from the same state the sheets are made of: 120
              // pupils in 4 classes read "120 học sinh, 4 lớp".
              const counts = `${students.length} học sinh, ${classes.length} lớp`
              save('Danh sach hoc sinh ca trung tam', centreSheets(book), `Đã xuất file đầy đủ: ${counts}`)
            }}
          >
            <b>Cả trung tâm</b>
            <span className="hint">Một bảng chung có cột Lớp (nhập lại được) và mỗi lớp một bảng</span>
          </button>
        </div>
      )}
    </Dropdown>
  )
}
