import { bank } from './bank'
import { classes } from './classes'
import { clipboard } from './clipboard'
import type { Command } from './command'
import { exam } from './exam'
import { figures } from './figures'
import { file } from './file'
import { format } from './format'
import { insert } from './insert'
import { live } from './live'
import { math } from './math'
import { online } from './online'
import { sheets } from './sheets'
import { study } from './study'
import { view } from './view'

/** What the user can do, by area, as the shortcut guide shows it. */
export const COMMAND_GROUPS: { name: string; commands: Command[] }[] = [
  { name: 'Tài liệu', commands: Object.values(file) },
  { name: 'Sao chép', commands: Object.values(clipboard) },
  { name: 'Xem và tìm', commands: Object.values(view) },
  { name: 'Soạn đề', commands: Object.values(exam) },
  { name: 'Kho đề', commands: Object.values(bank) },
  { name: 'Lớp học', commands: Object.values(classes) },
  { name: 'Chấm phiếu', commands: Object.values(sheets) },
  { name: 'Thi online', commands: Object.values(online) },
  { name: 'Dạy học', commands: Object.values(live) },
  { name: 'Ôn tập', commands: Object.values(study) },
  { name: 'Toán', commands: Object.values(math) },
  { name: 'Mô hình', commands: Object.values(figures) },
  { name: 'Chèn', commands: Object.values(insert) },
  { name: 'Định dạng', commands: Object.values(format) },
]

export const COMMANDS = COMMAND_GROUPS.flatMap((group) => group.commands)
