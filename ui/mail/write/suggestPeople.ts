import type { MailPerson } from '../../../bridge/mail'
import { phrasePattern } from '../../common/vietnamese'
import { distinctPeople } from '../drafts'

const MOST_SHOWN = 8

/** Whom the typed text may mean: those known from letters first. Somebody whom it doesn't name is never offered. */
export function suggestPeople(
  typed: string,
  contacts: readonly MailPerson[],
  found: readonly MailPerson[],
  chosen: readonly MailPerson[],
): MailPerson[] {
  if (!typed.trim()) return []
  const pattern = phrasePattern(typed)
  return distinctPeople([...contacts, ...found])
    .filter(
      ({ mid, name, addr }) => pattern.test(`${name} ${addr}`) && !chosen.some((one) => one.mid === mid),
    )
    .slice(0, MOST_SHOWN)
}
