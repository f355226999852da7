import { formatDateVn, todayIso } from '../../common/dates'
import { escapeXml } from '../../common/html'
import { plainLetters } from '../../common/vietnamese'
import { nameOfSchool } from '../../shell/school'
import type { BookClass, BookSettings, ClassBook } from '../book/types'

/** Letters to parents: what all of them share. Every text of the book goes through one of these two functions. */
export const escapeText = escapeXml
export const escapeLines = (text: string): string => escapeText(text.trim()).replace(/\r?\n/g, '<br/>')

export const LETTER_TITLE = 'THÔNG BÁO TÌNH HÌNH HỌC TẬP'

/** As a school heads its papers: who writes on the left, the state on the right. */
export const heading = (
  { school }: BookSettings,
  scope: string,
  subjects: readonly string[],
): string => `<header>
<div><b>${escapeText((school || nameOfSchool()).toUpperCase()) || 'TRƯỜNG ……………………'}</b><p>${escapeText(scope)}${
  subjects.length ? ` · Môn ${escapeText(subjects.join(', '))}` : ''
}</p></div>
<div><b class="state">CỘNG HÒA XÃ HỘI CHỦ NGHĨA VIỆT NAM</b><p class="motto">Độc lập – Tự do – Hạnh phúc</p></div>
</header>`

/** The place of the teacher's name and signature, below today's date. */
export function signature({ teacher, phone }: BookSettings, signer: string): string {
  const [year, month, day] = todayIso().split('-').map(Number)
  return `<div class="signature"><i>……………, ngày ${day} tháng ${month} năm ${year}</i><b>Giáo viên</b>
<b class="name">${escapeText(signer.trim() || teacher)}</b>${phone && `<i>ĐT: ${escapeText(phone)}</i>`}</div>`
}

/** The time that a letter is about; without a day the whole school year. */
export function periodText({ from, to }: { from: string; to: string }, cls: BookClass | undefined): string {
  if (from || to)
    return `Từ ${from ? formatDateVn(from) : 'đầu năm học'} đến ${formatDateVn(to || todayIso())}`
  return cls?.year ? `Năm học ${cls.year}` : ''
}

/** The part of the book that tells of one class: a whole year is looked through for every pupil. */
export const bookOfClass = (book: ClassBook, classId: string): ClassBook => {
  const isOwn = (record: { classId: string }) => record.classId === classId
  return {
    ...book,
    students: book.students.filter(isOwn),
    lessons: book.lessons.filter(isOwn),
    // Results that wait for their pupils may lie on another class's test.
    tests: book.tests.filter((test) => isOwn(test) || test.unmatched?.length),
  }
}

/** What a file with letters is called. */
export const letterName = (about: string): string => `Thong bao ${plainLetters(about)}`
