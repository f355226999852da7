import { openScreen } from '../app'
import type { Command } from './command'

export const live = {
  liveBoard: {
    id: 'liveBoard',
    title: 'Dạy trực tiếp trên bài: viết, chiếu từng câu, thêm bảng',
    label: 'Dạy học',
    icon: 'teach',
    key: 'F5',
    feature: 'live',
    run: (app) => openScreen(app, 'liveBoard'),
  },
} satisfies Record<string, Command>
