import { platformApi } from '../../shell/platformApi'
import { openScreen } from '../app'
import { saveDocument } from '../files/examSet'
import { exportLatex, exportPdf, exportWord, printDocument } from '../files/exports'
import { chooseAndOpen } from '../files/opening'
import { savePlainly } from '../files/saving'
import { newDocument } from '../home'
import type { Command } from './command'

export const file = {
  createDocument: {
    id: 'new',
    title: 'Tài liệu mới',
    icon: 'new',
    // A browser opens a window of its own with the usual one.
    key: platformApi.openLink ? 'Ctrl+N' : 'Alt+N',
    run: newDocument,
  },
  open: {
    id: 'open',
    title: 'Mở tài liệu hoặc file Word',
    label: 'Mở',
    icon: 'open',
    key: 'Ctrl+O',
    otherKeys: ['Ctrl+F12'],
    run: (app) => chooseAndOpen(app),
  },
  save: {
    id: 'save',
    title: 'Lưu',
    icon: 'save',
    key: 'Ctrl+S',
    otherKeys: ['Shift+F12'],
    run: saveDocument,
  },
  saveAs: {
    id: 'saveAs',
    title: 'Lưu thành file khác',
    icon: 'saveAs',
    key: 'F12',
    otherKeys: ['Ctrl+Shift+S'],
    run: (app) => savePlainly(app, 'a new file'),
  },
  toWord: { id: 'docx', title: 'Xuất Word', icon: 'docx', run: exportWord },
  toLatex: { id: 'tex', title: 'Xuất LaTeX', icon: 'sigma', feature: 'latex', run: exportLatex },
  latexStudio: {
    id: 'latex',
    title: 'Soạn LaTeX',
    icon: 'code',
    feature: 'latex',
    door: 'file',
    order: 1,
    use: 'mã bên trái, trang in bên phải; xong đưa sang Word hoặc trang soạn',
    screen: 'latexStudio',
    run: (app) => openScreen(app, 'latexStudio', {}),
  },
  toPdf: { id: 'pdf', title: 'Xuất PDF', icon: 'pdf', run: exportPdf },
  print: {
    id: 'print',
    title: 'In',
    icon: 'print',
    key: 'Ctrl+P',
    otherKeys: ['Ctrl+Shift+F12'],
    run: printDocument,
  },
  pageSetup: {
    id: 'pageSetup',
    title: 'Thiết lập trang: lề, cỡ chữ, giãn dòng',
    label: 'Thiết lập trang',
    icon: 'page',
    run: (app) => openScreen(app, 'pageSetup'),
  },
  watermark: {
    id: 'watermark',
    title: 'Logo bản quyền giữa trang',
    label: 'Logo bản quyền',
    icon: 'watermark',
    run: (app) => openScreen(app, 'watermark'),
  },
  role: {
    id: 'role',
    title: 'Đổi đối tượng sử dụng',
    icon: 'role',
    run: (app) => openScreen(app, 'role'),
  },
} satisfies Record<string, Command>
