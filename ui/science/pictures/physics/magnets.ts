/*
 * Draws magnets, their fields and the devices built on them. Field lines and wires are generally
 * painted before the magnets or parts that should hide their ends. Pictures that compare two cases
 * build both from the same code and change only an offset and a state, such as a needle's angle.
 * The list at the end combines these helpers with symbols from the kit.
 */
import { battery, bulb, closedSwitch, openSwitch, wire } from '../kit/circuit'
import { arrow, box, circle, dot, inked, line, oval, PALE, type Spot, STEEL, shape, THIN } from '../kit/lines'
import { barMagnet, fieldLine, NORTH, needle, SOUTH, winding } from '../kit/magnets'
import { label, letters, quantity } from '../kit/names'
import { picturesOf } from '../kit/sketch'

const white = { bold: true, size: 18, fill: '#fff' }

/**
 * turn is in degrees from straight up, positive to the right. The needle pivots at y + 8, below
 * the middle of the case, which leaves room for the scale above.
 */
const galvanometer = (x: number, y: number, turn: number): string =>
  circle(x, y, 26, '#fff') +
  [-40, -20, 0, 20, 40]
    .map((each) => {
      // The marks use a smaller radius across than up, 19 to 23 against 26 to 30, so the scale is
      // a flattened arc that stays inside the round case.
      const [sin, cos] = [Math.sin((each * Math.PI) / 180), Math.cos((each * Math.PI) / 180)]
      return line(x + 19 * sin, y + 8 - 26 * cos, x + 23 * sin, y + 8 - 30 * cos, THIN)
    })
    .join('') +
  inked(
    NORTH,
    line(
      x,
      y + 8,
      x + 23 * Math.sin((turn * Math.PI) / 180),
      y + 8 - 23 * Math.cos((turn * Math.PI) / 180),
      2,
    ),
  ) +
  dot(x, y + 8, 2) +
  letters('G', x, y + 23, { bold: true, size: 14 })

/**
 * The whole setup hangs on x, so it can be drawn twice side by side. The meter sits at x + 135,
 * halfway between the wires at x + 100 and x + 170, and turn is the only difference between the
 * two cases.
 */
const induction = (x: number, turn: number): string =>
  wire([x + 100, 76], [x + 100, 152], [x + 170, 152], [x + 170, 40]) +
  winding(x + 100, 36, 6, 13, 40, false) +
  galvanometer(x + 135, 152, turn) +
  barMagnet(x, 44, 32, 24, 'SN')

/** A round leg of the core with wire around it, its ends led to one side. */
function coilOnLeg(x: number, turns: number, top: number, side: number): string {
  // A turn takes 12 of height. Eight turns from 60 end at 156 and four from 84 end at 132, so both
  // coils are centred on y = 108, the middle of the core's window.
  const foot = top + 12 * turns
  // side is -1 for leads to the left and 1 for the right; any other value would also stretch the
  // leads. The ends fall at 123 - 68 = 55 and 257 + 68 = 325, where the ~ signs are placed.
  const end = x + side * 68
  // A turn slopes from 8 below its top on the left to 2 on the right. That is why the leads use
  // different offsets by side: the last turn begins at foot - 12, so its ends are at foot - 4 and
  // foot - 10, and each lead touches its turn.
  return (
    Array.from({ length: turns }, (_, i) =>
      shape(
        `M${x - 23} ${top + 12 * i + 8}Q${x} ${top + 12 * i + 12} ${x + 23} ${top + 12 * i + 2}`,
        'none',
        2.6,
      ),
    ).join('') +
    wire([x + side * 23, top + (side > 0 ? 2 : 8)], [end, top + (side > 0 ? 2 : 8)]) +
    wire([x + side * 23, foot - (side > 0 ? 10 : 4)], [end, foot - (side > 0 ? 10 : 4)]) +
    circle(end, top + (side > 0 ? 2 : 8), 3, '#fff') +
    circle(end, foot - (side > 0 ? 10 : 4), 3, '#fff')
  )
}

/**
 * Serves both as the picture's size and as the bounds given to fieldLine, so the two cannot drift
 * apart.
 */
const FIELD: Spot = [360, 230]
/**
 * Shorter than the picture's 250, because the battery and its wires take up the space below the
 * field.
 */
const COIL_FIELD: Spot = [380, 178]

export const MAGNETS = picturesOf('ly', 'Điện từ', [
  {
    id: 'l-tu-pho',
    lop: '7-11',
    name: 'Đường sức từ của nam châm thẳng',
    kw: 'tu pho duong suc tu nam cham thang',
    size: FIELD,
    // The angles are mirrored around 180, such as 45 with 315 and 160 with 200, which makes the
    // field symmetrical above and below. The magnet comes last and covers the starts of the lines.
    draw: () =>
      [45, 75, 105, 135, 160, 180, 200, 225, 255, 285, 315]
        .map((degrees) => fieldLine([125, 115], [235, 115], degrees, FIELD))
        .join('') + barMagnet(110, 98, 70, 34),
  },
  {
    id: 'l-nam-cham-u',
    lop: '7-9',
    name: 'Nam châm chữ U',
    size: [190, 206],
    // The two poles are mirror images about x = 95, so any x in one path must add up to 190 with
    // its partner. Each field line is drawn in full and then an arrow stops at 102, which puts the
    // head partway along.
    draw: () =>
      shape('M20 196V85A75 75 0 0 1 95 10V48A37 37 0 0 0 58 85V196Z', NORTH) +
      shape('M170 196V85A75 75 0 0 0 95 10V48A37 37 0 0 1 132 85V196Z', SOUTH) +
      letters('N', 39, 186, white) +
      letters('S', 151, 186, white) +
      [118, 136, 154, 172, 190].map((y) => line(60, y, 130, y, THIN) + arrow(60, y, 102, y, THIN)).join(''),
  },
  {
    id: 'l-ong-day',
    lop: '9-11',
    name: 'Từ trường của ống dây có dòng điện',
    kw: 'ong day nam cham dien tu truong dong dien',
    size: [380, 250],
    // The supply wires go in before the winding and reach down to the battery at y = 220. The
    // angles run only from 180 to 285, unlike the bar magnet's full set.
    draw: () =>
      [180, 205, 232, 258, 285]
        .map((degrees) => fieldLine([112, 112], [268, 112], degrees, COIL_FIELD))
        .join('') +
      wire([132, 140], [132, 220], [250, 220], [250, 84]) +
      winding(132, 84, 7, 17, 56) +
      letters('N', 118, 118, { bold: true }) +
      letters('S', 259, 118, { bold: true }) +
      battery(191, 220) +
      arrow(132, 200, 132, 170) +
      quantity('I', 120, 192),
  },
  {
    id: 'l-oersted',
    lop: '9-11',
    name: 'Thí nghiệm Oersted (dòng điện làm lệch kim nam châm)',
    kw: 'oersted orxtet tu truong dong dien kim nam cham',
    size: [430, 206],
    // Index 0 has an open switch and a needle at 0; index 1 has a closed switch and a needle
    // turned by -50. The wire is added after the needle, so it runs across the compass. The
    // current arrow is drawn only for the closed circuit.
    draw: () =>
      [105, 325]
        .map(
          (x, i) =>
            circle(x, 74, 60, PALE) +
            needle(x, 74, 38, i ? -50 : 0) +
            wire([x - 90, 74], [x + 90, 74], [x + 90, 156], [x - 90, 156], [x - 90, 74]) +
            battery(x - 35, 156) +
            (i ? closedSwitch : openSwitch)(x + 40, 156),
        )
        .join('') +
      arrow(236, 74, 258, 74) +
      quantity('I', 250, 64) +
      label('Không có dòng điện', 105, 198) +
      label('Có dòng điện', 325, 198),
  },
  {
    id: 'l-cam-ung',
    lop: '9-12',
    name: 'Hiện tượng cảm ứng điện từ (nam châm – cuộn dây – điện kế)',
    kw: 'cam ung dien tu dong dien cam ung faraday',
    size: [450, 206],
    // The moving magnet gets a meter reading of 30 and a velocity arrow, the still one a reading
    // of 0 and no arrow.
    draw: () =>
      induction(16, 30) +
      arrow(30, 32, 74, 32, 2.2) +
      quantity('v', 52, 24) +
      label('Nam châm chuyển động', 112, 200) +
      induction(250, 0) +
      label('Nam châm đứng yên', 346, 200),
  },
  {
    id: 'l-may-bien-ap',
    lop: '9-12',
    name: 'Máy biến áp',
    kw: 'may bien ap cuon so cap thu cap',
    size: [380, 226],
    // Even-odd filling leaves the inner rectangle as a window in the core. The legs run from 105
    // to 141 and from 239 to 275, so their middles, 123 and 257, are the x values given to the
    // coils. Eight turns against four show a ratio of 2 to 1.
    draw: () =>
      shape('M105 30H275V186H105ZM141 62V154H239V62Z', STEEL).replaceAll(
        '<path',
        '<path fill-rule="evenodd"',
      ) +
      coilOnLeg(123, 8, 60, -1) +
      coilOnLeg(257, 4, 84, 1) +
      letters('~', 55, 114, { size: 22 }) +
      letters('~', 325, 114, { size: 22 }) +
      quantity('U_1', 30, 114) +
      quantity('U_2', 350, 114) +
      quantity('N_1', 160, 113) +
      quantity('N_2', 222, 113) +
      label('lõi sắt', 190, 22) +
      label('cuộn sơ cấp', 100, 212) +
      label('cuộn thứ cấp', 280, 212),
  },
  {
    id: 'l-may-phat',
    lop: '9-12',
    name: 'Máy phát điện xoay chiều (khung dây quay trong từ trường)',
    kw: 'may phat dien xoay chieu khung day',
    size: [400, 270],
    // The frame's two ends stop at different rings, y = 184 and y = 216. The rings are painted
    // afterwards, hiding the lead that passes the upper one. Each brush is 12 high and centred on
    // its ring, and the outer wire joins the brushes through the bulb, which closes the circuit.
    draw: () =>
      box(20, 50, 64, 84, NORTH) +
      letters('N', 52, 98, white) +
      box(236, 50, 64, 84, SOUTH) +
      letters('S', 268, 98, white) +
      line(160, 22, 160, 262, THIN, '8 3 2 3') +
      shape('M166 216V150H204V42H116V150H154V184', 'none', 3) +
      shape('M136 26A24 7 0 0 0 180 30', 'none') +
      arrow(178, 31, 185, 25) +
      oval(160, 184, 20, 7, '#fde68a') +
      oval(160, 216, 20, 7, '#fde68a') +
      box(180, 178, 18, 12, '#64748b') +
      box(180, 210, 18, 12, '#64748b') +
      wire([198, 184], [260, 184], [260, 250], [212, 250], [212, 216], [198, 216]) +
      bulb(260, 217, 90) +
      label('vành khuyên', 132, 204, 'end') +
      line(134, 198, 142, 187, THIN) +
      line(134, 200, 141, 212, THIN) +
      label('chổi quét', 208, 172, 'start') +
      label('đèn', 288, 222, 'start'),
  },
])
