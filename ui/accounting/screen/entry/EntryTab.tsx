import { Icon } from '../../../common/Icon'
import { ENTRY_TEMPLATES, TEMPLATE_GROUPS } from '../../books/templates'
import { useOffice } from '../context'
import { useDesk } from '../desk'
import { VoucherEntryForm } from './VoucherEntryForm'

/** What happened? The program finds debit and credit. */
export function EntryTab() {
  const { book, begin } = useOffice()
  const open = useDesk((desk) => desk.forms[book.company.id])
  if (open) return <VoucherEntryForm key={`${open.id} ${open.form.tpl}`} {...open} />
  return (
    <div className="acct-templates">
      <h3>Chọn việc cần ghi sổ – phần mềm tự định khoản Nợ / Có</h3>
      {Object.entries(TEMPLATE_GROUPS).map(([group, name]) => (
        <section key={group}>
          <h4>{name}</h4>
          {ENTRY_TEMPLATES.filter((template) => template.group === group).map((template) => (
            <button key={template.id} type="button" onClick={() => begin(template.id)}>
              <Icon name={template.icon} size={22} />
              <span>
                <b>{template.name}</b>
                <small>{template.hint}</small>
              </span>
            </button>
          ))}
        </section>
      ))}
    </div>
  )
}
