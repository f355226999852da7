import type { HelpTopic } from './topic'

export const TEACHING: readonly HelpTopic[] = [
  {
    command: 'live',
    names: [
      'viết bảng',
      'bảng trắng',
      'dạy trên lớp',
      'dạy trực tiếp',
      'lên lớp',
      'vẽ lên đề',
      'viết lên màn hình khi dạy',
    ],
    steps: [
      'Mở đề hoặc bài cần dạy trước.',
      'Bấm vào một câu để phóng to câu đó; viết, vẽ ngay lên bài.',
      'Nét vẽ được lưu cùng bài. Esc để thoát.',
    ],
  },
  {
    command: 'live',
    title: 'Đồng hồ, máy tính cầm tay trên bảng',
    names: ['máy tính cầm tay', 'máy tính casio', 'đồng hồ đếm ngược', 'hẹn giờ', 'bấm giờ làm bài'],
    steps: ['Bấm “Tiện ích” trên thanh công cụ.'],
  },
  {
    command: 'live',
    title: 'Mô hình chuyển động trên bảng',
    names: ['mô hình động', 'con lắc đơn chuyển động', 'thí nghiệm chuyển động', 'xoay hình không gian'],
    steps: [
      'Bấm “Mô hình động” trên thanh công cụ, hoặc phóng to một câu: mô hình của câu ấy hiện bên cạnh.',
    ],
  },
  {
    command: 'groups',
    names: ['trò chơi nhóm', 'các nhóm thi đua', 'chia đội thi đua', 'game theo đội', 'trò chơi trên lớp'],
    steps: [
      'Chưa có đề thi đua thì bấm “Tạo đề mới từ bài này”, chọn chơi theo đội.',
      'Bấm “Bắt đầu thi đua”: các nhóm quét mã QR rồi vào làm.',
    ],
  },
  {
    command: 'present',
    names: [
      'chiếu slide',
      'làm trình chiếu',
      'tạo slide',
      'powerpoint',
      'bài giảng điện tử',
      'chiếu bài lên tivi',
    ],
    steps: [
      'Bài đang soạn tự thành các trang chiếu; sửa chữ, thêm hình, hiệu ứng ngay trên trang.',
      'Bấm “Trình chiếu”, hoặc “Từ trang này”.',
    ],
  },
  {
    command: 'dobai',
    names: [
      'vòng quay gọi tên',
      'gọi học sinh lên bảng',
      'kiểm tra miệng',
      'quay số ngẫu nhiên',
      'gọi ngẫu nhiên',
    ],
    steps: ['Chọn câu hỏi để dò và danh sách lớp.', 'Bấm QUAY, hoặc phím cách.'],
  },
  {
    command: 'teacher',
    names: ['thầy cô AI dạy thay', 'bài giảng có giọng đọc', 'robot giảng bài', 'AI giảng bài', 'dạy thay'],
    steps: [
      'Ở “① Chọn câu”, chọn các câu của đề đang mở.',
      'Ở “② Soạn kịch bản”, để AI soạn, hoặc dán câu trả lời của Gemini, ChatGPT.',
      'Xem lại ở “③ Duyệt”, rồi chọn người dạy và giọng ở “④ Giọng & lên lớp”.',
    ],
  },
  {
    command: 'practice',
    names: ['luyện đề', 'thi thử', 'làm đề', 'làm bài tập', 'ôn thi'],
  },
  {
    command: 'sim',
    names: ['mô phỏng', 'bài toán thực tế chuyển động', 'thí nghiệm ảo', 'học sinh đoán kết quả'],
    steps: ['Chọn một bài toán.', 'Cả lớp đoán trước, rồi cho chạy để thấy kết quả.'],
  },
  {
    command: 'sim',
    title: 'Biến bài toán thành mô phỏng',
    names: ['tạo mô phỏng mới', 'AI dựng mô phỏng', 'mô phỏng bài toán của mình'],
    steps: ['Dán bài toán, hoặc bấm “Lấy đề từ bài đang soạn”.', 'Bấm “Để AI dựng mô phỏng”.'],
  },
  {
    command: 'quay',
    names: [
      'quay video bài giảng',
      'ghi hình màn hình',
      'chụp màn hình',
      'vẽ lên màn hình',
      'livestream facebook',
      'phát trực tiếp lên youtube',
    ],
    steps: [
      'Chọn “Vùng quay”, âm thanh, rồi bắt đầu quay.',
      'Trong lúc quay, viết vẽ lên màn hình được; nét vẽ có trong video.',
    ],
  },
  {
    command: 'templates',
    title: 'Giáo án Word thành bài giảng trình chiếu',
    names: ['chuyển giáo án thành slide', 'giáo án word sang trình chiếu', 'bài giảng từ giáo án'],
    steps: [
      'Ở nhóm mẫu giáo án, bấm “Có sẵn giáo án Word?” rồi chọn file: phần mềm giữ nội dung dạy, chia thành trang chiếu.',
    ],
  },
]
