import type { IconName } from '../../common/Icon'
import { openScreen } from '../app'
import type { ScreenArgs } from '../screenArgs'
import type { DocumentCommand } from './command'

const tool = (
  id: string,
  place: ScreenArgs['khtnLib'],
  title: string,
  label: string,
  icon: IconName,
): DocumentCommand => ({
  id,
  title,
  label,
  icon,
  feature: 'khtn',
  run: (app) => openScreen(app, 'khtnLib', place),
})

export const science = {
  equation: tool(
    'khtn',
    { tab: 'pthh' },
    'Phương trình hóa học: gõ các chất, phần mềm cân bằng',
    'Cân bằng PTHH',
    'balance',
  ),
  structure: tool(
    'structure',
    { tab: 've' },
    'Công thức cấu tạo: chọn chất hữu cơ, phần mềm vẽ',
    'Công thức cấu\u00a0tạo',
    'molecule',
  ),
  elements: tool(
    'elements',
    { tab: 'bth' },
    'Bảng tuần hoàn: tra nguyên tố, tính khối lượng mol',
    'Bảng tuần\u00a0hoàn',
    'atom',
  ),
  constants: tool(
    'constants',
    { tab: 'hangso' },
    'Hằng số – công thức: bấm để chèn vào bài',
    'Hằng số – công\u00a0thức',
    'sigma',
  ),
  pictures: tool(
    'labPictures',
    { tab: 'hinh' },
    'Hình thí nghiệm: dụng cụ, mạch điện, tế bào để chèn vào bài',
    'Hình thí\u00a0nghiệm',
    'science',
  ),
  cross: tool(
    'cross',
    { tab: 've', tool: 'pn' },
    'Lai – Đồ thị số liệu: khung Punnett, đồ thị từ bảng số đo',
    'Lai – Đồ\u00a0thị',
    'dna',
  ),
} satisfies Record<string, DocumentCommand>
