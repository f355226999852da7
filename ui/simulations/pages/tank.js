const { ctx, begin, T, F, FM, rr, card, path, line, dot, axes, bar, badge, playClock } = window.drawing

const data = { a: 0.3, b: 2, T: 10 }

const rate = (t) => data.a * t * t + data.b
const amount = (t) => (data.a * t ** 3) / 3 + data.b * t
const curve = (end, samples) =>
  Array.from({ length: samples }, (_, i) => (end * i) / (samples - 1)).map((t) => [t, rate(t)])

function tank(time) {
  const capacity = Math.max(10, Math.ceil((1.2 * amount(data.T)) / 10) * 10)
  const height = 380 * Math.min(1, amount(time) / capacity)
  const surface = 580 - height
  card(60, 110, 540, 520)
  ctx.fillStyle = '#94a3b8'
  rr(90, 140, 120, 22, 8)
  ctx.fill()
  rr(180, 140, 34, 44, 8)
  ctx.fill()
  if (time > 0 && time < data.T) {
    const width = 4 + (14 * rate(time)) / rate(data.T)
    ctx.fillStyle = '#38bdf8'
    ctx.fillRect(197 - width / 2, 184, width, surface - 184)
  }
  const water = ctx.createLinearGradient(0, surface, 0, 580)
  water.addColorStop(0, '#7dd3fc')
  water.addColorStop(1, '#0284c7')
  ctx.fillStyle = water
  ctx.fillRect(120, surface, 330, height)
  line(
    [
      [120, 200],
      [120, 580],
      [450, 580],
      [450, 200],
    ],
    '#334155',
    6,
  )
  for (let i = 0; i <= 5; i++) {
    const y = 580 - 76 * i
    line(
      [
        [436, y],
        [450, y],
      ],
      '#334155',
      3,
    )
    T(`${FM((capacity * i) / 5)} L`, 462, y + 6, { size: 20, weight: 600, color: '#475569' })
  }
  T(`${F(amount(time), 1)} lít`, 300, Math.min(surface - 14, 566), {
    size: 30,
    align: 'center',
    outline: true,
  })
}

function draw(time, isDone) {
  begin(
    'VÒI NƯỚC CHẢY VÀO BỂ – LƯỢNG NƯỚC LÀ DIỆN TÍCH',
    `Tốc độ chảy v(t) = ${F(data.a)}t² + ${F(data.b)} (lít/phút). Sau ${F(data.T)} phút bể có bao nhiêu lít?`,
  )
  tank(time)
  const top = 1.15 * rate(data.T) || 1
  const { X, Y } = axes(720, 150, 470, 380, [data.T, 't (phút)'], [top, 'v (lít/phút)'])
  const onGraph = ([t, v]) => [X(t), Y(v)]
  if (time > 0) {
    path([[X(0), Y(0)], ...curve(time, 61).map(onGraph), [X(time), Y(0)]], true)
    ctx.fillStyle = 'rgb(56 189 248 / 45%)'
    ctx.fill()
  }
  line(curve(data.T, 81).map(onGraph), '#2563eb', 4)
  if (time > 0) {
    const place = { size: 20, align: 'center', outline: true }
    T(`Diện tích = ${F(amount(time), 1)}`, Math.max(X(0.7 * time), 820), 518, place)
    dot(X(time), Y(rate(time)), '#f97316')
  }
  if (isDone) badge(`V = ∫ v(t) dt (0 → ${F(data.T)}) = ${F(amount(data.T))} lít`, '#2563eb')
  const now = `t = ${F(time, 1)} phút   ·   v(t) = ${F(rate(time))} lít/phút`
  bar(`${now}   ·   đã chảy ${F(amount(time), 1)} lít`)
}

playClock({
  data,
  params: [
    { id: 'a', label: 'Hệ số a (của t²)', min: 0, max: 2, step: 0.05, value: 0.3, unit: '' },
    { id: 'b', label: 'Hệ số b (lúc đầu)', min: 0, max: 20, step: 0.5, value: 2, unit: 'L/ph' },
    { id: 'T', label: 'Thời gian T', min: 1, max: 20, step: 1, value: 10, unit: 'phút' },
  ],
  draw,
  end: () => data.T,
  ms: () => 8000,
  result: () => ({
    value: amount(data.T),
    text: `Sau ${F(data.T)} phút bể có ${F(amount(data.T))} lít nước`,
    doan: amount(data.T),
  }),
})
