import type { RadarClass } from '../../bridge/radar'

type Subject = Exclude<RadarClass['subject'], 'khtn'>

const words = (list: string) =>
  new RegExp(
    list
      .trim()
      .replace(/\s*\n\s*/g, '|')
      .replaceAll(', ', '|'),
    'giu',
  )

const WORDS: Record<Subject, RegExp> = {
  toan: words(`
    hàm số, đạo hàm, tích phân, nguyên hàm, phương trình, bất phương trình, logarit, lôgarit, tam giác, hình chóp
    lăng trụ, vectơ, véc tơ, tọa độ, xác suất, tổ hợp, cấp số, giới hạn, lượng giác, đường tròn, parabol, đồ thị
    cực trị, số phức, mặt phẳng, hình học, sin, cos`),
  ly: words(`
    vật lí, vật lý, dao động, sóng, dòng điện, điện trở, hiệu điện thế, cường độ, lực, vận tốc, gia tốc, động năng
    thế năng, nhiệt lượng, quang, thấu kính, từ trường, hạt nhân, công suất, áp suất, khối lượng riêng, ohm, ampe, vôn`),
  hoa: words(`
    hóa học, hoá học, phản ứng, mol(?!\\w), nguyên tử, nguyên tố, phân tử, dung dịch, axit, acid, bazơ, base, muối
    oxide, oxit, kim loại, ester, este, polymer, polime, điện phân, kết tủa, nồng độ, hydrocarbon, alkane, ankan`),
  sinh: words(`
    sinh học, tế bào, gen(?!\\w), nhiễm sắc thể, ADN, DNA, ARN, RNA, protein, đột biến, di truyền, quang hợp, hô hấp
    sinh thái, quần thể, tiến hóa, enzyme, enzim, kiểu gen, kiểu hình, nucleotide`),
  // Without these the forces of an army would be those of physics.
  khac: words(`
    cách mạng, kháng chiến, chiến tranh, chiến dịch, thực dân, đế quốc, phong trào, chính quyền, lực lượng, hiệp định
    khí hậu, địa hình, dân cư, vùng kinh tế, pháp luật, công dân, quyền bình đẳng, tác phẩm, tác giả, đoạn trích
    nhân vật, bài thơ, trang tính, trang chiếu, trình duyệt`),
}

/** What a file's name says of its subject. */
const NAMES: readonly [Subject, RegExp][] = [
  ['toan', /toán|toan/iu],
  ['ly', /vật ?l[iíý]|vat ?ly|(?<!\p{L})l[ýy](?!\p{L})/iu],
  // "Khoa" is no chemistry.
  ['hoa', /(?<!\p{L})h(?:oa|óa|oá)(?!\p{L})/iu],
  ['sinh', /(?<!học |hoc )sinh/iu],
]
/** As much as so many words in the text. */
const NAME_COUNTS = 15

/** Numbered questions with choices below them are an exam, whatever it is called. */
const QUESTION = /(?:^|\n)\s*(?:Câu|Bài|Question)\s*\d+\s*[.:]/gu
const FIRST_CHOICE = /\n\s*A\s*[.)]/
const SECOND_CHOICE = /\n\s*B\s*[.)]|\sB\s*\./
/** Words that exams and exercises carry in their head. */
const EXAM =
  /đề (?:thi|kiểm tra|ôn|khảo sát|minh họa)|kiểm tra|thi thử|ôn tập|trắc nghiệm|bài tập|phiếu học tập|thời gian làm bài/iu
/** Lower secondary schools teach the sciences as one subject. */
const SCIENCE = /khtn|khoa học tự nhiên/iu
/** "Lớp 10", "Toán 9". */
const GRADE = /(?:lớp|lop|khối|khoi|toán|toan|lí|lý|ly|hóa|hoa|sinh|khtn)\s*([6-9]|1[0-2])(?!\w)/iu

const LOOKED_AT = 60_000

/** Whether a file is an exam, of which subject and grade, from its name and its text. */
export function classifyText(fileName: string, content: string): RadarClass {
  const name = fileName.normalize()
  const text = content.normalize()
  const all = `${text} ${name}`
  const start = all.slice(0, LOOKED_AT)
  const questions = text.match(QUESTION)?.length ?? 0
  const hasChoices = FIRST_CHOICE.test(text) && SECOND_CHOICE.test(text)

  const isScience = SCIENCE.test(start) || SCIENCE.test(name)
  const named = NAMES.find(([, pattern]) => pattern.test(name))?.[0]
  const scores = (Object.keys(WORDS) as Subject[]).map((subject) => ({
    subject,
    score: (start.match(WORDS[subject])?.length ?? 0) + (subject === named ? NAME_COUNTS : 0),
  }))
  const best = scores.reduce((a, b) => (b.score > a.score ? b : a))
  const subject = best.score >= 3 ? best.subject : 'khac'
  const grade = GRADE.exec(all)?.[1]
  return {
    subject: isScience && subject !== 'toan' ? 'khtn' : subject,
    questions,
    score: best.score,
    isExam: questions >= 3 && (hasChoices || questions >= 6 || EXAM.test(all)),
    ...(grade && { grade }),
  }
}
