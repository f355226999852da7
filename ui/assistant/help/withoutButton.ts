import { version } from '../../../package.json'
import { platformApi } from '../../shell/platformApi'

/** Nothing is promised that this computer doesn't do. */
async function aboutUpdates(): Promise<string> {
  const { renewsItself } = platformApi
  const way = !renewsItself
    ? 'Khi có mạng, trang này tự lấy bản mới; thầy/cô đóng hết các thẻ đang mở phần mềm rồi mở lại là dùng bản mới.'
    : (await renewsItself())
      ? 'Phần mềm tự tìm phiên bản mới khi có mạng. Tải xong, phần mềm báo ở đầu cửa sổ; thầy/cô bấm “Khởi động lại ngay” là dùng bản mới.'
      : 'Phần mềm không tự cập nhật: có bản mới thì thầy/cô chạy file cài đặt mới. Tài liệu, kho đề và sổ lớp được giữ nguyên.'
  return `Thầy/cô đang dùng phiên bản ${version}. ${way}`
}

/** What the program does by itself, or where no command leads. */
export const WITHOUT_BUTTON: readonly [phrases: readonly string[], text: string | (() => Promise<string>)][] =
  [
    [
      [
        'cập nhật phần mềm',
        'cập nhật phiên bản',
        'phiên bản mới',
        'bản mới nhất',
        'phiên bản phần mềm',
        'phiên bản nào',
        'phiên bản mấy',
      ],
      aboutUpdates,
    ],
    [
      [
        'bộ gõ',
        'gõ tiếng việt',
        'gõ được tiếng việt',
        'không ra dấu',
        'không gõ được dấu',
        'unikey',
        'telex',
        'vni',
      ],
      'Bộ gõ tiếng Việt có sẵn trong phần mềm: ở thanh dưới cùng, chỗ “Bộ gõ”, thầy/cô chọn Telex hoặc VNI. Máy đang chạy Unikey thì bộ gõ này tự nghỉ.',
    ],
    [
      ['font', 'phông chữ'],
      'Bôi đen chữ cần đổi (Ctrl+A là cả bài), rồi chọn phông chữ ở đầu thẻ Trang đầu.',
    ],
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
      ['bị treo', 'treo máy', 'bị đơ', 'không phản hồi', 'đứng máy'],
      'Thầy/cô chờ khoảng một phút. Vẫn đứng thì đóng cửa sổ rồi mở lại: bài đang soạn có bản dự phòng, phần mềm hỏi “Khôi phục tài liệu” khi mở.',
    ],
    [
      [
        'cỡ chữ 12',
        'cỡ chữ 13',
        'cỡ chữ 14',
        'cỡ chữ thành',
        'cỡ chữ về',
        'cỡ chữ sang',
        'cỡ chữ là',
        'cỡ chữ xuống',
        'cỡ chữ lên',
        'chữ cỡ',
      ],
      'Bôi đen chữ cần đổi (Ctrl+A là cả bài), rồi chọn cỡ ở ô số cạnh phông chữ, đầu thẻ Trang đầu.',
    ],
    [
      [
        'sao lưu',
        'máy mới',
        'sang máy khác',
        'qua máy khác',
        'đổi máy',
        'chuyển kho đề',
        'chép kho đề',
        'cài lại máy',
      ],
      'Bài đã lưu thì chép file như mọi file khác. Kho đề, sổ lớp và thiết lập nằm chung một thư mục: trên Windows gõ %APPDATA% vào ô địa chỉ của một cửa sổ thư mục, trên Linux là ~/.config, thư mục “Corvano Editor”. Đóng phần mềm ở cả hai máy, chép nguyên thư mục ấy sang đúng chỗ đó ở máy kia. Máy kia đang có dữ liệu thì giữ lại bản của nó trước.',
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
