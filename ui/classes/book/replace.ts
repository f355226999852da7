import { normalizeStudentCode } from './codes'
import { monthOfColumn, setFeeMark } from './fees'
import type { BookStudent, ClassBook } from './types'

export interface Replacement {
  find: string
  by: string
  /** `all` is every column but the code, and the names of classes; `own:` and a title is a class's own column. */
  column: 'all' | 'class' | 'name' | 'parent' | 'phone' | 'address' | 'note' | 'code' | `own:${string}`
  /** Empty for every class. */
  classId: string
  /** Only cells that hold nothing else. */
  isWhole: boolean
}

const FIELDS = ['name', 'parent', 'phone', 'address', 'note'] as const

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
    column === 'all' ? FIELDS : ([...FIELDS, 'code'] as const).filter((field) => field === column)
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
