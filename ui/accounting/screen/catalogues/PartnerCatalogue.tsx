import { useMemo } from 'react'
import { Icon } from '../../../common/Icon'
import { deletePartner, newPartner, savePartner } from '../../books/actions'
import { PARTNER_KINDS, type Partner, type PartnerKind } from '../../books/types'
import { useOffice } from '../context'
import { Catalogue } from './Catalogue'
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

const textOf = ({ code, name, taxCode, phone }: Partner) => [code, name, taxCode, phone].join(' ')

export function PartnerCatalogue() {
  const { book } = useOffice()
  const { edited, setEdited, save, leave, remove } = useCatalogue<Partner>(
    savePartner,
    deletePartner,
    'Đối tượng này sẽ không còn trong danh mục.',
  )
  const sorted = useMemo(
    () => book.partners.toSorted((a, b) => (a.kind + a.code < b.kind + b.code ? -1 : 1)),
    [book.partners],
  )

  return (
    <>
      <Catalogue
        hint="Tìm mã, tên, MST, điện thoại…"
        titles={['Loại', 'Mã', 'Tên', 'MST', 'Điện thoại', 'Địa chỉ']}
        records={sorted}
        keyOf={({ id }) => id}
        textOf={textOf}
        empty="Chưa có đối tượng nào."
        onEdit={setEdited}
        onRemove={remove}
        cells={({ kind, code, name, taxCode, phone, address }) => (
          <>
            <td className="whole">{PARTNER_KINDS[kind]}</td>
            <td>{code}</td>
            <td>
              <b>{name}</b>
            </td>
            <td>{taxCode}</td>
            <td className="whole">{phone}</td>
            <td>{address}</td>
          </>
        )}
      >
        {(Object.keys(PARTNER_KINDS) as PartnerKind[]).map((kind) => (
          <button key={kind} type="button" onClick={() => setEdited(newPartner(book, kind))}>
            <Icon name="plus" /> {PARTNER_KINDS[kind]}
          </button>
        ))}
      </Catalogue>
      {edited && (
        <RecordPanel title={PARTNER_KINDS[edited.kind]} onSave={save} onClose={leave}>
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
                data-noime={/code|email/i.test(field) || undefined}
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
