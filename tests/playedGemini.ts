import { afterAll, beforeAll } from 'vitest'
import { type LocalServer, type Received, startLocalServer } from '../shell/testing/localServer'

/**
 * For the tests of a file, a small server plays the AI. The function lays its replies ready, one for each question,
 * the last one for all that follow, null for none at all; it answers how to read what was asked.
 */
export function withPlayedGemini(): (replies: readonly (string | null)[]) => () => Received[] {
  let gemini: LocalServer
  beforeAll(async () => {
    gemini = await startLocalServer()
    process.env.QOR_GEMINI_BASE = gemini.address
  })
  afterAll(() => {
    gemini.close()
    delete process.env.QOR_GEMINI_BASE
  })
  return (replies) => {
    gemini.received.length = 0
    const asked = () => gemini.received.filter(({ path }) => path.includes('generateContent'))
    gemini.answer = ({ path }) => {
      if (!path.includes('generateContent'))
        return [
          200,
          { models: [{ name: 'models/gemini-3-pro', supportedGenerationMethods: ['generateContent'] }] },
        ]
      const text = replies[Math.min(asked().length, replies.length) - 1]
      if (text === null) return null
      return [200, { candidates: [{ content: { parts: [{ text }] } }] }]
    }
    return asked
  }
}
