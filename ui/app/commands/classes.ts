import { openScreen } from '../app'
import type { Command } from './command'

export const classes = {
  classBook: {
    id: 'classBook',
    title: 'Quản lý học sinh: danh sách lớp, điểm danh, điểm, học phí',
    label: 'Học sinh',
    icon: 'classes',
    key: 'Alt+L',
    feature: 'online',
    run: (app) => openScreen(app, 'classBook'),
  },
} satisfies Record<string, Command>
