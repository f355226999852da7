import type { LessonModule } from './lessonModule'
import { figures } from './page'
import { choice, essay, shortAnswer, statements } from './questions'
import { fraction, linearEquation, over, root, sum, system, text, times } from './text'

const DEGREE = Math.PI / 180
const toTenths = (value: number): number => Math.round(value * 10) / 10

/** The lessons of grade 9, first term, in the programme's order. */
export const GRADE_9: LessonModule[] = [
  {
    id: 'thcs9_hk1_b2_giai_he_pt',
    title: 'Bài 2. Giải hệ hai phương trình bậc nhất hai ẩn',
    lesson: '9-1-2',
    1({ int }) {
      const [x, y, a, b, c, d] = [int(-4, 5), int(-4, 5), int(1, 3), int(1, 3), int(1, 3), -int(1, 3)]
      const pair = (first: number, second: number) => text`$(${first}; ${second})$`
      const equations = system(
        text`$${linearEquation(a, b, a * x + b * y)}$`,
        text`$${linearEquation(c, d, c * x + d * y)}$`,
      )
      return choice(
        `Nghiệm của hệ phương trình ${equations} là`,
        pair(x, y),
        [pair(y, x), pair(-x, y), pair(x + 1, y - 1)],
        { level: 'tb' },
      )
    },
    4({ int }) {
      const [x, y, a, b] = [int(-3, 6), int(-3, 6), int(1, 4), int(1, 3)]
      const [r, s] = [a * x + b * y, x - y]
      const equations = system(text`$${linearEquation(a, b, r)}$`, text`$${linearEquation(1, -1, s)}$`)
      const byY = sum([
        [1, 'y'],
        [s, ''],
      ])
      const solution = text`$(x; y) = (${x}; ${y})$`
      const byTimesY = s ? `${a}(${byY})` : times(a, 'y')
      const inFirst = `${a === 1 ? byY : byTimesY} + ${times(b, 'y')}`
      return essay(
        `Giải hệ phương trình ${equations}.`,
        solution,
        [
          [text`Từ phương trình thứ hai: $x = ${byY}$`, 0.25],
          [
            text`Thế vào phương trình thứ nhất: $${inFirst} = ${r} ⇒ ${a + b}y = ${r - a * s} ⇒ y = ${y}$`,
            0.5,
          ],
          [text`Suy ra $x = ${x}$. Vậy hệ có nghiệm duy nhất ${solution}.`, 0.25],
        ],
        { level: 'tb' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b3_lap_he_pt',
    title: 'Bài 3. Giải bài toán bằng cách lập hệ phương trình',
    lesson: '9-1-3',
    4({ int, pick }) {
      const [x, y, p, q] = [int(12, 30), int(10, 28), pick([5, 6, 8, 10]), pick([12, 15, 20])]
      const [count, amount] = [x + y, p * x + q * y]
      const equations = system(
        text`$${linearEquation(1, 1, count)}$`,
        text`$${linearEquation(p, q, amount)}$`,
      )
      return essay(
        text`Một cửa hàng bán được tổng cộng ${count} sản phẩm gồm bút bi và vở, thu được ${amount} nghìn đồng. Biết giá một chiếc bút bi là ${p} nghìn đồng, giá một quyển vở là ${q} nghìn đồng. Hỏi cửa hàng đã bán bao nhiêu chiếc bút bi, bao nhiêu quyển vở?`,
        text`${x} bút bi, ${y} quyển vở`,
        [
          [text`Gọi số bút bi và số vở đã bán lần lượt là $x, y$ ($x, y ∈ ℕ^${'*'}$)`, 0.25],
          [`Theo đề bài ta có hệ phương trình ${equations}`, 0.25],
          [text`Giải hệ được $x = ${x}, y = ${y}$ (thoả mãn)`, 0.25],
          [text`Vậy cửa hàng đã bán ${x} chiếc bút bi và ${y} quyển vở.`, 0.25],
        ],
        { level: 'kho' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b6_bpt_bac_nhat',
    title: 'Bài 6. Bất phương trình bậc nhất một ẩn',
    lesson: '9-2-6',
    1({ int }) {
      const [a, h, c] = [int(2, 6), int(-4, 6), int(1, 12)]
      return choice(
        text`Nghiệm của bất phương trình $${a}x + ${c} > ${a * h + c}$ là`,
        text`$x > ${h}$`,
        [text`$x < ${h}$`, text`$x > ${h + 1}$`, text`$x ≥ ${h}$`],
        { level: 'de' },
      )
    },
    3({ int }) {
      const [a, h, c] = [int(2, 5), int(1, 9), int(1, 9)]
      return shortAnswer(
        text`Tìm số nguyên $x$ lớn nhất thoả mãn $${a}x − ${c} < ${a * h - c}$.`,
        h - 1,
        text`$${a}x < ${a * h} ⇒ x < ${h}$ nên số nguyên lớn nhất là $${h - 1}$.`,
        { level: 'tb' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b8_khai_can_nhan_chia',
    title: 'Bài 8. Khai căn bậc hai với phép nhân và phép chia',
    lesson: '9-3-8',
    1({ int, pick }) {
      const [a, b, c] = [pick([2, 3, 5]), int(2, 5), int(2, 5)]
      return choice(
        text`Kết quả của phép tính $${root(a * b ** 2)} · ${root(a * c ** 2)}$ là`,
        a * b * c,
        [b * c, text`$${b * c}${root(a)}$`, a ** 2 * b * c],
        { level: 'de' },
      )
    },
    3({ int, pick }) {
      const [a, b] = [pick([2, 3, 5, 7]), int(2, 6)]
      const c = int(1, b - 1)
      return shortAnswer(
        text`Rút gọn $${root(a * b ** 2)} − ${root(a * c ** 2)}$ ta được $k${root(a)}$. Tìm $k$.`,
        b - c,
        text`$${b}${root(a)} − ${times(c, root(a))} = ${times(b - c, root(a))}$.`,
        { level: 'de' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b9_rut_gon_bieu_thuc_can',
    title: 'Bài 9. Biến đổi đơn giản và rút gọn biểu thức chứa căn thức bậc hai',
    lesson: '9-3-9',
    4({ int, pick }) {
      const [i, n] = [int(1, 4), pick([4, 9, 16, 25, 36])]
      const [r, x] = [Math.sqrt(n), root('x')]
      const simple = over(`${x} + ${i}`, x)
      return essay(
        text`Cho biểu thức $P = ${over(`x + ${times(i, x)}`, 'x')}$ với $x > 0$.<br>a) Rút gọn $P$.<br>b) Tính giá trị của $P$ khi $x = ${n}$.`,
        text`a) $P = ${simple}$; b) $P = ${fraction(r + i, r)}$`,
        [
          [text`a) $P = ${over(`${x}(${x} + ${i})`, `(${x})<sup>2</sup>`)}$`, 0.5],
          [text`$= ${simple}$`, 0.5],
          [text`b) Với $x = ${n}$ (thoả mãn điều kiện), $${x} = ${r}$`, 0.25],
          [text`$P = ${over(`${r} + ${i}`, r)} = ${fraction(r + i, r)}$.`, 0.25],
        ],
        { level: 'kho' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b11_ti_so_luong_giac',
    title: 'Bài 11. Tỉ số lượng giác của góc nhọn',
    lesson: '9-4-11',
    1({ pick }) {
      const [ab, ac, bc] = pick([
        [3, 4, 5],
        [5, 12, 13],
        [8, 15, 17],
        [6, 8, 10],
      ] as const)
      const option = (top: number, bottom: number) => text`$${fraction(top, bottom)}$`
      return choice(
        text`Cho tam giác $ABC$ vuông tại $A$ như hình vẽ. Khi đó $sin B$ bằng`,
        option(ac, bc),
        [option(ab, bc), option(ac, ab), option(ab, ac)],
        {
          level: 'de',
          svgCenter: figures().geo({
            points: { A: [0, 0], B: [0, ab], C: [ac, 0] },
            segments: ['AB', 'AC', 'BC'],
            rightAngles: ['BAC'],
            texts: [
              { seg: 'AB', s: `${ab}` },
              { seg: 'AC', s: `${ac}` },
              { seg: 'BC', s: `${bc}` },
            ],
            width: 230,
          }),
        },
      )
    },
  },
  {
    id: 'thcs9_hk1_b12_he_thuc_canh_goc',
    title: 'Bài 12. Một số hệ thức giữa cạnh, góc trong tam giác vuông và ứng dụng',
    lesson: '9-4-12',
    3({ int, pick }) {
      const [d, angle] = [int(10, 40), pick([30, 35, 40, 45, 50, 55])]
      const steep = Math.tan(angle * DEGREE)
      const height = toTenths(d * steep)
      return shortAnswer(
        text`Một cây cao thẳng đứng. Tại điểm cách gốc cây ${d} m trên mặt đất, người ta nhìn thấy ngọn cây dưới góc ${angle}° so với phương nằm ngang. Tính chiều cao của cây (đơn vị: mét, làm tròn đến hàng phần mười).`,
        height,
        text`Chiều cao cây: $h = ${d} · tan ${angle}° ≈ ${height}$ (m).`,
        {
          level: 'tb',
          svgCenter: figures().geo({
            points: { A: [0, 0], B: [4, 0], C: [4, 4 * steep] },
            segments: ['AB', 'BC', 'CA'],
            rightAngles: ['ABC'],
            arcs: [{ a: 'BAC', label: `${angle}°` }],
            texts: [{ seg: 'AB', s: `${d} m` }],
            width: 240,
          }),
        },
      )
    },
    4({ pick }) {
      const [bc, c] = [pick([6, 8, 10, 12]), pick([30, 60])]
      const short = text`${bc / 2}`
      const long = short + root(3)
      const [ab, ac] = c === 30 ? [short, long] : [long, short]
      return essay(
        text`Cho tam giác $ABC$ vuông tại $A$ có $BC = ${bc} cm, ∠C = ${c}°$. Tính độ dài cạnh $AB, AC$ và số đo góc $B$.`,
        text`$AB = ${ab} cm; AC = ${ac} cm; ∠B = ${90 - c}°$`,
        [
          [text`$∠B = 90° − ${c}° = ${90 - c}°$`, 0.25],
          [text`$AB = BC · sin C = ${bc} · sin ${c}° = ${ab}$ (cm)`, 0.375],
          [text`$AC = BC · cos C = ${bc} · cos ${c}° = ${ac}$ (cm)`, 0.375],
        ],
        {
          level: 'tb',
          fixed: false,
          svgCenter: figures().geo({
            points:
              c === 30
                ? { A: [0, 0], B: [0, 2], C: [Math.sqrt(12), 0] }
                : { A: [0, 0], B: [0, Math.sqrt(12)], C: [2, 0] },
            segments: ['AB', 'AC', 'BC'],
            rightAngles: ['BAC'],
            arcs: [{ a: 'ACB', label: `${c}°` }],
            width: 220,
          }),
        },
      )
    },
  },
  {
    id: 'thcs9_hk1_b15_do_dai_cung',
    title: 'Bài 15. Độ dài của cung tròn. Diện tích hình quạt tròn và hình vành khuyên',
    lesson: '9-5-15',
    3({ int, pick }) {
      const [radius, angle] = [int(3, 12), pick([30, 45, 60, 90, 120])]
      const arc = toTenths((Math.PI * radius * angle) / 180)
      return shortAnswer(
        text`Tính độ dài cung tròn có số đo ${angle}° của đường tròn bán kính ${radius} cm (đơn vị: cm, làm tròn đến hàng phần mười).`,
        arc,
        text`$l = ${over('&pi;Rn', 180)} = ${over(`&pi; &middot; ${radius} &middot; ${angle}`, 180)} ≈ ${arc}$ (cm).`,
        { level: 'tb' },
      )
    },
  },
  {
    id: 'thcs9_hk1_b16_tiep_tuyen',
    title: 'Bài 16. Vị trí tương đối của đường thẳng và đường tròn',
    lesson: '9-5-16',
    1({ pick }) {
      const [radius, ab, oa] = pick([
        [3, 4, 5],
        [5, 12, 13],
        [6, 8, 10],
        [8, 15, 17],
      ] as const)
      const cm = (length: number) => text`${length} cm`
      const turn = Math.acos(radius / oa)
      return choice(
        text`Cho đường tròn $(O; ${radius} cm)$ và điểm $A$ với $OA = ${oa} cm$. Kẻ tiếp tuyến $AB$ ($B$ là tiếp điểm). Độ dài $AB$ là`,
        cm(ab),
        [cm(oa - radius), cm(oa + radius), text`$${root(oa ** 2 + radius ** 2)}$ cm`],
        {
          level: 'tb',
          svgCenter: figures().geo({
            points: {
              O: [0, 0],
              A: [(1.6 * oa) / radius, 0],
              B: [1.6 * Math.cos(turn), 1.6 * Math.sin(turn)],
            },
            circles: [{ c: 'O', r: 1.6 }],
            segments: ['OA', 'OB', 'AB'],
            rightAngles: ['OBA'],
            width: 260,
          }),
        },
      )
    },
    2({ int, pick }) {
      const radius = int(3, 8)
      const away = radius + pick([-2, -1, 1, 2, 3])
      const meets = away < radius
      return statements(
        text`Cho đường tròn $(O; ${radius} cm)$ và đường thẳng $a$ cách $O$ một khoảng $d = ${away} cm$.`,
        [
          [text`Đường thẳng $a$ và đường tròn ${meets ? 'cắt nhau' : 'không giao nhau'}.`, true],
          [text`Đường thẳng $a$ và đường tròn có đúng hai điểm chung.`, meets],
          [text`Nếu $d = ${radius} cm$ thì $a$ là tiếp tuyến của đường tròn.`, true],
          [text`Tiếp tuyến của đường tròn tại một điểm thì song song với bán kính đi qua điểm đó.`, false],
        ],
        { level: 'tb' },
      )
    },
  },
]
