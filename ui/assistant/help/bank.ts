import type { HelpTopic } from './topic'

export const BANK: readonly HelpTopic[] = [
  {
    command: 'bank',
    names: [
      'ngân hàng câu hỏi',
      'đề cũ',
      'vào kho',
      'tìm câu hỏi',
      'lấy câu từ kho',
      'soạn tài liệu từ kho đề',
    ],
    steps: [
      'Lọc theo lớp, chương, mức độ ở cột bên trái.',
      'Đánh dấu các câu cần lấy.',
      'Bấm “Chèn vào bài”, hoặc “Tạo tài liệu” để có đề mới.',
    ],
    tip: 'Mình bốc thay cũng được: thầy/cô nói số câu, dạng câu, chuyên đề, lớp.',
  },
  {
    command: 'bank',
    title: 'Nhập đề Word vào Kho đề',
    target: 'bank:import',
    names: [
      'nhập đề word vào kho',
      'thêm đề vào kho',
      'nạp đề',
      'đưa đề cũ vào kho',
      'nhập file word',
      'import đề',
      'tìm đề trên máy',
      'đề để ở đâu trong máy',
    ],
    steps: [
      'Bấm “Nhập đề” → “File Word”.',
      'Chọn một hay nhiều file, hoặc cả thư mục. Đề và đáp án ở 2 file riêng thì chọn cả hai một lúc.',
    ],
    tip: 'Không nhớ đề nằm ở đâu thì bấm “Tìm trên máy”.',
  },
  {
    command: 'bank',
    title: 'Nhập đề PDF, ảnh chụp vào Kho đề',
    names: ['nạp đề pdf', 'đề là ảnh chụp', 'quét đề giấy', 'nhập đề bằng AI', 'chuyển ảnh thành đề'],
    steps: [
      'Bấm “Nhập đề” → “File PDF, ảnh chụp”.',
      'Chọn file, để AI chép thành câu hỏi, rồi xem lại từng câu.',
    ],
    tip: 'Cần khóa AI của thầy/cô, hoặc dán câu trả lời của Gemini, ChatGPT.',
  },
  {
    command: 'bank',
    title: 'Dọn kho đề cho nhẹ máy',
    target: 'bank:clean',
    names: ['xóa bớt đề trong kho', 'kho đề nặng', 'xóa đề cũ'],
    steps: ['Đánh dấu các file không dùng nữa rồi bấm “Xóa các file đã chọn”.'],
  },
  {
    command: 'quick',
    names: [
      'ra đề nhanh',
      'tạo đề ngẫu nhiên',
      'bốc câu ra đề',
      'soạn đề nhanh',
      'soạn đề',
      'tạo đề mới từ kho',
    ],
    steps: [
      'Chọn số câu từng dạng; “Cấu trúc đề 2025 (12 – 4 – 6)” điền sẵn theo đề tốt nghiệp.',
      'Đặt tên rồi tạo.',
    ],
  },
  {
    command: 'matrix',
    names: ['ma trận đề', 'bản đặc tả', 'công văn 7991', 'ma trận đề kiểm tra', 'đề giữa kì', 'đề cuối kì'],
    steps: [
      'Chọn môn, lớp và các chương của đề.',
      'Điền số câu vào từng ô; ô đỏ cần nhiều câu hơn Kho đề đang có.',
      'Bấm “Tạo đề”. Muốn có đủ file nộp tổ thì bấm “Lưu 3 file: Đề · Đáp án · Ma trận”.',
    ],
  },
  {
    command: 'outline',
    names: ['đề cương ôn tập', 'ôn thi học kì', 'tài liệu ôn tập', 'ôn giữa kì', 'ôn cuối kì'],
    steps: [
      'Chọn môn, lớp, học kì.',
      'Chọn “Bài tập chuyên đề + 2 đề minh họa” hoặc “5 đề minh họa”, rồi tạo.',
    ],
  },
  {
    command: 'theme',
    names: ['tài liệu chuyên đề', 'bài tập dạy thêm', 'tài liệu bồi dưỡng'],
    steps: ['Đánh dấu các chuyên đề, chọn số câu mỗi chuyên đề, rồi tạo.'],
  },
  {
    command: 'tobank',
    names: ['cất câu hỏi vào kho', 'lưu đề vào kho', 'đưa bài đang soạn vào kho', 'thêm câu vào kho'],
    steps: ['Muốn đưa vài câu thì bôi đen các câu đó trước; không bôi đen là đưa cả bài.'],
  },
  {
    command: 'templates',
    names: [
      'khung mẫu',
      'mẫu giáo án',
      'soạn giáo án',
      'kế hoạch bài dạy',
      'mẫu đề kiểm tra',
      'tạo đề mới',
      'làm đề hóa',
      'làm đề lý',
      'làm đề sinh',
      'đề trắng',
    ],
    steps: ['Chọn một mẫu, điền vài ô, rồi bấm “Tạo tài liệu”.'],
  },
  {
    command: 'dossier',
    names: [
      'hồ sơ đề',
      'nộp đề cho tổ',
      'hướng dẫn chấm',
      'hồ sơ nộp trường',
      'ma trận đặc tả của đề đang soạn',
    ],
    steps: ['Mở đề cần nộp trước.', 'Điền tên trường, kì kiểm tra, xem lại điểm của mỗi câu, rồi tạo file.'],
  },
  {
    command: 'codes',
    names: [
      'trộn đề',
      'đảo đề',
      'đảo câu',
      'đảo đáp án',
      'hoán vị câu hỏi',
      'tạo nhiều mã đề',
      'xáo trộn',
      'mã 101 102',
      'làm mã đề',
    ],
    steps: [
      'Mở đề cần trộn: mỗi câu bắt đầu bằng Câu 1, Câu 2…',
      'Ở “① Kiểm tra đáp án”, điền đáp án còn thiếu.',
      'Ở “② Tạo mã đề”, chọn “Số mã mỗi đề” rồi tạo: đề, đáp án, đề gốc nằm chung một thư mục.',
    ],
  },
  {
    command: 'bank',
    title: 'Cập nhật đề Pembra về Kho đề',
    names: ['đề pembra', 'pembra studio', 'đồng bộ kho', 'cập nhật kho'],
    steps: ['Bấm “Nhập đề” → “Cập nhật Pembra”: câu mới về kho, câu thầy/cô đã sửa giữ nguyên.'],
  },
]
