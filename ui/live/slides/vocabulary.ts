import type { Entry, Transition } from './deck'

export const STICKERS = [
  ...'✅❌⭐💡❓❗📌🎯',
  '✏️',
  ...'📐📏🧮📊📈🔍🏆👍👏🎉🔥⏰📝📚🧠😀🤔😮👉',
  '⚠️',
  ...'💯🥇🎓',
]

export const HIGHLIGHTS = [
  { name: 'Ghi nhớ', ground: '#fef3c7', color: '#92400e' },
  { name: 'Chú ý', ground: '#fee2e2', color: '#991b1b' },
  { name: 'Kết luận', ground: '#dcfce7', color: '#166534' },
  { name: 'Định nghĩa', ground: '#dbeafe', color: '#1e40af' },
]

export const FORMULAS: readonly [name: string, latex: string][] = [
  ['Phân số', '\\dfrac{a}{b}'],
  ['Căn', '\\sqrt{x}'],
  ['Lũy thừa', 'x^{2}'],
  ['Nghiệm bậc 2', 'x=\\dfrac{-b\\pm\\sqrt{\\Delta}}{2a}'],
  ['Đạo hàm', "f'(x)=\\lim\\limits_{h\\to 0}\\dfrac{f(x+h)-f(x)}{h}"],
  ['Tích phân', '\\int_{a}^{b} f(x)\\,dx=F(b)-F(a)'],
  ['Vectơ', '\\overrightarrow{AB}=(x_B-x_A;\\,y_B-y_A)'],
  ['Hệ phương trình', '\\begin{cases}x+y=3\\\\x-y=1\\end{cases}'],
  ['Lượng giác', '\\sin^2x+\\cos^2x=1'],
  ['Logarit', '\\log_a(bc)=\\log_a b+\\log_a c'],
  ['Tổng', '\\sum_{k=1}^{n} k=\\dfrac{n(n+1)}{2}'],
  ['Pytago', 'BC^2=AB^2+AC^2'],
]

export const FONTS: readonly [name: string, family: string][] = [
  ['Inter', "'Inter','Segoe UI',sans-serif"],
  ['Segoe UI', "'Segoe UI',sans-serif"],
  ['Times New Roman', "'Times New Roman',serif"],
  ['Cambria', 'Cambria,serif'],
  ['Georgia', 'Georgia,serif'],
  ['Arial', 'Arial,sans-serif'],
  ['Verdana', 'Verdana,sans-serif'],
  ['Trebuchet', "'Trebuchet MS',sans-serif"],
  ['Comic Sans', "'Comic Sans MS',cursive"],
  ['Consolas', 'Consolas,monospace'],
]

export const COLOURS = [
  '#0f172a',
  '#334155',
  '#64748b',
  '#ffffff',
  '#ef4444',
  '#f97316',
  '#f59e0b',
  '#eab308',
  '#22c55e',
  '#10b981',
  '#06b6d4',
  '#3b82f6',
  '#6366f1',
  '#8b5cf6',
  '#d946ef',
  '#ec4899',
]

export const TEXT_GROUNDS = ['#fef3c7', '#fee2e2', '#dcfce7', '#dbeafe', '#ede9fe', '#ffffff', '#0f172a']

export const GROUNDS: readonly [name: string, css: string][] = [
  ['Trắng', '#ffffff'],
  ['Kem', '#fffbeb'],
  ['Xanh nhạt', '#eff6ff'],
  ['Hồng nhạt', '#fdf2f8'],
  ['Xanh lá nhạt', '#f0fdf4'],
  ['Xám nhạt', '#f1f5f9'],
  ['Đen', '#0f172a'],
  ['Bảng xanh', 'radial-gradient(ellipse at 30% 20%,#2f4a3d,#172e25)'],
  ['Hoàng hôn', 'linear-gradient(135deg,#f97316,#db2777)'],
  ['Biển', 'linear-gradient(135deg,#0ea5e9,#6366f1)'],
  ['Tím mộng', 'linear-gradient(135deg,#a855f7,#ec4899)'],
  ['Lá non', 'linear-gradient(135deg,#bbf7d0,#a7f3d0 40%,#99f6e4)'],
  ['Đêm sao', 'radial-gradient(circle at 20% 10%,#312e81,#020617 70%)'],
  [
    'Kẻ ô',
    'linear-gradient(#e7ecf3 1px,transparent 0) 0 0/32px 32px,linear-gradient(90deg,#e7ecf3 1px,transparent 0) 0 0/32px 32px,#fffdf6',
  ],
  ['Chấm bi', 'radial-gradient(#cbd5e1 1.5px,transparent 1.6px) 0 0/24px 24px,#ffffff'],
  ['Dòng kẻ', 'linear-gradient(#dbeafe 1px,transparent 0) 0 0/40px 40px,#ffffff'],
]

export const TRANSITIONS: readonly [Transition, string][] = [
  ['none', 'Không'],
  ['fade', 'Mờ dần'],
  ['slide', 'Trượt'],
  ['zoom', 'Phóng to'],
  ['flip', 'Lật'],
  ['cover', 'Che phủ'],
]

export const ENTRIES: readonly [Entry, string][] = [
  ['fade', 'Hiện dần'],
  ['up', 'Bay lên'],
  ['left', 'Trượt vào'],
  ['zoom', 'Phóng to'],
  ['pop', 'Nảy'],
  ['wipe', 'Quét'],
]
