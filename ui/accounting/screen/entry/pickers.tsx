import { useMemo } from 'react'
import { askText } from '../../../common/ask'
import { IconButton } from '../../../common/IconButton'
import { compareNames } from '../../../common/vietnamese'
import { accountChoices, newPartner } from '../../books/actions'
import { PARTNER_KINDS, type PartnerKind } from '../../books/types'
import { useOffice } from '../context'
import { changeBook } from '../desk'

interface PartnerPickerProps {
  kind?: PartnerKind | 'any'
  value: string
  onChange: (partner: string) => void
}

export function PartnerPicker({ kind = 'any', value, onChange }: PartnerPickerProps) {
  const { partners } = useOffice().book
  const word = kind === 'any' ? 'đối tượng' : PARTNER_KINDS[kind].toLowerCase()
  const shown = useMemo(
    () =>
      kind === 'any'
        ? partners
        : // Whoever was chosen once stays to be seen.
          partners
            .filter((partner) => partner.kind === kind || partner.id === value)
            .sort((a, b) => compareNames(a.name, b.name)),
    [partners, kind, value],
  )
  const add = async () => {
    const name = await askText({ title: `Thêm ${word}`, label: `Tên ${word} mới`, button: 'Thêm' })
    if (!name) return
    let id = ''
    changeBook((book) => {
      const partner = newPartner(book, kind === 'any' ? 'khac' : kind, name)
      id = partner.id
      return { ...book, partners: [...book.partners, partner] }
    })
    onChange(id)
  }
  return (
    <span className="with-button">
      <select value={value} onChange={(event) => onChange(event.target.value)}>
        <option value="">— Chọn {word} —</option>
        {shown.map(({ id, code, name }) => (
          <option key={id} value={id}>
            {name} · {code}
          </option>
        ))}
      </select>
      <IconButton icon="plus" title="Thêm mới" onClick={add} />
    </span>
  )
}

interface AccountPickerProps {
  /** Every account without them. */
  offered?: readonly string[]
  value: string
  title?: string
  onChange: (account: string) => void
}

export function AccountPicker({ offered, value, title, onChange }: AccountPickerProps) {
  const { book } = useOffice()
  const choices = useMemo(() => accountChoices(book, offered), [book, offered])
  return (
    <select title={title} value={value} onChange={(event) => onChange(event.target.value)}>
      {!value && <option value="">— TK —</option>}
      {choices.map(({ no, label }) => (
        <option key={no} value={no}>
          {label}
        </option>
      ))}
      {value && !choices.some(({ no }) => no === value) && <option value={value}>{value}</option>}
    </select>
  )
}
