const { ctx, begin, T, F, FM, rr, card, axes, bar, badge, playClock } = window.drawing

const data = { P: 100, r: 7, n: 10 }

const compound = (k) => data.P * (1 + data.r / 100) ** k
const simple = (k) => data.P * (1 + (k * data.r) / 100)

function stack(x, name, value, most, [light, dark]) {
  const height = Math.min(360, (360 * value) / most)
  const bars = Math.max(1, Math.round(height / 12))
  for (let i = 0; i < bars; i++) {
    ctx.fillStyle = i % 2 ? light : dark
    rr(x, 560 - 12 * (i + 1), 150, 11, 3)
    ctx.fill()
  }
  T(name, x + 75, 600, { align: 'center', color: dark })
  T(`${F(value, 1)} tr`, x + 75, 546 - 12 * bars, { size: 26, align: 'center', outline: true })
}

function draw(years, isDone) {
  const most = 1.1 * compound(data.n)
  begin(
    'GỬI TIẾT KIỆM – LÃI ĐƠN HAY LÃI KÉP?',
    `Gửi ${FM(data.P)} triệu, lãi ${F(data.r)}%/năm. Sau ${data.n} năm nhận được bao nhiêu?`,
  )
  card(60, 120, 520, 500)
  T(`Năm thứ ${F(years, 1)}`, 320, 160, { size: 26, align: 'center', color: '#1e3a8a' })
  stack(120, 'Lãi đơn', simple(years), most, ['#cbd5e1', '#64748b'])
  stack(340, 'Lãi kép', compound(years), most, ['#86efac', '#15803d'])
  const { X, Y } = axes(720, 150, 470, 380, [data.n, 'năm', Math.min(data.n, 10)], [most, 'triệu đồng'])
  const width = Math.max(4, (0.36 * 470) / (data.n + 1))
  for (let year = 1; year <= years; year++) {
    ctx.fillStyle = '#94a3b8'
    ctx.fillRect(X(year) - width, Y(simple(year)), width, 530 - Y(simple(year)))
    ctx.fillStyle = '#22c55e'
    ctx.fillRect(X(year), Y(compound(year)), width, 530 - Y(compound(year)))
  }
  const [end, more] = [compound(data.n), compound(data.n) - simple(data.n)]
  if (isDone) badge(`Lãi kép ${F(end)} tr · hơn lãi đơn ${F(more)} tr`)
  const power = `(1 + ${F(data.r / 100, 3)})^${F(years, 1)}`
  bar(`Lãi kép: ${F(data.P)} × ${power} = ${F(compound(years))} triệu`)
}

playClock({
  data,
  params: [
    { id: 'P', label: 'Số tiền gửi', min: 10, max: 1000, step: 10, value: 100, unit: 'triệu' },
    { id: 'r', label: 'Lãi suất', min: 1, max: 15, step: 0.1, value: 7, unit: '%/năm' },
    { id: 'n', label: 'Số năm', min: 1, max: 40, step: 1, value: 10, unit: 'năm' },
  ],
  draw,
  end: () => data.n,
  ms: () => Math.min(10_000, 2500 + 400 * data.n),
  result: () => ({
    value: compound(data.n),
    text: `Sau ${data.n} năm nhận ${F(compound(data.n))} triệu (lãi kép)`,
    doan: compound(data.n),
  }),
})
