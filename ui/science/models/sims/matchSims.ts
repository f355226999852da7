import { namePattern } from '../names'
import type { SimId } from './catalogue'

interface SimPattern {
  id: SimId
  names: RegExp
  /** Then the same words speak of something else. */
  unless?: RegExp
}

const LIGHT = [
  'ánh sáng',
  'bức xạ',
  'quang điện',
  'photon',
  'phôtôn',
  'điện từ',
  'tia (?:x|laser|hồng ngoại|tử ngoại)',
]
const ALTERNATING = [
  'xoay chiều',
  'hiệu dụng',
  'tần số góc',
  '\\d*cos',
  'cuộn cảm',
  'tụ điện',
  'suất điện động cảm ứng',
]

/** In the order in which they are offered. */
const SIM_PATTERNS: readonly SimPattern[] = [
  { id: 'con-lac-don', names: namePattern(['con lắc đơn', 'con lắc đồng hồ']) },
  {
    id: 'con-lac-lo-xo',
    names: namePattern(['con lắc lò xo', 'lò xo .{0,40}?(?:dao động|vật nặng|độ cứng)']),
  },
  { id: 'giao-thoa', names: namePattern(['giao thoa', 'hai nguồn (?:sóng|dao động|kết hợp)']) },
  {
    id: 'song-co',
    names: namePattern(['sóng (?:cơ|ngang|dọc|dừng|trên dây)', 'bước sóng', 'truyền sóng']),
    unless: namePattern(LIGHT),
  },
  { id: 'khuc-xa', names: namePattern(['khúc xạ', 'phản xạ toàn phần', 'chiết suất']) },
  { id: 'thau-kinh', names: namePattern(['thấu kính']) },
  {
    id: 'nem-xien',
    names: namePattern([
      'ném xiên',
      'ném ngang',
      'ném (?:một |1 )?(?:vật|quả|viên|hòn)',
      'chuyển động ném',
      'tầm xa',
    ]),
  },
  {
    id: 'mach-dien',
    names: namePattern([
      'điện trở',
      'mạch điện',
      'suất điện động',
      'ampe kế',
      'vôn kế',
      'cường độ dòng điện',
      'ghép (?:nối tiếp|song song)',
    ]),
    unless: namePattern(ALTERNATING),
  },
  {
    id: 'tu-truong',
    names: namePattern(['từ trường', 'cảm ứng từ', 'ống dây', 'đường sức từ', 'dây dẫn thẳng dài']),
  },
  { id: 'adn', names: namePattern(['adn', 'dna', 'nuclêôtit', 'nucleotide?', 'chuỗi xoắn kép']) },
  { id: 'nguyen-phan', names: namePattern(['nguyên phân']) },
  { id: 'giam-phan', names: namePattern(['giảm phân']) },
  {
    id: 'te-bao',
    names: namePattern([
      'tế bào (?:nhân thực|nhân sơ|động vật|thực vật)',
      'bào quan',
      'ti thể',
      'ty thể',
      'lục lạp',
      'màng sinh chất',
      'lưới nội chất',
    ]),
  },
  {
    id: 'menden',
    names: namePattern([
      'menđen',
      'mendel',
      'lai (?:một|hai) cặp',
      'phép lai',
      'kiểu gen',
      'kiểu hình',
      'tính trạng trội',
      'trội (?:không )?hoàn toàn',
      'f[12]',
    ]),
    // There F₁ is a force, and nobody crosses anything.
    unless: namePattern(['lực', 'quần thể', 'tiến hóa', 'tiến hoá']),
  },
]

/** The simulations that a text speaks of. */
export const matchSimsInText = (text: string): SimId[] =>
  SIM_PATTERNS.filter(
    ({ names, unless }) => text.search(names) >= 0 && !(unless && text.search(unless) >= 0),
  ).map(({ id }) => id)
