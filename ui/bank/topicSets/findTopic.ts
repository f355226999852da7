import type { TopicSet } from './topicSets'

/** The path of the set's topic that a name means, "Linear functions" or "Algebra › Linear functions". */
export function matchSetTopic(_set: TopicSet, _name: string): string | undefined {
  throw new Error('Not built yet')
}

/** The path of the topic that a question's text speaks of. */
export function guessSetTopic(_set: TopicSet, _text: string): string | undefined {
  throw new Error('Not built yet')
}
