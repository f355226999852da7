import { openScreen } from '../app'
import type { Command } from './command'

export const live = {
  liveBoard: {
    id: 'live',
    title: 'Dạy Live',
    icon: 'teach',
    key: 'F5',
    feature: 'live',
    door: 'teaching',
    order: 1,
    use: 'lên lớp với bài đang mở: viết bảng, chiếu từng câu',
    screen: 'liveBoard',
    run: (app) => openScreen(app, 'liveBoard'),
  },
  slides: {
    id: 'present',
    title: 'Trình chiếu',
    icon: 'slides',
    key: 'F6',
    door: 'teaching',
    order: 2,
    use: 'bài soạn thành trang chiếu, mỗi câu một trang',
    screen: 'slides',
    run: (app) => openScreen(app, 'slides'),
  },
  lessonCheck: {
    id: 'dobai',
    title: 'Dò bài',
    icon: 'wheel',
    key: 'Shift+F6',
    feature: 'exam',
    door: 'teaching',
    order: 3,
    use: 'quay tên gọi học sinh lên bảng, kiểm tra miệng',
    screen: 'lessonCheck',
    run: (app) => openScreen(app, 'lessonCheck'),
  },
} satisfies Record<string, Command>
