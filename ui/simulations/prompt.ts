const QUOTES = '"""'

const CONTRACT = `window.SIM = {
  // 1–4 tham số, giá trị mặc định theo đề
  params: [{ id: "x", label: "Cạnh hình vuông cắt bỏ", min: 0, max: 6, step: 0.1, value: 1, unit: "cm" }],
  set(id, value) {},  // đổi một tham số và vẽ lại NGAY hình tĩnh tương ứng
  run() {},           // chạy hoạt hình 6–12 giây, từng khung hình, TRẢ VỀ Promise, resolve khi chạy xong
  reset() {},         // về trạng thái đầu với các tham số hiện tại, xoá dấu kết quả
  result() {          // kết quả với các tham số HIỆN TẠI
    return {
      value: 128,     // đại lượng chính vừa tính hoặc vừa hiện
      text: "Thể tích lớn nhất 128 cm³ khi x = 2 cm",
      doan: 2         // đáp án đúng của câu hỏi đoán
    }
  }
}`

const META = `{
  "tieu_de": "…",
  "kien_thuc": "bài/chương liên quan",
  "cau_hoi_doan": "câu hỏi ngắn cho học sinh đoán trước khi chạy (đoán một con số)",
  "dap_an": "đáp án đúng, có đơn vị",
  "dap_an_so": 2,
  "loi_giai_ngan": "lời giải 3–5 câu để thầy đọc chốt bài",
  "tham_so_hoc_sinh": "id của tham số có thể gán số học sinh đoán để chạy thử, hoặc chuỗi rỗng"
}`

/** Asks an AI for a page that acts a problem out. */
export const buildSimPrompt = (
  problem: string,
  grade: string,
  extra = '',
): string => `Bạn là kỹ sư mô phỏng Toán THPT (chương trình GDPT 2018) kiêm nhà thiết kế đồ hoạ giáo dục.
Nhiệm vụ: viết MỘT trang HTML diễn lại tình huống thực tế của bài toán dưới đây, để học sinh ${grade} THẤY TẬN MẮT kết quả – điều mà bảng đen không làm được. Trang sẽ được chiếu trước cả lớp và trên buổi LIVESTREAM của trợ giảng AI.

BÀI TOÁN:
${QUOTES}
${problem.trim()}
${QUOTES}
${extra.trim() && `\nYÊU CẦU THÊM CỦA GIÁO VIÊN: ${extra.trim()}\n`}
NGUYÊN TẮC MÔ PHỎNG
- Trước khi viết mã, tự giải bài toán thật cẩn thận (không viết lời giải ra); số liệu trong mô phỏng phải khớp lời giải.
- Phải có "khoảnh khắc lộ ra": khi chạy, đại lượng cần tìm thay đổi theo thời gian hoặc theo tham số, và kết quả hiện ra rõ ràng (điểm cực trị sáng lên, mực nước chạm vạch, đám chấm lọc dần còn một tỉ lệ).
- Bên trái là hình chuyển động của đồ vật thật (hộp, bể nước, xe, thang, người, tiền, xúc xắc), vẽ đẹp bằng canvas 2D, đổ bóng nhẹ, màu tươi. Bên phải là đồ thị hoặc bảng số của đại lượng cần tìm, vẽ dần theo hoạt hình, có trục, vạch chia và đơn vị.
- Luôn có một dòng chữ lớn ở dưới cùng cho biết giá trị hiện tại của các đại lượng chính.
- KHÔNG lộ đáp số trước khi chạy xong: chỉ khi chạy xong mới đánh dấu kết quả, chữ lớn trong khung nổi bật.

KỸ THUẬT (bắt buộc)
1. Một file HTML hoàn chỉnh, từ <!DOCTYPE html> tới </html>, CSS + JS viết thẳng trong file. Không thư viện ngoài, không gọi mạng, không ảnh từ mạng, không alert/prompt/confirm, không localStorage, không iframe.
2. Cả trang là một canvas phủ kín cửa sổ (100vw × 100vh), đổi cỡ theo cửa sổ; vẽ trong hệ toạ độ logic 1280×720 rồi phóng theo màn hình, nhân devicePixelRatio cho nét. Nền sáng (#f8fafc hoặc chuyển màu nhạt). Chữ tiếng Việt, cỡ ít nhất 20 đơn vị logic, font "Segoe UI", system-ui.
3. Trang KHÔNG tự vẽ thanh trượt hay nút bấm: phần mềm vẽ thanh trượt từ SIM.params, trang chỉ vẽ hình.
4. Số thập phân dùng dấu phẩy, làm tròn 2 chữ số.
5. Khai báo ĐÚNG đối tượng sau (sai tên thì phần mềm không điều khiển được trang); vẽ trạng thái đầu ngay khi trang tải xong:
${CONTRACT}
6. Cuối body có đúng một thẻ mô tả <script type="application/json" id="sim-meta">, JSON hợp lệ, chữ tiếng Việt, công thức đặt giữa hai dấu $ theo kiểu LaTeX (trong JSON, mỗi dấu \\ viết thành \\\\):
${META}

Chỉ trả về mã HTML, không giải thích, không bọc trong khối \`\`\`.`

/** Asks for a page that failed, or that the teacher wants changed, once more. */
export const buildSimRepairPrompt = (
  problem: string,
  html: string,
  error: string,
): string => `Trang HTML mô phỏng toán dưới đây bị lỗi khi chạy: "${error}".
Bài toán gốc: ${QUOTES}${problem.trim()}${QUOTES}
Hãy sửa lỗi, giữ nguyên ý tưởng, giữ đúng đối tượng SIM (params, set, run trả Promise, reset, result) và thẻ sim-meta. KHÔNG thư viện ngoài, KHÔNG mạng.
Chỉ trả về TOÀN BỘ trang HTML đã sửa, không giải thích.

${html}`
