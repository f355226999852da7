/*
 * Draws the column of bank filters and writes each change straight back to the bank through
 * bank.filter. The current filters and the topic sets are read from the bank's state, while the
 * tallies beside the choices come in as counts. Each control passes just the field it changes, so
 * no filter value is held in this column itself. Whether a topic set is chosen decides which topic
 * part is drawn and which level names are offered. The source chips narrow the list of files below
 * them.
 */
import { memo, useMemo } from 'react'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { compareNames } from '../../common/vietnamese'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { platformApi } from '../../shell/platformApi'
import { getRole, roleFeatures } from '../../shell/roles'
import { type CognitiveLevel, LEVEL_DISPLAY_NAME, LEVEL_NAME } from '../record'
import { useBank, useBankState } from './bankScreen'
import { type Counts, total } from './counts'
import { Chips, Choice, type ChoiceProps, OneOf } from './filterFields'
import { NO_FILTERS, type Origin } from './filters'
import { type PartProps, Programme, Sets, SetTopics } from './topicFilters'
import './filterColumn.css'

/**
 * Without onCheck the button that starts a check stays visible but disabled.
 */
export const FilterColumn = memo(({ counts, onCheck }: { counts: Counts; onCheck?: () => void }) => {
  const bank = useBank()
  const filters = useBankState((state) => state.filters)
  const sets = useBankState((state) => state.sets)
  // Undefined when no set has the filtered id. A found set brings up its topics in place of the
  // school programme and switches the level chips to the display names.
  const set = sets.find(({ id }) => id === filters.set)
  // The name serves both to read the filter and, as a computed key, to change it, so it must be a
  // boolean field of the filters. A count of 0 is still written; leaving the count out hides the
  // number.
  const flag = (name: 'solved' | 'unanswered' | 'unconfirmed' | 'faulty', text: string, count?: number) => (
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
  // Two parts depend on what is there. With a set chosen, the level VDC gets a chip if that set
  // has a tally for it. The box for unconfirmed answers also stays while its filter is on, even at
  // a count of 0, since it could not be unticked otherwise. Clearing the filters keeps faulty as
  // it was, because that box switches to another view of the questions.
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
      {(counts.unconfirmed > 0 || filters.unconfirmed) &&
        flag('unconfirmed', 'Chỉ câu AI giải, chờ xác nhận', counts.unconfirmed)}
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

/**
 * Subscribes to the search text alone, and the input shows what the bank holds, so clearing the
 * filters elsewhere empties the box too.
 */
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
          // Because of the check above, an Escape in an empty box is left untouched and can reach
          // whoever listens further out.
          bank.filter({ search: '' })
        }}
      />
    </label>
  )
}

/**
 * The chosen origin decides which files are listed: the empty origin lists those of every source.
 */
function Sources({ counts: { sources }, filters: { origin, source } }: PartProps) {
  const bank = useBank()
  // The chip for pembra appears when both the role and the platform offer it, or when the bank
  // already holds such questions, so that these can be filtered in any case.
  const hasModules = (roleFeatures(getRole()).pembra && platformApi.pembraSync) || sources.has('pembra')
  const chip = (value: Origin, name: string) => ({ value, name, count: total(sources.get(value)) })
  // The first two chips are there even in an empty bank, the first without a count. The chip for
  // ai needs an entry in sources.
  const chips = [
    { value: '' as const, name: 'Tất cả' },
    chip('word', 'Đề Word'),
    ...(hasModules ? [chip('pembra', 'Câu có sẵn')] : []),
    ...(sources.has('ai') ? [chip('ai', 'Nhập bằng AI')] : []),
  ]
  // Kept between renders because Files compares its props by identity: a fresh array each time
  // would rebuild its options on every filter change. An origin without an entry in sources gives
  // undefined, which becomes an empty list.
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

/**
 * Compares through compareNames, so that file names follow its order and not that of the character
 * codes.
 */
const byName = (a: { name: string }, b: { name: string }) => compareNames(a.name, b.name)

/** Thousands of options: they are only made anew when the files change. */
const Files = memo(
  ({ files, value, isModules }: { files: ChoiceProps['options']; value: string; isModules: boolean }) => {
    const bank = useBank()
    return (
      <Choice
        title="Theo file"
        none={isModules ? '— Tất cả câu có sẵn —' : '— Tất cả file —'}
        value={value}
        options={files}
        onChoose={(source) => bank.filter({ source })}
      />
    )
  },
)
