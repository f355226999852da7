import { openScreen } from '../app'
import type { Command } from './command'

export const classes = {
  classBook: {
    id: 'students',
    title: 'Quản lý học sinh',
    icon: 'classes',
    key: 'Alt+L',
    feature: 'teacher',
    door: 'pupils',
    order: 1,
    use: 'danh sách lớp, điểm danh, vào điểm, thu học phí',
    screen: 'classBook',
    run: (app) => openScreen(app, 'classBook', {}),
  },
  timetable: {
    id: 'schedule',
    title: 'Xếp lịch dạy',
    icon: 'today',
    feature: 'teacher',
    door: 'pupils',
    order: 2,
    use: 'xếp lịch các lớp không trùng giờ, in dán tường',
    screen: 'timetable',
    run: (app) => openScreen(app, 'timetable'),
  },
  parents: {
    id: 'parents',
    title: 'Phụ huynh',
    icon: 'notice',
    feature: 'teacher',
    door: 'pupils',
    order: 3,
    use: 'gửi điểm, nhận xét, giấy báo học phí về nhà',
    screen: 'classBook',
    run: (app) => openScreen(app, 'classBook', { panel: 'tc' }),
  },
} satisfies Record<string, Command>
