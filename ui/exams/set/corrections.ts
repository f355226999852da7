import type { Corrections } from '../../sheets/keySets'
import { correctSources } from '../reading/answerMemo'
import { correctedKeys, correctionsIn, withKeysOf } from './correctedKeys'
import { keepPaper, keptPaper } from './keptPapers'

/** What the screen of the keys may do with those of a paper that was kept. */
export async function openCorrections(id: string): Promise<Corrections | null> {
  let paper = await keptPaper(id)
  if (!paper) return null
  return {
    correct: (set, index, code) => correctedKeys(set, index, code, paper!),
    countIn: (set) => correctionsIn(set, paper!).length,
    async correctSources(set) {
      await correctSources(correctionsIn(set, paper!))
      paper = withKeysOf(set, paper!)
      await keepPaper(paper)
    },
  }
}
