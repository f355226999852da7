import { openScreen } from '../app'
import type { Command } from './command'

export const sheets = {
  grade: {
    id: 'sheetGrading',
    title: 'Chấm phiếu trắc nghiệm bằng ảnh: in phiếu, chụp, ra điểm',
    label: 'Chấm phiếu',
    icon: 'gradeSheets',
    key: 'Alt+G',
    feature: 'online',
    run: (app) => openScreen(app, 'sheetGrading'),
  },
} satisfies Record<string, Command>
