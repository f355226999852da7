/** What the program does by itself, or where no command leads. */
export const WITHOUT_BUTTON: readonly [phrases: readonly string[], text: string][] = [
  [
    ['cập nhật phần mềm', 'cập nhật phiên bản', 'phiên bản mới', 'bản mới nhất'],
    'Phần mềm tự tìm phiên bản mới khi có mạng. Tải xong, phần mềm báo ở đầu cửa sổ; thầy/cô bấm “Khởi động lại ngay” là dùng bản mới.',
  ],
  [
    ['bộ gõ', 'gõ tiếng việt', 'không ra dấu', 'không gõ được dấu', 'unikey', 'telex', 'vni'],
    'Bộ gõ tiếng Việt có sẵn trong phần mềm: ở thanh dưới cùng, chỗ “Bộ gõ”, thầy/cô chọn Telex hoặc VNI. Máy đang chạy Unikey thì bộ gõ này tự nghỉ.',
  ],
  [['font', 'phông chữ'], 'Bôi đen chữ cần đổi (Ctrl+A là cả bài), rồi chọn phông chữ ở đầu thẻ Trang đầu.'],
  [
    ['màu chữ', 'màu nền', 'tô nền'],
    'Bôi đen chữ, rồi chọn “Màu chữ” hoặc “Tô nền chữ” ở đầu thẻ Trang đầu.',
  ],
  [
    [
      'mất bài',
      'bài chưa lưu',
      'khôi phục bài',
      'khôi phục file',
      'khôi phục tài liệu',
      'tắt máy đột ngột',
      'lưu tự động',
      'tự động lưu',
    ],
    'Bài đang soạn luôn có bản dự phòng: máy tắt đột ngột thì lần mở sau phần mềm hỏi “Khôi phục tài liệu”. Lỡ tay xóa chữ thì bấm Ctrl+Z.',
  ],
  [
    ['mất mạng', 'không có mạng', 'không cần mạng', 'không có internet', 'offline'],
    'Soạn đề, Kho đề, trộn đề, chấm phiếu, trình chiếu, sổ lớp đều chạy không cần mạng. Chỉ thi online, gửi thư và các việc nhờ AI mới cần mạng.',
  ],
  [
    ['khóa gemini', 'khóa claude', 'khóa ai', 'khóa api', 'api key', 'key gemini'],
    'Việc nào cần AI thì phần mềm hỏi khóa ngay tại đó, một lần là dùng chung cho mọi việc. Khóa Gemini miễn phí: vào aistudio.google.com/apikey, bấm Create API key rồi sao chép.',
  ],
]
