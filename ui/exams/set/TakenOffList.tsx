import type { TakenOff } from '../../editor/reading/paper'

interface TakenOffListProps {
  taken: readonly TakenOff[]
  kept: ReadonlySet<string>
  onKeep: (form: string) => void
  disabled: boolean
}

const LONGEST = 40
const shorten = (text: string) => (text.length > LONGEST ? `${text.slice(0, LONGEST)}…` : text)

/** What pupils' papers lack of the exam: it was taken for answers. One click leaves it there. */
export function TakenOffList({ taken, kept, onKeep, disabled }: TakenOffListProps) {
  if (!taken.length) return null
  return (
    <ul className="taken-off" aria-label="Đã bỏ khỏi đề của học sinh">
      {taken.map(({ text, form, count }) => (
        <li key={form}>
          {kept.has(form) ? 'Giữ lại' : 'Đã bỏ'}: “{shorten(text)}”{count > 0 && ` ở ${count} câu`}
          <button type="button" className="plain" disabled={disabled} onClick={() => onKeep(form)}>
            {kept.has(form) ? 'Bỏ' : 'Giữ lại'}
          </button>
        </li>
      ))}
    </ul>
  )
}
