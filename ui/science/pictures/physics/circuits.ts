/*
 * Draws circuit diagrams and an I–U graph as SVG markup. Each draw function places ready-made
 * symbols by coordinates and joins their strings with +, and picturesOf turns the list of entries
 * into CIRCUITS. Later pieces paint over earlier ones, so wires come first and symbols after them.
 * Several circuits share one rectangle of wire, built once when the module loads.
 */
import {
  battery,
  bell,
  bulb,
  capacitor,
  closedSwitch,
  coil,
  current,
  diode,
  fuse,
  led,
  meter,
  openSwitch,
  partName,
  resistor,
  rheostat,
  signedMeter,
  wire,
} from '../kit/circuit'
import { arrow, dashed, dot, inked, line, thin } from '../kit/lines'
import { label, letters, quantity } from '../kit/names'
import { picturesOf } from '../kit/sketch'

/**
 * The order here sets the place in the table, read left to right and then down. meter takes its
 * letter first and gives back the function that draws at a point, which is why it is called
 * already in this list.
 */
const SYMBOLS = [
  ['Nguồn điện (pin)', battery],
  ['Khóa K đóng', closedSwitch],
  ['Khóa K mở', openSwitch],
  ['Bóng đèn', bulb],
  ['Điện trở', resistor],
  ['Biến trở', rheostat],
  ['Ampe kế', meter('A')],
  ['Vôn kế', meter('V')],
  ['Điện kế', meter('G')],
  ['Tụ điện', capacitor],
  ['Diode', diode],
  ['Đèn LED', led],
  ['Cuộn dây', coil],
  ['Cầu chì', fuse],
  ['Động cơ điện', meter('M')],
  ['Chuông điện', bell],
] as const

const [LEFT, RIGHT, TOP, FOOT] = [50, 310, 50, 190]
const MIDDLE = (LEFT + RIGHT) / 2
/**
 * Closed on itself, so a symbol needs no wiring of its own as long as its centre lies on one of
 * the four edges.
 */
const loop = wire([LEFT, TOP], [RIGHT, TOP], [RIGHT, FOOT], [LEFT, FOOT], [LEFT, TOP])

export const CIRCUITS = picturesOf('ly', 'Điện học', [
  {
    id: 'l-ki-hieu',
    lop: '7-11',
    name: 'Bảng kí hiệu linh kiện điện',
    kw: 'ki hieu so do mach dien pin bong den khoa ampe ke von ke dien tro',
    size: [470, 424],
    draw: () =>
      SYMBOLS.map(([name, symbol], i) => {
        // Even positions go to the left column, odd ones to the right. The last, i = 15, lands at
        // x = 50 + 245 = 295 and y = 34 + 52 * 7 = 398; a ninth row would fall at 450, below the
        // height of 424.
        const [x, y] = [50 + 245 * (i % 2), 34 + 52 * Math.floor(i / 2)]
        return wire([x - 44, y], [x + 44, y]) + symbol(x, y) + partName(name, x + 54, y + 5)
      }).join(''),
  },
  {
    id: 'l-mach-noi-tiep',
    lop: '7-11',
    name: 'Mạch điện nối tiếp (nguồn, khóa, đèn, điện trở, ampe kế)',
    kw: 'mach noi tiep',
    size: [340, 220],
    // The two parts on the upright sides get 90 as a third argument, because the wire runs
    // vertically there.
    draw: () =>
      loop +
      resistor(120, TOP) +
      quantity('R', 120, TOP - 18) +
      bulb(240, TOP) +
      quantity('Đ', 240, TOP - 25) +
      signedMeter('A')(RIGHT, 120, 90) +
      openSwitch(LEFT, 120, 90) +
      quantity('K', LEFT - 20, 126) +
      battery(MIDDLE, FOOT),
  },
  {
    id: 'l-mach-song-song',
    lop: '9-11',
    name: 'Mạch điện song song (2 đèn)',
    kw: 'mach song song mac song song',
    size: [340, 240],
    draw: () =>
      loop +
      wire([LEFT, 120], [RIGHT, 120]) +
      dot(LEFT, 120) +
      dot(RIGHT, 120) +
      bulb(200, TOP) +
      bulb(200, 120) +
      quantity('Đ₁', 200, TOP - 25) +
      quantity('Đ₂', 200, 95) +
      current(110, TOP, 10, 0, 'I_1') +
      current(110, 120, 10, 0, 'I_2') +
      current(LEFT, 158, 0, -10, 'I') +
      battery(135, FOOT) +
      closedSwitch(235, FOOT) +
      quantity('K', 235, FOOT - 12) +
      quantity('I=I_1+I_2', MIDDLE, 232),
  },
  {
    id: 'l-mach-vk-ak',
    lop: '9-11',
    name: 'Đo điện trở bằng vôn kế và ampe kế',
    kw: 'do dien tro von ke ampe ke dinh luat ohm',
    size: [340, 240],
    // Uses its own rectangle, set lower than the shared loop to leave room for the voltmeter
    // above. That branch taps the wire at 175 and 285, on both sides of the resistor at 230, while
    // the ammeter at 110 stays outside it, in the main line.
    draw: () =>
      wire([LEFT, 110], [RIGHT, 110], [RIGHT, 210], [LEFT, 210], [LEFT, 110]) +
      wire([175, 110], [175, 34], [285, 34], [285, 110]) +
      dot(175, 110) +
      dot(285, 110) +
      signedMeter('A')(110, 110) +
      resistor(230, 110) +
      quantity('R', 230, 92) +
      signedMeter('V')(230, 34) +
      battery(130, 210) +
      closedSwitch(235, 210) +
      quantity('K', 235, 198),
  },
  {
    id: 'l-mach-bien-tro',
    lop: '9-11',
    name: 'Mạch có biến trở điều chỉnh độ sáng đèn',
    kw: 'bien tro dieu chinh do sang',
    size: [340, 220],
    draw: () =>
      loop +
      rheostat(MIDDLE, TOP) +
      label('biến trở', MIDDLE, TOP + 46) +
      bulb(RIGHT, 120) +
      label('đèn', RIGHT - 26, 126, 'end') +
      closedSwitch(LEFT, 120, 90) +
      quantity('K', LEFT + 18, 126) +
      battery(MIDDLE, FOOT),
  },
  {
    id: 'l-dinh-luat-ohm',
    lop: '9-11',
    name: 'Đồ thị I – U (định luật Ohm)',
    kw: 'do thi i u dinh luat om',
    size: [300, 236],
    // One step is 55 across for 2 V and 48 up for 0.1 A. The marked point is step 2: x = 50 + 110
    // = 160, y = 206 - 96 = 110, so 4 V and 0.2 A. The red line must keep the same ratio: it ends
    // 187 across, 3.4 steps, and 3.4 * 48 = 163.2 gives y = 42.8.
    draw: () =>
      arrow(50, 206, 284, 206, 1) +
      arrow(50, 206, 50, 20, 1) +
      quantity('U\\text{ (V)}', 270, 228) +
      quantity('I\\text{ (A)}', 82, 26) +
      letters('0', 40, 222) +
      [1, 2, 3]
        .map(
          (i) =>
            thin(50 + 55 * i, 203, 50 + 55 * i, 209) +
            thin(47, 206 - 48 * i, 53, 206 - 48 * i) +
            letters(2 * i, 50 + 55 * i, 224) +
            letters(`0,${i}`, 42, 211 - 48 * i, { align: 'end' }),
        )
        .join('') +
      dashed(160, 206, 160, 110) +
      dashed(50, 110, 160, 110) +
      inked('#b91c1c', line(50, 206, 237, 42.8, 2.2)) +
      dot(160, 110),
  },
])
