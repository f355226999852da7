/*
 * Draws measuring instruments, from a ruler to a timer with light gates. Round dials share a few
 * helpers that all express a position as a fraction of a whole turn, so ticks, numbers and hands
 * agree as long as they use the same centre. Scales are built from index arithmetic, and the
 * readings shown follow from those steps.
 */
import { springBalance } from '../kit/bodies'
import {
  area,
  box,
  circle,
  dashed,
  dot,
  inked,
  line,
  PALE,
  type Spot,
  STEEL,
  shape,
  soft,
  THIN,
} from '../kit/lines'
import { label, letters, quantity } from '../kit/names'
import { cylinder } from '../kit/scaled'
import { picturesOf } from '../kit/sketch'

/** The place on a dial; a whole turn is 1, from the top clockwise. */
const onDial = (x: number, y: number, r: number, turn: number): Spot => [
  x + r * Math.sin(turn * 2 * Math.PI),
  y - r * Math.cos(turn * 2 * Math.PI),
]

/**
 * Tick i stands at i / count of a turn, so the first is at the top and the last stops one step
 * short of it. Ticks grow inward from r: 8 long when i is a multiple of longEvery, otherwise 4.
 * With 60 and 5, twelve are long.
 */
const dialTicks = (x: number, y: number, r: number, count: number, longEvery: number): string =>
  Array.from({ length: count }, (_, i) => {
    const [inner, outer] = [onDial(x, y, r - (i % longEvery ? 4 : 8), i / count), onDial(x, y, r, i / count)]
    return line(...inner, ...outer, THIN)
  }).join('')

/**
 * Numbers are spread evenly by position in the list, not by value, and the first goes to the top.
 * In [60, 10, 20, 30, 40, 50] the 10 lands at 1/6 of a turn. The 5 added to the height lowers the
 * text, which would otherwise sit too high on its point.
 */
const dialNumbers = (x: number, y: number, r: number, numbers: number[]): string =>
  numbers
    .map((number, i) => {
      const [at, height] = onDial(x, y, r, i / numbers.length)
      return letters(number, at, height + 5)
    })
    .join('')

/**
 * turn is a fraction of a circle, not degrees: 0.25 points to the right. The dot comes last to
 * cover the hand's inner end.
 */
const hand = (x: number, y: number, r: number, turn: number): string =>
  inked('#b91c1c', line(x, y, ...onDial(x, y, r, turn), 2.2)) + dot(x, y)

/**
 * A U-shaped body with a gap 32 wide. The dashed beam crosses the gap 10 below the tips, from one
 * inner face to the other.
 */
const lightGate = (x: number, y: number): string =>
  area(
    [
      [x - 28, y],
      [x - 16, y],
      [x - 16, y + 32],
      [x + 16, y + 32],
      [x + 16, y],
      [x + 28, y],
      [x + 28, y + 44],
      [x - 28, y + 44],
    ],
    STEEL,
  ) + inked('#b91c1c', dashed(x - 16, y + 10, x + 16, y + 10))

export const MEASURING = picturesOf('ly', 'Dụng cụ đo', [
  {
    id: 'l-thuoc',
    lop: '6',
    name: 'Thước đo chiều dài (GHĐ, ĐCNN)',
    size: [340, 90],
    // Fifty steps of 6 make 300, or 60 for each centimetre, so a step is 0.1 cm. The nested test
    // picks the length: 19 for multiples of 10, 13 for other multiples of 5, 8 for the rest.
    draw: () =>
      box(8, 8, 324, 48, '#fef9c3') +
      Array.from({ length: 51 }, (_, i) =>
        line(20 + 6 * i, 8, 20 + 6 * i, 8 + (i % 10 ? (i % 5 ? 8 : 13) : 19), THIN),
      ).join('') +
      [0, 1, 2, 3, 4, 5].map((i) => letters(i, 20 + 60 * i, 46)).join('') +
      label('cm', 50, 46) +
      label('GHĐ: 5 cm, ĐCNN: 0,1 cm', 170, 78),
  },
  {
    id: 'l-can-dong-ho',
    lop: '6',
    name: 'Cân đồng hồ',
    size: [190, 226],
    // A whole turn is 5 kg, since five numbers share the circle. The 25 ticks are then 0.2 kg
    // apart, and each long one meets a number. The numbers sit at radius 54, outside the ticks at
    // 44 and inside the face at 64. The hand at 0 shows an empty scale.
    draw: () =>
      shape('M30 14H160Q150 34 95 34T30 14Z', STEEL) +
      box(88, 34, 14, 14, STEEL) +
      shape('M40 48H150L166 216H24Z', PALE) +
      circle(95, 132, 64, '#fff') +
      dialTicks(95, 132, 44, 25, 5) +
      dialNumbers(95, 132, 54, [0, 1, 2, 3, 4]) +
      letters('kg', 95, 160) +
      hand(95, 132, 40, 0),
  },
  {
    id: 'l-can-don',
    lop: '6-8',
    name: 'Cân đòn – cân Roberval',
    size: [330, 196],
    // The beam runs from 60 to 270, so its middle is 165, shared by the pivot, the pointer and the
    // longer centre mark. Both pans have their rim at y = 64, and the loads are drawn with their
    // bases there. Pointer and beam are level, showing balance.
    draw: () =>
      area(
        [
          [147, 100],
          [183, 100],
          [205, 170],
          [125, 170],
        ],
        PALE,
      ) +
      box(85, 170, 160, 14, STEEL, 2) +
      box(60, 94, 210, 8, STEEL, 2) +
      [60, 270]
        .map(
          (x) =>
            line(x, 98, x, 72) + shape(`M${x - 45} 64H${x + 45}Q${x + 30} 74 ${x} 74T${x - 45} 64Z`, PALE),
        )
        .join('') +
      [-2, -1, 0, 1, 2].map((i) => line(165 + 8 * i, i ? 150 : 146, 165 + 8 * i, 158, THIN)).join('') +
      inked('#b91c1c', line(165, 102, 165, 143, 2.2)) +
      circle(165, 98, 3, '#fff') +
      area(
        soft([
          [40, 64],
          [38, 46],
          [52, 36],
          [74, 40],
          [82, 64],
        ]),
        '#d6b98c',
      ) +
      box(252, 38, 36, 26, STEEL, 2) +
      box(264, 30, 12, 8, STEEL, 2) +
      label('vật', 60, 26) +
      label('quả cân', 270, 22),
  },
  {
    id: 'l-dong-ho-bam-giay',
    lop: '6-10',
    name: 'Đồng hồ bấm giây',
    size: [170, 212],
    // The hand at 0.25 reads 15 on the 60-second face. The small dial is added after the main
    // ticks and numbers but before the long hand, so the hand stays on top.
    draw: () =>
      box(77, 6, 16, 12, STEEL, 2) +
      box(80, 18, 10, 28, PALE) +
      circle(85, 124, 80, STEEL) +
      circle(85, 124, 73, '#fff') +
      dialTicks(85, 124, 70, 60, 5) +
      dialNumbers(85, 124, 50, [60, 10, 20, 30, 40, 50]) +
      circle(85, 146, 13, '#fff', THIN) +
      dialTicks(85, 146, 13, 12, 3) +
      line(85, 146, 85, 138, THIN) +
      hand(85, 124, 60, 0.25),
  },
  {
    id: 'l-dong-ho-hien-so',
    lop: '10',
    name: 'Đồng hồ đo thời gian hiện số + cổng quang điện',
    kw: 'cong quang dien do toc do thoi gian',
    size: [350, 190],
    // The two cables are mirrored about x = 175. They are painted first so that the timer, its
    // sockets and the gates cover their ends: each begins at y = 172, the bottom edge of a gate
    // placed at 128, since 128 + 44 = 172.
    draw: () =>
      shape('M60 172C60 196 112 150 112 110S135 100 135 84', 'none', 2) +
      shape('M290 172C290 196 238 150 238 110S215 100 215 84', 'none', 2) +
      box(95, 8, 160, 74, PALE, 5) +
      box(110, 17, 90, 30, '#ecfccb', 2) +
      letters('0,325', 155, 39, { size: 20 }) +
      letters('s', 215, 39) +
      letters('A', 135, 69) +
      letters('B', 215, 69) +
      circle(135, 80, 5, '#fff') +
      circle(215, 80, 5, '#fff') +
      lightGate(60, 128) +
      lightGate(290, 128) +
      label('cổng\nquang điện', 175, 150),
  },
  {
    id: 'l-luc-ke',
    lop: '6-8',
    name: 'Lực kế lò xo',
    size: [70, 170],
    // The arc covers three quarters of a circle of radius 7, leaving the hook open at the upper
    // left. Its centre line, x = 23, is 12 to the left of the balance's x.
    draw: () => springBalance(35, 4, 0) + shape('M23 144a7 7 0 1 1 -7 7'),
  },
  {
    id: 'l-binh-chia-do',
    lop: '6',
    name: 'Đo thể tích vật rắn bằng bình chia độ',
    kw: 'the tich vat ran khong tham nuoc',
    size: [330, 262],
    // The thread and stone are passed into the second cylinder instead of being added after it, so
    // cylinder controls how they are combined with its own drawing. The levels 50 and 70 must
    // match the printed volumes, whose difference is 20.
    draw: ({ c }) =>
      cylinder(70, 50, c) +
      cylinder(
        230,
        70,
        c,
        line(230, 10, 230, 132, THIN) +
          area(
            soft(
              [
                [230, 130],
                [248, 140],
                [250, 162],
                [236, 175],
                [215, 172],
                [208, 152],
                [216, 136],
              ],
              true,
            ),
            '#a8a29e',
          ),
      ) +
      quantity('V_1=50\\text{ cm}^3', 75, 228) +
      quantity('V_2=70\\text{ cm}^3', 235, 228) +
      quantity('V=V_2-V_1=20\\text{ cm}^3', 160, 254),
  },
])
