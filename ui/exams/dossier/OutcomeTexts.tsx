import { TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import { tell } from '../../common/ask'
import { countAt, type DossierQuestion, groupByTopic, MATRIX_LEVEL_NAME, MATRIX_LEVELS } from './dossier'
import { outcomeText, saveOutcomeText } from './outcomes'

/** What the specification demands of the pupils, in words that the teacher may change for good. */
export function OutcomeTexts({
  questions,
}: {
  questions: readonly Pick<DossierQuestion, 'topicId' | 'levels'>[]
}) {
  const groups = groupByTopic(questions).filter(({ topicId }) => TOPIC_INDEX.has(topicId ?? ''))
  if (!groups.length) return null
  return (
    <details className="outcomes">
      <summary>Yêu cầu cần đạt trong bản đặc tả ({groups.length} nội dung)</summary>
      <p className="hint">Thầy/cô sửa được từng câu; phần mềm nhớ cho các lần sau.</p>
      {groups.map(({ topicId, topic, questions }) => (
        <section key={topicId}>
          <b>{topic}</b>
          {MATRIX_LEVELS.filter((level) => questions.some((question) => countAt(question, level))).map(
            (level) => (
              <label key={level}>
                {MATRIX_LEVEL_NAME[level]}
                <textarea
                  rows={2}
                  defaultValue={outcomeText(topicId!, level)}
                  onBlur={({ target }) => {
                    const text = target.value.trim()
                    if (text !== outcomeText(topicId!, level) && !saveOutcomeText(topicId!, level, text))
                      void tell('Chưa nhớ được câu này', 'Bộ nhớ của phần mềm đã đầy.')
                  }}
                />
              </label>
            ),
          )}
        </section>
      ))}
    </details>
  )
}
