import { createContext, useContext } from 'react'
import { tell } from '../../common/ask'
import { reasonOf } from '../../common/reason'
import { createStore, type Store, useStore } from '../../common/store'
import type { RoleId } from '../../shell/roles'
import { bankClear, bankDelete, bankMeta, bankUpdate } from '../bank'
import { type SubjectCode, subjectsForRole } from '../curriculum/curriculum'
import { type BankQuestion, type BankQuestionMeta, toMeta } from '../record'
import { loadTopicSets, saveTopicSets, type TopicSet } from '../topicSets/topicSets'
import { changeFilters, type Filters, filterTest, NO_FILTERS, sortQuestions } from './filters'
import { rememberWhole, wholeOf } from './wholeQuestions'

export interface BankState {
  /** The light copies of the whole bank, in the order in which they are shown. */
  questions: readonly BankQuestionMeta[]
  isLoading: boolean
  /** Why the bank can't be read. */
  error: string
  filters: Filters
  /** Edited since the filters changed: such a question stays in sight, though it may not pass them any more. */
  touched: ReadonlySet<string>
  /** In the order in which they were picked. */
  picked: ReadonlySet<string>
  /** Those whose solution is shown. */
  unfolded: ReadonlySet<string>
  sets: readonly TopicSet[]
}

/** What the open screen of the bank shows, and what can be done to it. */
export interface BankScreen {
  store: Store<BankState>
  /** What the teacher teaches. */
  subjects: readonly SubjectCode[]
  /** Reads the questions and the topic sets anew. */
  load(): Promise<void>
  filter(change: Partial<Filters>): void
  pick(ids: readonly string[], on: boolean): void
  unfold(id: string, on: boolean): void
  /** Stores a teacher's change; false when the bank refused it, and the teacher knows why. */
  save(
    ids: readonly string[],
    change: (question: BankQuestion) => Partial<BankQuestion>,
    onStored?: (done: number) => void,
  ): Promise<boolean>
  remove(ids: readonly string[]): Promise<boolean>
  /** Removes every question. */
  clear(): Promise<boolean>
  /** As they are stored by now, perhaps by another tab; false when they couldn't be, and the teacher knows. */
  changeSets(change: (sets: readonly TopicSet[]) => readonly TopicSet[]): boolean
}

const FAULT = 'Thầy/cô đóng phần mềm, mở lại rồi thử lần nữa.'

function withIds(ids: ReadonlySet<string>, change: readonly string[], on: boolean): ReadonlySet<string> {
  const next = new Set(ids)
  for (const id of change) {
    if (on) next.add(id)
    else next.delete(id)
  }
  return next
}

/** What was picked when the bank was left: that takes a single key, and picking takes long. */
let leftPicked: ReadonlySet<string> = new Set()

export const keepPicked = ({ store }: BankScreen): void => {
  leftPicked = store.get().picked
}

export function createBankScreen(role: RoleId | null): BankScreen {
  const store = createStore<BankState>({
    questions: [],
    isLoading: true,
    error: '',
    filters: NO_FILTERS,
    touched: new Set(),
    picked: leftPicked,
    unfolded: new Set(),
    sets: [],
  })

  async function orTell(title: string, work: () => Promise<void>): Promise<boolean> {
    try {
      await work()
      return true
    } catch (error) {
      void tell(title, reasonOf(error, FAULT))
      return false
    }
  }

  const drop = (ids: readonly string[]) => {
    const { questions, picked } = store.get()
    const gone = new Set(ids)
    store.set({ questions: questions.filter(({ id }) => !gone.has(id)), picked: withIds(picked, ids, false) })
  }

  leftPicked = new Set()

  return {
    store,
    subjects: subjectsForRole(role),
    async load() {
      try {
        const questions = sortQuestions(await bankMeta())
        const ids = new Set(questions.map(({ id }) => id))
        const picked = new Set([...store.get().picked].filter((id) => ids.has(id)))
        store.set({ questions, picked, sets: loadTopicSets(), isLoading: false, error: '' })
      } catch (error) {
        store.set({ isLoading: false, error: reasonOf(error, FAULT) })
      }
    },
    filter(change) {
      store.set({ filters: changeFilters(store.get().filters, change), touched: new Set() })
    },
    pick: (ids, on) => store.set({ picked: withIds(store.get().picked, ids, on) }),
    unfold: (id, on) => store.set({ unfolded: withIds(store.get().unfolded, [id], on) }),
    async save(ids, change, onStored) {
      const changed = (question: BankQuestion): BankQuestion => ({
        ...question,
        ...change(question),
        manual: true,
      })
      // It is seen at once: the next press builds on it.
      const wanted = new Set(ids)
      const before = new Map<BankQuestionMeta, BankQuestionMeta>()
      const { questions, touched } = store.get()
      store.set({
        questions: questions.map((question) => {
          if (!wanted.has(question.id)) return question
          const now = { ...toMeta(changed(question)), sz: question.sz }
          before.set(now, question)
          const whole = wholeOf(question)
          if (whole) rememberWhole(now, changed(whole))
          return now
        }),
        touched: withIds(touched, ids, true),
      })

      let stored = 0
      const isSaved = await orTell('Chưa lưu được thay đổi', () =>
        bankUpdate(
          ids,
          (question) => {
            wanted.delete(question.id)
            return changed(question)
          },
          (done) => {
            stored = done
            onStored?.(done)
          },
        ),
      )
      if (!isSaved) {
        const kept = new Set(ids.slice(0, stored))
        store.set({
          questions: store
            .get()
            .questions.map((question) => (!kept.has(question.id) && before.get(question)) || question),
        })
        return false
      }
      // Somebody else has deleted them meanwhile.
      if (wanted.size) drop([...wanted])
      return true
    },
    remove: (ids) =>
      orTell('Chưa xóa được', async () => {
        await bankDelete(ids)
        drop(ids)
      }),
    clear: () =>
      orTell('Chưa xóa được', async () => {
        await bankClear()
        store.set({ questions: [], picked: new Set() })
      }),
    changeSets(change) {
      const sets = change(loadTopicSets())
      const isSaved = saveTopicSets(sets)
      if (isSaved) store.set({ sets })
      else void tell('Chưa lưu được bộ chủ đề', 'Bộ nhớ cài đặt đã đầy. Thầy/cô xóa bớt một bộ rồi thử lại.')
      return isSaved
    },
  }
}

/** A question without a language has that of its topic set. */
export const isEnglish = ({ lang, set }: BankQuestion, sets: readonly TopicSet[]): boolean =>
  (lang ?? sets.find(({ id }) => id === set)?.lang) === 'en'

/** Those that pass the filters, and those that are being worked on. */
export function filterQuestions(
  questions: readonly BankQuestionMeta[],
  filters: Filters,
  touched: ReadonlySet<string>,
): BankQuestionMeta[] {
  const passes = filterTest(filters)
  return questions.filter((question) => passes(question) || touched.has(question.id))
}

export const BankContext = createContext<BankScreen | null>(null)
export const useBank = (): BankScreen => useContext(BankContext)!
export const useBankState = <Value>(select: (state: Readonly<BankState>) => Value): Value =>
  useStore(useBank().store, select)
