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
  slides: {
    id: 'slides',
    title: 'Trình chiếu: bài soạn thành trang chiếu, mỗi câu một trang',
    label: 'Trình chiếu',
    icon: 'slides',
    key: 'F6',
    run: (app) => openScreen(app, 'slides'),
  },
  lessonCheck: {
    id: 'lessonCheck',
    title: 'Dò bài: vòng quay gọi tên học sinh và chọn câu hỏi',
    label: 'Dò bài',
    icon: 'wheel',
    key: 'Shift+F6',
    feature: 'exam',
    run: (app) => openScreen(app, 'lessonCheck'),
  },
} satisfies Record<string, Command>
