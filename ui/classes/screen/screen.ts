import { createContext, useContext } from 'react'
import { useLiveBook } from '../book/classBook'
import { thisYear } from '../book/thisYear'
import type { BookClass, BookStudent, ClassBook } from '../book/types'

export type PanelId = 'ds' | 'hp' | 'dd' | 'diem' | 'tc' | 'web' | 'lop'

/** What the panels ask of the screen around them; the book itself they change by `editBook`. */
export interface ClassScreen {
  showClass(id: string): void
  /** `pupil` is whom the panel is to begin with. */
  showPanel(id: PanelId, pupil?: string): void
  pupil: string
  /** Brings a list into the class on view, or into the classes that the file names. */
  importList(file?: File): void
  /** Links the teacher's phone. */
  openPhone(): void
  /** Leaves the class book with this page as a new document. */
  openDocument(html: string): void
}

export const ClassScreenContext = createContext<ClassScreen | null>(null)

export const useClassScreen = (): ClassScreen => useContext(ClassScreenContext)!

/** The live book of this school year; the screen shows its panels only when it has been read. */
export const useBook = (): ClassBook => useLiveBook(({ book }) => thisYear(book!))

export interface PanelProps {
  /** The class on view, and its pupils in their order. */
  cls: BookClass
  pupils: readonly BookStudent[]
}

/** As a `ref`: the book is read after the dialog has looked for a place for the focus. */
export const takeFocus = (element: HTMLElement | null): void => element?.focus()
