import { openScreen } from '../app'
import type { Command } from './command'

export const office = {
  spreadsheet: {
    id: 'sheet',
    title: 'Bảng tính',
    icon: 'table',
    feature: ['office', 'teacher'],
    door: 'office',
    order: 1,
    use: 'sổ điểm, bảng lương, thu học phí; gõ tiếng Việt là làm',
    screen: 'spreadsheet',
    run: (app) => openScreen(app, 'spreadsheet'),
  },
  forms: {
    id: 'forms',
    title: 'Biểu mẫu văn bản',
    icon: 'form',
    feature: ['office', 'teacher'],
    door: 'office',
    order: 2,
    use: 'quyết định, công văn, biên bản, phiếu thu, đơn từ soạn sẵn',
    screen: 'forms',
    run: (app) => openScreen(app, 'forms'),
  },
  cashBook: {
    id: 'cashBook',
    title: 'Sổ thu chi',
    icon: 'fees',
    feature: ['office', 'teacher'],
    door: 'office',
    order: 3,
    use: 'thu quỹ lớp, chi tiền điện, in phiếu thu phiếu chi',
    screen: 'cashBook',
    run: (app) => openScreen(app, 'cashBook'),
  },
  accounting: {
    id: 'accounting',
    title: 'Kế toán',
    icon: 'books',
    feature: 'office',
    door: 'office',
    order: 4,
    use: 'nhập nghiệp vụ, tự định khoản, sổ sách, báo cáo tài chính; dữ liệu mã hóa',
    screen: 'accounting',
    run: (app) => openScreen(app, 'accounting'),
  },
} satisfies Record<string, Command>
