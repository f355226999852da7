import { storeBeforeClosing } from '../../common/closing'

/** A formula that is being written in a box or dialog of its own. */
interface OpenFormula {
  isChanged(): boolean
  /** Puts it where it belongs, as Enter does. */
  finish(): void
}

const open = new Set<OpenFormula>()

/** Answers how to forget it, once it is finished or given up. */
export function noteFormula(formula: OpenFormula): () => void {
  open.add(formula)
  return () => open.delete(formula)
}

/** Whoever saves or closes the window means what he is writing too. Answers whether there was something. */
export function finishFormulas(): boolean {
  const changed = [...open].filter((formula) => formula.isChanged())
  for (const formula of changed) formula.finish()
  return changed.length > 0
}

storeBeforeClosing({
  isWaiting: () => [...open].some((formula) => formula.isChanged()),
  store: async () => void finishFormulas(),
})
