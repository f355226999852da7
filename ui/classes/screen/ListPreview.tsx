import { formatDateVn } from '../../common/dates'
import { Icon } from '../../common/Icon'
import type { ClassList } from '../exchange/readClassList'

const SHOWN_ROWS = 8
const SHOWN_EXTRAS = 3

interface ListPreviewProps {
  list: ClassList
  /** Those of the file's own columns that come into the book. */
  columns: readonly string[]
  withClasses: boolean
}

/** What was understood of a file. */
export function ListPreview({ list: { rows, warn }, columns, withClasses }: ListPreviewProps) {
  const extras = columns.slice(0, SHOWN_EXTRAS)
  const titles = ['Họ và tên', ...(withClasses ? ['Lớp'] : []), 'Ngày sinh', 'Giới tính', 'Phụ huynh', 'SĐT']
  return (
    <>
      {warn.map((text) => (
        <p key={text} className="warning">
          <Icon name="warning" size={18} /> {text}
        </p>
      ))}
      <div className="preview">
        <table>
          <thead>
            <tr>
              {['#', ...titles, ...extras].map((text) => (
                <th key={text}>{text}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.slice(0, SHOWN_ROWS).map(({ name, cls, dob, gender, parent, phone, extra }, i) => (
              <tr key={i}>
                <td>{i + 1}</td>
                <td>
                  <b>{name}</b>
                </td>
                {withClasses && <td>{cls}</td>}
                <td>{formatDateVn(dob)}</td>
                <td>{gender}</td>
                <td>{parent}</td>
                <td>{phone}</td>
                {extras.map((column) => (
                  <td key={column}>{extra[column]}</td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
        {rows.length > SHOWN_ROWS && <p className="hint">… và {rows.length - SHOWN_ROWS} em nữa</p>}
      </div>
    </>
  )
}
