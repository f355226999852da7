import type { Direction } from '../../editor/document/lines'
import { openScreen } from '../app'
import { goToPage } from '../text/pages'
import { setZoom } from '../zoom'
import type { Command, DocumentCommand } from './command'

const page = (key: string, title: string, way: Direction, extend = false): DocumentCommand => ({
  id: key,
  title,
  key,
  inText: true,
  run: (app) => goToPage(app, way, extend),
})

export const view = {
  find: {
    id: 'find',
    title: 'Tìm trong tài liệu',
    label: 'Tìm',
    icon: 'search',
    key: 'Ctrl+F',
    run: ({ state }) => state.set({ find: 'find' }),
  },
  replace: {
    id: 'replace',
    title: 'Tìm và thay thế',
    label: 'Thay thế',
    icon: 'replace',
    key: 'Ctrl+H',
    run: ({ state }) => state.set({ find: 'replace' }),
  },
  nextPage: page('Ctrl+PageDown', 'Đến đầu trang sau', 1),
  previousPage: page('Ctrl+PageUp', 'Đến đầu trang trước', -1),
  selectPage: page('Ctrl+Shift+PageDown', 'Chọn chữ đến đầu trang sau', 1, true),
  selectPageBack: page('Ctrl+Shift+PageUp', 'Chọn chữ đến đầu trang trước', -1, true),
  guide: {
    id: 'guide',
    title: 'Bảng phím tắt và gõ tắt',
    label: 'Phím tắt',
    icon: 'keyboard',
    key: 'F1',
    run: (app) => openScreen(app, 'guide'),
  },
  assistant: {
    id: 'assistant',
    title: 'Trợ lý: hỏi cách làm, giải toán, bốc câu từ Kho đề',
    label: 'Trợ lý',
    icon: 'help',
    key: 'F2',
    feature: ['exam', 'office', 'latex'],
    run: (app) => openScreen(app, 'assistant', {}),
  },
  zoomIn: {
    id: 'zoomIn',
    title: 'Phóng to trang',
    icon: 'plus',
    key: 'Ctrl++',
    run: ({ state }) => setZoom(state, state.get().zoom + 10),
  },
  zoomOut: {
    id: 'zoomOut',
    title: 'Thu nhỏ trang',
    icon: 'minus',
    key: 'Ctrl+-',
    run: ({ state }) => setZoom(state, state.get().zoom - 10),
  },
  zoomReset: {
    id: 'zoomReset',
    title: 'Trang về cỡ thật (100%)',
    key: 'Ctrl+0',
    run: ({ state }) => setZoom(state, 100),
  },
} satisfies Record<string, Command>
