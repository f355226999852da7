import { isAutoMathOn, setAutoMath } from '../../editor/math/autoMath'
import { openFormulaDialog, openQuickFormula } from '../text/formulas'
import type { Command } from './command'

export const math = {
  quick: {
    id: 'quickMath',
    title: 'Gõ công thức ngay tại con trỏ (hoặc gõ $)',
    label: 'Công thức',
    icon: 'formula',
    key: 'Alt+=',
    run: (app) => openQuickFormula(app),
  },
  dialog: {
    id: 'formula',
    title: 'Soạn công thức lớn với bảng ký hiệu',
    label: 'Soạn công thức',
    icon: 'sigma',
    key: 'Ctrl+Shift+M',
    run: openFormulaDialog,
  },
  autoMath: {
    id: 'autoMath',
    title: 'Tự nhận công thức khi gõ, ví dụ y=x^3-3x+1 rồi bấm phím cách',
    label: 'Tự nhận công thức',
    icon: 'auto',
    active: (state) => state.autoMath,
    run({ state }) {
      setAutoMath(!state.get().autoMath)
      state.set({ autoMath: isAutoMathOn() })
    },
  },
} satisfies Record<string, Command>
