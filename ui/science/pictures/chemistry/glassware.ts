import { around, ballWall, basinWall, beakerWall, coneWall, stopper, tubeWall, vessel } from '../kit/glass'
import { area, box, line, type Spot, shape, soft, thin, WOOD } from '../kit/lines'
import { label, leader, letters } from '../kit/names'
import { burette, cylinder, layers, pearWall, TAP_BELOW_TOP, tap } from '../kit/scaled'
import { picturesOf } from '../kit/sketch'
import { flaskRing, sideArm } from '../kit/stills'

const flaskNeck: Spot[] = [
  [10, 26],
  [7, 29],
  [7, 112],
]

export const GLASSWARE = picturesOf('hoa', 'Dụng cụ', [
  {
    id: 'h-ong-nghiem',
    lop: '6-12',
    name: 'Ống nghiệm',
    size: [60, 150],
    draw: ({ c }) => vessel(tubeWall(30, 8, 134, 28), 104, c),
  },
  {
    id: 'h-kep-ong',
    lop: '6-12',
    name: 'Kẹp gỗ cặp ống nghiệm',
    size: [260, 150],
    draw: ({ c }) =>
      box(26, 54, 214, 8, WOOD, 2) +
      shape(tubeWall(50, 8, 134, 28), '#fff') +
      vessel(tubeWall(50, 8, 134, 28), 104, c) +
      box(26, 44, 214, 9, WOOD, 2) +
      line(120, 40, 120, 65, 3) +
      label('kẹp gỗ', 180, 88),
  },
  {
    id: 'h-gia-ong',
    lop: '6-12',
    name: 'Giá để ống nghiệm',
    size: [260, 170],
    draw: ({ c }) =>
      box(12, 42, 10, 110, WOOD) +
      box(238, 42, 10, 110, WOOD) +
      [110, 84, 122, 98].map((level, i) => vessel(tubeWall(55 + 50 * i, 14, 132, 26), level, c)).join('') +
      box(8, 52, 244, 12, WOOD, 2) +
      box(4, 146, 252, 14, WOOD, 2),
  },
  {
    id: 'h-coc',
    lop: '6-12',
    name: 'Cốc thủy tinh (cốc có mỏ)',
    size: [210, 136],
    draw: ({ c }) =>
      vessel(beakerWall(74, 12, 96, 114), 66, c) +
      [1, 2, 3, 4]
        .map(
          (i) =>
            thin(152, 126 - 20 * i, 170, 126 - 20 * i) +
            letters(50 * i, 176, 131 - 20 * i, { align: 'start' }),
        )
        .join('') +
      leader(70, 14, 40, 30, 'mỏ'),
  },
  {
    id: 'h-binh-tam-giac',
    lop: '8-12',
    name: 'Bình tam giác (bình nón)',
    size: [120, 138],
    draw: ({ c }) => vessel(coneWall(60, 8, 1.18), 102, c),
  },
  {
    id: 'h-binh-cau',
    lop: '8-12',
    name: 'Bình cầu đáy tròn',
    size: [120, 154],
    draw: ({ c }) => vessel(ballWall(60, 8, 42), 104, c) + flaskRing(60, 137),
  },
  {
    id: 'h-binh-cau-bang',
    lop: '8-12',
    name: 'Bình cầu đáy bằng',
    size: [120, 140],
    draw: ({ c }) => vessel(ballWall(60, 8, 42, true), 100, c),
  },
  {
    id: 'h-binh-cau-nhanh',
    lop: '10-12',
    name: 'Bình cầu có nhánh',
    size: [160, 154],
    draw: ({ c }) => vessel(ballWall(60, 8, 42), 104, c) + sideArm(60, 30, 80) + flaskRing(60, 137),
  },
  {
    id: 'h-binh-dinh-muc',
    lop: '10-12',
    name: 'Bình định mức',
    size: [190, 214],
    draw: ({ c }) =>
      vessel(
        around(56, [
          ...flaskNeck,
          ...soft([
            [7, 114],
            [14, 128],
            [34, 152],
            [40, 178],
            [30, 204],
          ]),
          [28, 206],
        ]),
        76,
        c,
      ) +
      stopper(56, 22, 14) +
      line(46, 76, 66, 76) +
      letters('100 mL', 56, 182) +
      leader(66, 76, 86, 76, 'vạch\nđịnh mức'),
  },
  {
    id: 'h-ong-dong',
    lop: '6-12',
    name: 'Ống đong chia vạch',
    size: [100, 214],
    draw: ({ c }) => cylinder(42, 60, c) + letters('mL', 84, 24),
  },
  {
    id: 'h-pipet',
    lop: '8-12',
    name: 'Pipet (ống hút nhỏ giọt)',
    size: [50, 206],
    draw: ({ c }) =>
      vessel(
        around(25, [
          [8, 56],
          [8, 140],
          [2.5, 166],
          [2, 182],
        ]),
        116,
        c,
      ) +
      area(
        around(
          25,
          soft([
            [9, 64],
            [9, 54],
            [15, 40],
            [15, 20],
            [0, 7],
          ]),
        ),
        '#fca5a5',
      ) +
      area(
        soft(
          [
            [25, 187],
            [29, 196],
            [25, 201],
            [21, 196],
          ],
          true,
        ),
        c,
      ),
  },
  {
    id: 'h-buret',
    lop: '10-12',
    name: 'Buret có khóa',
    size: [90, 244],
    draw: ({ c }) => burette(32, 8, 0, c) + letters('mL', 62, 18),
  },
  {
    id: 'h-pheu-chiet',
    lop: '6-12',
    name: 'Phễu chiết (2 chất lỏng không tan)',
    size: [170, 240],
    draw: ({ c, c2 }) =>
      layers(pearWall(50, 20), 20 + TAP_BELOW_TOP, [74, c2], [112, c]) +
      stopper(50, 18, 17) +
      tap(50, 20 + TAP_BELOW_TOP) +
      leader(70, 94, 100, 84, 'dầu ăn') +
      leader(66, 132, 100, 136, 'nước'),
  },
  {
    id: 'h-pheu-nho-giot',
    lop: '10-12',
    name: 'Phễu nhỏ giọt (có khóa)',
    size: [100, 228],
    draw: ({ c }) => layers(pearWall(50, 8), 8 + TAP_BELOW_TOP, [70, c]) + tap(50, 8 + TAP_BELOW_TOP),
  },
  {
    id: 'h-chau-tt',
    lop: '8-12',
    name: 'Chậu thủy tinh',
    size: [220, 88],
    draw: ({ c }) => vessel(basinWall(15, 8, 190, 70), 32, c),
  },
])
