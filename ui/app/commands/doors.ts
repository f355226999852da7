import type { RoomId } from '../screenArgs'

/** The doors of the top bar; "Tệp" keeps its own. */
export const DOORS = [
  { id: 'bank', name: 'Kho đề' },
  { id: 'teaching', name: 'Dạy học' },
  { id: 'tests', name: 'Kiểm tra' },
  { id: 'pupils', name: 'Học sinh' },
  { id: 'office', name: 'Văn phòng' },
] as const

export type DoorId = (typeof DOORS)[number]['id'] | 'file'

/** What stands behind each door, by the ids of the commands. Rooms that are still to come have their place here alone. */
interface Places {
  bank: {
    practice: 1
    bank: 2
    quick: 3
    matrix: 4
    outline: 5
    theme: 6
    templates: 7
    dossier: 8
    codes: 9
    tobank: 10
  }
  teaching: { live: 1; present: 2; dobai: 3; groups: 4; teacher: 5; sim: 6; quay: 7 }
  tests: { online: 1; essay: 2; omr: 3; stats: 4; gaps: 5 }
  pupils: { students: 1; schedule: 2; parents: 3; mail: 4 }
  office: { sheet: 1; forms: 2; cashBook: 3; accounting: 4 }
  file: { latex: 1 }
}

type PlaceOf<Door extends DoorId> = {
  [Id in keyof Places[Door]]: { id: Id; door: Door; order: Places[Door][Id] }
}[keyof Places[Door]]

/** Where a command stands. */
export type Place = { [Door in DoorId]: PlaceOf<Door> }[DoorId] & {
  /** What it's for, in words of a teacher's day; it goes on after the title and a colon. */
  use: string
  /** The screen that it leads to. */
  screen?: RoomId
}
