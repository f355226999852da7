import type { HelpTopic } from './topic'

export const PUPILS: readonly HelpTopic[] = [
  {
    command: 'students',
    names: [
      'danh sách lớp',
      'sổ lớp',
      'sổ chủ nhiệm',
      'thêm học sinh',
      'nhập danh sách học sinh',
      'nhập danh sách từ excel',
      'hồ sơ học sinh',
    ],
    steps: ['Bấm “Nhập Excel” để lấy danh sách có sẵn, hoặc thêm từng em.'],
  },
  {
    command: 'students',
    title: 'Chia lớp thành nhóm',
    names: ['chia nhóm', 'chia tổ', 'phân nhóm học sinh', 'xếp nhóm'],
    steps: [
      'Ở thẻ “Danh sách”, bấm “Cột”, “Thêm cột” và đặt tên là Nhóm.',
      'Ghi số nhóm của từng em. Muốn các nhóm thi đua thì bấm Dạy học → Hoạt động nhóm.',
    ],
  },
  {
    command: 'students',
    title: 'Chuyển lớp, lên lớp trên',
    names: ['chuyển học sinh sang lớp khác', 'học sinh chuyển lớp', 'lên lớp 12', 'lớp cho năm học mới'],
    steps: [
      'Ở thẻ “Danh sách”, đánh dấu các em rồi bấm “Chuyển lớp”.',
      'Năm học mới: gõ tên lớp mới, học phí và điểm ở đó bắt đầu lại.',
    ],
  },
  {
    command: 'students',
    title: 'Điểm danh',
    target: 'students:dd',
    names: ['điểm danh học sinh', 'em nào vắng', 'ghi vắng', 'học sinh nghỉ học'],
    steps: ['Ở thẻ “Điểm danh”, bấm “Cả lớp có mặt”, rồi sửa các em vắng.'],
  },
  {
    command: 'students',
    title: 'Bảng điểm',
    target: 'students:diem',
    names: [
      'nhập điểm',
      'vào điểm',
      'ghi điểm vào sổ',
      'sửa điểm học sinh',
      'sổ điểm',
      'điểm kiểm tra bù',
      'điểm trung bình',
      'tính điểm trung bình',
    ],
    steps: ['Ở thẻ “Bảng điểm”, thêm bài kiểm tra, gõ điểm rồi Enter, hoặc dán từ Excel.'],
  },
  {
    command: 'students',
    title: 'Học phí',
    target: 'students:hp',
    names: ['thu học phí', 'học phí chuyển khoản', 'ai chưa đóng tiền', 'đóng học phí', 'tính tiền dạy thêm'],
    steps: ['Ở thẻ “Học phí các lớp”, đánh dấu tháng đã đóng của từng em.'],
  },
  {
    command: 'students',
    title: 'Dùng trên điện thoại',
    names: ['xem lớp trên điện thoại', 'kết nối điện thoại', 'điện thoại của thầy cô'],
    steps: ['Bấm “Điện thoại” ở góc trên bên phải, rồi làm theo các bước.'],
  },
  {
    command: 'schedule',
    names: ['thời khóa biểu', 'lịch dạy', 'xếp lịch các lớp', 'trùng giờ dạy'],
    steps: ['Ghi các lớp và giờ rảnh.', 'Bấm “Xếp lịch”: không lớp nào trùng giờ.'],
  },
  {
    command: 'parents',
    names: ['nhắn phụ huynh', 'gửi điểm về nhà', 'thông báo cho phụ huynh', 'nhận xét gửi về nhà'],
    steps: [
      'Chọn lớp, khoảng thời gian và nội dung đưa vào thông báo.',
      'Lưu thành PDF, chép ảnh dán vào Zalo, hoặc “Chép tin nhắn”.',
    ],
  },
  {
    command: 'mail',
    names: [
      'gửi thư',
      'viết thư',
      'thư điện tử',
      'email',
      'gửi đề cho đồng nghiệp',
      'nhận đề của đồng nghiệp',
    ],
    steps: ['Bấm “Soạn thư”, tìm tên đồng nghiệp.', '“Đính kèm bài đang soạn” gửi luôn đề đang mở.'],
  },
]
