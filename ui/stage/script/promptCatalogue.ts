/** What the program can press, move and draw, as an AI is told. The examples have to be read by our own reader. */

import type { LessonFigureKind, RealWorldModelType } from './types'

export const CALCULATOR_RULES = `Máy tính cầm tay "calc" (chỉ dùng khi thật sự cần bấm máy: tích phân, đạo hàm tại một điểm, giải phương trình bằng SOLVE, tính giá trị biểu thức, lượng giác…; mỗi câu 1–2 lần; "say" của bước đó đọc các phím cho học sinh bấm theo).
Các phím hợp lệ: 0–9 . + − × ÷ ( ) (-) x² x^ □/□ √ ∫ d/dx sin cos tan log ln π e X Ans SHIFT ALPHA CALC SOLVE MENU OPTN STO ◀ ▶ ▲ ▼ DEL AC = EQ
(EQ là dấu "=" của phương trình, bấm ALPHA CALC; còn phím = cho ra kết quả.)
Ví dụ: {"keys":"∫ 2 X ▶ 0 ▶ 2 =","expr":"\\\\int_0^2 2x\\\\,dx","result":"4"} · {"keys":"X x^ 3 ▶ − 3 X + 1 EQ 0 SOLVE =","expr":"X^3-3X+1=0","result":"X = 1,532088886"}`

/** What an AI writes for it, and what that shows. */
type Described = readonly [example: string, what: string]

const MODELS: Record<RealWorldModelType, Described> = {
  ladder: [
    '{"L":5,"a":3,"ask":"h","unit":"m"}',
    'thang dài L tựa tường, chân thang cách tường a (ask: h, a, L hoặc angle)',
  ],
  shadow: [
    '{"h":10,"angle":35,"obj":"tree","ask":"s"}',
    'cây, tòa nhà hoặc cột (obj: tree, building, pole) cao h, bóng dài s, góc nắng angle độ; cho hai trong ba số',
  ],
  tower: [
    '{"d":50,"a1":30,"a2":45}',
    'đo chiều cao tháp từ hai điểm A, B cách nhau d, góc nhìn a1 (điểm xa) và a2 (điểm gần)',
  ],
  river: [
    '{"w":3,"d":8,"c1":5,"c2":3,"unit":"km"}',
    'kéo dây hoặc ống qua sông rộng w tới điểm cách d dọc bờ, giá c1 dưới nước, c2 trên bờ (bài tối ưu)',
  ],
  box: [
    '{"a":12,"x":2,"unit":"cm"}',
    'tấm bìa vuông cạnh a, cắt bốn góc hình vuông cạnh x rồi gấp thành hộp (bỏ x khi đề hỏi x để thể tích lớn nhất)',
  ],
  fence: [
    '{"L":100,"wall":true}',
    'L mét rào quanh vườn hình chữ nhật (wall true khi một cạnh là bức tường)',
  ],
  tank: [
    '{"shape":"cyl","r":1,"h":2,"fill":0.6}',
    'bồn hình trụ (cyl: r, h), bể hình hộp (box: a, b, h) hoặc phễu hình nón (cone: r, h); fill = phần nước 0..1',
  ],
  cone: ['{"R":10,"deg":120}', 'hình quạt bán kính R, góc deg cắt từ hình tròn rồi cuộn thành nón'],
  projectile: ['{"v0":20,"deg":45,"h0":1.5,"g":10}', 'ném, đá, bắn: vận tốc đầu, góc, độ cao ban đầu'],
  arch: [
    '{"w":8,"h":6,"dw":3}',
    'cổng parabol rộng w, cao h; dw = bề rộng cửa chữ nhật bên trong (bỏ dw khi đề hỏi cửa có diện tích lớn nhất)',
  ],
  growth: [
    '{"P0":100,"r":6,"n":5,"unit":"triệu","add":0,"step":"năm"}',
    'lãi kép, tăng dân số, mỗi kỳ gửi thêm add',
  ],
  motion: [
    '{"pts":[[0,0],[2,10],[6,10],[8,0]]}',
    'đồ thị vận tốc – thời gian (các điểm gãy [t, v]), xe chạy, quãng đường = diện tích',
  ],
  can: ['{"V":1000,"unit":"cm"}', 'lon hình trụ thể tích V, tìm r tốn ít vật liệu nhất'],
  urn: ['{"red":5,"blue":3,"yellow":0,"green":0,"draw":2}', 'hộp bi màu, lấy ngẫu nhiên draw viên'],
  ferris: [
    '{"R":20,"h0":2,"T":12}',
    'vòng đu quay bán kính R, điểm thấp nhất cách đất h0, một vòng hết T phút (hàm lượng giác)',
  ],
  drone: ['{"A":[2,1,3],"B":[6,5,5]}', 'máy bay, drone hoặc khinh khí cầu bay từ A đến B trong Oxyz'],
}

const FIGURES: Record<LessonFigureKind, Described> = {
  bbt: ['"y=x^3-3x+1"', 'bảng biến thiên của hàm số'],
  sign: ['"f(x)=(x-1)(x+2)"', 'bảng xét dấu'],
  graph: ['"y=x^3-3x+1"', 'đồ thị hàm số'],
  solid: ['"Hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy"', 'hình không gian'],
  oxyz: ['"A(1;0;2), B(0;1;-1), C(2;2;0)"', 'các điểm trong Oxyz'],
  plane: ['"Tam giác ABC vuông tại A, đường cao AH"', 'hình phẳng'],
  unitCircle: ['"$\\\\frac{\\\\pi}{6}$, $\\\\frac{2\\\\pi}{3}$"', 'đường tròn lượng giác'],
  region: ['"x+y\\\\le 4; x\\\\ge 0; y\\\\ge 0"', 'miền nghiệm'],
  tree: ['"P(A)=0,4; P(B|A)=0,3; P(B|\\\\bar A)=0,6"', 'sơ đồ cây xác suất'],
}

const listed = (field: string, rows: Record<string, Described>) =>
  Object.entries(rows)
    .map(([type, [example, what]]) => `{"type":"${type}","${field}":${example}} – ${what}`)
    .join('\n')

export const MODEL_CATALOGUE = `Mô hình thực tế chuyển động "model" (phần mềm tự dựng và cho chuyển động; điền đúng số liệu của đề vào "p"; "ask" là đại lượng đề hỏi, hiện dấu "?"; "unit" là đơn vị):
${listed('p', MODELS)}
Mô hình hiện suốt câu đó cho tới khi có "model"/"fig" mới. Không có loại nào khớp thì dùng "fig" hoặc chọn loại gần nhất.`

export const FIGURE_CATALOGUE = `Hình minh họa "fig" (phần mềm tự vẽ chính xác, hãy dùng khi hình giúp dễ hiểu):
${listed('src', FIGURES)}`

export const MARK_EXAMPLE =
  'Ví dụ bút đỏ: [{"t":"vuông góc với đáy","k":"circle","n":"dữ kiện!","w":"de"},{"t":"giá trị lớn nhất","k":"underline","w":"de"},{"t":"x = 2","k":"box","w":"bang"}]'
