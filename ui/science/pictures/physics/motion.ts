/*
 * Draws motion experiments: a trolley on a slope, free fall, a horizontal throw and a collision on
 * an air track. Curves and velocity arrows are computed so that they agree with each other, not
 * placed by eye. The sloping track works in its own coordinates, along and away from the surface,
 * and turns them into screen points at the last step.
 */
import { FORCES, force, hatched, span } from '../kit/bodies'
import {
  area,
  arrow,
  box,
  circle,
  curve,
  dashed,
  dot,
  inked,
  line,
  PALE,
  type Spot,
  STEEL,
  shape,
  THIN,
} from '../kit/lines'
import { label, leader, letters, quantity } from '../kit/names'
import { picturesOf } from '../kit/sketch'
import { stand } from '../kit/stands'

/** A trolley on a track, let go above two light gates. */
function slopingTrack(): string {
  const [startX, startY, slope] = [40, 78, (13 * Math.PI) / 180]
  // The track falls to the right, so y grows with along. up is measured at right angles to the
  // track, which shifts a raised point slightly to the right as well.
  const at = (along: number, up: number): Spot => [
    startX + along * Math.cos(slope) + up * Math.sin(slope),
    startY + along * Math.sin(slope) - up * Math.cos(slope),
  ]
  // A rectangle in track coordinates, which comes out tilted on screen. The corners go around in
  // order; swapping two would make the sides cross.
  const block = (from: number, to: number, low: number, high: number, fill: string) =>
    area([at(from, low), at(to, low), at(to, high), at(from, high)], fill)
  // The sensor dot is 27 above the track, the middle height of the white flag on the trolley,
  // which spans 20 to 34.
  const gate = (along: number) => block(along - 5, along + 5, 0, 42, '#94a3b8') + dot(...at(along, 27), 2.4)
  const cable = (along: number, socket: number) => {
    // The cable starts at the underside of the plank, which is 8 thick. It is painted before the
    // plank and ends at x = 152, the right edge of the timer box: 72 + 80.
    const [x, y] = at(along, -8)
    return shape(`M${x} ${y}C${x} ${y + 40} ${socket + 30} 190 ${socket} 190`, 'none', THIN)
  }
  // Uses the same 170 and 320 as the gates, raised to 58 to clear their tops at 42. as const keeps
  // a tuple of four numbers, which TypeScript needs to spread it into span's fixed parameters.
  const length = [...at(170, 58), ...at(320, 58)] as const
  return (
    hatched(10, 222, 430, 222) +
    line(52, 88, 52, 222, 4) +
    line(398, 170, 398, 222, 4) +
    cable(170, 152) +
    cable(320, 152) +
    box(72, 174, 80, 34, PALE, 4) +
    letters('0,512 s', 112, 197) +
    block(0, 385, -8, 0, '#e7c9a0') +
    block(377, 385, 0, 14, STEEL) +
    block(12, 62, 6, 20, STEEL) +
    block(30, 44, 20, 34, '#fff') +
    circle(...at(22, 4), 4, '#fff') +
    circle(...at(52, 4), 4, '#fff') +
    gate(170) +
    gate(320) +
    span(...length, 's', -14) +
    label('xe có tấm chắn', 92, 28) +
    label('cổng quang điện', 360, 40)
  )
}

/**
 * y is the lower edge. Callers pass 2 less than the track's y, and that thin gap shows the glider
 * floating.
 */
const glider = (x: number, y: number): string =>
  area(
    [
      [x - 28, y],
      [x + 28, y],
      [x + 18, y - 22],
      [x - 18, y - 22],
    ],
    STEEL,
  ) + letters('m', x, y - 6)

/**
 * y is the top of the rail. The last hole is at 34 + 15.4 * 23 = 388.2, inside the rail's right
 * end at 400.
 */
const airTrack = (y: number): string =>
  box(20, y, 380, 10, PALE) + Array.from({ length: 24 }, (_, i) => dot(34 + 15.4 * i, y + 5, 1)).join('')

export const MOTION = picturesOf('ly', 'Cơ học', [
  {
    id: 'l-mang-xe',
    lop: '10',
    name: 'Đo tốc độ – gia tốc: máng nghiêng, xe, 2 cổng quang',
    kw: 'do gia toc chuyen dong bien doi deu mang nghieng xe lan',
    size: [440, 236],
    draw: slopingTrack,
  },
  {
    id: 'l-roi-tu-do',
    lop: '10',
    name: 'Đo gia tốc rơi tự do (nam châm điện, cổng quang)',
    kw: 'roi tu do gia toc trong truong g',
    size: [300, 320],
    // The distance s runs from y = 76, about the ball's lower edge (66 + 9.5), to the beam at 220,
    // because that edge is what breaks the beam first. The ball's top just meets the magnet, which
    // ends at y = 56.
    draw: () =>
      stand(40, 310, 295, [40, 60], [220, 42]) +
      dashed(120, 76, 120, 292) +
      box(100, 26, 40, 30, '#fecaca') +
      circle(120, 66, 9.5, STEEL) +
      line(82, 220, 82, 232, 3) +
      shape('M82 232V240H158V232', 'none', 3) +
      box(78, 212, 16, 16, '#94a3b8') +
      box(146, 212, 16, 16, '#94a3b8') +
      inked('#b91c1c', dashed(94, 220, 146, 220)) +
      shape('M96 284H144L138 303H102Z', '#fef3c7') +
      dashed(130, 76, 190, 76) +
      dashed(164, 220, 190, 220) +
      span(184, 220, 184, 76, 's', 12) +
      leader(132, 40, 160, 40, 'nam châm điện') +
      leader(156, 226, 172, 244, 'cổng\nquang điện') +
      leader(138, 292, 160, 292, 'đệm cát'),
  },
  {
    id: 'l-nem-ngang',
    lop: '10',
    name: 'Chuyển động ném ngang – quỹ đạo parabol',
    kw: 'nem ngang quy dao parabol',
    size: [340, 256],
    draw: () => {
      // The path in screen coordinates, starting level at (34, 34).
      const fall = (x: number) => 34 + (x - 34) ** 2 / 300
      // Steps are equally long in time, so x moves 60 each time while the drop grows with the
      // square: 12, 48, 108 and 192.
      const at = (step: number): Spot => [34 + 60 * step, fall(34 + 60 * step)]
      const [x, y] = at(3)
      // The ratio of the two components is the slope of the path at step 3: 2 * 180 / 300 = 1.2,
      // so 45 across gives 54 down and v lies along the curve. The 180 is 3 * 60 and must change
      // if another step is chosen above.
      const [level, down] = [45, (45 * 2 * 180) / 300]
      return (
        arrow(34, 34, 325, 34, THIN) +
        arrow(34, 34, 34, 246, THIN) +
        quantity('O', 22, 30) +
        quantity('x', 318, 54) +
        quantity('y', 20, 242) +
        shape(curve(34, 284, fall)) +
        [0, 1, 2, 3, 4].map((step) => circle(...at(step), 5, STEEL)).join('') +
        force(34, 34, level, 0, 'v_0', FORCES.pull, -1) +
        shape(
          [
            [x + level, y],
            [x + level, y + down],
            [x, y + down],
          ],
          'none',
          THIN,
          '5 4',
        ) +
        force(x, y, level, 0, 'v_0', FORCES.pull, -1) +
        force(x, y, 0, down, 'v_y', FORCES.weight, 1) +
        force(x, y, level, down, '', FORCES.support) +
        quantity('v', x + level + 14, y + down, FORCES.support)
      )
    },
  },
  {
    id: 'l-va-cham',
    lop: '10',
    name: 'Va chạm hai xe trên đệm khí (động lượng)',
    kw: 'va cham dong luong bao toan dem khi',
    size: [420, 206],
    // Both velocity arrows start at the front edge of a glider, x + 28, at half its height, and
    // are 56 long. Equal masses marked m swap motion: the first stops and the second leaves with
    // the same v, so the total momentum before and after is the same.
    draw: () =>
      label('Trước va chạm', 20, 20, 'start') +
      airTrack(74) +
      glider(90, 72) +
      glider(250, 72) +
      force(118, 61, 56, 0, 'v', FORCES.pull, -1) +
      quantity('v_2=0', 250, 42) +
      label('Sau va chạm', 20, 122, 'start') +
      airTrack(176) +
      glider(194, 174) +
      glider(290, 174) +
      quantity('v_1=0', 194, 144) +
      force(318, 163, 56, 0, 'v', FORCES.pull, -1),
  },
])
