/** How the lines of a lesson plan are told apart. */

const word = (words: string) => `(?:${words})(?!\\p{L})`

/** The stages of a lesson, and how its slides call them. */
export const STAGES: [RegExp, string][] = [
  [/mở đầu|khởi động|xác định (?:vấn đề|nhiệm vụ)/iu, 'MỞ ĐẦU'],
  [/hình thành|khám phá|kiến thức mới/iu, 'HÌNH THÀNH KIẾN THỨC'],
  [/luyện tập|thực hành|củng cố/iu, 'LUYỆN TẬP'],
  [/vận dụng|tìm tòi|mở rộng/iu, 'VẬN DỤNG'],
  [/tổng kết|dặn dò|hướng dẫn về nhà/iu, 'TỔNG KẾT – DẶN DÒ'],
]
const ANY_STAGE = STAGES.map(([{ source }]) => source).join('|')

const NUMERAL = '(?:[IVX]+|\\d{1,2}|[A-D])\\s*[.)]\\s*'
/** "2. Hoạt động 2: Hình thành kiến thức mới (15 phút)" */
const ACTIVITY = new RegExp(
  `^\\s*(?:${NUMERAL})?(?:hoạt động|hđ)\\s*(\\d+(?:\\.\\d+)*)?\\s*[:.–)-]?\\s*(${ANY_STAGE})?`,
  'iu',
)
/** "Khởi động:", "II. Luyện tập" */
const STAGE = new RegExp(
  `^\\s*(?:[*●•]\\s*)?(?:${NUMERAL})?(?:tiết\\s*\\d+\\s*[:.]?\\s*)?(?:${ANY_STAGE})(?:\\s+(?:kiến thức|mới))*\\s*(?:[:.(]|$)`,
  'iu',
)
/** "III. Tổng kết" ends what a text is read for; the lesson goes on. */
const SUMMARY = /^\s*[IVX]+\s*[.)]\s*tổng kết\s*[:.]?\s*$/iu
/** "I. Mục tiêu", "2. Thiết bị dạy học": written for the teacher alone. */
export const ADMIN_SECTION = new RegExp(
  `^\\s*(?:[IVX]+|\\d{1,2})\\s*[.)]\\s*(?:${word(
    'mục tiêu|yêu cầu cần đạt|thiết bị|chuẩn bị|phương pháp(?=\\s*(?:$|:|và|dạy|giảng))|điều chỉnh|rút kinh nghiệm|(?:về )?(?:kiến thức|năng lực|phẩm chất|kĩ năng|kỹ năng)(?=\\s*(?:$|[:,]))',
  )})`,
  'iu',
)
/** "III. Tiến trình dạy học": what is taught begins here. */
export const PROCESS =
  /^\s*(?:(?:[IVX]+|\d+)\s*[.)]?\s*)?(?:các hoạt động dạy|tiến trình\s+(?:dạy|bài|lên|tiết|tổ chức))/iu
/** "IV. Điều chỉnh sau bài dạy": nothing is taught any more. */
export const END_SECTION =
  /^\s*(?:[IVX]+|\d+)\s*[.)]\s*(?:điều chỉnh|rút kinh nghiệm|phụ lục|hồ sơ dạy học)/iu
/** "b) Nội dung: …", as every activity has four. */
export const SUBITEM = new RegExp(
  `^\\s*[a-d]\\s*[).]\\s*(${word(
    'mục tiêu|nội dung|sản phẩm|tổ chức thực hiện|tổ chức hoạt động|cách thức tổ chức',
  )})(?:[^:]{0,40}:)?\\s*`,
  'iu',
)
/** "Bước 1: Chuyển giao nhiệm vụ"; the steps of a method are what is taught. */
export const PROCEDURE = new RegExp(
  `^\\s*[-–*+•]?\\s*(?:bước\\s*\\d+\\s*[:.)–-]?\\s*)?(?:(?:thực hiện|báo cáo|kết luận)(?:[, ]+(?:nhiệm vụ|thảo luận|nhận định|kết quả)|\\s*[:.]?$)|(?:(?:gv|giáo viên)\\s*)?${word(
    'giao|chuyển giao|yêu cầu|tổ chức|nhận xét|chốt|đánh giá',
  )}|(?:gv|giáo viên)(?!\\p{L})|(?:hs|học sinh)\\s*(?:suy nghĩ|thực hiện|báo cáo|trình bày|thảo luận|nhận nhiệm vụ|lắng nghe|trả lời|ghi))`,
  'iu',
)
/** "Ngày soạn: …", "Tiết PPCT: …" above the lesson's name. */
export const ADMIN_LINE =
  /^\s*(?:trường|tổ\s*:|tổ chuyên môn|họ (?:và )?tên (?:giáo viên|gv)|giáo viên\s*:|ngày (?:soạn|dạy)|tiết\s*(?:ppct|theo|thứ)|thời gian thực hiện|môn học|lớp\s*:|số tiết|kế hoạch bài dạy|cộng hòa|độc lập)/iu
/** "Bài 3. …", "CHỦ ĐỀ: …" */
export const TITLE =
  /^\s*(?:bài\s*\d|chủ đề|chuyên đề|tên bài|bài dạy|§\s*\d|tiết\s*\d+(?:\s*[-–+,&]\s*\d+)*\s*[:.–-])/iu
/** "TIẾT 35 + 36. BÀI 35: …  (2 TIẾT)" */
export const TITLE_WORDS =
  /^\s*(?:(?:tên bài(?: dạy)?|bài dạy)\s*[:.]\s*|tiết[\s\d+,&–-]+[:.–-]\s*(?=(?:bài|chủ đề|chuyên đề|§)(?!\p{L})))|\s*\(\s*\d+\s*tiết\s*\)\s*$/giu
/** "Định lí: …": pupils write it down. */
export const KNOWLEDGE = new RegExp(
  `^\\s*(?:\\d+\\s*[.)]\\s*)?${word(
    'định nghĩa|định lí|định lý|tính chất|hệ quả|chú ý|nhận xét|quy tắc|công thức|kết luận|ghi nhớ|tổng kết|phương pháp giải|cách giải',
  )}`,
  'iu',
)
/** "Ví dụ 2", "Phiếu học tập" */
export const TASK = /^\s*(?:(?:câu|bài|ví dụ|luyện tập|hđ|vd)\s*\d|phiếu học tập|nhiệm vụ\s*\d)/iu

/** "Câu trả lời của HS.", "Phiếu học tập đã hoàn thành.", "HS làm các bài tập sau:" name something and don't tell it. */
export const NAMES_ONLY = new RegExp(
  `^\\s*(?:(?:các\\s+)?(?:${word(
    'câu trả lời|bài (?:làm|viết|giải|trình bày)|lời giải|phần trình bày|phiếu (?:học tập|trả lời)|kết quả|sản phẩm|vở ghi',
  )})[^:;=]*(?:${word('hs|học sinh|các nhóm|nhóm|hoàn thành')})(?!\\s+là(?!\\p{L}))(?:[^:;,=\\d]|A4)*[.:]?|(?:hs|học sinh)(?!\\p{L})[^.?;]*sau\\s*:?)\\s*$`,
  'iu',
)
/** "HS đọc SGK." asks nothing that a class could read. */
export const READS_ONLY =
  /^\s*(?:hs|học sinh)\s+(?:đọc|nghiên cứu|tìm hiểu|quan sát|xem|theo dõi)\s+(?:sgk|sách|tài liệu|thông tin|mục|phần)(?!\p{L})[^:?\d]{0,60}$/iu
/** "HS giải được các bài tập": what pupils can do then. */
export const ABILITY = /^\s*(?:hs|học sinh)(?!\p{L})[^:=]*$/iu
/** What the teacher reads out or shows: "GV yêu cầu HS đọc tình huống: “Một chiếc thang …”" */
export const QUOTED = /:\s*[“"«]([^”"»]{25,})[”"»]/u
export const DURATION = /\s*\(\s*(?:khoảng\s*)?\d+\s*(?:phút|['’′])\s*\)/iu

/** The heading of an activity; undefined for other lines. */
export function activityHeading(text: string, count: number): string | undefined {
  const activity = ACTIVITY.exec(text)
  if (text.length >= 160 || SUMMARY.test(text) || !(activity ?? STAGE.test(text))) return undefined
  const stage = STAGES.find(([words]) => words.test(text))?.[1]
  // "Hoạt động nhóm: thảo luận" is a way to work.
  if (activity && !activity[1] && !activity[2]) return undefined
  // "HĐ1" is a task of the schoolbook.
  if (!stage) return activity?.[1] && /hoạt động/iu.test(activity[0]) ? text.toUpperCase() : undefined
  const rest = activity
    ? text
        .slice(activity[0].length)
        .replace(DURATION, '')
        .replace(/^[\s:.)–/-]+/, '')
        .replace(/^(?:kiến thức(?: mới)?|bài mới|vấn đề)$/iu, '')
        .trim()
    : ''
  const isNew = rest && !STAGES.some(([words]) => words.test(rest))
  return `HOẠT ĐỘNG ${count}. ${stage}${isNew ? ` – ${rest}` : ''}`
}
