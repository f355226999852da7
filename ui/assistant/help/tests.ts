import type { HelpTopic } from './topic'

export const TESTS: readonly HelpTopic[] = [
  {
    command: 'online',
    names: [
      'thi online',
      'giao bài tập về nhà',
      'kiểm tra trên điện thoại',
      'làm bài trên điện thoại',
      'tạo bài thi online',
      'tạo bài kiểm tra online',
      'cho học sinh thi',
      'quét mã qr làm bài',
      'thu bài sớm',
      'không cho học sinh xem điểm ngay',
      'học sinh vào thi',
      'thi trực tuyến',
      'thi qua điện thoại',
      'trò chơi học tập',
      'gửi link bài tập cho lớp',
    ],
    steps: [
      'Mở đề trước, hoặc chọn câu trong Kho đề.',
      'Xem lại đáp án, số phút, lớp làm bài.',
      'Bấm “Tạo đề & lấy mã QR”, rồi chiếu mã cho học sinh quét.',
    ],
  },
  {
    command: 'essay',
    names: ['thi viết', 'chấm tự luận', 'chấm bài viết tay', 'chấm tự luận bằng AI', 'học sinh chụp bài làm'],
    steps: [
      'Bấm “Lấy đề đang mở” hoặc “Soạn bằng AI”, xem lại thang điểm.',
      'Bấm “Đưa đề lên và lấy mã QR”.',
      'Bài nộp về được chấm từng bước; thầy/cô xem lại rồi lưu điểm.',
    ],
  },
  {
    command: 'omr',
    names: [
      'chấm trắc nghiệm bằng ảnh',
      'chấm trắc nghiệm bằng điện thoại',
      'phiếu tô',
      'phiếu tô đáp án',
      'quét phiếu trả lời',
      'in phiếu trả lời',
      'chụp ảnh chấm bài',
    ],
    steps: [
      'In phiếu cho học sinh tô, khổ A4.',
      'Lấy đáp án từ đề đang soạn: bấm “Lấy từ đề đang soạn”.',
      'Chụp các phiếu, kéo ảnh vào: điểm ra ngay. Phiếu nào nghi ngờ, phần mềm chỉ để thầy/cô xem.',
    ],
  },
  {
    command: 'omr',
    title: 'Sửa đáp án sau khi chấm',
    names: ['đáp án bị sai', 'đáp án câu sai thì sửa', 'chấm lại phiếu', 'sửa đáp án mã đề'],
    steps: [
      'Ở thẻ “② Đáp án”, sửa câu đó ở một mã đề: các mã khác được sửa theo.',
      'Điểm được tính lại ngay; bấm “Ghi điểm vào sổ lớp” để sổ có điểm mới.',
    ],
  },
  {
    command: 'omr',
    title: 'Phiếu tô thiếu, tô nhầm số báo danh',
    names: ['quên tô số báo danh', 'tô sai số báo danh', 'không tô mã đề', 'phiếu không có tên'],
    steps: ['Chấm xong, chọn phiếu có dấu cảnh báo và sửa số báo danh, mã đề bên cạnh ảnh phiếu.'],
  },
  {
    command: 'stats',
    names: [
      'xem điểm thi online',
      'xem điểm học sinh vừa thi',
      'thống kê kết quả',
      'phiếu chữa bài',
      'câu nào sai nhiều',
      'bảng xếp hạng',
    ],
    steps: ['Chọn đề đã giao.', 'Xem từng học sinh, từng câu; “Soạn bài chữa” gom các câu sai nhiều.'],
  },
  {
    command: 'gaps',
    names: ['học sinh yếu phần nào', 'em nào hổng', 'phân tích lỗ hổng', 'phiếu luyện riêng từng em'],
    steps: [
      'Chọn các bài thi, xem em nào hổng chủ đề nào.',
      '“Phiếu luyện tập cá nhân” cho mỗi em các câu thuộc đúng phần còn yếu.',
    ],
  },
]
