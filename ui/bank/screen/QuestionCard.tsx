/*
 * Shows one question as a card whose controls write corrections straight into the bank state. The
 * card receives the light record as a prop and gets the full body through useWhole, showing plain
 * text until that is there. It keeps no copy of what it edits: changes go out through the bank,
 * and new values return through props and store selectors. Solutions can be unfolded here, written
 * by the AI, or edited in a dialog that the parent owns.
 */
import { type KeyboardEvent, memo, useMemo } from 'react'
import { agree } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { htmlToDoc } from '../../editor/document/html'
import { platformApi } from '../../shell/platformApi'
import { AnswerInput } from '../AnswerInput'
import { isAnswerComplete } from '../answer'
import { countOf } from '../askedQuestion'
import { TOPIC_INDEX } from '../curriculum/curriculum'
import type { BankQuestion, BankQuestionMeta } from '../record'
import { topicOfPath } from '../topicSets/topicSets'
import { afterDeletion } from './afterDeletion'
import { useAiWriter, writeSolution } from './aiWriter'
import { isEnglish, useBank, useBankState } from './bankScreen'
import { doubtOf } from './filters'
import { LevelSelect, TypeSelect } from './KindSelects'
import { QuestionHtml } from './QuestionHtml'
import { TopicSelect } from './TopicSelect'
import { inTopic, topicsOfProgramme, topicsOfSet } from './topicChoices'
import { useWhole } from './wholeQuestions'
import './questionCard.css'

/**
 * Whether the card is picked comes from the parent, while its unfolded state is read from the
 * store.
 */
interface CardProps {
  question: BankQuestionMeta
  isPicked: boolean
  onEditSolution: (question: BankQuestionMeta) => void
}

/** From one card's tick to that of the next. */
function goToNeighbour(event: KeyboardEvent<HTMLInputElement>) {
  // Other keys find no entry, leave way undefined and keep their usual effect, so the space bar
  // still ticks the box.
  const step = { ArrowDown: 'nextElementSibling', ArrowUp: 'previousElementSibling' } as const
  const way = step[event.key as keyof typeof step]
  // Each card sits in an element of its own, and it is these wrappers that are siblings, not the
  // cards.
  const item = event.currentTarget.closest('.bank-card')!.parentElement!
  const next = way && item[way]?.querySelector<HTMLElement>('.bank-card header input')
  // At either end of the list there is no neighbour, and the key is left to the browser.
  if (!next) return
  // Stops the arrow key from scrolling as well. Focus is then moved without scrolling, and the
  // whole card is brought into view by the shortest way, not just its tick.
  event.preventDefault()
  next.focus({ preventScroll: true })
  next.closest('.bank-card')!.scrollIntoView({ block: 'nearest' })
}

/** Nearly all have four choices or statements; the others are looked at more closely. */
const isUnusual = ({ type, text = '' }: BankQuestion) =>
  /^(?:tn|ds)$/.test(type) && (/[Ee]\s*[.)]/.test(text) || !/[Dd]\s*[.)]/.test(text))

/** A question of the bank, to be looked at, corrected and picked. */
export const QuestionCard = memo(({ question, isPicked, onEditSolution }: CardProps) => {
  const bank = useBank()
  const { id, type, level, answer, bad, source } = question
  // Empty until the full question has been read; meanwhile the card shows at most 400 characters
  // of the record's text.
  const whole = useWhole(question)
  // Parsing the HTML is costly, so it is done only for a "tn" or "ds" question whose text has
  // something like "E." or lacks "D."; a text with A. to D. leaves count undefined. The type comes
  // from the record and overrides the one in whole, so the count follows a type just corrected.
  // AnswerInput and the completeness test use the same count.
  const count = useMemo(
    () =>
      whole && isUnusual({ ...whole, type }) ? countOf(type, htmlToDoc(whole.html).content ?? []) : undefined,
    [whole, type],
  )
  // The selector yields a boolean, so unfolding another card does not redraw this one. The
  // solution appears once the record has one, the card is unfolded and the full text has arrived.
  const isUnfolded = useBankState(({ unfolded }) => unfolded.has(id))
  // A question whose set is found is filed under that set's topics in setTopic; otherwise the
  // programme's topics and topicId apply.
  const set = useBankState(({ sets }) => sets.find((set) => set.id === question.set))
  // Changes just this question; a field given as undefined is cleared. The answer input uses it to
  // store an emptied answer as undefined, to set answerOk only for a complete key, and to drop the
  // AI's answer, since the teacher has now decided.
  const save = (change: Partial<BankQuestion>) => bank.save([id], () => change)
  const topic = TOPIC_INDEX.get(question.topicId ?? '')
  // The AI's answer that still awaits the teacher, if there is one. With answer B and found B the
  // card asks for confirmation; with answer C and found B it offers to keep C or take B.
  const found = doubtOf(question)
  // Both choices end here. Clearing aiAnswer together with setting answerOk settles the doubt, so
  // the notice goes away.
  const confirm = (answer: string) => save({ answer, answerOk: true, aiAnswer: undefined })
  // Shared by the tick and by a click on the question's body. The body click counts only while no
  // text is selected, so marking text to copy does not change the selection.
  const pick = () => bank.pick([id], !isPicked)

  // Asks first and says what the deletion entails; the record is removed only on a yes.
  async function remove() {
    const isAgreed = await agree({
      title: 'Xóa câu này khỏi Kho đề?',
      text: afterDeletion([question]),
      yes: 'Xóa câu',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (isAgreed) await bank.remove([id])
  }

  return (
    <article className={`bank-card ${isPicked ? 'picked' : ''}`}>
      <header>
        <input
          type="checkbox"
          aria-label="Chọn câu này"
          title="Chọn câu này (phím cách); lên, xuống để sang câu khác"
          checked={isPicked}
          onChange={pick}
          onKeyDown={goToNeighbour}
        />
        <TypeSelect value={type} onChange={(type) => save({ type })} />
        {set ? (
          <TopicSelect
            value={question.setTopic ?? ''}
            shown={topicOfPath(question.setTopic)}
            none="Chưa có chủ đề"
            choices={() => topicsOfSet(set)}
            onChange={(setTopic) => save({ setTopic: setTopic || undefined })}
          />
        ) : (
          <TopicSelect
            value={question.topicId ?? ''}
            shown={topic?.topic.name ?? ''}
            none="Chưa phân loại"
            choices={() => topicsOfProgramme(bank.subjects, question.chapterId)}
            onChange={(topicId) => save(inTopic(topicId))}
          />
        )}
        <LevelSelect value={level ?? null} inSet={!!set} onChange={(level) => save({ level })} />
        <AnswerInput
          compact
          type={type}
          value={answer}
          count={count}
          onChange={(value) =>
            save({
              answer: value || undefined,
              answerOk: value !== '' && isAnswerComplete(type, value, count),
              aiAnswer: undefined,
            })
          }
        />
      </header>
      {answer && found && (
        <p className="fault">
          <Icon name="ai" size={16} />
          {found === answer
            ? `Đáp án ${answer} do AI giải, thầy/cô chưa xác nhận.`
            : `AI giải ra ${found}, khác đáp án đang lưu là ${answer}.`}
          <button type="button" onClick={() => confirm(answer)}>
            {found === answer ? 'Đáp án đúng' : `Giữ ${answer}`}
          </button>
          {found !== answer && (
            <button type="button" onClick={() => confirm(found)}>
              Lấy {found}
            </button>
          )}
        </p>
      )}
      {bad && (
        <p className="fault" title="Kho đề ẩn câu này, không bốc vào đề">
          <Icon name="warning" size={16} /> Câu lỗi: {bad}
          <button type="button" onClick={() => save({ bad: undefined })}>
            Không lỗi
          </button>
        </p>
      )}
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the tick above does the same */}
      <div className="content" onClick={() => getSelection()?.isCollapsed !== false && pick()}>
        {whole ? (
          <QuestionHtml html={whole.html} />
        ) : (
          <p className="coming">{question.text?.slice(0, 400)}</p>
        )}
      </div>
      <footer>
        <SolutionButtons question={question} onEdit={() => onEditSolution(question)} />
        <span className="source" title={source}>
          {topic && `L${topic.chapter.grade}`}
          <span>
            {topic && ' · '}
            {source}
          </span>
        </span>
        <IconButton icon="trash" size={17} title="Xóa câu khỏi kho" onClick={remove} />
      </footer>
      {question.solution && isUnfolded && whole?.solution && (
        <div className="solution">
          <QuestionHtml html={whole.solution} />
        </div>
      )}
    </article>
  )
})

/**
 * Offers to unfold, edit and write the solution. It reads the store itself, so the card need not
 * pass these states down. The AI button appears only where the platform provides aiText.
 */
function SolutionButtons({ question, onEdit }: { question: BankQuestionMeta; onEdit: () => void }) {
  const bank = useBank()
  const english = useBankState(({ sets }) => isEnglish(question, sets))
  const isShown = useBankState(({ unfolded }) => unfolded.has(question.id))
  // The ids being written live in a shared store, so the button stays disabled even if the card is
  // unmounted and drawn again meanwhile.
  const isBeingWritten = useAiWriter(({ writing }) => writing.has(question.id))
  const word = english ? 'Explanation' : 'lời giải'
  // Decided from the light record, so the labels are right before the full question has been read.
  const exists = !!question.solution
  return (
    <>
      {exists && (
        <button
          type="button"
          className="plain"
          title={`${isShown ? 'Ẩn' : 'Xem'} ${word}`}
          aria-expanded={isShown}
          onClick={() => bank.unfold(question.id, !isShown)}
        >
          <Icon name={isShown ? 'up' : 'down'} size={16} /> {isShown ? 'Ẩn' : 'Xem'} {word}
        </button>
      )}
      <button type="button" className="plain" title={`${exists ? 'Sửa' : 'Thêm'} ${word}`} onClick={onEdit}>
        <Icon name={exists ? 'edit' : 'plus'} size={16} /> {exists ? 'Sửa' : 'Thêm'} {word}
      </button>
      {platformApi.aiText && (
        <button
          type="button"
          className="plain"
          title="AI viết lời giải, dùng khóa Gemini hoặc Claude của thầy/cô"
          disabled={isBeingWritten}
          onClick={() => writeSolution(bank, question)}
        >
          <Icon name="ai" size={16} />{' '}
          {isBeingWritten ? 'AI đang viết…' : exists ? 'AI viết lại' : `AI viết ${word}`}
        </button>
      )}
    </>
  )
}
