import { PAPER_TYPES, type PaperCounts } from '../../bank/screen/quickPaper'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { MATRIX_LEVEL_NAME, MATRIX_LEVELS } from '../dossier/dossier'
import { CountField } from './CountField'
import type { CourseTopic } from './courses'
import { type CellKey, cellKey, inStock, type MatrixCounts, type Stock } from './matrix'

interface MatrixTableProps {
  topics: readonly CourseTopic[]
  stock: Stock
  counts: MatrixCounts
  totals: PaperCounts
  onCounts: (counts: MatrixCounts) => void
  /** The exam gets so many questions of a type, spread anew. */
  onTotal: (type: QuestionType, count: number) => void
}

/** How many questions the exam has of each topic, type and level, beside how many the bank has. */
export function MatrixTable({ topics, stock, counts, totals, onCounts, onTotal }: MatrixTableProps) {
  const types = PAPER_TYPES.filter((type) =>
    topics.some(({ topic }) => MATRIX_LEVELS.some((level) => inStock(stock, cellKey(topic.id, type, level)))),
  )
  const count = (key: CellKey) => counts[key] ?? 0
  const columns = types.flatMap((type) => MATRIX_LEVELS.map((level) => ({ type, level })))
  const sum = (some: readonly CourseTopic[], own = columns) =>
    some.reduce(
      (all, { topic }) =>
        own.reduce((total, { type, level }) => total + count(cellKey(topic.id, type, level)), all),
      0,
    ) || ''
  const availableOf = (own: QuestionType) =>
    topics
      .flatMap(({ topic }) => MATRIX_LEVELS.map((level) => inStock(stock, cellKey(topic.id, own, level))))
      .reduce((all, some) => all + some, 0)
  return (
    <table className="matrix">
      <thead>
        <tr>
          <th rowSpan={2}>Nội dung</th>
          {types.map((type) => (
            <th key={type} colSpan={3}>
              <span title="Số câu của cả đề; phần mềm chia lại cho các nội dung">
                {QTYPE_NAME[type]}
                <CountField
                  name={`Số câu ${QTYPE_NAME[type]} của cả đề`}
                  value={totals[type]}
                  most={Math.max(totals[type], availableOf(type))}
                  onChange={(count) => onTotal(type, count)}
                />
              </span>
            </th>
          ))}
          <th rowSpan={2}>Tổng</th>
        </tr>
        <tr>
          {columns.map(({ type, level }) => (
            <th key={type + level} title={MATRIX_LEVEL_NAME[level]}>
              {level === 'V' ? 'VD' : MATRIX_LEVEL_NAME[level]}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {topics.map(({ topic, chapter }, i) => (
          <tr key={topic.id}>
            <th>
              {topics[i - 1]?.chapter !== chapter && <small>{chapter.name}</small>}
              {topic.name}
            </th>
            {columns.map(({ type, level }) => {
              const key = cellKey(topic.id, type, level)
              const available = inStock(stock, key)
              const wanted = count(key)
              return (
                <td key={key}>
                  {available || wanted ? (
                    <span className="cell">
                      <CountField
                        name={`${topic.name}, ${QTYPE_NAME[type]}, ${MATRIX_LEVEL_NAME[level]}`}
                        value={wanted}
                        most={99}
                        isQuiet
                        isWrong={wanted > available}
                        onChange={(count) => onCounts({ ...counts, [key]: count })}
                      />
                      <small>/{available}</small>
                    </span>
                  ) : (
                    '–'
                  )}
                </td>
              )
            })}
            <td>{sum([{ topic, chapter }])}</td>
          </tr>
        ))}
      </tbody>
      <tfoot>
        <tr>
          <th>Tổng số câu</th>
          {columns.map((column) => (
            <td key={column.type + column.level}>{sum(topics, [column])}</td>
          ))}
          <td>{sum(topics)}</td>
        </tr>
      </tfoot>
    </table>
  )
}
