import { memo, type ReactNode, useId, useMemo } from 'react'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { compareNames } from '../../common/vietnamese'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { getLevel, getRole, roleFeatures } from '../../shell/roles'
import { CURRICULUM, chapterSubject, SUBJECT_NAME } from '../curriculum/curriculum'
import { MATH_STRAND_NAMES, type MathStrand, mathStrandOf } from '../curriculum/strands'
import { type CognitiveLevel, LEVEL_DISPLAY_NAME, LEVEL_NAME } from '../record'
import { type TopicSet, topicPath } from '../topicSets/topicSets'
import { useBank, useBankState } from './bankScreen'
import { type Counts, total } from './counts'
import { type Filters, filteredSubject, NO_FILTERS, type Origin, subjectFilter } from './filters'
import './filterColumn.css'

interface PartProps {
  counts: Counts
  filters: Filters
}

/** Everything that narrows the list; the numbers tell of the whole bank. */
export const FilterColumn = memo(({ counts, onCheck }: { counts: Counts; onCheck?: () => void }) => {
  const bank = useBank()
  const filters = useBankState((state) => state.filters)
  const sets = useBankState((state) => state.sets)
  const set = sets.find(({ id }) => id === filters.set)
  const flag = (name: 'solved' | 'unanswered' | 'faulty', text: string, count?: number) => (
    <label className="check">
      <input
        type="checkbox"
        checked={filters[name]}
        onChange={(event) => bank.filter({ [name]: event.target.checked })}
      />
      <span>
        {text} {count !== undefined && <small>{formatNumber(count)}</small>}
      </span>
    </label>
  )
  return (
    <aside className="bank-filters">
      <SearchBox />
      <Sources counts={counts} filters={filters} />
      <Sets counts={counts} filters={filters} sets={sets} />
      {set && <SetTopics counts={counts} filters={filters} set={set} />}
      <Chips
        title="Dạng câu"
        chosen={filters.types}
        chips={(Object.entries(QTYPE_NAME) as [QuestionType, string][]).map(([value, name]) => ({
          value,
          name,
          count: counts.type.get(value) ?? 0,
        }))}
        onToggle={(types) => bank.filter({ types })}
      />
      {!set && <Programme counts={counts} filters={filters} />}
      <Chips
        title="Mức độ"
        chosen={filters.levels}
        chips={(Object.entries(set ? LEVEL_DISPLAY_NAME : LEVEL_NAME) as [CognitiveLevel, string][])
          .filter(([value]) => !set || value !== 'VDC' || counts.setLevels.get(set.id)?.has(value))
          .map(([value, name]) => ({ value, name }))}
        onToggle={(levels) => bank.filter({ levels })}
      />
      {flag('solved', 'Chỉ câu có lời giải')}
      {flag('unanswered', 'Chỉ câu chưa có đáp án', counts.unanswered)}
      {flag('faulty', 'Xem câu lỗi (đang ẩn)', counts.faulty)}
      <div className="filter-buttons">
        <button
          type="button"
          title="Bỏ mọi điều kiện lọc"
          onClick={() => bank.filter({ ...NO_FILTERS, faulty: filters.faulty })}
        >
          Bỏ lọc
        </button>
        <button
          type="button"
          disabled={!onCheck}
          title="Rà lại toàn bộ câu nhập từ Word: hình quá khổ thì thu nhỏ, câu hỏng thì gắn nhãn câu lỗi để ẩn đi"
          onClick={onCheck}
        >
          <Icon name="checkup" size={17} /> Rà câu lỗi
        </button>
      </div>
    </aside>
  )
})

function SearchBox() {
  const bank = useBank()
  const search = useBankState((state) => state.filters.search)
  return (
    <label className="search">
      <Icon name="search" size={17} />
      <input
        type="search"
        data-autofocus
        aria-label="Tìm trong nội dung câu"
        placeholder="Tìm trong nội dung câu…"
        value={search}
        onChange={(event) => bank.filter({ search: event.target.value })}
        onKeyDown={(event) => {
          if (event.key !== 'Escape' || !search) return
          // The first press clears the box, the next one leaves the bank.
          event.preventDefault()
          bank.filter({ search: '' })
        }}
      />
    </label>
  )
}

interface Chip<Value> {
  value: Value
  name: string
  count?: number
}

interface OneOfProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: Value
  onChoose: (value: Value) => void
}

const ChipText = ({ name, count }: { name: ReactNode; count?: number }) => (
  <span>
    {name} {count !== undefined && <small>{formatNumber(count)}</small>}
  </span>
)

/** One of several, also by the arrow keys. */
function OneOf<Value extends string | number>({ title, chips, chosen, onChoose }: OneOfProps<Value>) {
  const name = useId()
  return (
    <fieldset className="chips">
      <legend>{title}</legend>
      {chips.map((chip) => (
        <label key={chip.value}>
          <input
            type="radio"
            name={name}
            checked={chip.value === chosen}
            onChange={() => onChoose(chip.value)}
          />
          <ChipText {...chip} />
        </label>
      ))}
    </fieldset>
  )
}

interface ChipsProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: readonly Value[]
  onToggle: (values: Value[]) => void
}

/** Any of several. */
function Chips<Value extends string>({ title, chips, chosen, onToggle }: ChipsProps<Value>) {
  return (
    <fieldset className="chips">
      <legend>{title}</legend>
      {chips.map((chip) => (
        <label key={chip.value}>
          <input
            type="checkbox"
            checked={chosen.includes(chip.value)}
            onChange={(event) =>
              onToggle(
                event.target.checked
                  ? [...chosen, chip.value]
                  : chosen.filter((value) => value !== chip.value),
              )
            }
          />
          <ChipText {...chip} />
        </label>
      ))}
    </fieldset>
  )
}

interface ChoiceProps {
  title: string
  none: string
  value: string
  options: { value: string; name: string; count: number }[]
  /** What no option stands for. */
  rest?: string
  onChoose: (value: string) => void
}

function Choice({ title, none, value, options, rest, onChoose }: ChoiceProps) {
  return (
    <select aria-label={title} title={title} value={value} onChange={(event) => onChoose(event.target.value)}>
      <option value="">{none}</option>
      {options.map((option) => (
        <option key={option.value} value={option.value}>
          {option.name} ({formatNumber(option.count)})
        </option>
      ))}
      {rest && <option disabled>{rest}</option>}
    </select>
  )
}

function Sources({ counts: { sources }, filters: { origin, source } }: PartProps) {
  const bank = useBank()
  const hasModules = roleFeatures(getRole()).pembra || sources.has('pembra')
  const chip = (value: Origin, name: string) => ({ value, name, count: total(sources.get(value)) })
  const chips = [
    { value: '' as const, name: 'Tất cả' },
    chip('word', 'Đề Word'),
    ...(hasModules ? [chip('pembra', 'Pembra Studio')] : []),
    ...(sources.has('ai') ? [chip('ai', 'Nhập bằng AI')] : []),
  ]
  const files = useMemo(() => {
    const shown = origin ? [sources.get(origin)] : [...sources.values()]
    return shown
      .flatMap((tally) => [...(tally ?? [])])
      .map(([name, count]) => ({ value: name, name, count }))
      .sort(byName)
  }, [sources, origin])
  return (
    <>
      <OneOf
        title="Nguồn"
        chips={chips}
        chosen={origin}
        onChoose={(value) => bank.filter({ origin: value })}
      />
      <Files files={files} value={source} isModules={origin === 'pembra'} />
    </>
  )
}

const byName = (a: { name: string }, b: { name: string }) => compareNames(a.name, b.name)

/** Thousands of options: they are only made anew when the files change. */
const Files = memo(
  ({ files, value, isModules }: { files: ChoiceProps['options']; value: string; isModules: boolean }) => {
    const bank = useBank()
    return (
      <Choice
        title="Theo file"
        none={isModules ? '— Tất cả đề Pembra —' : '— Tất cả file —'}
        value={value}
        options={files}
        onChoose={(source) => bank.filter({ source })}
      />
    )
  },
)

function Sets({ counts, filters, sets }: PartProps & { sets: readonly TopicSet[] }) {
  const bank = useBank()
  const subjects = bank.subjects
    .map((subject) => ({
      value: subjectFilter(subject),
      name: SUBJECT_NAME[subject],
      count: counts.set.get(subjectFilter(subject)) ?? 0,
    }))
    .filter(({ count }) => count > 0 || bank.subjects.length === 1)
  const own = sets.map(({ id, name }) => ({ value: id, name, count: counts.set.get(id) ?? 0 }))
  // With a single one there is nothing to choose.
  if (subjects.length + own.length < 2) return null
  return (
    <OneOf
      title="Bộ chủ đề"
      chips={[{ value: '', name: 'Tất cả' }, ...subjects, ...own]}
      chosen={filters.set}
      onChoose={(set) => bank.filter({ set })}
    />
  )
}

function SetTopics({ counts, filters, set }: PartProps & { set: TopicSet }) {
  const bank = useBank()
  const tally = counts.setTopics.get(set.id) ?? new Map<string, number>()
  const groups = set.groups.map((group) => ({
    ...group,
    paths: group.topics.map((topic) => topicPath(group.name, topic)),
  }))
  const countOf = (paths: string[]) => paths.reduce((sum, path) => sum + (tally.get(path) ?? 0), 0)
  const named = groups.filter(({ name }) => name)
  const without = tally.get('')
  return (
    <>
      {named.length > 0 && (
        <Choice
          title="Nhóm chủ đề"
          none="— Tất cả nhóm —"
          value={filters.group}
          options={named.map(({ name, paths }) => ({ value: name, name, count: countOf(paths) }))}
          onChoose={(group) => bank.filter({ group })}
        />
      )}
      <Choice
        title="Chủ đề"
        none="— Tất cả chủ đề —"
        value={filters.setTopic}
        options={groups
          .filter(({ name }) => !filters.group || name === filters.group)
          .flatMap(({ topics, paths }) =>
            topics.map((name, i) => ({ value: paths[i], name, count: countOf([paths[i]]) })),
          )}
        rest={without ? `Chưa có chủ đề: ${formatNumber(without)} câu` : undefined}
        onChoose={(setTopic) => bank.filter({ setTopic })}
      />
    </>
  )
}

const STRANDS = Object.entries(MATH_STRAND_NAMES) as [MathStrand, string][]

/** Grade, strand, chapter and topic of the school programme. */
function Programme({ counts, filters }: PartProps) {
  const bank = useBank()
  const { grade, strand } = filters
  const subject = filteredSubject(filters)
  const subjects = subject ? [subject] : bank.subjects
  const grades = [...counts.grade].sort(([a], [b]) => (getLevel() === 'thcs' ? a - b : b - a))
  const strands = STRANDS.map(([value, name]) => {
    const byGrade = counts.strands.get(value)
    return { value, name, count: grade ? (byGrade?.get(grade) ?? 0) : total(byGrade) }
  }).filter(({ count }) => count)
  const chapters = CURRICULUM.filter(
    (chapter) =>
      counts.chapter.has(chapter.id) &&
      (!grade || chapter.grade === grade) &&
      subjects.includes(chapterSubject(chapter)) &&
      (!strand || mathStrandOf(chapter) === strand),
  )
  const chosen = chapters.find(({ id }) => id === filters.chapter)
  return (
    <>
      <OneOf
        title="Lớp"
        chips={[
          { value: 0, name: 'Tất cả' },
          ...grades.map(([value, count]) => ({ value, name: `Lớp ${value}`, count })),
        ]}
        chosen={grade}
        onChoose={(value) => bank.filter({ grade: value })}
      />
      {bank.subjects.includes('toan') && strands.length > 0 && (
        <OneOf
          title="Phân môn"
          chips={[{ value: '' as const, name: 'Tất cả' }, ...strands]}
          chosen={strand}
          onChoose={(value) => bank.filter({ strand: value })}
        />
      )}
      <Choice
        title="Chương"
        none="— Tất cả chương —"
        value={filters.chapter}
        options={chapters.map((chapter) => ({
          value: chapter.id,
          name: [
            subjects.length > 1 && SUBJECT_NAME[chapterSubject(chapter)],
            !grade && `L${chapter.grade}`,
            chapter.name,
          ]
            .filter(Boolean)
            .join(' · '),
          count: counts.chapter.get(chapter.id) ?? 0,
        }))}
        rest={counts.unsorted ? `Chưa phân loại: ${formatNumber(counts.unsorted)} câu` : undefined}
        onChoose={(chapter) => bank.filter({ chapter })}
      />
      {chosen && (
        <Choice
          title="Chuyên đề / bài"
          none="— Tất cả chuyên đề —"
          value={filters.topic}
          options={chosen.topics.map(({ id, name }) => ({
            value: id,
            name,
            count: counts.topic.get(id) ?? 0,
          }))}
          onChoose={(topic) => bank.filter({ topic })}
        />
      )}
    </>
  )
}
