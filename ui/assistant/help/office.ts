import type { HelpTopic } from './topic'

export const OFFICE: readonly HelpTopic[] = [
  {
    command: 'sheet',
    names: [
      'excel',
      'tính bảng lương',
      'bảng lương',
      'chấm công',
      'nhập xuất tồn kho',
      'kiểm kê kho',
      'danh sách cán bộ',
      'dự toán kinh phí',
      'lập bảng tính',
      'đọc số thành chữ',
      'số tiền bằng chữ',
      'đổi số thành chữ',
      'tính tổng cột',
      'lọc dữ liệu',
    ],
    steps: [
      'Bấm “Mới / Mẫu” để chọn bảng có sẵn, hoặc “Mở Excel”.',
      'Chọn vùng ô rồi gõ việc cần làm, ví dụ: tô đỏ điểm dưới 5.',
    ],
  },
  {
    command: 'sheet',
    title: 'Biểu đồ từ bảng số liệu',
    role: 'vanphong',
    names: ['vẽ biểu đồ', 'biểu đồ cột', 'biểu đồ tròn'],
    steps: ['Chọn vùng có tên và số liệu, rồi bấm nút “Biểu đồ cột” hay “Biểu đồ đường” trên thanh công cụ.'],
  },
  {
    command: 'forms',
    names: [
      'mẫu công văn',
      'viết công văn',
      'viết đơn',
      'mẫu đơn',
      'đơn xin nghỉ phép',
      'biên bản họp',
      'quyết định',
      'tờ trình',
      'hợp đồng',
      'giấy mời',
      'giấy mời họp phụ huynh',
      'giấy giới thiệu',
      'thể thức văn bản nghị định 30',
    ],
    steps: ['Tìm tên văn bản, bấm “Dùng mẫu này →”.', 'Điền vào các chỗ chấm.'],
  },
  {
    command: 'cashBook',
    names: ['quỹ lớp', 'phiếu thu', 'phiếu chi', 'lập phiếu chi', 'thu chi', 'sổ quỹ', 'tiền mặt'],
    steps: [
      'Chọn quỹ, ghi số tiền và nội dung, nhấn Enter.',
      'Phiếu thu, phiếu chi in được ngay từ dòng vừa ghi.',
    ],
  },
  {
    command: 'accounting',
    names: [
      'định khoản',
      'báo cáo tài chính',
      'sổ sách công ty',
      'bảng cân đối',
      'thuế gtgt',
      'nhập hóa đơn',
      'hóa đơn bán hàng',
      'khóa sổ cuối năm',
      'công nợ khách hàng',
      'kết chuyển lãi lỗ',
    ],
    steps: [
      'Lần đầu: đặt mật khẩu và cất giữ mã khôi phục.',
      'Ở “Nhập nghiệp vụ”, chọn việc đã làm; phần mềm tự định khoản.',
    ],
    tip: 'Quên mật khẩu thì bấm “Quên mật khẩu?” và nhập mã khôi phục.',
  },
  {
    command: 'khtn',
    names: ['công cụ khtn', 'cân bằng phương trình hóa học', 'phản ứng hóa học', 'công cụ hóa học'],
    steps: ['Gõ các chất, chưa cần hệ số.', 'Bấm “Chèn phương trình đã cân bằng”.'],
  },
  {
    command: 'cross',
    names: ['vẽ sơ đồ lai', 'phép lai', 'khung punnett'],
  },
  {
    command: 'elements',
    names: ['bảng tuần hoàn', 'tính khối lượng mol', 'tra nguyên tố'],
  },
  {
    command: 'labPictures',
    names: ['vẽ mạch điện', 'vẽ con lắc', 'vẽ thấu kính', 'vẽ tế bào', 'vẽ dụng cụ thí nghiệm'],
    steps: ['Tìm hình, bấm vào để chèn. Kéo góc hình để phóng to, thu nhỏ.'],
  },
]
