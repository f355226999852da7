import type { IconName } from '../../common/Icon'
import type { BoardGround } from '../ink/boardData'
import type { Tool } from '../ink/gestures'

export interface ToolButton {
  tool: Tool
  name: string
  icon: IconName
  key?: string
}

export const HANDS: readonly ToolButton[] = [
  { tool: 'type', name: 'Gõ chữ', icon: 'short', key: 'G' },
  { tool: 'select', name: 'Chọn', icon: 'select', key: 'C' },
  { tool: 'pen', name: 'Bút', icon: 'pen', key: 'B' },
  { tool: 'hl', name: 'Dạ quang', icon: 'highlight', key: 'D' },
]

export const SHAPES: readonly ToolButton[] = [
  { tool: 'line', name: 'Đường thẳng', icon: 'line', key: 'K' },
  { tool: 'arrow', name: 'Mũi tên', icon: 'arrow', key: 'M' },
  { tool: 'rect', name: 'Hình chữ nhật', icon: 'rectangle' },
  { tool: 'ellipse', name: 'Hình tròn / elip', icon: 'ellipse' },
]

export const THINGS: readonly ToolButton[] = [
  { tool: 'text', name: 'Chữ', icon: 'text', key: 'V' },
  { tool: 'math', name: 'Công thức', icon: 'formula', key: 'F' },
  { tool: 'eraser', name: 'Tẩy', icon: 'eraser', key: 'T' },
  { tool: 'laser', name: 'Laser', icon: 'laser', key: 'L' },
]

export const TOOL_KEYS = new Map([...HANDS, ...SHAPES, ...THINGS].map(({ key, tool }) => [key, tool]))

export const COLOURS = [
  ['#111111', 'Đen'],
  ['#d32f2f', 'Đỏ'],
  ['#1565c0', 'Xanh dương'],
  ['#2e7d32', 'Xanh lá'],
  ['#ef6c00', 'Cam'],
  ['#ffffff', 'Trắng'],
] as const

export const [[BLACK], [RED]] = COLOURS
export const WHITE = '#ffffff'

export const WIDTHS = [
  [2, 'Mảnh'],
  [4, 'Vừa'],
  [7, 'Đậm'],
] as const

export const GROUNDS: readonly [BoardGround, string][] = [
  ['trang', 'Trắng trơn'],
  ['oli', 'Kẻ ô li'],
  ['oVuong', 'Ô vuông (vẽ đồ thị)'],
  ['xanh', 'Bảng xanh – phấn trắng'],
]

/** White ink is chalk: elsewhere it couldn't be seen. */
export const seenOn = (colour: string, ground: BoardGround): string =>
  ground === 'xanh' ? (colour === BLACK ? WHITE : colour) : colour === WHITE ? BLACK : colour
