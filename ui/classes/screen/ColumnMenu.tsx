/*
 * Offers the column choices of one class in a dropdown. It keeps no state: every action edits the
 * book, and the ticks and names are drawn again from the class that comes back. Built-in columns
 * can only be shown or hidden, and fixed ones aren't listed; the class's own columns can be moved,
 * renamed and removed. Resetting the widths empties the class's whole record of them at once.
 */
import { Dropdown } from '../../common/Dropdown'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { editBook } from '../book/classBook'
import { changeClass } from '../book/pupils'
import type { BookClass } from '../book/types'
import { addOwnColumn, removeOwnColumn, renameOwnColumn } from './columnActions'
import { BUILT_IN, hiddenColumns, moveColumn, setHidden } from './columns'

/** Shows, hides, adds and orders the columns of a class's list. */
export function ColumnMenu({ cls }: { cls: BookClass }) {
  const hidden = hiddenColumns(cls)
  return (
    <Dropdown
      className="framed"
      title="Thêm, xóa, ẩn hiện, đổi tên, đổi chỗ cột"
      button={
        <>
          <Icon name="chooseColumns" size={18} /> Cột
        </>
      }
    >
      {(close) => (
        <div className="column-menu">
          <b>Cột có sẵn (bỏ chọn để ẩn)</b>
          {BUILT_IN.filter(({ isFixed }) => !isFixed).map(({ key, title }) => (
            <label key={key} className="check">
              <input
                type="checkbox"
                checked={!hidden.includes(key)}
                onChange={(event) => {
                  // The box means "shown" while the book keeps what is hidden, so the value is
                  // turned round: clearing the tick gives true.
                  const isHidden = !event.target.checked
                  editBook((book) => setHidden(book, cls.id, key, isHidden))
                }}
              />
              {title}
            </label>
          ))}
          {cls.cols.length > 0 && <b>Cột tự thêm</b>}
          {cls.cols.map((column, i) => {
            // Makes the click handler for one step, -1 to the left and 1 to the right. The buttons
            // at the ends are disabled: of three columns, number 0 can't go left and number 2
            // can't go right, and a single column can't move at all.
            const move = (step: 1 | -1) => () => editBook((book) => moveColumn(book, cls.id, column.id, step))
            return (
              <div key={column.id} className="own-column">
                <span>{column.name}</span>
                <IconButton icon="backward" title="Sang trái" disabled={!i} onClick={move(-1)} />
                <IconButton
                  icon="forward"
                  title="Sang phải"
                  disabled={i === cls.cols.length - 1}
                  onClick={move(1)}
                />
                <IconButton icon="edit" title="Đổi tên" onClick={() => renameOwnColumn(cls, column)} />
                <IconButton icon="trash" title="Xóa cột" onClick={() => removeOwnColumn(cls, column)} />
              </div>
            )
          })}
          <button
            type="button"
            onClick={() => {
              // The menu is closed before the new column is begun, so it doesn't stay open over
              // what follows.
              close()
              addOwnColumn(cls)
            }}
          >
            <Icon name="plus" size={16} /> Thêm cột
          </button>
          <button
            type="button"
            onClick={() => editBook((book) => changeClass(book, cls.id, () => ({ widths: {} })))}
          >
            Đặt lại độ rộng cột
          </button>
        </div>
      )}
    </Dropdown>
  )
}
