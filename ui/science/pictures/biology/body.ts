import { duct, FLESH, POOR, petal, RICH } from '../kit/life'
import { arrow, box, inked, line, type Spot, shape, soft, THIN } from '../kit/lines'
import { label, leader, letters } from '../kit/names'
import { picturesOf } from '../kit/sketch'

/** The way from an atrium into its ventricle, with the valve open downwards. */
const valve = (x: number, y: number, fill: string): string =>
  `<rect x="${x - 13}" y="${y - 12}" width="26" height="26" fill="${fill}"/>` +
  line(x - 14, y - 2, x - 6, y + 16, 2.4) +
  line(x + 14, y - 2, x + 6, y + 16, 2.4)

function heart(): string {
  return (
    duct('M152 20V120', POOR, 16) +
    duct('M146 250V180', POOR, 16) +
    duct('M236 88Q190 72 168 60', POOR, 12) +
    petal(
      [
        [136, 118],
        [176, 100],
        [252, 98],
        [296, 112],
        [314, 160],
        [300, 216],
        [252, 274],
        [214, 292],
        [168, 256],
        [132, 206],
        [126, 156],
      ],
      FLESH,
    ) +
    petal(
      [
        [146, 118],
        [186, 114],
        [196, 140],
        [184, 162],
        [148, 164],
        [136, 142],
      ],
      POOR,
    ) +
    petal(
      [
        [252, 112],
        [288, 120],
        [300, 142],
        [286, 162],
        [250, 162],
        [240, 138],
      ],
      RICH,
    ) +
    petal(
      [
        [142, 186],
        [196, 182],
        [210, 214],
        [214, 268],
        [180, 244],
        [148, 212],
      ],
      POOR,
    ) +
    petal(
      [
        [246, 184],
        [284, 184],
        [284, 206],
        [262, 236],
        [242, 250],
        [240, 214],
      ],
      RICH,
    ) +
    valve(164, 172, POOR) +
    valve(268, 172, RICH) +
    duct('M248 204C238 160 204 134 204 84C204 26 276 22 286 66', RICH, 16) +
    duct('M198 200C204 150 236 130 238 92Q250 78 306 74', POOR, 14) +
    duct('M350 128H296', RICH, 10) +
    duct('M350 148H298', RICH, 10) +
    arrow(152, 50, 152, 84, 2) +
    arrow(146, 240, 146, 212, 2) +
    arrow(346, 128, 318, 128, 2) +
    arrow(346, 148, 318, 148, 2) +
    arrow(205, 88, 211, 56, 2) +
    arrow(266, 78, 300, 74, 2) +
    leader(148, 36, 112, 40, 'tĩnh mạch\nchủ') +
    leader(152, 140, 112, 128, 'tâm nhĩ phải') +
    leader(172, 212, 112, 200, 'tâm thất phải') +
    leader(266, 32, 326, 24, 'động mạch chủ') +
    leader(300, 72, 326, 64, 'động mạch phổi') +
    leader(340, 126, 358, 106, 'tĩnh mạch\nphổi') +
    leader(282, 150, 358, 182, 'tâm nhĩ trái') +
    leader(266, 206, 358, 212, 'tâm thất trái')
  )
}

function circulation(): string {
  const chamber = (x: number, y: number, name: string, fill: string) =>
    box(x, y, 74, 46, fill, 8) + label(name, x + 37, y + 20)
  const flow = (colour: string, way: Spot[], ...heads: [Spot, Spot][]) =>
    inked('#fff', shape(way, 'none', 9)) +
    inked(colour, shape(way, 'none', 4) + heads.map(([from, to]) => arrow(...from, ...to, 4, 15)).join(''))
  const [blue, red] = ['#2563eb', '#dc2626']
  return (
    flow(
      blue,
      [
        [190, 357],
        [112, 357],
        [112, 189],
        [168, 189],
      ],
      [
        [144, 189],
        [168, 189],
      ],
      [
        [112, 310],
        [112, 290],
      ],
    ) +
    flow(
      blue,
      [
        [168, 239],
        [140, 239],
        [140, 32],
        [190, 32],
      ],
      [
        [164, 32],
        [190, 32],
      ],
      [
        [140, 120],
        [140, 100],
      ],
    ) +
    flow(
      red,
      [
        [296, 32],
        [346, 32],
        [346, 189],
        [318, 189],
      ],
      [
        [340, 189],
        [318, 189],
      ],
      [
        [346, 90],
        [346, 110],
      ],
    ) +
    flow(
      red,
      [
        [318, 239],
        [346, 239],
        [346, 357],
        [296, 357],
      ],
      [
        [320, 357],
        [296, 357],
      ],
      [
        [346, 290],
        [346, 310],
      ],
    ) +
    box(190, 12, 106, 40, '#fce7f3', 12) +
    letters('Phổi', 243, 38) +
    box(190, 337, 106, 40, '#fef3c7', 12) +
    letters('Cơ quan', 243, 363) +
    chamber(168, 166, 'tâm nhĩ\nphải', '#bfdbfe') +
    chamber(244, 166, 'tâm nhĩ\ntrái', '#fecaca') +
    chamber(168, 214, 'tâm thất\nphải', '#bfdbfe') +
    chamber(244, 214, 'tâm thất\ntrái', '#fecaca') +
    label('động mạch\nphổi', 132, 90, 'end') +
    label('tĩnh mạch\nphổi', 354, 100, 'start') +
    label('tĩnh mạch\nchủ', 104, 290, 'end') +
    label('động mạch\nchủ', 354, 290, 'start')
  )
}

export const BODY = picturesOf('sinh', 'Cơ thể người', [
  {
    id: 's-tim',
    lop: '8-11',
    name: 'Cấu tạo tim (4 ngăn)',
    kw: 'tim tam nhi tam that van tim',
    size: [470, 304],
    draw: heart,
  },
  {
    id: 's-tuan-hoan',
    lop: '8-11',
    name: 'Sơ đồ hai vòng tuần hoàn',
    kw: 'vong tuan hoan lon nho tim phoi',
    size: [450, 388],
    draw: circulation,
  },
  {
    id: 's-ho-hap',
    lop: '8-11',
    name: 'Hệ hô hấp ở người',
    kw: 'he ho hap phoi khi quan phe quan phe nang',
    size: [420, 330],
    draw: () =>
      shape(
        soft([
          [150, 20],
          [142, 44],
          [128, 66],
          [142, 74],
          [140, 92],
          [154, 106],
          [182, 108],
          [186, 130],
        ]),
        'none',
        THIN,
      ) +
      shape(
        soft([
          [150, 20],
          [200, 6],
          [248, 28],
          [252, 74],
          [232, 104],
          [234, 130],
        ]),
        'none',
        THIN,
      ) +
      duct('M142 62Q180 46 204 62Q212 84 210 122', '#fde68a', 14) +
      duct('M210 122V176', '#e0f2fe', 14) +
      duct('M210 176Q196 190 172 202', '#e0f2fe', 9) +
      duct('M210 176Q224 190 246 200', '#e0f2fe', 9) +
      [140, 150, 160, 170].map((y) => line(204, y, 216, y, THIN)).join('') +
      box(200, 112, 20, 20, '#fdba74', 4) +
      petal(
        [
          [184, 156],
          [148, 164],
          [118, 214],
          [112, 280],
          [150, 286],
          [192, 272],
          [194, 220],
        ],
        FLESH,
      ) +
      petal(
        [
          [236, 156],
          [270, 164],
          [296, 214],
          [302, 280],
          [266, 284],
          [242, 268],
          [250, 240],
          [228, 216],
        ],
        FLESH,
      ) +
      shape('M130 196Q160 200 193 216M114 246Q150 240 193 238', 'none', THIN) +
      shape('M284 192Q266 220 246 262', 'none', THIN) +
      duct('M194 188Q184 196 166 202M166 202L150 190M166 202L156 224', '#e0f2fe', 5) +
      duct('M226 188Q238 196 252 200M252 200L270 190M252 200L264 224', '#e0f2fe', 5) +
      shape('M96 304Q150 282 207 290T318 304', 'none', 4) +
      leader(160, 56, 104, 34, 'khoang mũi') +
      leader(210, 84, 282, 46, 'họng') +
      leader(214, 122, 282, 84, 'thanh quản') +
      leader(212, 154, 308, 122, 'khí quản') +
      leader(240, 197, 320, 164, 'phế quản') +
      leader(288, 256, 320, 236, 'phổi trái') +
      leader(128, 262, 92, 246, 'phổi phải') +
      leader(300, 299, 330, 288, 'cơ hoành'),
  },
  {
    id: 's-tieu-hoa',
    lop: '8-11',
    name: 'Hệ tiêu hóa ở người',
    kw: 'he tieu hoa da day ruot non ruot gia gan',
    size: [400, 350],
    draw: () =>
      duct('M196 12V92', '#fecaca', 12) +
      duct(
        'M140 288V196Q140 182 154 182H246Q260 182 260 196V282Q260 300 232 300Q206 300 206 340',
        '#fdba74',
        20,
      ) +
      duct(
        'M188 150Q160 160 168 208H230Q240 208 240 216T230 224H172Q162 224 162 232T172 240H230Q240 240 240 248T230 256H172Q162 256 162 264T172 272H190Q180 290 152 284',
        '#fbcfe8',
        8,
      ) +
      petal(
        [
          [190, 84],
          [206, 88],
          [228, 72],
          [258, 84],
          [262, 118],
          [240, 150],
          [204, 160],
          [184, 152],
          [196, 138],
          [214, 126],
          [208, 106],
        ],
        '#fca5a5',
      ) +
      petal(
        [
          [112, 96],
          [150, 76],
          [214, 84],
          [204, 104],
          [168, 124],
          [134, 158],
          [112, 146],
        ],
        '#b45309',
      ) +
      petal(
        [
          [156, 128],
          [166, 126],
          [168, 144],
          [160, 152],
          [154, 142],
        ],
        '#4ade80',
      ) +
      leader(198, 40, 286, 30, 'thực quản') +
      leader(244, 112, 286, 92, 'dạ dày') +
      leader(238, 216, 286, 156, 'ruột non') +
      leader(262, 240, 286, 232, 'ruột già') +
      leader(206, 332, 286, 322, 'hậu môn') +
      leader(132, 112, 96, 92, 'gan') +
      leader(160, 140, 96, 152, 'túi mật'),
  },
])
