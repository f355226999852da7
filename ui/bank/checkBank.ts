import { bankMeta, bankUpdate } from './bank'
import { checkQuestion } from './checkQuestion'
import { fixAnswerLines } from './fixAnswerLines'
import { type BankQuestion, CHECK_VER } from './record'

const SLICE = 200

/** Checks the questions that came from Word files and that no teacher has edited; `all` checks them anew. */
export async function bankCheckAll(
  onProgress: (done: number, total: number, fixed: number, bad: number) => void,
  all = false,
  shouldStop: () => boolean = () => false,
): Promise<{ checked: number; fixed: number; bad: number }> {
  const isDue = ({ origin, manual, chk = 0 }: BankQuestion) => !origin && !manual && (all || chk < CHECK_VER)
  const ids = (await bankMeta()).filter(isDue).map(({ id }) => id)
  const counts = { fixed: 0, bad: 0 }
  for (let from = 0; from < ids.length && !shouldStop(); from += SLICE) {
    await bankUpdate(ids.slice(from, from + SLICE), (record) => {
      // The teacher may have edited it since.
      if (!isDue(record)) return null
      // Those that were checked once were read well enough.
      const [mended = record] = record.chk ? [] : fixAnswerLines([record])
      const { html, bad, fixed } = checkQuestion(mended)
      if (fixed) counts.fixed++
      if (bad) counts.bad++
      return { ...mended, html, bad: bad ?? undefined, chk: CHECK_VER }
    })
    onProgress(Math.min(ids.length, from + SLICE), ids.length, counts.fixed, counts.bad)
  }
  return { checked: ids.length, ...counts }
}
