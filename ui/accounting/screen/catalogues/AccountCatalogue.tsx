import { askText } from '../../../common/ask'
import { Icon } from '../../../common/Icon'
import { notify } from '../../../common/notice'
import { addDetailAccount } from '../../books/actions'
import type { Account } from '../../books/types'
import { useOffice } from '../context'
import { changeBook } from '../desk'
import { Catalogue } from './Catalogue'

const SIDES = { N: 'Dư Nợ', C: 'Dư Có', L: 'Lưỡng tính' }

const textOf = ({ no, name }: Account) => `${no} ${name}`

export function AccountCatalogue() {
  const { book } = useOffice()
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
      <Catalogue
        hint="Tìm số hiệu, tên tài khoản…"
        titles={['Số hiệu', 'Tên tài khoản', 'Tính chất']}
        records={book.accounts}
        keyOf={({ no }) => no}
        textOf={textOf}
        lookOf={({ no }) => (no.length === 3 ? 'bold' : 'ind1')}
        cells={({ no, name, side }) => (
          <>
            <td>{no}</td>
            <td>{name}</td>
            <td>{SIDES[side]}</td>
          </>
        )}
      >
        <button type="button" onClick={add}>
          <Icon name="plus" /> Tài khoản chi tiết
        </button>
      </Catalogue>
      <p className="hint">
        Hệ thống tài khoản theo Phụ lục 1 Thông tư 133/2016/TT-BTC. Tài khoản chưa có số liệu thì mở thêm được
        tài khoản chi tiết (vd từng ngân hàng: 11211 Vietcombank, 11212 BIDV).
      </p>
    </>
  )
}
