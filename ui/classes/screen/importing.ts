import { agree, askText, tell } from '../../common/ask'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { chooseFiles } from '../../shell/fileChooser'
import { editBook, openBook } from '../book/classBook'
import { insertPupil, newClass, newPupil } from '../book/pupils'
import { foldClassName } from '../book/texts'
import type { ClassBook } from '../book/types'
import {
  importClasses,
  importIntoClass,
  splitByClass,
  unclearRows,
  WITHOUT_CLASS,
} from '../exchange/mergeClassList'
import { type ClassList, readClassList } from '../exchange/readClassList'

/** The list in this file, or in one that the teacher chooses; null when there is none, and the teacher knows why. */
export async function chooseList(dropped?: File): Promise<{ list: ClassList; fileName: string } | null> {
  const [file] = dropped ? [dropped] : await chooseFiles({ accept: '.xlsx,.xls,.csv,.ods' })
  if (!file) return null
  try {
    const list = await readClassList(new Uint8Array(await file.arrayBuffer()))
    const doubt = list.warn.at(-1)
    if (doubt) notify(doubt)
    if (list.rows.length) return { list, fileName: file.name }
  } catch (error) {
    await tell('Chưa đọc được danh sách', reasonOf(error, 'Thầy/cô kiểm tra lại file rồi thử lại.'))
  }
  return null
}

/** Makes a class, with `isTyped` one that begins with a row for its first pupil. Answers its id; null without a name. */
export async function addClass(isTyped = false): Promise<string | null> {
  const name = await askText({ title: 'Thêm lớp', label: 'Tên lớp (ví dụ 12A1)', button: 'Thêm lớp' })
  if (!name) return null
  const cls = newClass(name)
  editBook((book) => {
    const added = { ...book, classes: [...book.classes, cls] }
    return isTyped ? insertPupil(added, newPupil(cls.id, 0)) : added
  })
  return cls.id
}

/** What the file's title or its name tells of the class. */
const proposeName = ({ title }: ClassList, fileName: string): string =>
  title ||
  fileName
    .normalize()
    .replace(/\.\w+$/, '')
    .replace(/danh ?s[aá]ch|\bds\b|h[oọ]c sinh|\bl[oớ]p\b/gi, '')
    .replace(/[_\s]+/g, ' ')
    .trim()
    .slice(0, 20) ||
  '10A1'

/** The first list of an empty book. Answers the class to show. */
export async function importFirstList(dropped?: File): Promise<string | null> {
  const chosen = await chooseList(dropped)
  if (!chosen) return null
  const { list, fileName } = chosen
  if (list.classes.length) return importSeveral(list)
  const name = await askText({
    title: 'Nhập danh sách',
    label: `Đọc được ${list.rows.length} học sinh. Tên lớp?`,
    value: proposeName(list, fileName),
    button: 'Tạo lớp',
  })
  if (!name) return null
  const cls = newClass(name)
  editBook((book) =>
    importIntoClass({ ...book, classes: [...book.classes, cls] }, cls.id, {
      rows: list.rows,
      columns: list.extraCols,
    }),
  )
  notify(`Đã tạo lớp ${name} với ${list.rows.length} học sinh, mỗi em đã có mã.`)
  return cls.id
}

const SHOWN_CLASSES = 12

/** A list of several classes goes to each of them. Answers the class to show; null when the teacher declines. */
export async function importSeveral(list: ClassList): Promise<string | null> {
  const { rows, classes } = list
  const groups = splitByClass(list)
  const names = classes.slice(0, SHOWN_CLASSES).join(', ')
  const more = classes.length > SHOWN_CLASSES ? `… (${classes.length} lớp)` : ''
  const isAgreed = await agree({
    title: 'Nhập danh sách nhiều lớp',
    text:
      `File có ${rows.length} học sinh thuộc ${classes.length} lớp (${names}${more}). ` +
      'Tự tách thành từng lớp? Lớp đã có sẽ được thêm học sinh mới, em đã có thì được bổ sung thông tin.',
    yes: 'Tách thành từng lớp',
  })
  if (!isAgreed) return null

  const classIn = (book: ClassBook, name: string) =>
    book.classes.find((cls) => foldClassName(cls.name) === foldClassName(name))?.id
  const before = await openBook()
  const unclear = groups.flatMap(({ name, rows }) => unclearRows(before, classIn(before, name) ?? '', rows))
  editBook((book) => importClasses(book, list))
  const without = rows.filter(({ cls }) => !cls).length
  const left = without ? ` (${without} em chưa có lớp → “${WITHOUT_CLASS}”)` : ''
  notify(`Đã nhập ${rows.length} học sinh vào ${groups.length} lớp${left}.`)
  await tellUnclear(unclear)
  return classIn(await openBook(), groups[0].name) ?? null
}

/** Names the rows that were passed over. */
export async function tellUnclear(names: readonly string[]): Promise<void> {
  if (!names.length) return
  await tell(
    'Có em trùng tên',
    `Chưa rõ các dòng sau là em nào nên phần mềm giữ nguyên sổ lớp: ${names.join(', ')}. Thầy/cô thêm ngày sinh hoặc mã học sinh vào file rồi nhập lại, hoặc sửa tay.`,
  )
}
