import { battery, bulb, openSwitch, resistor, rheostat, signedMeter, wire } from '../kit/circuit'
import { quantity } from '../kit/names'
import { picturesOf, type Sketch } from '../kit/sketch'

const WIDTH = 150
/** The middle of every symbol, where its wires are. */
const [X, Y] = [WIDTH / 2, 36]

const part = (id: string, name: string, kw: string, symbol: typeof bulb, letter = ''): Sketch => ({
  id: `old-${id}`,
  lop: '6-12',
  name,
  kw,
  size: [WIDTH, 66],
  draw: () => wire([4, Y], [WIDTH - 4, Y]) + symbol(X, Y) + letter,
})

/** The symbols of a circuit, each by itself. */
export const CIRCUIT_PARTS = picturesOf('ly', 'Điện học', [
  part('pin', 'Nguồn điện (pin)', 'ac quy nguon mot chieu', battery),
  part('dien-tro', 'Điện trở', 'r', resistor, quantity('R', X, Y - 17)),
  part('bien-tro', 'Biến trở', 'con chay', rheostat),
  part('bong-den', 'Bóng đèn', 'den day toc', bulb),
  part('khoa-k', 'Khóa K (công tắc)', 'cong tac mo', openSwitch, quantity('K', X, Y + 20)),
  part('ampe-ke', 'Ampe kế', 'do cuong do dong dien', signedMeter('A')),
  part('von-ke', 'Vôn kế', 'do hieu dien the', signedMeter('V')),
])
