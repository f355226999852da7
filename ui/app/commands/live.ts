import { type App, openScreen, openWhenRead } from '../app'
import { haveExam } from '../files/examAtHand'
import { openQuestions } from '../text/questions'
import type { Command } from './command'

/** The co-teacher teaches the questions of the open document. */
export const openCoTeacher = (app: App, autoOpen?: { id: string; n: number }): Promise<void> =>
  openWhenRead(
    app,
    'coTeacher',
    openQuestions(app).then((questions) => ({ questions, autoOpen })),
  )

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
  groupActivity: {
    id: 'groups',
    title: 'Hoạt động nhóm',
    icon: 'flag',
    feature: 'online',
    needsService: true,
    door: 'teaching',
    order: 4,
    use: 'các nhóm quét mã QR, thi đua trên điện thoại, điểm hiện ngay',
    screen: 'slides',
    run: async (app) =>
      (await haveExam(app, 'Hoạt động nhóm')) && openScreen(app, 'slides', { tool: 'group' }),
  },
  coTeacher: {
    id: 'teacher',
    title: 'Trợ giảng AI',
    icon: 'ai',
    feature: 'teacher',
    door: 'teaching',
    order: 5,
    use: 'AI soạn bài giảng từ đề đang mở, có giọng đọc; thầy/cô duyệt từng câu',
    screen: 'coTeacher',
    run: (app) => openCoTeacher(app),
  },
  simulations: {
    id: 'sim',
    title: 'Phòng mô phỏng',
    icon: 'science',
    feature: 'teacher',
    door: 'teaching',
    order: 6,
    use: 'bài toán thực tế chuyển động trước lớp: học sinh đoán, rồi thấy kết quả',
    screen: 'simulations',
    run: (app) =>
      openWhenRead(
        app,
        'simulations',
        openQuestions(app).then((questions) => ({ questions })),
      ),
  },
  recorder: {
    id: 'quay',
    title: 'Quay màn hình',
    needsComputer: 'recStart',
    icon: 'video',
    feature: 'teacher',
    door: 'teaching',
    order: 7,
    use: 'bài giảng thành video, có giọng nói và nét vẽ; chụp màn hình',
    screen: 'recorder',
    run: (app) => openScreen(app, 'recorder'),
  },
} satisfies Record<string, Command>
