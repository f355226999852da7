import { normalizeStudentCode } from './codes'
import { monthOfColumn, setFeeMark } from './fees'
import { FIELD_NAMES, type PupilField } from './pupilFields'
import type { BookStudent, ClassBook } from './types'

export interface Replacement {
  find: string
  by: string
  /** `all` is every column but the code, and the names of classes; `own:` and a title is a class's own column. */
  column: 'all' | 'class' | PupilField | `own:${string}`
  /** Empty for every class. */
  classId: string
  /** Only cells that hold nothing else. */
  isWhole: boolean
}

/** Of days and of the gender nothing is replaced. */
export const REPLACED_FIELDS = FIELD_NAMES.filter(
  (field) => field !== 'code' && field !== 'dob' && field !== 'gender',
)

/** The book with a text replaced, in how many cells, and in how many names of classes. */
export function replaceInBook(
  book: ClassBook,
  { find, by, column, classId, isWhole }: Replacement,
): { book: ClassBook; cells: number; names: number } {
  if (!find) return { book, cells: 0, names: 0 }
  const sought = find.trim().toLowerCase()
  const pattern = new RegExp(find.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'giu')
  const replaced = (text: string) => {
    if (!isWhole) return text.replace(pattern, () => by)
    return text.trim().toLowerCase() === sought ? by : text
  }

  const scope = new Map(
    book.classes.filter(({ id }) => !classId || id === classId).map((cls) => [cls.id, cls]),
  )
  let names = 0
  let cells = 0
  const classes = book.classes.map((cls) => {
    const name = scope.has(cls.id) && (column === 'all' || column === 'class') ? replaced(cls.name) : cls.name
    if (name === cls.name) return cls
    names++
    return { ...cls, name }
  })

  const fields =
    column === 'all'
      ? REPLACED_FIELDS
      : [...REPLACED_FIELDS, 'code' as const].filter((field) => field === column)
  const students = book.students.map((pupil): BookStudent => {
    const cls = scope.get(pupil.classId)
    if (!cls || column === 'class') return pupil
    const changed = { ...pupil }
    let count = 0
    for (const field of fields) {
      const text = replaced(pupil[field])
      if (text === pupil[field]) continue
      changed[field] = field === 'code' ? normalizeStudentCode(text) : text
      count++
    }
    for (const { id, name } of cls.cols) {
      const before = pupil.extra[id]
      if (!before || (column !== 'all' && column !== `own:${name.trim()}`)) continue
      const text = replaced(before)
      if (text === before) continue
      changed.extra = monthOfColumn(name)
        ? setFeeMark(changed.extra, id, text)
        : { ...changed.extra, [id]: text }
      count++
    }
    cells += count
    return count ? changed : pupil
  })
  return { book: { ...book, classes, students }, cells, names }
}
