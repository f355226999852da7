import { openScreen } from '../app'
import type { Command } from './command'

export const study = {
  practice: {
    id: 'practice',
    title: 'Tự luyện',
    icon: 'pupil',
    feature: 'study',
    door: 'bank',
    order: 1,
    use: 'ôn tập Toán, đề mới mỗi lần, chấm điểm ngay',
    screen: 'practice',
    run: (app) => openScreen(app, 'practice'),
  },
} satisfies Record<string, Command>
