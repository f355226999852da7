import { useMemo, useState } from 'react'
import { Icon } from '../../../common/Icon'
import { IconButton } from '../../../common/IconButton'
import { phrasePattern } from '../../../common/vietnamese'
import { deletePartner, newPartner, savePartner } from '../../books/actions'
import { PARTNER_KINDS, type Partner, type PartnerKind } from '../../books/types'
import { useOffice } from '../context'
import { RecordPanel } from './RecordPanel'
import { useCatalogue } from './useCatalogue'

const FIELDS = {
  code: 'Mã',
  name: 'Tên',
  taxCode: 'Mã số thuế',
  phone: 'Điện thoại',
  address: 'Địa chỉ',
  email: 'Email',
} as const

export function PartnerCatalogue() {
  const { book } = useOffice()
  const [search, setSearch] = useState('')
  const { edited, setEdited, save, remove } = useCatalogue<Partner>(
    savePartner,
    deletePartner,
    'Đối tượng này sẽ không còn trong danh mục.',
  )
  const shown = useMemo(() => {
    const sought = phrasePattern(search)
    return book.partners
      .filter(({ code, name, taxCode, phone }) =>
        sought.test([code, name, taxCode, phone].join(' ').normalize()),
      )
      .sort((a, b) => (a.kind + a.code < b.kind + b.code ? -1 : 1))
  }, [book.partners, search])

  return (
    <>
      <div className="acct-tools">
        <input
          type="search"
          placeholder="Tìm mã, tên, MST, điện thoại…"
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
        {(Object.keys(PARTNER_KINDS) as PartnerKind[]).map((kind) => (
          <button key={kind} type="button" onClick={() => setEdited(newPartner(book, kind))}>
            <Icon name="plus" /> {PARTNER_KINDS[kind]}
          </button>
        ))}
      </div>
      <div className="acct-table">
        <table>
          <thead>
            <tr>
              {['Loại', 'Mã', 'Tên', 'MST', 'Điện thoại', 'Địa chỉ', ''].map((title) => (
                <th key={title}>{title}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {shown.map((partner) => (
              <tr key={partner.id} onDoubleClick={() => setEdited(partner)}>
                <td>{PARTNER_KINDS[partner.kind]}</td>
                <td>{partner.code}</td>
                <td>
                  <b>{partner.name}</b>
                </td>
                <td>{partner.taxCode}</td>
                <td>{partner.phone}</td>
                <td>{partner.address}</td>
                <td className="actions">
                  <IconButton icon="edit" title="Sửa" onClick={() => setEdited(partner)} />
                  <IconButton icon="trash" title="Xóa" onClick={() => remove(partner)} />
                </td>
              </tr>
            ))}
          </tbody>
        </table>
        {!shown.length && <p className="hint">Chưa có đối tượng nào.</p>}
      </div>
      {edited && (
        <RecordPanel title={PARTNER_KINDS[edited.kind]} onSave={save} onClose={() => setEdited(null)}>
          <label className="field">
            Loại
            <select
              value={edited.kind}
              onChange={({ target }) => setEdited({ ...edited, kind: target.value as PartnerKind })}
            >
              {Object.entries(PARTNER_KINDS).map(([kind, name]) => (
                <option key={kind} value={kind}>
                  {name}
                </option>
              ))}
            </select>
          </label>
          {Object.entries(FIELDS).map(([field, label]) => (
            <label key={field} className="field">
              {label}
              <input
                type="text"
                data-autofocus={field === 'name' || undefined}
                value={edited[field as keyof typeof FIELDS] ?? ''}
                onChange={({ target }) => setEdited({ ...edited, [field]: target.value })}
              />
            </label>
          ))}
        </RecordPanel>
      )}
    </>
  )
}
