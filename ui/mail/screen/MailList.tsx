import { type KeyboardEvent, useMemo, useRef } from 'react'
import { VList, type VListHandle } from 'virtua'
import type { MailBoxName, MailEntry } from '../../../bridge/mail'
import { Icon } from '../../common/Icon'
import { AUTHOR_ADDR, MAIL_ADDRESS_SUFFIX } from '../address'
import { entriesOf, mailbox, selectEntry, useMailbox } from '../mailbox'
import { formatMailDate, personName, senderOf, subjectOf } from '../texts'

/** The letters of a folder; only the rows in view exist. */
export function MailList({ folder }: { folder: MailBoxName }) {
  const all = useMailbox((state) => state.list)
  const query = useMailbox((state) => state.query)
  const selected = useMailbox((state) => state.selected)
  const hasAddress = useMailbox((state) => !!state.me?.addr)
  const entries = useMemo(() => entriesOf(all ?? [], folder, query), [all, folder, query])
  const rows = useRef<VListHandle>(null)

  /** Up and down go from letter to letter, also from the search. */
  const move = (event: KeyboardEvent) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
    if (!step) return
    event.preventDefault()
    const next = entries.findIndex(({ id }) => id === selected) + step
    if (!entries[next]) return
    selectEntry(entries[next])
    rows.current?.scrollToIndex(next, { align: 'nearest' })
  }

  return (
    <div className="mail-list">
      <input
        type="search"
        data-autofocus
        placeholder="Tìm thư…"
        aria-label="Tìm thư"
        value={query}
        onKeyDown={move}
        onChange={({ target }) => mailbox.set({ query: target.value })}
      />
      {entries.length > 0 && (
        <VList ref={rows} className="mail-rows" data={entries} onKeyDown={move}>
          {(entry) => <Row key={entry.id} entry={entry} isSelected={entry.id === selected} />}
        </VList>
      )}
      {all && !entries.length && (
        <p className="hint">{query.trim() ? NOT_FOUND : emptyText(folder, hasAddress)}</p>
      )}
    </div>
  )
}

const NOT_FOUND = 'Không có thư nào khớp.'

function emptyText(folder: MailBoxName, hasAddress: boolean): string {
  if (folder !== 'in') return 'Trống.'
  const way = hasAddress
    ? 'Gửi địa chỉ của mình cho đồng nghiệp để nhận thư nhé.'
    : `Tạo tài khoản rồi gửi địa chỉ ${MAIL_ADDRESS_SUFFIX} cho đồng nghiệp để nhận thư nhé.`
  return `Chưa có thư nào. ${way} Cần hỗ trợ: viết thư cho tác giả ${AUTHOR_ADDR}.`
}

function Row({ entry, isSelected }: { entry: MailEntry; isSelected: boolean }) {
  const isSent = entry.box === 'sent'
  const people = isSent
    ? `Tới: ${entry.to.map((person) => personName(person, 'người nhận')).join(', ')}`
    : senderOf(entry) || 'Người gửi'
  return (
    <button
      type="button"
      className={`plain mail-row ${entry.read ? '' : 'is-unread'}`}
      aria-pressed={isSelected}
      tabIndex={isSelected ? 0 : -1}
      onClick={() => selectEntry(entry)}
    >
      <span className="mail-row-head">
        <b>
          {(entry.otherKey || entry.altered) && <Icon name="warning" size={14} />} {people}
        </b>
        <small>{formatMailDate(entry.at)}</small>
      </span>
      <span>
        {entry.atts.length > 0 && <Icon name="attach" size={14} />} {subjectOf(entry)}
      </span>
      <small>{entry.snippet}</small>
    </button>
  )
}
