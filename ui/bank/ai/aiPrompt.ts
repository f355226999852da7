import type { AiImportContext } from './aiQuestions'

/** What the teacher gives an AI together with the document. */
export function buildAiImportPrompt(_context: AiImportContext): string {
  throw new Error('Not built yet')
}
