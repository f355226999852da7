/*
 * Two controlled select boxes, one for the type of a question and one for its level. Their options
 * come from the shared name tables, so a new entry there appears here by itself.
 */
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { type CognitiveLevel, LEVEL_DISPLAY_NAME, LEVEL_NAME } from '../record'

interface TypeSelectProps {
  value: QuestionType
  onChange: (type: QuestionType) => void
}

export const TypeSelect = ({ value, onChange }: TypeSelectProps) => (
  <select
    aria-label="Dạng câu"
    value={value}
    onChange={(event) => onChange(event.target.value as QuestionType)}
  >
    {Object.entries(QTYPE_NAME).map(([type, name]) => (
      <option key={type} value={type}>
        {name}
      </option>
    ))}
  </select>
)

interface LevelSelectProps {
  /**
   * Null stands for no level. A select knows strings only, so null is shown as the empty option
   * and turned back into null on a change.
   */
  value: CognitiveLevel | null
  /** What the empty choice says. */
  none?: string
  /** A topic set knows difficulties, the school programme levels. */
  inSet: boolean
  title?: string
  onChange: (level: CognitiveLevel | null) => void
}

/**
 * The flag inSet changes the names that are shown, while the reported value is the key of the
 * table.
 */
export const LevelSelect = ({ value, none = 'Mức độ?', inSet, title, onChange }: LevelSelectProps) => (
  <select
    aria-label="Mức độ"
    title={title}
    value={value ?? ''}
    onChange={(event) => onChange((event.target.value as CognitiveLevel) || null)}
  >
    <option value="">{none}</option>
    {Object.entries(inSet ? LEVEL_DISPLAY_NAME : LEVEL_NAME).map(([level, name]) => (
      <option key={level} value={level}>
        {name}
      </option>
    ))}
  </select>
)
