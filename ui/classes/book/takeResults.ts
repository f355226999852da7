import { isoDay } from '../../common/dates'
import { groupBy } from '../../common/groupBy'
import { newId } from '../../common/newId'
import type { ExamSubmission } from '../../service/actions'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { scoreOn10 } from '../../service/scores'
import { normalizeStudentCode } from './codes'
import { linkKey, pupilFinder, resultKeys } from './resultOwners'
import { distinctTitle, hasScore, setScore } from './scores'
import { givenName, isSameName } from './texts'
import type { BookStudent, BookTest, ClassBook, TestMeta, UnmatchedResult } from './types'

/** An exam with what its pupils have handed in. */
export interface PulledExam {
  exam: OnlineExamEntry
  subs: readonly ExamSubmission[]
  /** Pupils may still come, or have come without being understood: nobody is absent for certain. */
  isRunning?: boolean
}

/** What became of results that were taken into the book. */
export interface TakenResults {
  added: number
  updated: number
  /** Results that no pupil was found for. */
  unmatched: number
}

/** The book's tests with these results, and whose they are. */
export function takeResults(
  book: ClassBook,
  results: readonly PulledExam[],
): TakenResults & Pick<ClassBook, 'tests' | 'links'> {
  const findPupil = pupilFinder(book)
  const tests = book.tests.slice()
  const links = { ...book.links }
  const counts = { added: 0, updated: 0, unmatched: 0 }
  for (const result of results) {
    const { exam, subs } = result
    const isHere = (test: BookTest) => test.examCode === exam.code
    const here = tests.filter(isHere)
    const then = { ...book, students: book.students.map((pupil) => atItsTime(here, pupil)) }
    const handedIn = bestResults(subs, (sub, key) => {
      const pupil = findPupil(exam.code, sub, key)
      // A typed class tells the pupil only as long as nobody moves and no class is renamed.
      if (pupil && sub.cls && key?.startsWith('n:')) links[linkKey(exam.code, key)] = pupil.id
      return pupil && atItsTime(here, pupil)
    })
    const { best, unmarked } = handedIn
    const unmatched = best.flatMap(({ pupil, unmatched }) => (pupil ? [] : [unmatched]))
    counts.unmatched += unmatched.length

    const byClass = resultsByClass(book, here, result, handedIn)
    // The first one's test lists whom nobody was found for.
    const [first] = byClass.keys()
    for (const [classId, own] of byClass) {
      const at = tests.findIndex((test) => isHere(test) && test.classId === classId)
      const before = tests[at] as BookTest | undefined
      const day = isoDay(new Date(exam.created))
      const usualTitle = () =>
        distinctTitle(tests, classId, `Thi ${day.slice(8)}/${day.slice(5, 7)}`, exam.title)
      const test: BookTest = {
        id: before?.id ?? newId(),
        classId,
        title: before?.title || usualTitle(),
        date: before?.date || day,
        weight: before?.weight || 1,
        kind: 'online',
        examCode: exam.code,
        ...scoresIn(then, result, handedIn, classId, own, before),
        unmatched: classId === first ? unmatched : [],
        ...(!exam.essay && essaysIn(classId, unmarked)),
      }
      if (before) tests[at] = test
      else tests.push(test)
      counts[before ? 'updated' : 'added']++
    }
    // An older list may lie on the test of a class that no result has reached this time.
    tests.forEach((test, at) => {
      if (isHere(test) && !byClass.has(test.classId) && test.unmatched?.length && best.length)
        tests[at] = { ...test, unmatched: [] }
    })
  }
  return { tests, links, ...counts }
}

/** Who has moved since an exam keeps its mark with the class of that time; `tests` are those of the exam. */
export function atItsTime(tests: readonly BookTest[], pupil: BookStudent): BookStudent {
  const { id, classId } = pupil
  const own = tests.filter((test) => (hasScore(test, id) && !test.meta?.[id]?.ab) || test.essays?.[id])
  return !own.length || own.some((test) => test.classId === classId)
    ? pupil
    : { ...pupil, classId: own[0].classId }
}

/** Each class that gets a test of the exam, with its results; `here` are those that it has already. */
function resultsByClass(
  { classes }: ClassBook,
  here: readonly BookTest[],
  { exam, isRunning }: PulledExam,
  { best, unmarked }: HandedIn,
): Map<string, FoundResult[]> {
  const found = best.filter((result) => result.pupil !== undefined)
  const byClass = groupBy(found, ({ pupil }) => pupil.classId)
  const add = (classId: string | undefined) => {
    if (classId && !byClass.has(classId)) byClass.set(classId, [])
  }
  if (best.length && !byClass.size) add(here[0]?.classId ?? exam.classIds?.[0] ?? classes[0]?.id)
  // A chosen class may have missed it as a whole.
  if (found.length && !isRunning && !exam.game)
    for (const { id } of classes) if (exam.classIds?.includes(id)) add(id)
  // Essays with a marking scheme are marked step by step, and their marks then come by themselves.
  if (!exam.essay) for (const { pupil } of unmarked) add(pupil?.classId)
  return byClass
}

/** A class's scores with its new results, and a 0 for whoever was absent for certain. */
function scoresIn(
  book: ClassBook,
  { exam, isRunning }: PulledExam,
  { best, writing }: HandedIn,
  classId: string,
  own: readonly FoundResult[],
  before?: BookTest,
): Pick<BookTest, 'scores' | 'meta' | 'zeros'> {
  const scores = { ...before?.scores }
  const meta = { ...before?.meta }
  for (const { pupil, score, took } of own) {
    scores[pupil.id] = score
    meta[pupil.id] = took
  }
  // Without anybody's new result the answer stays, though pupils may have left the class.
  const isSettled = before?.zeros === false && own.every(({ pupil }) => hasScore(before, pupil.id))
  if (before?.zeros || isSettled) return { scores, meta, zeros: before.zeros }
  if (exam.game || isRunning) return { scores, meta }
  const absent = absentPupils(book, classId, exam, scores)
  if (!absent) return { scores, meta, zeros: false }
  const nameless = [
    ...best.flatMap(({ pupil, unmatched }) => (pupil ? [] : [unmatched])),
    ...writing.flatMap(({ pupil, sub }) => (pupil ? [] : [sub])),
  ]
  for (const pupil of absent) {
    const isWriting = writing.some((one) => one.pupil?.id === pupil.id)
    if (isWriting || nameless.some((one) => mayBeOf(pupil, one))) continue
    scores[pupil.id] = 0
    meta[pupil.id] = ABSENT
  }
  return { scores, meta, zeros: true }
}

/** A class's own; of several attempts the best one. */
function essaysIn(classId: string, results: readonly OpenResult[]): Pick<BookTest, 'essays'> {
  const own = results
    .flatMap(({ pupil, sub }) => (pupil?.classId === classId ? [{ id: pupil.id, sub }] : []))
    .sort((a, b) => a.sub.score - b.sub.score)
  return own.length
    ? { essays: Object.fromEntries(own.map(({ id, sub }) => [id, [sub.score, sub.max]])) }
    : {}
}

const ABSENT: TestMeta = { sec: 0, lv: 0, ab: 1 }

/** A result without a pupil may be that of an absent one, who gets no 0 before it is known whose it is. */
const mayBeOf = (pupil: BookStudent, result: Pick<UnmatchedResult, 'name'>): boolean =>
  isSameName(givenName(result.name), givenName(pupil.name))

/** Null when the exam wasn't this class's own: somebody else's link had come to a few of its pupils. */
function absentPupils(
  { students }: ClassBook,
  classId: string,
  { classIds = [] }: OnlineExamEntry,
  scores: BookTest['scores'],
): BookStudent[] | null {
  const pupils = students.filter((pupil) => pupil.classId === classId)
  const absent = pupils.filter(({ id }) => !Number.isFinite(scores[id]))
  const isOwn = classIds.length ? classIds.includes(classId) : absent.length * 3 <= pupils.length * 2
  return isOwn && (classIds.length || absent.length < pupils.length) ? absent : null
}

interface Result {
  score: number
  took: TestMeta
  unmatched: UnmatchedResult
}
type FoundResult = Result & { pupil: BookStudent }

/** Still being written, or handed in with essays that nobody has marked yet. */
interface OpenResult {
  pupil?: BookStudent
  sub: ExamSubmission
}

/** The best result of everybody, who is still writing, and what its teacher has to mark. */
interface HandedIn {
  best: (FoundResult | (Result & { pupil?: undefined }))[]
  writing: OpenResult[]
  unmarked: OpenResult[]
}

function bestResults(
  subs: readonly ExamSubmission[],
  find: (sub: ExamSubmission, key?: string) => BookStudent | undefined,
): HandedIn {
  const keys = resultKeys(subs)
  const best = new Map<string, HandedIn['best'][number]>()
  const writing: OpenResult[] = []
  for (const sub of subs) {
    const key = keys.get(sub)
    const pupil = find(sub, key)
    // An essay that nobody has marked yet has no 0: it counts as still being written.
    if (!key || !sub.submitted || sub.waits) {
      writing.push({ pupil, sub })
      continue
    }
    const score = scoreOn10(sub)
    const place = pupil?.id ?? key
    if ((best.get(place)?.score ?? -1) >= score) continue
    const took = { sec: Math.max(0, sub.submitted - sub.started), lv: Math.max(0, sub.leaves ?? 0) }
    const { name = '', cls = '', scode = '' } = sub
    const unmatched = { key, name, cls, scode: normalizeStudentCode(scode), score }
    best.set(place, { pupil, score, took, unmatched } as FoundResult)
  }
  return { best: [...best.values()], writing, unmarked: writing.filter(({ sub }) => sub.submitted) }
}

/** Gives a result to the pupil whom the teacher names, of whatever class; later results find the way by themselves. */
export function giveResult(
  book: ClassBook,
  from: BookTest,
  result: UnmatchedResult,
  to: BookStudent,
): ClassBook {
  const isHere = (test: BookTest) => test.examCode === from.examCode
  const here = book.tests.filter(isHere)
  const pupil = atItsTime(here, to)
  const { unmatched: _, meta: _meta, zeros: _zeros, essays: _essays, ...plain } = from
  const own = book.tests.find((test) => isHere(test) && test.classId === pupil.classId)
  const tests = own
    ? book.tests
    : [...book.tests, { ...plain, id: newId(), classId: pupil.classId, scores: {} }]
  const isOther = ({ key }: UnmatchedResult) => key !== result.key
  const left = tests.filter(isHere).flatMap(({ unmatched = [] }) => unmatched.filter(isOther))
  /** Whose 0 has waited for this. */
  const isAbsent = (one: BookStudent) =>
    one.id !== pupil.id && mayBeOf(one, result) && !left.some((other) => mayBeOf(one, other))
  const absent = book.students.filter(isAbsent).map((one) => atItsTime(here, one))
  return {
    ...book,
    links: { ...book.links, [linkKey(from.examCode ?? '', result.key)]: pupil.id },
    tests: tests.map((test) => {
      if (!isHere(test)) return test
      const score = Math.max(result.score, test.scores[pupil.id] ?? 0)
      const given = test.classId === pupil.classId ? setScore(test, pupil.id, score) : test
      const next = test.zeros ? absent.reduce(withZero, given) : given
      return next.unmatched ? { ...next, unmatched: next.unmatched.filter(isOther) } : next
    }),
  }
}

const withZero = (test: BookTest, { id, classId }: BookStudent): BookTest =>
  classId === test.classId && !hasScore(test, id)
    ? { ...test, scores: { ...test.scores, [id]: 0 }, meta: { ...test.meta, [id]: ABSENT } }
    : test
