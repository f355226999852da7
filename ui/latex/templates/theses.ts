import { centred, escapeHtml, PAGE_BREAK } from '../../common/html'
import type { IconName } from '../../common/Icon'
import type { EditorHtml } from '../../editor/document/types'

interface Thesis {
  id: string
  icon: IconName
  name: string
  desc: string
}

/** Written like a Word file. */
export interface TypedThesis extends Thesis {
  html: () => EditorHtml
}

/** Written in the LaTeX studio, which knows the template by this id. */
export interface LatexThesis extends Thesis {
  latex: string
}

export type ThesisTemplate = TypedThesis | LatexThesis

/** A graduation thesis, a master's thesis, or the proposal of one. */
type Kind = 'kl' | 'ths' | 'dc'

const AUTHOR = 'Nguyễn Văn A'
const SUPERVISOR = 'Trần Văn B'

const EMPTY = '<p></p>'

const mathInlineHtml = (latex: string): EditorHtml =>
  `<span data-type="mathInline" data-latex="${escapeHtml(latex)}"></span>`
const mathBlockHtml = (latex: string): EditorHtml =>
  `<div data-type="mathBlock" data-latex="${escapeHtml(latex)}"></div>`

/** Words with $formulas$ between them. */
const words = (text: string): EditorHtml =>
  text
    .split('$')
    .map((part, i) => (i % 2 ? mathInlineHtml(part) : part))
    .join('')
const paragraphHtml = (text: string): EditorHtml => `<p>${words(text)}</p>`
const bold = (text: string): EditorHtml => `<strong>${text}</strong>`
const italic = (text: string): EditorHtml => `<em>${words(text)}</em>`
const atRight = (text: string): EditorHtml => `<p style="text-align: right">${text}</p>`
const heading = (level: 1 | 2 | 3, text: string): EditorHtml => `<h${level}>${text}</h${level}>`
const centredHeading = (text: string): EditorHtml => `<h1 style="text-align: center">${text}</h1>`

const tableHtml = (rows: readonly (readonly EditorHtml[])[]): EditorHtml => {
  const row = (cells: readonly EditorHtml[]) =>
    `<tr>${cells.map((cell) => `<td><p>${cell}</p></td>`).join('')}</tr>`
  return `<table><tbody>${rows.map(row).join('')}</tbody></table>`
}

const KIND_LINES: Record<Kind, string> = {
  kl: 'KHÓA LUẬN TỐT NGHIỆP ĐẠI HỌC',
  ths: 'LUẬN VĂN THẠC SĨ TOÁN HỌC',
  dc: 'ĐỀ CƯƠNG LUẬN VĂN THẠC SĨ',
}

function thesisCoverHtml(kind: Kind): EditorHtml {
  const isGraduation = kind === 'kl'
  return [
    centred(bold('BỘ GIÁO DỤC VÀ ĐÀO TẠO')),
    centred(bold(isGraduation ? 'TRƯỜNG ĐẠI HỌC SƯ PHẠM …' : 'ĐẠI HỌC …')),
    isGraduation ? centred(bold('KHOA TOÁN')) : '',
    EMPTY.repeat(3),
    centred(AUTHOR.toUpperCase()),
    EMPTY.repeat(2),
    centredHeading('TÊN ĐỀ TÀI'),
    EMPTY,
    centred(bold(KIND_LINES[kind])),
    centred(isGraduation ? 'Ngành: Sư phạm Toán học' : 'Chuyên ngành: Toán giải tích – Mã số: 8460102'),
    EMPTY.repeat(2),
    atRight(`Người hướng dẫn: ${isGraduation ? 'TS.' : 'PGS.TS.'} ${SUPERVISOR}`),
    isGraduation ? atRight(`Sinh viên thực hiện: ${AUTHOR} – Lớp: ……`) : '',
    EMPTY.repeat(3),
    centred(italic(`……, năm ${new Date().getFullYear()}`)),
    PAGE_BREAK,
  ].join('')
}

const FOREWORD: readonly (readonly [string, string])[] = [
  ['1. Lý do chọn đề tài', 'Trình bày tính cấp thiết, ý nghĩa khoa học và thực tiễn của đề tài.'],
  ['2. Mục đích nghiên cứu', 'Nêu mục đích và nhiệm vụ nghiên cứu.'],
  ['3. Đối tượng và phạm vi nghiên cứu', 'Đối tượng: … Phạm vi: …'],
  ['4. Phương pháp nghiên cứu', 'Thu thập, phân tích, tổng hợp tài liệu; sử dụng công cụ của giải tích hàm.'],
]
const OUTLINE =
  'Ngoài phần mở đầu, kết luận và tài liệu tham khảo, nội dung gồm ba chương: Chương 1. Kiến thức chuẩn bị; Chương 2. Kết quả chính; Chương 3. Ứng dụng.'

const frontMatter = (isMaster: boolean): readonly EditorHtml[] => [
  ...(isMaster
    ? [
        centredHeading('LỜI CAM ĐOAN') +
          paragraphHtml(
            `Tôi xin cam đoan luận văn này là công trình nghiên cứu của riêng tôi, được thực hiện dưới sự hướng dẫn của PGS.TS. ${SUPERVISOR}. Các kết quả nêu trong luận văn là trung thực; tài liệu tham khảo được trích dẫn đầy đủ.`,
          ) +
          atRight(italic('Tác giả luận văn')) +
          '<p></p><p></p><p></p>' +
          atRight(AUTHOR),
      ]
    : []),
  centredHeading('LỜI CẢM ƠN') +
    paragraphHtml(
      isMaster
        ? 'Tôi xin chân thành cảm ơn người hướng dẫn, các thầy cô trong khoa, gia đình và bạn bè đã giúp đỡ tôi hoàn thành luận văn này.'
        : 'Em xin bày tỏ lòng biết ơn sâu sắc tới thầy hướng dẫn, các thầy cô trong khoa, gia đình và bạn bè đã giúp đỡ em hoàn thành khóa luận này.',
    ),
  // LaTeX fills it, and so does Word: References → Table of Contents. A note about that was printed in the PDF.
  `${centredHeading('MỤC LỤC')}<p></p>`,
  centredHeading('DANH MỤC KÝ HIỆU') +
    tableHtml([
      [mathInlineHtml('\\mathbb{N},\\ \\mathbb{R},\\ \\mathbb{C}'), 'tập số tự nhiên, số thực, số phức'],
      [mathInlineHtml('C[a,b]'), words('không gian các hàm liên tục trên $[a,b]$')],
      [mathInlineHtml('\\|\\cdot\\|'), 'chuẩn'],
    ]),
  centredHeading('MỞ ĐẦU') +
    FOREWORD.map(([title, text]) => heading(3, title) + paragraphHtml(text)).join('') +
    (isMaster
      ? heading(3, '5. Ý nghĩa khoa học và thực tiễn') +
        paragraphHtml('Đóng góp mới của luận văn: …') +
        heading(3, '6. Cấu trúc của luận văn')
      : heading(3, '5. Bố cục khóa luận')) +
    paragraphHtml(OUTLINE),
]

const CHAPTERS: readonly EditorHtml[] = [
  [
    heading(1, 'Chương 1. KIẾN THỨC CHUẨN BỊ'),
    paragraphHtml('Chương này nhắc lại các khái niệm và kết quả được dùng trong những chương sau.'),
    heading(2, '1.1. Không gian metric'),
    paragraphHtml(
      `${bold('Định nghĩa 1.1.')} Cho tập $X\\ne\\varnothing$. Hàm $d:X\\times X\\to\\mathbb{R}$ được gọi là một ${italic('metric')} trên $X$ nếu với mọi $x,y,z\\in X$:`,
    ),
    paragraphHtml('(i) $d(x,y)\\ge 0$; $d(x,y)=0$ khi và chỉ khi $x=y$;'),
    paragraphHtml('(ii) $d(x,y)=d(y,x)$;'),
    paragraphHtml('(iii) $d(x,z)\\le d(x,y)+d(y,z)$.'),
    paragraphHtml(`${bold('Ví dụ 1.2.')} Trên $\\mathbb{R}^n$ ta có metric Euclid`),
    mathBlockHtml('d(x,y)=\\sqrt{\\sum_{i=1}^{n}(x_i-y_i)^2}.'),
    heading(2, '1.2. Nguyên lý ánh xạ co'),
    `<p>${bold('Định lý 1.3 (Banach).')} ${italic('Cho $(X,d)$ là không gian metric đầy đủ và $T:X\\to X$ là ánh xạ co với hệ số $k\\in[0,1)$. Khi đó $T$ có duy nhất một điểm bất động.')}</p>`,
    `<p>${italic('Chứng minh.')} ${words('Lấy $x_0\\in X$ và đặt $x_{n+1}=Tx_n$. Ta có')}</p>`,
    mathBlockHtml('d(x_{n+1},x_n)\\le k^n d(x_1,x_0),\\qquad (1.1)'),
    paragraphHtml(
      'nên $(x_n)$ là dãy Cauchy và hội tụ về $x^*\\in X$. Vì $T$ liên tục nên $Tx^*=x^*$; tính duy nhất suy ra từ $k<1$. □',
    ),
  ].join(''),
  [
    heading(1, 'Chương 2. KẾT QUẢ CHÍNH'),
    heading(2, '2.1. Đặt bài toán'),
    paragraphHtml('Xét phương trình tích phân'),
    mathBlockHtml('u(t)=f(t)+\\lambda\\int_a^b K(t,s)\\,u(s)\\,ds,\\qquad t\\in[a,b].'),
    `<p>${bold('Bổ đề 2.1.')} ${italic('Nếu $K$ liên tục trên $[a,b]\\times[a,b]$ thì toán tử tích phân tương ứng biến $C[a,b]$ vào chính nó.')}</p>`,
    `<p>${bold('Định lý 2.2.')} ${italic('Nếu $|\\lambda|\\,(b-a)\\max|K|<1$ thì phương trình có duy nhất một nghiệm trong $C[a,b]$.')}</p>`,
  ].join(''),
  [
    heading(1, 'Chương 3. ỨNG DỤNG'),
    heading(2, '3.1. Ví dụ số'),
    paragraphHtml(`${bold('Ví dụ 3.1.')} Áp dụng kết quả của Chương 2 cho $K(t,s)=ts$ trên $[0,1]$: …`),
  ].join(''),
]

const CONCLUSION =
  centredHeading('KẾT LUẬN') +
  paragraphHtml('Tóm tắt các kết quả đạt được: …') +
  paragraphHtml('Hướng nghiên cứu tiếp theo: …')

const REFERENCES =
  centredHeading('TÀI LIỆU THAM KHẢO') +
  paragraphHtml(`[1] Lê Minh Khải (2019), ${italic('Hàm thực và giải tích hàm')}, NXB Sao Mai, Hà Nội.`) +
  paragraphHtml(
    `[2] J. Marlow (2012), ${italic('A First Course in Functional Analysis')}, Northgate Press, London.`,
  ) +
  paragraphHtml(
    `[3] E. Thornby (2016), ${italic('Fixed Points and Integral Equations')}, Northgate Press, London.`,
  )

/** Front matter, three chapters, conclusion and references, each on a new page. */
const thesisBodyHtml = (kind: Kind): EditorHtml =>
  [...frontMatter(kind === 'ths'), ...CHAPTERS, CONCLUSION, REFERENCES].join(PAGE_BREAK)

const PROPOSAL =
  [
    '1. Lý do chọn đề tài',
    '2. Tổng quan tình hình nghiên cứu',
    '3. Mục tiêu nghiên cứu',
    '4. Đối tượng, phạm vi nghiên cứu',
    '5. Phương pháp nghiên cứu',
  ]
    .map((title) => heading(2, title) + paragraphHtml('…'))
    .join('') +
  heading(2, '6. Nội dung dự kiến') +
  ['Chương 1. Kiến thức chuẩn bị', 'Chương 2. Kết quả chính', 'Chương 3. Ứng dụng']
    .map(paragraphHtml)
    .join('') +
  heading(2, '7. Kế hoạch thực hiện') +
  tableHtml([
    [bold('Thời gian'), bold('Nội dung công việc')],
    ['Tháng 1–2', 'Thu thập tài liệu, viết chương 1'],
    ['Tháng 3–5', 'Nghiên cứu, viết chương 2, 3'],
    ['Tháng 6', 'Hoàn thiện, nộp luận văn'],
  ]) +
  heading(2, '8. Tài liệu tham khảo') +
  paragraphHtml('[1] …')

export const TYPED_THESES: readonly TypedThesis[] = [
  {
    id: 'kl-word',
    icon: 'student',
    name: 'Khóa luận tốt nghiệp',
    desc: 'Soạn như Word: bìa, lời cảm ơn, mục lục, mở đầu, 3 chương, kết luận, tài liệu tham khảo',
    html: () => thesisCoverHtml('kl') + thesisBodyHtml('kl'),
  },
  {
    id: 'ths-word',
    icon: 'school',
    name: 'Luận văn Thạc sĩ',
    desc: 'Soạn như Word: bìa, lời cam đoan, lời cảm ơn, mục lục, mở đầu 6 mục, 3 chương…',
    html: () => thesisCoverHtml('ths') + thesisBodyHtml('ths'),
  },
  {
    id: 'dc-word',
    icon: 'lesson',
    name: 'Đề cương luận văn',
    desc: 'Lý do chọn đề tài, mục tiêu, nội dung dự kiến, kế hoạch thực hiện',
    html: () => thesisCoverHtml('dc') + PROPOSAL,
  },
]

export const LATEX_THESES: readonly LatexThesis[] = [
  {
    id: 'kl-tex',
    icon: 'student',
    name: 'Khóa luận tốt nghiệp (LaTeX)',
    desc: 'Chuẩn LaTeX: report, chương “CHƯƠNG 1”, định lý đánh số theo chương, mục lục tự động',
    latex: 'khoa-luan',
  },
  {
    id: 'ths-tex',
    icon: 'school',
    name: 'Luận văn Thạc sĩ (LaTeX)',
    desc: 'Bìa chính + bìa phụ, lời cam đoan, mục lục tự động, thebibliography',
    latex: 'luan-van-ths',
  },
  {
    id: 'tl-tex',
    icon: 'papers',
    name: 'Tiểu luận / báo cáo (LaTeX)',
    desc: 'Bài tập lớn, báo cáo môn học – gọn một file',
    latex: 'tieu-luan',
  },
]
