import type { RoomId } from '../screenArgs'
import { bank } from './bank'
import { classes } from './classes'
import { clipboard } from './clipboard'
import type { Command, DoorCommand } from './command'
import { DOORS, type DoorId } from './doors'
import { exam } from './exam'
import { figures } from './figures'
import { file } from './file'
import { format } from './format'
import { insert } from './insert'
import { live } from './live'
import { math } from './math'
import { office } from './office'
import { online } from './online'
import { sheets } from './sheets'
import { study } from './study'
import { view } from './view'

const AREAS: { name: string; commands: Command[] }[] = [
  { name: 'Tài liệu', commands: Object.values(file) },
  { name: 'Sao chép', commands: Object.values(clipboard) },
  { name: 'Xem và tìm', commands: Object.values(view) },
  { name: 'Soạn đề', commands: Object.values(exam) },
  { name: 'Toán', commands: Object.values(math) },
  { name: 'Mô hình', commands: Object.values(figures) },
  { name: 'Chèn', commands: Object.values(insert) },
  { name: 'Định dạng', commands: Object.values(format) },
]

const ROOMS = [bank, live, online, sheets, classes, office, study].flatMap((area): Command[] =>
  Object.values(area),
)

export const COMMANDS: readonly Command[] = [...AREAS.flatMap(({ commands }) => commands), ...ROOMS]

/** What stands behind a door, the main thing first. */
export const behindDoor = (door: DoorId): DoorCommand[] =>
  COMMANDS.filter((command): command is DoorCommand => command.door === door).sort(
    (a, b) => a.order - b.order,
  )

/** What the user can do, by doors and areas, as the shortcut guide shows it. */
export const COMMAND_GROUPS: readonly { name: string; commands: readonly Command[] }[] = [
  ...DOORS.map(({ id, name }) => ({ name, commands: behindDoor(id) })),
  ...AREAS.map(({ name, commands }) => ({ name, commands: commands.filter(({ door }) => !door) })),
]

type Named<Area> = Area extends unknown ? Area[keyof Area] : never
type Leading = Extract<
  Named<
    | typeof bank
    | typeof classes
    | typeof exam
    | typeof live
    | typeof office
    | typeof online
    | typeof sheets
    | typeof study
  >,
  { screen: RoomId }
>
type Within<Whole, _Part extends Whole> = true

/** A screen that has no command behind a door ends the compiler's work here. */
export type EveryRoomHasItsDoor = Within<Leading['screen'], RoomId>
