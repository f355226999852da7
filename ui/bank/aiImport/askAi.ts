import { buildAiImportPrompt } from '../ai/aiPrompt'
import { createAsker } from '../ai/asker'
import { elementText, parseHtml } from '../reading/text'
import type { TopicSet } from '../topicSets/topicSets'
import { addReply, aiImport, contextOf } from './aiImport'
import { attachFigures } from './attachFigures'

/** Goes on when the dialog is closed. */
export const documentAsker = createAsker()

/** The AI reads the document with the teacher's own key, part after part. */
export function askAi(sets: readonly TopicSet[]): Promise<void> {
  const context = () => contextOf(aiImport.get(), sets)
  return documentAsker.run(
    aiImport.get().sources.map(({ content }) => content),
    () => {
      const last = aiImport.get().items.at(-1)
      const after = last && { no: last.no, text: elementText(parseHtml(last.stemHtml)).slice(0, 120) }
      return buildAiImportPrompt({ ...context(), after })
    },
    (reply) => {
      const { added, next } = addReply(reply, context())
      void attachFigures()
      return added > 0 && next !== null
    },
  )
}
