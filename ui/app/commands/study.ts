import { openScreen } from '../app'
import type { Command } from './command'

export const study = {
  practice: {
    id: 'practice',
    title: 'Ôn tập Toán',
    icon: 'pupil',
    feature: 'study',
    door: 'bank',
    order: 1,
    use: 'đề mới mỗi lần, chấm điểm ngay',
    screen: 'practice',
    run: (app) => openScreen(app, 'practice'),
  },
} satisfies Record<string, Command>
