import { TOPIC_INDEX, type TopicId } from '../../bank/curriculum/curriculum'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { MATRIX_LEVELS, type MatrixLevel } from './dossier'
import { LOWER_MATHS_OUTCOMES } from './lowerMathsOutcomes'
import { MATHS_OUTCOMES } from './mathsOutcomes'

const EDITED = 'qor.yccd.edit'

const BUILT_IN = new Map(
  `${MATHS_OUTCOMES}${LOWER_MATHS_OUTCOMES}`
    .split('\n')
    .filter(Boolean)
    .map((row) => {
      const [topicId, ...sentences] = row.split(' | ')
      return [topicId, sentences]
    }),
)

/** Topics that the programme doesn't have are known by their names. */
const editKey = (topic: TopicId | string, level: MatrixLevel) => `${topic}|${level}`

const readEdited = () =>
  readJsonSetting(EDITED, (stored) => (stored instanceof Object ? (stored as Record<string, unknown>) : {}))

/** Within a sentence: "Định lí Viète" becomes "định lí Viète", "BPT bậc hai" stays. */
const inSentence = (name: string) => name.replace(/^\p{Lu}(?!\p{Lu})/u, (letter) => letter.toLowerCase())

/**
 * What pupils are to reach in a topic at a level, in the teacher's own words where there are any; only these count for a
 * topic that the programme doesn't have.
 */
export function outcomeText(topic: TopicId | string, level: MatrixLevel): string {
  const edited = readEdited()[editKey(topic, level)]
  if (typeof edited === 'string') return edited
  const sentence = BUILT_IN.get(topic)?.[MATRIX_LEVELS.indexOf(level)]
  const known = TOPIC_INDEX.get(topic)
  if (sentence || !known) return sentence ?? ''
  const name = inSentence(known.topic.name)
  return {
    B: `Nhận biết được kiến thức cơ bản về ${name}.`,
    H: `Hiểu và thực hiện được các bước tính toán, giải bài toán về ${name}.`,
    V: `Vận dụng được kiến thức về ${name} để giải quyết bài toán, tình huống thực tiễn.`,
  }[level]
}

/** False when it couldn't be stored. */
export const saveOutcomeText = (topic: TopicId | string, level: MatrixLevel, text: string): boolean =>
  writeJsonSetting(EDITED, { ...readEdited(), [editKey(topic, level)]: text })
