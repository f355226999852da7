import type { AssistantAction, AssistantCard } from './card'
import { type FoundHelp, findHelp, type Help, type HelpIndex } from './findHelp'
import { isRequest, isSearch } from './wording'

/** So sure it must be before something is done without a click. */
const CERTAIN = 0.7
const CLEARLY_FIRST = 1.15

const doIt = ({ id, name, place, isRoom, target }: Help): AssistantAction => {
  const label = isRoom ? `Mở ${target ? name : place.at(-1)}` : 'Làm ngay'
  return target ? { act: 'open', arg: target, label } : { act: 'command', arg: id, label }
}

/** "Bấm Kho đề → Tạo mã đề, hoặc phím F5." */
function wayTo({ place, key }: Help): string {
  const way = place.length ? `Bấm ${place.join(' → ')}` : ''
  if (!key) return `${way}.`
  return way ? `${way}, hoặc phím ${key}.` : `Bấm phím ${key}.`
}

function helpCard(help: Help, others: readonly Help[]): AssistantCard {
  const { name, use, place, isReady, steps = [], tip } = help
  return {
    text: use ? `${name}: ${use}.` : `${name}.`,
    steps: [wayTo(help), ...steps],
    acts: [
      ...(isReady ? [doIt(help)] : []),
      ...(place.length ? [{ act: 'point', arg: help.id, label: 'Chỉ chỗ' } as const] : []),
    ],
    ...(isReady ? tip && { tip } : { tip: 'Chưa dùng được ở chỗ con trỏ đang đứng.' }),
    follow: others.map((other) => other.name),
  }
}

/** For what only other roles have. */
export const elsewhere = (name: string, roleName: string): AssistantCard => ({
  text: `“${name}” không có trong bộ tính năng “${roleName}” thầy/cô đang dùng. Muốn dùng thì đổi đối tượng sử dụng.`,
  acts: [{ act: 'command', arg: 'role', label: 'Đổi đối tượng sử dụng' }],
})

/** How something is done in the program, or that it's done when that was asked for; null when nothing fits. */
export function helpFor(index: HelpIndex, text: string, roleName: string): AssistantCard | null {
  const found: FoundHelp[] = findHelp(index, text)
  const [first, second] = found
  if (!first) return null
  const { help, score } = first
  if (!help.isOwn) return elsewhere(help.name, roleName)
  const isClear = score >= CERTAIN && score >= (second?.score ?? 0) * CLEARLY_FIRST
  const card = helpCard(
    help,
    found.slice(1).flatMap((one) => (one.help.isOwn ? one.help : [])),
  )
  if (
    !isRequest(text) ||
    (help.isNew && isSearch(text)) ||
    !help.isReady ||
    !(isClear || (help.isRoom && score >= CERTAIN))
  )
    return card
  return { text: card.text, auto: doIt(help), acts: card.acts?.slice(1), follow: card.follow }
}

/** Half a name may still be meant. */
const GUESS = 0.3

/** What may have been meant, to choose from; null when it's nothing that the program does. */
export function guessFor(index: HelpIndex, text: string): AssistantCard | null {
  const found = findHelp(index, text, GUESS).filter(({ help, wholeness }) => help.isOwn && wholeness > 1 / 3)
  return found.length
    ? {
        text: 'Mình chưa chắc thầy/cô cần gì. Có phải một trong các việc này không?',
        acts: found.map(({ help: { name } }) => ({ act: 'ask', arg: name, label: name })),
      }
    : null
}
