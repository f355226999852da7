/*
 * Draws the heat pictures: boiling water, a ball and ring, convection and a calorimeter. What
 * looks like depth comes purely from the order of the strings, so things inside a vessel or ring
 * are added between its back and its front. Small helpers build the ring experiment, which shows
 * its parts in several positions.
 */
import { around, beakerWall, bubbles, liquid, vessel } from '../kit/glass'
import { arrow, box, circle, line, oval, PALE, STEEL, shape, THIN } from '../kit/lines'
import { label, leader } from '../kit/names'
import { picturesOf } from '../kit/sketch'
import { lamp, stand, thermometer, tripod } from '../kit/stands'

/**
 * Half of a flat ellipse, 24 by 7. The sweep flag picks the upper arc for the back and the lower
 * for the front, so a ball or string added between the two seems to pass through the ring.
 */
const ring = (x: number, y: number, part: 'back' | 'front'): string =>
  shape(`M${x - 24} ${y}A24 7 0 0 ${part === 'back' ? 1 : 0} ${x + 24} ${y}`, 'none', 4)
const handle = (x: number, y: number): string => line(x + 24, y, x + 58, y, 4)
/**
 * The string stops at the top of the ball, y - r, so a larger ball shortens it.
 */
const hanging = (x: number, y: number, r: number, fill: string): string =>
  line(x, 10, x, y - r, THIN) + circle(x, y, r, fill)

export const HEAT = picturesOf('ly', 'Nhiệt học', [
  {
    id: 'l-dun-nuoc',
    lop: '6-10',
    name: 'Đun nước – theo dõi nhiệt độ theo thời gian',
    kw: 'dun soi nhiet do thoi gian bay hoi soi',
    size: [280, 320],
    // Liquid and glass are drawn separately here so that the thermometer and bubbles can go
    // between them.
    draw: ({ c }) =>
      stand(30, 310, 300, [40, 122]) +
      tripod(150, 214) +
      lamp(150, 214) +
      liquid(beakerWall(105, 124), 146, c) +
      thermometer(150, 22, 190, 90) +
      bubbles([122, 200], [132, 184], [172, 198], [180, 178], [166, 166]) +
      shape(beakerWall(105, 124)) +
      box(144, 35, 12, 10, '#e7c9a0', 1) +
      leader(153, 80, 186, 66, 'nhiệt kế') +
      leader(184, 160, 212, 160, 'nước') +
      leader(194, 214, 212, 206, 'lưới'),
  },
  {
    id: 'l-no-nhiet',
    lop: '6-8',
    name: 'Sự nở vì nhiệt của chất rắn (quả cầu – vòng kim loại)',
    kw: 'no vi nhiet qua cau vong kim loai',
    size: [430, 250],
    // The ring's radius is 24. The cold ball, 21, hangs below after passing through, while the hot
    // one, 25.5, is too wide and rests on top. Keep the radii on either side of 24.
    draw: () =>
      ring(62, 90, 'back') +
      handle(62, 90) +
      hanging(62, 138, 21, STEEL) +
      ring(62, 90, 'front') +
      label('Nguội:\nlọt qua vòng', 68, 226) +
      lamp(210, 104) +
      hanging(210, 84, 22, '#fca5a5') +
      label('Hơ nóng\nquả cầu', 210, 226) +
      ring(342, 90, 'back') +
      handle(342, 90) +
      hanging(342, 76, 25.5, '#fca5a5') +
      ring(342, 90, 'front') +
      label('Nóng: nở ra,\nkhông lọt', 348, 226),
  },
  {
    id: 'l-doi-luu',
    lop: '8',
    name: 'Đối lưu trong chất lỏng',
    kw: 'doi luu truyen nhiet chat long',
    size: [330, 236],
    // The lamp stands at x = 142, left of the tripod's middle, directly under the rising arrow.
    // The four arrows then close the loop: up, right, down and back left along the bottom.
    draw: ({ c }) =>
      tripod(165, 132, 60) +
      lamp(142, 132) +
      vessel(beakerWall(105, 22, 120, 110), 44, c) +
      arrow(142, 118, 142, 64) +
      arrow(150, 56, 192, 56) +
      arrow(202, 64, 202, 112) +
      arrow(194, 122, 154, 122) +
      label('nước nóng\nđi lên', 94, 76, 'end') +
      label('nước lạnh\nđi xuống', 236, 76, 'start'),
  },
  {
    id: 'l-nhiet-luong-ke',
    lop: '8-12',
    name: 'Nhiệt lượng kế',
    kw: 'nhiet luong ke nhiet dung rieng',
    size: [300, 250],
    draw: ({ c }) => {
      // The axis 95 is also the middle of both boxes: 20 + 150 / 2 and 30 + 130 / 2. Moving the
      // cup means moving the boxes too.
      const cup = around(95, [
        [50, 76],
        [50, 208],
      ])
      // The cup is first filled white without an outline, or the yellow insulation would show
      // through above the water at y = 116. The lid follows the thermometer and stirrer, so both
      // seem to pass through it.
      return (
        box(20, 76, 150, 160, PALE, 3) +
        box(30, 76, 130, 150, '#fef3c7', 2, THIN) +
        shape(cup, '#fff', 0) +
        vessel(cup, 116, c) +
        thermometer(78, 12, 186, 120) +
        line(118, 30, 118, 184, 2.4) +
        oval(118, 188, 17, 4) +
        box(14, 66, 162, 10, STEEL, 2) +
        line(78, 60, 78, 66, THIN) +
        leader(81, 30, 186, 24, 'nhiệt kế') +
        leader(119, 50, 186, 50, 'que khuấy') +
        leader(168, 72, 186, 78, 'nắp') +
        leader(136, 140, 186, 124, 'nước') +
        leader(153, 170, 186, 170, 'lớp\ncách nhiệt')
      )
    },
  },
])
