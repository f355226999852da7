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
import { science } from './science'
import { sheets } from './sheets'
import { study } from './study'
import { view } from './view'

/** Every command, by the area that it belongs to. */
const AREAS = {
  'Tài liệu': file,
  'Sao chép': clipboard,
  'Xem và tìm': view,
  'Soạn đề': exam,
  Toán: math,
  'Mô hình': figures,
  'Khoa học tự nhiên': science,
  Chèn: insert,
  'Định dạng': format,
  'Kho đề': bank,
  'Dạy học': live,
  'Thi online': online,
  'Chấm phiếu': sheets,
  'Học sinh': classes,
  'Văn phòng': office,
  'Ôn tập Toán': study,
}

export const COMMANDS = Object.values(AREAS).flatMap((area): Command[] => Object.values(area))

/** What stands behind a door, the main thing first. */
export const behindDoor = (door: DoorId): DoorCommand[] =>
  COMMANDS.filter((command) => command.door !== undefined)
    .filter((command) => command.door === door)
    .sort((a, b) => a.order - b.order)

/** As the shortcut guide shows them: by doors, and by areas what has none. */
export const COMMAND_GROUPS: readonly { name: string; commands: readonly Command[] }[] = [
  ...DOORS.map(({ id, name }) => ({ name, commands: behindDoor(id) })),
  ...Object.entries(AREAS).map(([name, area]) => ({
    name,
    commands: Object.values(area).filter((command: Command) => !command.door),
  })),
]

type Values<Area> = Area extends unknown ? Area[keyof Area] : never
type Leading = Extract<Values<Values<typeof AREAS>>, { screen: RoomId }>
type Within<Whole, _Part extends Whole> = true

/** A screen that no command with a door leads to doesn't pass here. */
export type EveryRoomHasItsDoor = Within<Leading['screen'], RoomId>
