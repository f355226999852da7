import { openScreen } from '../app'
import type { Command } from './command'

export const sheets = {
  grade: {
    id: 'omr',
    title: 'Chấm phiếu',
    icon: 'gradeSheets',
    key: 'Alt+G',
    feature: 'online',
    door: 'tests',
    order: 3,
    use: 'in phiếu trắc nghiệm, chụp ảnh bài làm, ra điểm ngay',
    screen: 'sheetGrading',
    run: (app) => openScreen(app, 'sheetGrading'),
  },
} satisfies Record<string, Command>
