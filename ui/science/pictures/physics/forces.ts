/*
 * Draws the mechanics pictures in which bodies hang, balance or rest, along with pressure and
 * buoyancy in water. Arrow lengths and distances are worked out to agree with the formula printed
 * beside them, so changing one number usually means changing its partner. Most pictures are
 * written inline in the list; the slope and the water jets have helper functions because their
 * points need trigonometry or a curve. Screen y grows downward, so a force pointing up has a
 * negative second component.
 */
import {
  balanceHook,
  FORCES,
  force,
  hatched,
  pulley,
  span,
  spring,
  springBalance,
  weight,
} from '../kit/bodies'
import { beakerWall, liquid, vessel } from '../kit/glass'
import { area, box, dashed, dot, inked, line, PALE, type Spot, STEEL, shape, THIN } from '../kit/lines'
import { label, letters, quantity } from '../kit/names'
import { picturesOf } from '../kit/sketch'

const WATER = '#2563eb'

/** A body at rest on a slope: the forces add up to nothing. */
function slopeForces(): string {
  // The slope is turned into radians here. pull is the length of the weight arrow, and the other
  // force arrows are derived from it.
  const [foot, ground, slope, pull] = [20, 212, (24.6 * Math.PI) / 180, 88]
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)]
  /** Along the slope from its foot, and away from it. */
  const at = (along: number, up: number): Spot => [
    foot + along * cos - up * sin,
    ground - along * sin - up * cos,
  ]
  // The middle of the block, which spans 163 to 217 along the slope and is 34 high: (163 + 217) /
  // 2 = 190 and 34 / 2 = 17.
  const [x, y] = at(190, 17)
  // The weight split along the slope and into it. With 88 at 24.6 degrees this gives about 36.6
  // and 80.
  const [along, into] = [pull * sin, pull * cos]
  // Tips of the part along the slope, the whole weight, and the part into the slope, in that
  // order. Joined to the centre they form the dashed rectangle with the weight as its diagonal;
  // another order would make its sides cross.
  const parts: Spot[] = [
    [x - along * cos, y + along * sin],
    [x, y + pull],
    [x + into * sin, y + into * cos],
  ]
  // Where the angle's arc meets the slope, 44 from the foot. The arc starts 44 along the ground,
  // so both ends lie on its radius of 44.
  const [arcX, arcY] = at(44, 0)
  // N and F_ms are the two weight parts reversed, so the three arrows add up to zero at any slope.
  // The block is painted after the slope, and the forces after the block, to keep them visible.
  return (
    area(
      [
        [foot, ground],
        [320, ground],
        [320, ground - 300 * Math.tan(slope)],
      ],
      PALE,
    ) +
    hatched(10, ground, 332, ground) +
    area([at(163, 0), at(217, 0), at(217, 34), at(163, 34)], STEEL) +
    shape([[x, y], ...parts, [x, y]], 'none', THIN, '5 4') +
    force(x, y, 0, pull, 'P', FORCES.weight, -1) +
    force(x, y, -into * sin, -into * cos, 'N', FORCES.support) +
    force(x, y, along * cos, -along * sin, 'F_{ms}', FORCES.pull, -2.2) +
    dot(x, y) +
    shape(`M${foot + 44} ${ground}A44 44 0 0 0 ${arcX} ${arcY}`, 'none', THIN) +
    quantity('\\alpha', foot + 56, ground - 6)
  )
}

/** What flows out of a hole has the speed of a fall from the surface down to the hole. */
function jet(wall: number, surface: number, depth: number, ground: number): string {
  // Height from the hole to the ground. It must not be negative, or the square root below gives
  // NaN.
  const fall = ground - surface - depth
  // Depth and drop give x = 2 * sqrt(depth * down), the path of water leaving at the speed of that
  // fall. Since down grows with the square of i, the 25 points are evenly spaced across. For depth
  // 25 and fall 160 the jet lands 2 * sqrt(4000), about 126, from the wall.
  const way = Array.from({ length: 25 }, (_, i): Spot => {
    const down = fall * (i / 24) ** 2
    return [wall + 2 * Math.sqrt(depth * down), surface + depth + down]
  })
  return inked(WATER, shape(way, 'none', 2.4))
}

/**
 * The outer wall comes first and ends at the upper right, then the gaps between the tubes follow
 * from right to left. In this order the flattened points trace one outline around the water
 * without crossing; the separate lists let each wall be stroked alone.
 */
const CONNECTED: Spot[][] = [
  [
    [27, 20],
    [30, 23],
    [30, 165],
    [280, 165],
    [280, 23],
    [283, 20],
  ],
  [
    [217, 20],
    [220, 23],
    [220, 140],
    [190, 140],
    [172, 23],
    [175, 20],
  ],
  [
    [149, 20],
    [152, 23],
    [170, 140],
    [118, 140],
    [135, 23],
    [138, 20],
  ],
  [
    [75, 20],
    [78, 23],
    [98, 140],
    [50, 140],
    [50, 23],
    [53, 20],
  ],
]

export const FORCES_AT_REST = picturesOf('ly', 'Cơ học', [
  {
    id: 'l-lo-xo-treo',
    lop: '6-10',
    name: 'Lò xo treo vật – định luật Hooke',
    kw: 'lo xo gian dan hooke luc dan hoi',
    size: [300, 262],
    // Both springs carry a straight piece of 44 below the coils, so only the coils stretch. l_0 is
    // 122 - 18 = 104, l is 162 - 18 = 144, and the difference of 40 is the marked extension. F and
    // P are both 40 long because the weight hangs still.
    draw: () =>
      hatched(285, 18, 20, 18) +
      spring(80, 18, 80, 78) +
      line(80, 78, 80, 122) +
      spring(190, 18, 190, 118) +
      line(190, 118, 190, 162) +
      weight(190, 162) +
      dashed(35, 122, 160, 122) +
      dashed(110, 162, 265, 162) +
      span(45, 122, 45, 18, 'l_0', -14) +
      span(130, 122, 130, 162, '\\Delta l', 16) +
      span(255, 18, 255, 162, 'l', -12) +
      force(190, 162, 0, -40, 'F') +
      force(190, 177, 0, 40, 'P', FORCES.weight, -1) +
      quantity('\\Delta l=l-l_0', 80, 230),
  },
  {
    id: 'l-don-bay',
    lop: '8',
    name: 'Đòn bẩy (cân bằng)',
    kw: 'don bay diem tua o1 o2 canh tay don',
    size: [350, 196],
    // The arms are 133 - 50 = 83 and 299 - 133 = 166, the arrows 84 and 42. 84 * 83 and 42 * 166
    // both give 6972, so the drawing obeys the formula under it.
    draw: () =>
      area(
        [
          [133, 82],
          [153, 122],
          [113, 122],
        ],
        STEEL,
      ) +
      hatched(85, 122, 185, 122) +
      box(34, 74, 286, 8, '#e7c9a0', 2) +
      force(50, 78, 0, 84, 'F_1', FORCES.pull, -1) +
      force(299, 78, 0, 42, 'F_2', FORCES.pull, -1) +
      dot(50, 78) +
      dot(133, 78) +
      dot(299, 78) +
      quantity('O_1', 50, 66) +
      quantity('O', 133, 66) +
      quantity('O_2', 299, 66) +
      span(50, 40, 133, 40, 'd_1', -14) +
      span(133, 40, 299, 40, 'd_2', -14) +
      label('điểm tựa', 133, 152) +
      quantity('F_1\\cdot d_1=F_2\\cdot d_2', 225, 184),
  },
  {
    id: 'l-rong-roc-dong',
    lop: '8-10',
    name: 'Ròng rọc động',
    size: [190, 282],
    // The rope comes down from the ceiling, passes under the wheel and goes up to the hand. Two
    // strands carry the load, hence 38 for F against 76 for P.
    draw: () =>
      hatched(95, 18, 35, 18) +
      pulley(90, 130) +
      shape('M65 18V130A25 25 0 0 0 115 130V76') +
      line(90, 130, 90, 176) +
      weight(90, 176) +
      force(115, 76, 0, -38, 'F', FORCES.pull, 1) +
      force(90, 191, 0, 76, 'P', FORCES.weight, -1) +
      quantity('F=\\frac{P}{2}', 158, 140),
  },
  {
    id: 'l-rong-roc-co-dinh',
    lop: '8-10',
    name: 'Ròng rọc cố định',
    size: [190, 230],
    // Here the arc's sweep flag is 1, which takes the rope over the wheel. Both arrows are 54
    // long, as F = P.
    draw: () =>
      hatched(125, 18, 55, 18) +
      pulley(90, 66) +
      line(90, 18, 90, 66, 3) +
      shape('M65 150V66A25 25 0 0 1 115 66V120') +
      weight(65, 150) +
      force(115, 120, 0, 54, 'F', FORCES.pull, -1) +
      force(65, 165, 0, 54, 'P', FORCES.weight, 1) +
      quantity('F=P', 158, 76),
  },
  {
    id: 'l-mat-nghieng-luc',
    lop: '10',
    name: 'Vật trên mặt phẳng nghiêng – phân tích lực',
    kw: 'mat phang nghieng phan tich luc trong luc phan luc ma sat',
    size: [342, 226],
    draw: slopeForces,
  },
  {
    id: 'l-ap-suat-long',
    lop: '8',
    name: 'Áp suất chất lỏng – bình có lỗ ở các độ sâu',
    kw: 'ap suat chat long do sau',
    size: [330, 226],
    draw: ({ c }) => {
      const wall: Spot[] = [
        [27, 8],
        [30, 11],
        [30, 110],
        [110, 110],
        [110, 11],
        [113, 8],
      ]
      // The white squares break the wall at each hole, so they must follow the vessel. A square is
      // centred on y = 20 + depth, exactly where its jet starts. The deeper holes throw farther
      // here: about 126, 164 and 182.
      return (
        box(22, 110, 96, 95, '#e7c9a0') +
        hatched(10, 205, 318, 205) +
        vessel(wall, 20, c) +
        [25, 50, 75]
          .map(
            (depth, i) =>
              `<rect x="108" y="${18 + depth}" width="4" height="4" fill="#fff"/>` +
              jet(110, 20, depth, 205) +
              letters(i + 1, 98, 25 + depth),
          )
          .join('')
      )
    },
  },
  {
    id: 'l-acsimet',
    lop: '8-10',
    name: 'Lực đẩy Archimedes – lực kế, vật nhúng trong nước',
    kw: 'archimedes acsimet luc day vat nhung',
    size: [330, 336],
    draw: ({ c }) => {
      // Heights of the hook for readings of 5 and 3. They use the same top, 18, and the same
      // readings as the two spring balances below, and must change with them so the bodies stay
      // attached.
      const [air, water] = [balanceHook(18, 5), balanceHook(18, 3)]
      const body = (x: number, y: number) => box(x - 16, y, 32, 40, STEEL)
      const wall = beakerWall(188, 176, 100, 106)
      // The water goes in before the right-hand body and the glass outline after it, so the body
      // shows in front of the water and behind the glass. The bodies hang 12 to the left of each
      // balance's x. The readings 5 and 3 leave the 2 N printed for F_A.
      return (
        hatched(285, 18, 20, 18) +
        springBalance(82, 18, 5) +
        body(70, air) +
        springBalance(250, 18, 3) +
        liquid(wall, 190, c) +
        line(238, 158, 238, water) +
        body(238, water) +
        shape(wall) +
        dashed(190, 204, 286, 204) +
        force(238, water + 20, 0, -28, 'F_A', FORCES.pull, 2.4) +
        quantity('P=5\\text{ N}', 75, 304) +
        quantity('P_1=3\\text{ N}', 238, 304) +
        quantity('F_A=P-P_1=2\\text{ N}', 160, 328)
      )
    },
  },
  {
    id: 'l-binh-thong-nhau',
    lop: '8',
    name: 'Bình thông nhau',
    size: [310, 176],
    // One fill over the joined outline puts the same level, y = 66, in all four tubes, and the
    // dashed line runs through it.
    draw: ({ c }) =>
      liquid(CONNECTED.flat(), 66, c) +
      CONNECTED.map((wall) => shape(wall)).join('') +
      dashed(8, 66, 302, 66),
  },
])
