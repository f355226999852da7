import { expect, test } from 'vitest'
import { seededRandom, seededShuffle } from '../../common/seededRandom'
import { plainLetters } from '../../common/vietnamese'
import type { ExamSubmission } from '../../service/actions'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { emptyClassBook } from './classBook'
import { giveResult } from './giveResult'
import { newClass, newPupil } from './pupils'
import { setScore } from './scores'
import { takeResults } from './takeResults'
import type { BookStudent, ClassBook } from './types'

const CLASSES = Number(import.meta.env.VITE_CLASSES ?? 400)

/** So few that there are namesakes, and pupils whose names differ by an accent. */
const NAMES = [
  ...['Nguyễn Văn An', 'Nguyễn Văn Ân', 'Đỗ Thị Hoa', 'Đỗ Thị Hòa', 'Lê Hà', 'Lê Hạ', 'Trần Bình'],
  ...['Phạm Minh Anh', 'Vũ Đức Anh', 'Lý Mai', 'Hồ Quốc Khánh', 'Bùi An'],
]

/** Who has written a result is known here, and by nothing in the program. */
interface Written {
  sub: ExamSubmission
  by: BookStudent | null
}

function inventClass(seed: number) {
  const random = seededRandom(seed)
  const often = (share: number) => random() < share
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]
  const classes = ['12A1', '12A2'].map((name) => newClass(name, name))
  const students = Array.from({ length: 4 + Math.floor(random() * 12) }, (_, i) =>
    newPupil(pick(classes).id, i, {
      id: `p${i}`,
      name: pick(NAMES),
      code: often(0.8) ? `hs${1000 + i}` : '',
    }),
  )
  const oneTry = often(0.5)
  const marks = () => Math.floor(random() * 41) / 4
  const written: Written[] = []
  const write = (by: BookStudent | null, typed: { name: string; cls: string; scode: string }, after = 0) => {
    const started = after + Math.floor(random() * 500)
    const submitted = started + 60 + Math.floor(random() * 900)
    const sub = { ...typed, id: `s${written.length}`, started, submitted, score: marks(), max: 10 }
    written.push({ by, sub: sub as ExamSubmission })
    return submitted
  }

  for (const pupil of students) {
    const { name, classId, code } = pupil
    if (often(0.2)) continue
    const others = students.filter((one) => one.code && plainLetters(one.name) !== plainLetters(name))
    const wrongCode = others.length && often(0.15) ? pick(others).code : 'x99'
    let end = 0
    for (let tries = oneTry ? 1 : 1 + Math.floor(random() * 3); tries > 0; tries--) {
      const cls = pick([classId, classId.toLowerCase(), classId.replace('12', '12 ')])
      const way = random()
      if (way < 0.5 && code) end = write(pupil, { name, cls, scode: code.toUpperCase() }, end)
      else if (way < 0.6) end = write(pupil, { name, cls, scode: wrongCode }, end)
      else if (way < 0.7) end = write(pupil, { name: plainLetters(name), cls, scode: '' }, end)
      else if (way < 0.75) end = write(pupil, { name: name.split(' ').at(-1)!, cls, scode: '' }, end)
      else end = write(pupil, { name, cls, scode: '' }, end)
    }
    // A child who is on no list yet sits in the same class, and is called the same.
    if (oneTry && often(0.1)) write(null, { name, cls: classId, scode: '' })
  }
  for (let strangers = Math.floor(random() * 3); strangers > 0; strangers--)
    write(null, { name: pick(NAMES), cls: '11B5', scode: '' })
  const book: ClassBook = { ...emptyClassBook(), classes, students }
  return { book, written, oneTry, random, often, pick }
}

const exam = { code: 'E', token: '', title: 'Đề', created: Date.now() } as OnlineExamEntry

test('whoever hands in, in whatever order: each pupil has what he earned, or the teacher was asked', () => {
  for (let seed = 1; seed <= CLASSES; seed++) {
    const { book: start, written, oneTry, random, often, pick } = inventClass(seed)
    let book = start
    const arriving = seededShuffle([...written], random)
    const arrived: Written[] = []
    const typed = new Map<string, number>()
    const answered = new Set<string>()
    const markOf = (id: string) => book.tests.flatMap(({ scores }) => scores[id] ?? [])
    const asked = () =>
      book.tests.flatMap((from) => (from.unmatched ?? []).map((result) => ({ from, result })))
    const answer = ({ from, result }: ReturnType<typeof asked>[number]) => {
      expect(answered, `class ${seed}: asked again`).not.toContain(result.key)
      answered.add(result.key)
      book = giveResult(book, from, result, written.find(({ sub }) => sub.id === result.key)!.by)
    }
    const check = (when: string) => {
      const open = new Set(asked().map(({ result }) => result.key))
      const isClear = ({ sub, by }: Written) => sub.name === by?.name && sub.scode.toLowerCase() === by.code
      expect(arrived.filter(isClear).filter(({ sub }) => sub.scode && open.has(sub.id))).toEqual([])
      for (const { id, name, classId } of start.students) {
        const own = arrived.filter(({ by }) => by?.id === id)
        // Alone, the work of a child with the same name and class looks like this pupil's.
        if (!own.length && arrived.some(({ by, sub }) => !by && sub.name === name && sub.cls === classId))
          continue
        const earned =
          typed.get(id) ?? (own.length ? Math.max(...own.map(({ sub }) => sub.score)) : undefined)
        if (!typed.has(id) && own.some(({ sub }) => open.has(sub.id))) continue
        const right = earned === undefined ? [[], [0]] : [[earned]]
        expect(right, `class ${seed}, ${when}: ${name} (${id})`).toContainEqual(markOf(id))
      }
    }

    while (arriving.length) {
      arrived.push(...arriving.splice(0, 1 + Math.floor(random() * written.length)))
      const subs = arrived.map(({ sub }) => sub)
      const { tests } = takeResults(book, [{ exam, subs, oneTry, isRunning: often(0.5) }])
      book = { ...book, tests }
      check('fetched')
      for (const { result } of asked()) {
        const now = asked().find((one) => one.result.key === result.key)
        if (now && often(0.4)) answer(now)
      }
      check('answered')
      const marked = start.students.filter(({ id }) => markOf(id).length)
      if (marked.length && often(0.3)) {
        const { id } = pick(marked)
        typed.set(id, 9.9)
        book = { ...book, tests: book.tests.map((one) => (id in one.scores ? setScore(one, id, 9.9) : one)) }
      }
    }
    while (asked().length) answer(asked()[0])
    check('all answered')
  }
})
