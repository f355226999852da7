import { AmountInput } from '../../../common/AmountInput'
import { Icon } from '../../../common/Icon'
import { money } from '../../../common/money'
import { formatNumber } from '../../../common/numbers'
import { accountChoices, deleteItem, newItem, saveItem } from '../../books/actions'
import { postBook } from '../../books/posting'
import type { Item } from '../../books/types'
import { useOffice } from '../context'
import { Catalogue } from './Catalogue'
import { RecordPanel } from './RecordPanel'
import { useCatalogue } from './useCatalogue'

const STOCK = ['156', '152', '153', '155']
const KINDS: Record<string, string> = {
  156: 'Hàng hóa (156)',
  152: 'Nguyên vật liệu (152)',
  153: 'Công cụ dụng cụ (153)',
  155: 'Thành phẩm (155)',
  '': 'Dịch vụ (không tồn kho)',
}

const textOf = ({ code, name }: Item) => `${code} ${name}`

export function ItemCatalogue() {
  const { book } = useOffice()
  const { edited, setEdited, save, leave, remove } = useCatalogue<Item>(
    saveItem,
    deleteItem,
    'Mặt hàng này sẽ không còn trong danh mục.',
  )
  const { stock } = postBook(book)
  const set = (patch: Partial<Item>) => setEdited({ ...edited!, ...patch })

  const text = (label: string, field: 'code' | 'name' | 'unit') => (
    <label className="field">
      {label}
      <input
        type="text"
        data-autofocus={field === 'name' || undefined}
        value={edited![field]}
        onChange={({ target }) => set({ [field]: target.value })}
      />
    </label>
  )
  return (
    <>
      <Catalogue
        hint="Tìm mã, tên hàng…"
        titles={['Mã', 'Tên', 'ĐVT', 'Loại', 'VAT', 'Tồn hiện tại', 'Giá trị tồn']}
        numbers={2}
        records={book.items}
        keyOf={({ id }) => id}
        textOf={textOf}
        empty="Chưa có hàng hóa. Có thể thêm ngay khi lập chứng từ mua/bán."
        onEdit={setEdited}
        onRemove={remove}
        cells={({ id, code, name, unit, acc, vat }) => {
          const { qty, val } = stock.get(id) ?? { qty: 0, val: 0 }
          return (
            <>
              <td>{code}</td>
              <td>
                <b>{name}</b>
              </td>
              <td>{unit}</td>
              <td>{KINDS[acc.slice(0, 3)]}</td>
              <td>{vat}%</td>
              <td className={`number ${qty < 0 ? 'below' : ''}`}>{acc && formatNumber(qty, 2)}</td>
              <td className="number">{acc && money(val)}</td>
            </>
          )
        }}
      >
        <button type="button" onClick={() => setEdited(newItem(book))}>
          <Icon name="plus" /> Hàng hóa / dịch vụ
        </button>
      </Catalogue>
      {edited && (
        <RecordPanel title="Hàng hóa, dịch vụ" onSave={save} onClose={leave}>
          {text('Mã', 'code')}
          {text('Tên', 'name')}
          {text('Đơn vị tính', 'unit')}
          <label className="field">
            Loại
            <select value={edited.acc} onChange={({ target }) => set({ acc: target.value })}>
              {accountChoices(book, STOCK).map(({ no, label }) => (
                <option key={no} value={no}>
                  {KINDS[no] ?? label}
                </option>
              ))}
              <option value="">{KINDS['']}</option>
            </select>
          </label>
          <label className="field">
            Thuế GTGT
            <select value={edited.vat} onChange={({ target }) => set({ vat: Number(target.value) })}>
              {[0, 5, 8, 10].map((rate) => (
                <option key={rate} value={rate}>
                  {rate}%
                </option>
              ))}
            </select>
          </label>
          <label className="field">
            Giá bán gợi ý
            <AmountInput isPrice empty={0} value={edited.price ?? 0} onChange={(price) => set({ price })} />
          </label>
        </RecordPanel>
      )}
    </>
  )
}
