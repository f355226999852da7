import { HANDS, SHAPES, THINGS } from './board/tools'
import { PLAYER_TOOLS } from './slides/PlayerBar'

interface NamedKey {
  key?: string
  name: string
}

/** The keys before a class, as the guide of all keys shows them. */
export const LESSON_KEYS: readonly { name: string; keys: readonly NamedKey[] }[] = [
  {
    name: 'Khi dạy học',
    keys: [...HANDS, ...SHAPES, ...THINGS, { key: '← →', name: 'Câu trước, câu sau' }],
  },
  {
    name: 'Khi trình chiếu',
    keys: [
      { key: '← →', name: 'Lùi, tiếp' },
      ...PLAYER_TOOLS,
      { key: 'E', name: 'Xóa hết nét trên trang' },
      { key: 'G', name: 'Xem tất cả trang' },
      { key: 'T', name: 'Đồng hồ đếm ngược' },
      { key: 'D', name: 'Dò bài' },
      { key: 'N', name: 'Hoạt động nhóm' },
      { key: 'M', name: 'Mô phỏng' },
      { key: 'B W', name: 'Màn hình đen, trắng' },
      { key: '+ -', name: 'Cỡ chữ' },
    ],
  },
]
