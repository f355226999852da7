import { remember } from '../../common/remember'
import { foldVietnamese } from '../../common/vietnamese'
import { CURRICULUM, type CurriculumTopic } from './curriculum'

/** One spelling for what teachers type and for the formulas of different programs. */
export const normalize = (text: string): string =>
  text
    .normalize('NFC')
    .toLowerCase()
    .replace(/²/g, '^2')
    .replace(/³/g, '^3')
    .replace(/√/g, '\\sqrt ')
    .replace(/\\(?:left|right)(?![a-z])/g, '')
    .replace(/\\[dt]frac/g, '\\frac')
    .replace(/([_^])\{(\w)\}/g, '$1$2')
    .replace(/\{(\w+)\}(?=[_^])/g, '$1')
    // Typed subscripts are plain digits: "x1", "H2O". Those of logarithms and integrals stay.
    .replace(/_(?<!(?:\\[a-z]*|log)_)(?=\d)/g, '')
    .replace(/(?:(?<!\s)\s+)?([-–−+=<>])\s*/g, (_, sign) => (sign === '–' || sign === '−' ? '-' : sign))
    .replace(/\s+/g, ' ')

/** What each phrase adds to the score of which topics. */
const phrases = new Map<string, Map<CurriculumTopic, number>>()
const phrasesByStart = new Map<number, string[]>()

/** Two letters as one number. */
const startAt = (text: string, i: number): number => text.charCodeAt(i) * 0x10000 + text.charCodeAt(i + 1)

function learn(phrase: string, topic: CurriculumTopic, points: number): void {
  const text = normalize(phrase)
  const start = startAt(text, 0)
  const topics = phrases.get(text)
  if (topics) topics.set(topic, points)
  else {
    phrases.set(text, new Map([[topic, points]]))
    phrasesByStart.set(start, [...(phrasesByStart.get(start) ?? []), text])
  }
}

for (const topic of CURRICULUM.flatMap(({ topics }) => topics)) {
  for (const phrase of topic.weak) learn(phrase, topic, 1)
  // Longer phrases say more.
  for (const phrase of topic.strong) learn(phrase, topic, 3 + Math.min(3, phrase.length / 8))
}

/** The phrases that a text holds, found in one walk over it. */
function phrasesIn(text: string): Set<string> {
  const found = new Set<string>()
  for (let i = 0; i < text.length; i++) {
    for (const phrase of phrasesByStart.get(startAt(text, i)) ?? []) {
      if (text.startsWith(phrase, i)) found.add(phrase)
    }
  }
  return found
}

function addPoints(text: string): ReadonlyMap<CurriculumTopic, number> {
  const sums = new Map<CurriculumTopic, number>()
  // A phrase without accents is also found in its accented form: "vecto" in "vectơ".
  for (const phrase of phrasesIn(`${text}\n${foldVietnamese(text)}`)) {
    for (const [topic, points] of phrases.get(phrase) ?? []) sums.set(topic, (sums.get(topic) ?? 0) + points)
  }
  return sums
}

/**
 * What the phrases of a normalized text add up to, for each topic that has any of them. Papers are often gone through
 * twice, the second time with their grade known.
 */
export const topicPoints = remember(addPoints, 200)
