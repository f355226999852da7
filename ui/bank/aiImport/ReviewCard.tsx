import { memo } from 'react'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { AnswerInput } from '../AnswerInput'
import type { AiImportContext, AiReviewItem } from '../ai/aiQuestions'
import { TOPIC_INDEX } from '../curriculum/curriculum'
import { LevelSelect, TypeSelect } from '../screen/KindSelects'
import { QuestionHtml } from '../screen/QuestionHtml'
import { TopicSelect } from '../screen/TopicSelect'
import type { TopicChoices } from '../screen/topicChoices'
import { topicOfPath } from '../topicSets/topicSets'
import { changeItem, removeItem, toRecord } from './aiImport'

interface ReviewCardProps {
  item: AiReviewItem
  context: AiImportContext
  /** Under which the questions will stand in the bank. */
  name: string
  /** The questions that the bank has already. */
  known: ReadonlySet<string>
  topics: TopicChoices[]
  onCrop: (item: AiReviewItem) => void
}

/** A question as it will be stored, with all that an AI may have got wrong. */
export const ReviewCard = memo(({ item, context, name, known, topics, onCrop }: ReviewCardProps) => {
  const { key, no, type, topic, level, levelOriginal, options, statements, answer, figure, picture } = item
  const record = toRecord(item, context, name)
  const issues = known.has(record.id) ? ['đã có trong Kho đề – lưu sẽ ghi đè', ...item.issues] : item.issues
  return (
    <article className="review-card">
      <header>
        <b>{context.set?.lang === 'en' ? `Q${no}` : `Câu ${no}`}</b>
        <TypeSelect value={type} onChange={(type) => changeItem(key, { type })} />
        <TopicSelect
          value={topic ?? ''}
          shown={TOPIC_INDEX.get(topic ?? '')?.topic.name ?? topicOfPath(topic ?? '')}
          none="Chủ đề?"
          choices={() => topics}
          onChange={(topic) => changeItem(key, { topic: topic || null })}
        />
        <LevelSelect
          value={level}
          inSet={!!context.set}
          title={levelOriginal ? 'Mức độ ghi trong tài liệu' : 'Mức độ do AI đánh giá'}
          onChange={(level) => changeItem(key, { level, levelOriginal: false })}
        />
        <AnswerInput
          compact
          type={type}
          value={answer}
          count={(type === 'ds' ? statements : options).length || undefined}
          onChange={(answer) => changeItem(key, { answer, answerSolved: false })}
        />
        <span className="spacer" />
        <button
          type="button"
          className={figure && !picture ? 'missing' : 'plain'}
          title={figure?.note || 'Cắt hình từ file đề, hoặc dán ảnh chụp màn hình'}
          onClick={() => onCrop(item)}
        >
          <Icon name="image" size={17} /> {picture ? 'Đổi hình' : 'Gắn hình'}
        </button>
        <IconButton icon="trash" size={17} title="Bỏ câu này" onClick={() => removeItem(key)} />
      </header>
      {issues.length > 0 && (
        <p className="issues">
          <Icon name="warning" size={16} /> {issues.join(' · ')}
        </p>
      )}
      <QuestionHtml html={record.html} />
      {record.solution && (
        <details>
          <summary>{context.set?.lang === 'en' ? 'Explanation' : 'Lời giải'}</summary>
          <QuestionHtml html={record.solution} />
        </details>
      )}
    </article>
  )
})
