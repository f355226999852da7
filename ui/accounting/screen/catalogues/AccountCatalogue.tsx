import { useMemo, useState } from 'react'
import { askText } from '../../../common/ask'
import { Icon } from '../../../common/Icon'
import { notify } from '../../../common/notice'
import { phrasePattern } from '../../../common/vietnamese'
import { addDetailAccount } from '../../books/actions'
import { useOffice } from '../context'
import { changeBook } from '../desk'

const SIDES = { N: 'Dư Nợ', C: 'Dư Có', L: 'Lưỡng tính' }

export function AccountCatalogue() {
  const { book } = useOffice()
  const [search, setSearch] = useState('')
  const shown = useMemo(() => {
    const sought = phrasePattern(search)
    return book.accounts.filter(({ no, name }) => sought.test(`${no} ${name}`.normalize()))
  }, [book.accounts, search])

  const add = async () => {
    const title = 'Tài khoản chi tiết'
    const parent = await askText({
      title,
      label: 'Thêm tài khoản chi tiết – nhập số hiệu TK cha (vd 1121, 6422, 5111)',
      button: 'Tiếp tục',
    })
    if (!parent) return
    if (!book.accounts.some(({ no }) => no === parent)) return notify(`Không có tài khoản ${parent}`)
    const no = await askText({
      title,
      label: `Số hiệu TK con (bắt đầu bằng ${parent}, vd ${parent}1)`,
      value: `${parent}1`,
      button: 'Tiếp tục',
    })
    if (!no) return
    // What can't be is said before its name is asked.
    const tried = addDetailAccount(book, parent, no, '?')
    if ('error' in tried) return notify(tried.error)
    const name = await askText({
      title,
      label: 'Tên tài khoản (vd Tiền gửi Vietcombank)',
      button: 'Thêm',
    })
    const made = name && addDetailAccount(book, parent, no, name)
    if (made && 'book' in made) changeBook(() => made.book)
  }
  return (
    <>
      <div className="acct-tools">
        <input
          type="search"
          placeholder="Tìm số hiệu, tên tài khoản…"
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
        <button type="button" onClick={add}>
          <Icon name="plus" /> Tài khoản chi tiết
        </button>
      </div>
      <div className="acct-table">
        <table>
          <thead>
            <tr>
              <th>Số hiệu</th>
              <th>Tên tài khoản</th>
              <th>Tính chất</th>
            </tr>
          </thead>
          <tbody>
            {shown.map(({ no, name, side }) => (
              <tr key={no} className={no.length === 3 ? 'bold' : 'ind1'}>
                <td>{no}</td>
                <td>{name}</td>
                <td>{SIDES[side]}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
      <p className="hint">
        Hệ thống tài khoản theo Phụ lục 1 Thông tư 133/2016/TT-BTC. Có thể mở thêm tài khoản chi tiết (vd từng
        ngân hàng: 11211 Vietcombank, 11212 BIDV).
      </p>
    </>
  )
}
