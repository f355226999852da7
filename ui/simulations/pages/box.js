const { ctx, begin, T, F, card, shaded, path, line, dot, ease, anim, axes, bar, badge, show } = window.drawing

const data = { a: 12, x: 1 }
let swept = null
let trace = []
let isFound = false

const volume = (x) => x * (data.a - 2 * x) ** 2
const largest = () => (2 * data.a ** 3) / 27

function sheet(x) {
  const side = 230
  const cut = (x * side) / data.a
  card(45, 115, 260, 300)
  ctx.fillStyle = '#e7c08f'
  ctx.fillRect(60, 130, side, side)
  for (const left of [60, 60 + side - cut])
    for (const top of [130, 130 + side - cut]) {
      ctx.fillStyle = '#fecaca'
      ctx.fillRect(left, top, cut, cut)
      ctx.setLineDash([6, 4])
      ctx.strokeStyle = '#dc2626'
      ctx.lineWidth = 2
      ctx.strokeRect(left, top, cut, cut)
    }
  ctx.strokeStyle = '#8a5a2b'
  ctx.strokeRect(60 + cut, 130 + cut, side - 2 * cut, side - 2 * cut)
  ctx.setLineDash([])
  if (cut > 16) T('x', 60 + cut / 2, 136 + cut / 2, { size: 20, align: 'center', color: '#b91c1c' })
  T(`a = ${F(data.a)} cm`, 175, 394, { align: 'center' })
}

function box(x) {
  const unit = 210 / data.a
  const half = data.a / 2 - x
  const at = (u, v, height) => [
    502 + (u - v) * half * unit * 0.866,
    350 + 0.3 * x * unit + (u + v) * half * unit * 0.5 - height * unit,
  ]
  const face = (color, ...corners) => {
    path(corners, true)
    ctx.fillStyle = color
    ctx.fill()
  }
  const wall = (color, [u1, v1], [u2, v2]) =>
    face(color, at(u1, v1, 0), at(u2, v2, 0), at(u2, v2, x), at(u1, v1, x))
  const corners = [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
  ]
  shaded(24, 12, () => face('#d9ab74', ...corners.map(([u, v]) => at(u, v, 0))))
  wall('#c8955a', corners[0], corners[1])
  wall('#b98449', corners[3], corners[0])
  wall('#e3b47c', corners[1], corners[2])
  wall('#efc896', corners[2], corners[3])
  line(
    [...corners, corners[0]].map(([u, v]) => at(u, v, x)),
    '#7c4a1e',
    3,
  )
  const base = F(data.a - 2 * x)
  T(`Đáy ${base} × ${base} cm · cao ${F(x)} cm`, 355, 560, { align: 'center' })
}

function draw() {
  const x = swept ?? Math.min(data.x, data.a / 2 - 0.05)
  begin(
    'GẤP HỘP KHÔNG NẮP TỪ TẤM BÌA VUÔNG',
    'Cắt ở 4 góc 4 hình vuông cạnh x rồi gấp lên. Cắt bao nhiêu thì hộp chứa được nhiều nhất?',
  )
  sheet(x)
  box(x)
  const { X, Y } = axes(760, 150, 440, 380, [data.a / 2, 'x (cm)', 6], [1.15 * largest(), 'V (cm³)'])
  const [left, top] = [X(x), Y(volume(x))]
  line(
    [
      [760, top],
      [left, top],
      [left, 530],
    ],
    '#94a3b8',
    2,
    [6, 5],
  )
  if (trace.length > 1)
    line(
      trace.map((cut) => [X(cut), Y(volume(cut))]),
      '#2563eb',
      4,
    )
  dot(left, top, '#f97316')
  if (isFound) {
    dot(X(data.x), Y(volume(data.x)), '#dc2626')
    // Under the curve, on whichever side of its top.
    const [align, aside] = data.x < data.a / 6 ? ['left', 16] : ['right', -16]
    const label = `x = ${F(data.x)}: ${F(volume(data.x))} cm³`
    T(label, X(data.x) + aside, Y(volume(data.x)) + 14, { size: 18, align, color: '#b91c1c', outline: true })
    dot(X(data.a / 6), Y(largest()), '#16a34a')
    badge(`Lớn nhất: ${F(largest())} cm³ (x = ${F(data.a / 6)})`)
  }
  bar(`x = ${F(x)} cm   ·   V = x(a − 2x)² = ${F(volume(x))} cm³`)
}

function rest() {
  swept = null
  trace = []
  isFound = false
}

window.SIM = {
  params: [
    { id: 'a', label: 'Cạnh tấm bìa a', min: 6, max: 30, step: 1, value: 12, unit: 'cm' },
    { id: 'x', label: 'Cạnh hình vuông cắt x', min: 0.1, max: 14.9, step: 0.1, value: 1, unit: 'cm' },
  ],
  set(id, value) {
    data[id] = value
    data.x = Math.min(data.x, data.a / 2 - 0.05)
    rest()
    draw()
  },
  reset() {
    rest()
    draw()
  },
  async run() {
    rest()
    const end = data.a / 2 - 0.02
    await anim(7000, (part) => {
      swept = end * part
      trace.push(swept)
      draw()
    })
    isFound = true
    await anim(1600, (part) => {
      swept = end + (data.a / 6 - end) * ease(part)
      draw()
    })
  },
  result: () => ({
    value: largest(),
    text: `Thể tích lớn nhất ${F(largest())} cm³ khi cắt x = ${F(data.a / 6)} cm`,
    doan: data.a / 6,
  }),
}
show(draw)
