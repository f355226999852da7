/*
 * Draws the head of one roster column and turns dragging at its edge into a width. The width isn't
 * kept here: each movement writes it to the book, and it returns through the column prop for the
 * next one.
 */
import { type PointerEvent, useState } from 'react'
import { Icon } from '../../common/Icon'
import { editBook } from '../book/classBook'
import type { BookClass, BookStudent } from '../book/types'
import { removeOwnColumn, renameOwnColumn } from './columnActions'
import { dragWidth, fitWidth, type RosterColumn, setHidden, setWidth } from './columns'

interface ColumnTitleProps {
  cls: BookClass
  column: RosterColumn
  pupils: readonly BookStudent[]
}

/** The title of a column, with a handle for its width. */
export function ColumnTitle({ cls, column, pupils }: ColumnTitleProps) {
  const { key, title, width, isOwn, isFixed } = column
  // Found only for a column the teacher added. It decides whether the small button removes the
  // column or merely hides it, and whether a double click renames.
  const own = cls.cols.find(({ id }) => id === key)
  // Where the pointer was at the last applied movement; null while nothing is dragged.
  const [from, setFrom] = useState<number | null>(null)
  const drag = (event: PointerEvent) => {
    if (from === null) return
    // Adds just the movement since the last event. From width 100, a pointer going from 300 to 310
    // asks for 110; the start then moves to 310, or the same 10 would be added again.
    editBook((book) => setWidth(book, cls.id, key, dragWidth(width + event.clientX - from)))
    setFrom(event.clientX)
  }
  return (
    <th
      className={key === 'name' ? 'name' : ''}
      title={isOwn ? 'Bấm đúp để đổi tên · kéo mép phải để đổi độ rộng' : 'Kéo mép phải để đổi độ rộng'}
      onDoubleClick={() => own && renameOwnColumn(cls, own)}
    >
      {title}
      {!isFixed && (
        <button
          type="button"
          className="plain hide"
          title={isOwn ? 'Xóa cột' : 'Ẩn cột'}
          onClick={() =>
            own ? removeOwnColumn(cls, own) : editBook((book) => setHidden(book, cls.id, key, true))
          }
        >
          <Icon name="close" size={13} />
        </button>
      )}
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the menu of columns does without the mouse */}
      <span
        className="handle"
        title="Kéo để đổi độ rộng · bấm đúp để vừa chữ"
        onPointerDown={(event) => {
          // Keeps the movements coming to this narrow handle after the pointer has left it.
          event.currentTarget.setPointerCapture(event.pointerId)
          setFrom(event.clientX)
        }}
        onPointerMove={drag}
        onPointerUp={() => setFrom(null)}
        onDoubleClick={(event) => {
          // Otherwise the double click would reach the title too and start renaming an own column.
          event.stopPropagation()
          editBook((book) => setWidth(book, cls.id, key, fitWidth(column, pupils)))
        }}
      />
    </th>
  )
}
