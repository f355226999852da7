import { openScreen } from '../app'
import type { Command } from './command'

export const study = {
  practice: {
    id: 'practice',
    title: 'Ôn tập Toán: đề mới mỗi lần, chấm điểm ngay',
    label: 'Ôn tập',
    icon: 'pupil',
    feature: 'study',
    run: (app) => openScreen(app, 'practice'),
  },
} satisfies Record<string, Command>
