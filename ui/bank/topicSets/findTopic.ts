import { foldText } from '../../common/vietnamese'
import { SAT_WORDS } from './satWords'
import { type TopicSet, topicPath } from './topicSets'

interface NamedTopic {
  path: string
  name: string
}

const topicsOf = (set: TopicSet): NamedTopic[] =>
  set.groups.flatMap((group) =>
    group.topics.map((topic) => ({ path: topicPath(group.name, topic), name: foldText(topic) })),
  )

/** The highest of the scores above 0; the first of equal ones. */
function best<Item>(items: readonly Item[], scoreOf: (item: Item) => number, least = 0): Item | undefined {
  let found: { item: Item; score: number } | undefined
  for (const item of items) {
    const score = scoreOf(item)
    if (score > 0 && score >= least && score > (found?.score ?? 0)) found = { item, score }
  }
  return found?.item
}

/** The path of the set's topic that a name means, "Linear functions" or "Algebra › Linear functions". */
export function matchSetTopic(set: TopicSet, name: string): string | undefined {
  const wanted = foldText(name.replace(/^.*›/s, ''))
  if (!wanted || wanted === 'khac' || wanted === 'other') return undefined
  return best(topicsOf(set), ({ name }) =>
    name === wanted ? 3 : Number(name.includes(wanted) || wanted.includes(name)),
  )?.path
}

const plainWords = (folded: string): string => folded.replace(/[^a-z\d]+/g, ' ').trim()

const COMMON = new Set('and the of in with for a an to va cua cac voi trong mot so bai toan'.split(' '))

/** A set in the College Board's order names most of these topics. */
const FEWEST_SAT_TOPICS = 6

/** The path of the topic that a question's text speaks of. */
export function guessSetTopic(set: TopicSet, text: string): string | undefined {
  const topics = topicsOf(set)
  const named = SAT_WORDS.flatMap(({ topic, signs }) => {
    const found = topics.find(({ name }) => name.includes(topic))
    return found ? [{ path: found.path, signs }] : []
  })
  if (named.length >= FEWEST_SAT_TOPICS) {
    const lower = text.toLowerCase()
    const found = best(
      named,
      ({ signs }) =>
        signs.reduce((sum, [weight, sign]) => sum + weight * Math.min(3, lower.match(sign)?.length ?? 0), 0),
      3,
    )
    if (found) return found.path
  }

  const words = ` ${plainWords(foldText(text))} `
  return best(
    topics,
    ({ name }) => {
      const own = plainWords(name)
      const telling = own.split(' ').filter((word) => word.length > 2 && !COMMON.has(word))
      // Long words count in any of their forms.
      const hits = telling.filter((word) => words.includes(` ${word.length > 5 ? word.slice(0, -1) : word}`))
      if (!hits.length) return 0
      return hits.length / telling.length + Number(words.includes(` ${own} `))
    },
    0.67,
  )?.path
}
