import { openScreen } from '../app'
import { setZoom } from '../zoom'
import type { Command } from './command'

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
  guide: {
    id: 'guide',
    title: 'Bảng phím tắt và gõ tắt',
    label: 'Phím tắt',
    icon: 'keyboard',
    key: 'F1',
    run: (app) => openScreen(app, 'guide'),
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
