import { memo, useMemo } from 'react'
import { AnswerInput } from '../../bank/AnswerInput'
import { type SubjectCode, TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import { TopicSelect } from '../../bank/screen/TopicSelect'
import { topicsOfProgramme } from '../../bank/screen/topicChoices'
import { documentSchema } from '../../editor/document/html'
import { renderMathElements } from '../../editor/math/typeset'
import { QTYPE_NAME } from '../../editor/questions/questionType'
import { questionHtml } from '../reading/docQuestions'
import { MATRIX_LEVEL_NAME, MATRIX_LEVELS, type MatrixLevel, OTHER_CONTENT } from './dossier'
import { type DossierRow, typedTopic } from './rows'

interface TableProps {
  rows: readonly DossierRow[]
  /** Its chapters are offered. */
  grade: number
  subjects: readonly SubjectCode[]
  onChange: (row: DossierRow, next: Partial<DossierRow>) => void
}

/** The exam's questions with their topics, levels and answers, to be checked and corrected. */
export const QuestionTable = ({ rows, ...props }: TableProps) => (
  <>
    {/* What was typed for one question is offered for the next. */}
    <datalist id="dossier-topics">
      {[...new Set(rows.flatMap(({ own }) => own?.topic ?? []))].map((topic) => (
        <option key={topic} value={topic} />
      ))}
    </datalist>
    <table>
      <thead>
        <tr>
          {['Câu', 'Câu hỏi', 'Chủ đề', 'Mức độ', 'Đáp án'].map((name) => (
            <th key={name}>{name}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((row, i) => (
          <Row key={i} row={row} {...props} />
        ))}
      </tbody>
    </table>
  </>
)

const Row = memo(({ row, grade, subjects, onChange }: Omit<TableProps, 'rows'> & { row: DossierRow }) => {
  const { number, type, text, topicId, own, levels, answer, parsed } = row
  const topic = TOPIC_INDEX.get(topicId ?? '')
  const firstLine = useMemo(
    () => renderMathElements(questionHtml(parsed.nodes.slice(0, 1), documentSchema())),
    [parsed],
  )
  const setLevel = (at: number, level: MatrixLevel) =>
    onChange(row, { levels: levels.map((other, i) => (i === at ? level : other)) })
  const choices = () =>
    topicsOfProgramme(subjects, topic?.chapter.id).filter(({ topics }) =>
      topics.some(({ value }) => value === topicId || TOPIC_INDEX.get(value)?.chapter.grade === grade),
    )
  return (
    <tr className={topicId || own || !subjects.length ? '' : 'unsorted'}>
      <th title={QTYPE_NAME[type]}>C{number}</th>
      <td>
        <small>{QTYPE_NAME[type]}</small>
        <div
          className="question doc-content"
          title={text}
          // biome-ignore lint/security/noDangerouslySetInnerHtml: written by the document's own schema
          dangerouslySetInnerHTML={{ __html: firstLine }}
        />
      </td>
      <td>
        {subjects.length ? (
          <TopicSelect
            value={topicId ?? ''}
            shown={topic?.topic.name ?? ''}
            none={own?.chapter ?? '— Chọn chủ đề —'}
            choices={choices}
            onChange={(chosen) => onChange(row, { topicId: chosen || null })}
          />
        ) : (
          <input
            key={own?.topic}
            aria-label={`Chủ đề câu ${number}`}
            list="dossier-topics"
            placeholder={OTHER_CONTENT}
            defaultValue={own?.topic}
            onBlur={({ target }) =>
              target.value.trim() !== (own?.topic ?? '') && onChange(row, { own: typedTopic(target.value) })
            }
            onKeyDown={({ key, currentTarget }) => key === 'Enter' && currentTarget.blur()}
          />
        )}
      </td>
      <td>
        <span className="levels">
          {levels.map((level, i) => (
            <label key={i}>
              {type === 'ds' && `${'abcd'[i]})`}
              <select
                aria-label={type === 'ds' ? `Mức độ ý ${'abcd'[i]}` : 'Mức độ'}
                value={level}
                onChange={(event) => setLevel(i, event.target.value as MatrixLevel)}
              >
                {MATRIX_LEVELS.map((choice) => (
                  <option key={choice} value={choice}>
                    {type === 'ds' && choice === 'V' ? 'VD' : MATRIX_LEVEL_NAME[choice]}
                  </option>
                ))}
              </select>
            </label>
          ))}
        </span>
      </td>
      <td>
        {type === 'tl' ? (
          <span className="hint">{row.solution ? 'Lấy từ lời giải' : 'Thầy/cô ghi trong file'}</span>
        ) : (
          <AnswerInput
            type={type}
            value={answer}
            compact
            onChange={(next) => onChange(row, { answer: next })}
          />
        )}
      </td>
    </tr>
  )
})
