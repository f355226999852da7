import type { IconName } from '../../common/Icon'
import { isAutoModelsOn, setAutoModels } from '../../editor/document/figureOffer'
import type { FunctionMode } from '../../figures/functionModel'
import { openScreen } from '../app'
import { NEW_FIGURE } from '../text/figures'
import type { Command, DocumentCommand } from './command'

const functionFigure = (
  mode: FunctionMode,
  title: string,
  label: string,
  icon: IconName,
): DocumentCommand => ({
  id: mode,
  title,
  label,
  icon,
  feature: 'mathModels',
  run: (app) => openScreen(app, 'function', { ...NEW_FIGURE, mode }),
})

export const figures = {
  variationTable: functionFigure(
    'variationTable',
    'Bảng biến thiên tự động: gõ hàm số, phần mềm lập bảng',
    'Bảng biến thiên',
    'variationTable',
  ),
  sign: functionFigure(
    'sign',
    'Bảng xét dấu tự động: gõ biểu thức, phần mềm xét dấu',
    'Bảng xét dấu',
    'signTable',
  ),
  graph: functionFigure('graph', 'Đồ thị hàm số: gõ hàm số, phần mềm vẽ', 'Đồ thị', 'graph'),
  solid: {
    id: 'solid',
    title: 'Hình chóp, lăng trụ, nón, trụ, cầu: dựng từ đề bài, xoay được',
    label: 'Hình không\u00a0gian',
    icon: 'solid',
    feature: 'mathModels',
    run: (app) => openScreen(app, 'solid', NEW_FIGURE),
  },
  figure: {
    id: 'figure',
    title: 'Tam giác, tứ giác, đường tròn, Oxyz, miền nghiệm, sơ đồ cây, biểu đồ: vẽ từ lời',
    label: 'Hình phẳng',
    icon: 'figure',
    feature: 'mathModels',
    run: (app) => openScreen(app, 'figure', NEW_FIGURE),
  },
  autoModels: {
    id: 'autoModels',
    title: 'Gợi ý hình theo đề: gõ xong câu hỏi, hình của câu hiện bên lề để chèn',
    label: 'Gợi ý hình',
    icon: 'auto',
    feature: 'mathModels',
    active: (state) => state.autoModels,
    run({ editor, state }) {
      setAutoModels(!state.get().autoModels)
      state.set({ autoModels: isAutoModelsOn() })
      editor.commands.dismissFigureOffer()
    },
  },
  library: {
    id: 'library',
    title: 'Xem các cách ra đề mà phần mềm tự vẽ được hình',
    label: 'Thư viện mẫu câu',
    icon: 'library',
    feature: 'mathModels',
    run: (app) => openScreen(app, 'library'),
  },
} satisfies Record<string, Command>
