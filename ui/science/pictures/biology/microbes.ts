import { around, bubbles, liquid, stopper } from '../kit/glass'
import { blob, CELL, NUCLEUS } from '../kit/life'
import {
  area,
  arrow,
  box,
  circle,
  inked,
  line,
  oval,
  PALE,
  type Spot,
  STEEL,
  shape,
  soft,
  THIN,
  turned,
} from '../kit/lines'
import { label, leader } from '../kit/names'
import { picturesOf } from '../kit/sketch'

const bottleWall = (x: number): Spot[] =>
  around(x, [
    [14, 104],
    [14, 122],
    ...soft([
      [14, 126],
      [34, 148],
      [36, 166],
    ]),
    [36, 246],
    [32, 250],
  ])

const jarWall = (x: number): Spot[] =>
  around(x, [
    [46, 30],
    [46, 46],
    ...soft([
      [46, 48],
      [66, 62],
      [68, 78],
    ]),
    [68, 196],
    [64, 200],
  ])

const seeds = (x: number, y: number, isAlive: boolean): string =>
  [-26, -13, 0, 13, 26]
    .map(
      (away, i) =>
        oval(x + away, y - (i % 2) * 5, 7, 5, '#d6b98c', 20) +
        (isAlive ? shape(`M${x + away} ${y - 5 - (i % 2) * 5}q-2 -8 4 -12`, 'none', 2) : ''),
    )
    .join('')

/** A wall that keeps its shape, and the living cell within it. */
const plantCell = (x: number, cell: Spot[], vacuole: Spot[]): string =>
  box(x - 62, 20, 124, 96, '#bbf7d0', 12, 2.4) +
  box(x - 56, 26, 112, 84, '#fff', 8, THIN) +
  area(cell, CELL) +
  area(vacuole, '#bfdbfe', THIN)

const filling = (x: number, half: number, high: number): Spot[] =>
  soft(
    [
      [x - half, 68 - high + 6],
      [x - half + 6, 68 - high],
      [x, 68 - high],
      [x + half - 6, 68 - high],
      [x + half, 68 - high + 6],
      [x + half, 68],
      [x + half, 68 + high - 6],
      [x + half - 6, 68 + high],
      [x, 68 + high],
      [x - half + 6, 68 + high],
      [x - half, 68 + high - 6],
      [x - half, 68],
    ],
    true,
  )

/** An enzyme with a place into which exactly its substrate fits. */
const enzyme = (x: number, y: number): string =>
  area(
    [
      ...soft([
        [x - 46, y],
        [x - 52, y + 34],
        [x - 20, y + 62],
        [x + 24, y + 60],
        [x + 52, y + 32],
        [x + 46, y],
      ]),
      [x + 24, y],
      [x + 24, y + 20],
      [x, y + 8],
      [x - 24, y + 20],
      [x - 24, y],
    ],
    '#c4b5fd',
  )
const halfSubstrate = (x: number, y: number, way: number): string =>
  area(
    [
      [x, y - 16],
      [x + way * 24, y - 16],
      [x + way * 24, y + 20],
      [x, y + 8],
    ],
    '#fdba74',
  )

export const MICROBES = picturesOf('sinh', 'Vi sinh – Thí nghiệm', [
  {
    id: 's-virus',
    lop: '6-10',
    name: 'Cấu tạo virus (phage và virus có vỏ ngoài)',
    kw: 'virus phage vo capsid loi',
    size: [526, 256],
    draw: () =>
      area(
        [
          [100, 14],
          [134, 34],
          [134, 72],
          [100, 92],
          [66, 72],
          [66, 34],
        ],
        '#fde68a',
      ) +
      shape(
        soft([
          [100, 84],
          [88, 72],
          [110, 66],
          [86, 56],
          [114, 48],
          [88, 40],
          [106, 28],
        ]),
        'none',
        2,
      ) +
      box(92, 92, 16, 84, '#fdba74') +
      Array.from({ length: 9 }, (_, i) => line(92, 101 + 8.4 * i, 108, 101 + 8.4 * i, THIN)).join('') +
      box(82, 176, 36, 8, STEEL) +
      shape('M84 180L50 140L26 214M116 180L150 140L174 214M92 184L80 214M108 184L120 214', 'none', 2) +
      Array.from({ length: 18 }, (_, i) =>
        turned(20 * i, 330, 110, line(330, 44, 330, 32, 2) + circle(330, 29, 3.4, '#f87171')),
      ).join('') +
      circle(330, 110, 66, '#dbeafe', 2.2) +
      area(
        Array.from(
          { length: 6 },
          (_, i): Spot => [330 + 42 * Math.sin((i * Math.PI) / 3), 110 - 42 * Math.cos((i * Math.PI) / 3)],
        ),
        '#fde68a',
      ) +
      shape(
        soft([
          [312, 92],
          [330, 84],
          [344, 98],
          [320, 108],
          [344, 118],
          [322, 130],
          [338, 136],
        ]),
        'none',
        2,
      ) +
      leader(108, 46, 164, 30, 'DNA') +
      leader(130, 66, 164, 66, 'đầu') +
      leader(106, 116, 164, 102, 'đuôi') +
      leader(171, 204, 186, 190, 'sợi đuôi') +
      leader(391, 84, 414, 60, 'gai\nglycoprotein') +
      leader(392, 126, 414, 132, 'vỏ ngoài') +
      leader(362, 130, 414, 166, 'capsid') +
      leader(336, 132, 352, 200, 'lõi nucleic acid') +
      label('Phage', 100, 246) +
      label('Virus có vỏ ngoài', 330, 246),
  },
  {
    id: 's-kinh-hien-vi',
    lop: '6-10',
    name: 'Kính hiển vi quang học',
    kw: 'kinh hien vi thi kinh vat kinh mam kinh',
    size: [380, 310],
    draw: () =>
      shape('M186 92Q272 104 262 200Q258 244 226 262L208 250Q236 226 236 196Q238 136 186 122Z', '#94a3b8') +
      shape('M96 296H276V280Q250 262 210 262H150Q108 264 96 280Z', '#64748b') +
      box(148, 44, 38, 86, PALE) +
      box(152, 18, 30, 26, '#334155', 3) +
      box(140, 130, 54, 12, STEEL, 5) +
      box(156, 142, 22, 34, '#e2e8f0') +
      box(161, 176, 12, 8, '#334155') +
      turned(34, 146, 140, box(139, 140, 14, 26, '#e2e8f0')) +
      area(
        [
          [112, 200],
          [157, 200],
          [157, 210],
          [112, 210],
        ],
        '#334155',
      ) +
      area(
        [
          [177, 200],
          [244, 200],
          [244, 210],
          [177, 210],
        ],
        '#334155',
      ) +
      line(140, 197, 194, 197, 3) +
      box(152, 240, 30, 22, '#fef08a', 4) +
      inked('#f59e0b', arrow(167, 236, 167, 213, 2)) +
      circle(252, 172, 13, PALE) +
      circle(247, 214, 8, PALE) +
      leader(156, 28, 112, 28, 'thị kính') +
      leader(152, 78, 112, 72, 'ống kính') +
      leader(144, 136, 112, 116, 'đĩa quay') +
      leader(140, 156, 112, 154, 'vật kính') +
      leader(118, 205, 96, 198, 'bàn kính') +
      leader(156, 250, 96, 240, 'đèn') +
      leader(222, 116, 284, 92, 'thân kính') +
      leader(260, 172, 284, 164, 'ốc to') +
      leader(253, 214, 284, 210, 'ốc nhỏ') +
      leader(262, 286, 294, 270, 'chân kính'),
  },
  {
    id: 's-enzyme',
    lop: '10',
    name: 'Cơ chế tác động của enzyme (ổ khóa – chìa khóa)',
    kw: 'enzyme co chat trung tam hoat dong',
    size: [480, 206],
    draw: () =>
      enzyme(66, 88) +
      halfSubstrate(66, 42, -1) +
      halfSubstrate(66, 42, 1) +
      arrow(132, 112, 168, 112, 2) +
      enzyme(234, 88) +
      halfSubstrate(234, 88, -1) +
      halfSubstrate(234, 88, 1) +
      arrow(300, 112, 336, 112, 2) +
      enzyme(406, 88) +
      turned(-14, 372, 40, halfSubstrate(386, 40, -1)) +
      turned(14, 440, 40, halfSubstrate(426, 40, 1)) +
      label('cơ chất', 66, 18) +
      label('sản phẩm', 406, 14) +
      label('enzyme', 66, 174) +
      leader(66, 98, 112, 66, 'trung tâm\nhoạt động') +
      label('enzyme + cơ chất', 234, 174) +
      label('enzyme\nnhư ban đầu', 406, 174),
  },
  {
    id: 's-tham-thau',
    lop: '10',
    name: 'Thí nghiệm thẩm thấu (co nguyên sinh)',
    kw: 'tham thau co nguyen sinh uu truong nhuoc truong',
    size: [474, 206],
    draw: () =>
      plantCell(78, blob(78, 68, 38, 28, 0.06, 1), blob(80, 68, 22, 15, 0.05)) +
      plantCell(235, filling(235, 55, 41), blob(235, 68, 36, 27, 0.03)) +
      plantCell(392, filling(392, 55.5, 41.5), filling(392, 50, 36)) +
      circle(52, 62, 5, NUCLEUS, THIN) +
      circle(190, 60, 6, NUCLEUS, THIN) +
      inked(
        '#1d4ed8',
        arrow(92, 68, 150, 68, 2.2) +
          arrow(246, 60, 306, 60, 2.2) +
          arrow(306, 78, 246, 78, 2.2) +
          arrow(464, 68, 408, 68, 2.2),
      ) +
      label('ưu trương:\ntế bào co lại', 78, 148) +
      label('đẳng trương:\ntế bào bình thường', 235, 148) +
      label('nhược trương:\ntế bào trương lên', 392, 148) +
      label('Mũi tên: nước thấm qua màng', 235, 198),
  },
  {
    id: 's-len-men',
    lop: '10',
    name: 'Thí nghiệm lên men (nấm men + đường → CO₂)',
    kw: 'len men ruou nam men co2 bong bay',
    size: [420, 296],
    draw: ({ c }) =>
      liquid(bottleWall(70), 186, c) +
      bubbles([50, 236], [62, 222], [78, 240], [90, 226], [54, 204], [84, 204], [70, 194]) +
      shape(bottleWall(70)) +
      area(
        [
          ...soft([
            [54, 116],
            [56, 98],
            [26, 70],
            [28, 26],
            [70, 8],
            [112, 26],
            [114, 70],
            [84, 98],
            [86, 116],
          ]),
        ],
        '#fca5a5',
      ) +
      liquid(bottleWall(340), 186, c) +
      shape(bottleWall(340)) +
      area(
        soft([
          [324, 116],
          [326, 96],
          [318, 84],
          [292, 92],
          [280, 116],
          [288, 120],
          [302, 104],
          [320, 100],
          [342, 90],
          [356, 98],
          [356, 116],
        ]),
        '#fca5a5',
      ) +
      leader(80, 50, 136, 36, 'khí CO₂') +
      leader(92, 214, 136, 200, 'nấm men +\nnước đường') +
      leader(320, 224, 284, 240, 'nấm men +\nnước') +
      label('Có đường', 70, 282) +
      label('Không có đường', 340, 282),
  },
  {
    id: 's-ho-hap-tb',
    lop: '7-10',
    name: 'Thí nghiệm hô hấp ở hạt nảy mầm (nước vôi trong vẩn đục)',
    kw: 'ho hap hat nay mam nuoc voi trong co2',
    size: [440, 262],
    draw: () =>
      [100, 340]
        .map((x, i) => {
          const cup: Spot[] = [
            [x + 14, 150],
            [x + 16, 194],
            [x + 52, 194],
            [x + 54, 150],
          ]
          return (
            shape(jarWall(x)) +
            stopper(x, 30, 90) +
            area(blob(x - 26, 186, 34, 10, 0.08), '#f8fafc', THIN) +
            seeds(x - 28, 174, !i) +
            liquid(cup, 164, i ? '#f0f9ff' : '#cbd5e1') +
            shape(cup)
          )
        })
        .join('') +
      leader(76, 168, 92, 110, 'hạt nảy mầm') +
      leader(140, 178, 184, 150, 'nước vôi\nvẩn đục') +
      leader(316, 168, 332, 110, 'hạt đã luộc') +
      leader(362, 182, 262, 216, 'nước vôi\nvẫn trong') +
      label('A', 100, 226) +
      label('B', 340, 226) +
      label('Hạt hô hấp thải ra CO₂', 220, 254),
  },
])
