import type { HelpTopic } from './topic'

export const TEXT: readonly HelpTopic[] = [
  {
    command: 'save',
    names: ['lưu bài', 'lưu file', 'cất bài'],
  },
  {
    command: 'saveAs',
    names: ['lưu thành tên khác', 'lưu bản khác', 'chép bài sang usb', 'lưu thành file khác'],
  },
  {
    command: 'open',
    names: [
      'mở file',
      'mở file word',
      'mở file word cũ',
      'mở bài cũ',
      'mở bài hôm qua',
      'nhập file word để sửa',
      'sửa đề word',
      'mở đề cũ',
      'mở file khác',
      'mở bài khác',
    ],
    steps: ['File Word mở ra để sửa ngay; bài đang soạn chưa lưu thì phần mềm hỏi trước.'],
  },
  {
    command: 'new',
    names: ['tạo bài mới', 'trang trắng'],
  },
  {
    command: 'new',
    title: 'Khóa luận, luận văn, báo cáo',
    role: 'sinhvien',
    names: [
      'làm luận văn',
      'viết khóa luận',
      'làm tiểu luận',
      'viết báo cáo',
      'mục lục',
      'tài liệu tham khảo',
    ],
    steps: ['Chọn một mẫu: bìa, mục lục, các chương, tài liệu tham khảo đã có sẵn chỗ.'],
  },
  {
    command: 'print',
    names: [
      'in đề',
      'in bài',
      'máy in',
      'in 2 mặt',
      'in 2 trang trên 1 tờ',
      'xem trước khi in',
      'in đề học sinh không có đáp án',
    ],
    tip: 'Trong bài có đáp án hay lời giải thì phần mềm hỏi trước khi in: chọn “Chỉ in đề” để phát cho học sinh.',
  },
  {
    command: 'docx',
    names: [
      'xuất word',
      'tải file word',
      'lưu thành word',
      'lưu ra word',
      'chuyển sang word',
      'gửi bản word',
      'file word',
    ],
    steps: ['Chọn nơi lưu; công thức trong file Word vẫn sửa được.'],
  },
  {
    command: 'pdf',
    names: ['xuất pdf', 'lưu thành pdf', 'gửi bản pdf'],
  },
  {
    command: 'pageSetup',
    names: [
      'căn lề trang',
      'lề trái lề phải',
      'khổ giấy',
      'đánh số trang',
      'giãn dòng',
      'thu đề vừa 1 trang',
    ],
  },
  {
    command: 'watermark',
    names: ['đóng dấu bản quyền', 'chữ chìm', 'hình mờ', 'logo trường', 'logo công ty', 'logo mờ'],
    steps: ['Chọn ảnh logo, “Hiện logo trên trang”.'],
  },
  {
    command: 'role',
    names: ['đổi môn', 'đổi vai trò', 'chuyển sang giáo viên khác', 'đổi cấp học'],
  },
  {
    command: 'undo',
    names: ['quay lại bước trước', 'lỡ tay xóa', 'lấy lại chữ đã xóa'],
  },
  {
    command: 'find',
    names: ['tìm chữ', 'tìm từ', 'tìm trong bài'],
  },
  {
    command: 'replace',
    names: ['tìm và thay', 'đổi chữ hàng loạt', 'thay chữ', 'đổi chữ thành chữ khác', 'đổi năm học trong đề'],
  },
  {
    command: 'fontSize1',
    names: ['tăng cỡ chữ', 'chữ to hơn', 'chữ nhỏ quá cho to lên', 'đổi cỡ chữ'],
  },
  {
    command: 'fontSize-1',
    names: ['giảm cỡ chữ', 'chữ to quá cho nhỏ lại'],
  },
  {
    command: 'guide',
    names: ['gõ tắt', 'phím nóng', 'bảng ký hiệu', 'phím tắt'],
  },
  {
    command: 'mcqQuestion',
    names: ['thêm câu trắc nghiệm', 'câu hỏi A B C D', 'chèn câu hỏi', 'thêm câu hỏi'],
  },
  {
    command: 'tfQuestion',
    names: ['thêm câu đúng sai'],
  },
  {
    command: 'shortQuestion',
    names: ['thêm câu trả lời ngắn', 'câu điền đáp số'],
  },
  {
    command: 'essayQuestion',
    names: ['thêm câu tự luận'],
  },
  {
    command: 'choices4',
    names: ['căn đáp án thành 4 cột'],
  },
  {
    command: 'choices2',
    names: ['căn đáp án thành 2 cột'],
  },
  {
    command: 'choices0',
    names: ['căn đáp án', 'căn phương án A B C D thẳng hàng'],
    steps: ['Mọi câu trắc nghiệm được xếp 1, 2 hoặc 4 cột tùy phương án dài ngắn.'],
  },
  {
    command: 'markAnswer',
    names: ['chọn đáp án đúng', 'đáp án câu 3 là b', 'tô đáp án', 'gạch chân đáp án'],
    steps: ['Đặt con trỏ vào phương án đúng, hoặc bấm vào chữ cái A, B, C, D.'],
  },
  {
    command: 'renumber',
    names: ['số câu bị lộn', 'số câu bị nhảy', 'câu hỏi bị nhảy số', 'sửa số thứ tự câu', 'đánh số lại'],
    steps: ['Các câu được đánh số lại từ trên xuống, từng phần một.'],
  },
  {
    command: 'answerKey',
    names: ['bảng đáp án', 'làm đáp án'],
    steps: ['Bảng đáp án nằm ở cuối đề, lấy từ các phương án đã đánh dấu đúng.'],
  },
  {
    command: 'ainorm',
    names: ['sửa công thức là ảnh', 'công thức bị lỗi', 'chuẩn hóa đề'],
    steps: ['Chọn file đề, hoặc dán câu trả lời của AI.', 'Xem bản chép lại, rồi bấm “Đưa vào bài”.'],
  },
  {
    command: 'quickMath',
    names: [
      'gõ công thức toán',
      'viết phân số',
      'gõ căn bậc hai',
      'chèn công thức',
      'gõ công thức',
      'gõ công thức hóa học',
    ],
    steps: ['Gõ như máy tính, ví dụ: can 3/2, x^2, lim x->0.'],
    tip: 'Gõ thẳng trong bài cũng được: y=x^3-3x+1 hay H2SO4 rồi bấm phím cách. Nói với mình cũng được: “công thức căn x cộng 1 trên x trừ 2”.',
  },
  {
    command: 'formula',
    names: ['gõ tích phân', 'bảng ký hiệu toán', 'chèn ký tự đặc biệt'],
  },
  {
    command: 'autoMath',
    names: ['tắt tự đổi công thức'],
  },
  {
    command: 'variationTable',
    names: ['lập bảng biến thiên', 'vẽ bảng biến thiên', 'khảo sát hàm số'],
    steps: ['Gõ hàm số, ví dụ y = x^3 - 3x + 2.', 'Xem bảng, sửa ô nào cần, rồi chèn.'],
    tip: 'Nói với mình cũng được: “bảng biến thiên y=x^3-3x+2”.',
  },
  {
    command: 'sign',
    names: ['lập bảng xét dấu'],
    steps: ['Gõ biểu thức, xem bảng, rồi chèn.'],
  },
  {
    command: 'graph',
    names: ['vẽ đồ thị', 'vẽ parabol', 'vẽ hàm số'],
    steps: ['Gõ hàm số, xem đồ thị, rồi chèn. Bấm đúp vào hình để sửa.'],
  },
  {
    command: 'solid',
    names: [
      'vẽ hình không gian',
      'vẽ hình chóp',
      'hình chóp tam giác đều',
      'vẽ lăng trụ',
      'vẽ tứ diện',
      'vẽ hình nón hình trụ',
    ],
    steps: ['Gõ hoặc dán đề bài: hình tự dựng theo lời.', 'Xoay cho vừa mắt rồi chèn; nét khuất tự đứt.'],
  },
  {
    command: 'figure',
    names: ['vẽ hình', 'vẽ tam giác', 'vẽ đường tròn', 'vẽ hình phẳng'],
    steps: ['Chọn loại hình, gõ lời tả, xem hình rồi chèn.'],
  },
  {
    command: 'figure',
    title: 'Đường tròn lượng giác',
    target: 'figure:unitCircle',
    names: ['vẽ đường tròn lượng giác'],
    steps: ['Gõ các góc, ví dụ π/6, 2π/3.'],
  },
  {
    command: 'figure',
    title: 'Miền nghiệm của bất phương trình',
    target: 'figure:region',
    names: ['miền nghiệm', 'vẽ miền nghiệm'],
    steps: ['Gõ các bất phương trình, cách nhau bằng dấu chấm phẩy.'],
  },
  {
    command: 'figure',
    title: 'Sơ đồ cây xác suất',
    target: 'figure:tree',
    names: ['sơ đồ cây', 'vẽ sơ đồ cây'],
    steps: ['Gõ các xác suất, ví dụ P(A)=0,4; P(B|A)=0,3.'],
  },
  {
    command: 'figure',
    title: 'Biểu đồ',
    target: 'figure:chart',
    names: ['vẽ biểu đồ', 'biểu đồ cột', 'biểu đồ quạt tròn', 'biểu đồ đoạn thẳng'],
    steps: ['Gõ tên và số của từng mục, ví dụ Toán 8; Văn 7.'],
  },
  {
    command: 'figure',
    title: 'Hình Oxyz',
    target: 'figure:oxyz',
    names: ['vẽ hình oxyz', 'hệ trục oxyz'],
    steps: ['Gõ tọa độ các điểm hoặc phương trình mặt phẳng, mặt cầu.'],
  },
  {
    command: 'autoModels',
    names: ['hình tự hiện', 'hình tự vẽ theo đề', 'tắt hình tự hiện', 'tắt gợi ý hình'],
  },
  {
    command: 'library',
    names: ['thư viện mẫu câu', 'mẫu câu vẽ hình', 'đề nào tự vẽ được hình'],
  },
  {
    command: 'pageBreak',
    names: ['xuống trang mới', 'sang trang', 'thêm trang mới'],
  },
  {
    command: 'mergeCells',
    names: ['gộp ô'],
  },
  {
    command: 'copy',
    names: ['copy'],
  },
  {
    command: 'pasteText',
    names: ['dán không định dạng'],
  },
  {
    command: 'table',
    names: ['tạo bảng', 'kẻ bảng', 'thêm bảng', 'vẽ bảng'],
    steps: ['Đưa chuột tới số hàng và số cột cần có rồi bấm.'],
  },
  {
    command: 'picture',
    names: ['chèn ảnh', 'thêm hình ảnh', 'chèn hình vào câu hỏi', 'ảnh bị nhảy', 'dời ảnh'],
    steps: [
      'Chọn file ảnh, hoặc dán thẳng vào bài.',
      'Kéo ảnh để dời, kéo góc để phóng to; Ctrl+L, Ctrl+E, Ctrl+R đặt ảnh sát trái, ở giữa, sát phải.',
    ],
  },
  {
    command: 'tex',
    names: ['chuyển word sang latex', 'lưu thành latex'],
  },
  {
    command: 'latex',
    names: ['chuyển latex sang word', 'gõ latex', 'soạn bằng tex', 'mở file tex', 'vẽ tikz', 'overleaf'],
    steps: [
      'Gõ LaTeX ở bên trái, trang hiện ngay bên phải.',
      'Bấm “Sang trang soạn” để sửa tiếp như mọi bài.',
    ],
  },
]
