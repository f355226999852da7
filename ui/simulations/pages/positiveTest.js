const { ctx, begin, T, F, FM, rr, card, line, anim, bar, show } = window.drawing

const PEOPLE = 10_000
const data = { p: 1, se: 95, sp: 90 }
let stage = 0
let progress = 0

/** Who sits where: by chance, but the same at every opening. */
const seats = Array.from({ length: PEOPLE }, (_, i) => i)
let seed = 7
for (let i = PEOPLE - 1; i > 0; i--) {
  seed = (Math.imul(1664525, seed) + 1013904223) >>> 0
  const other = Math.floor((seed / 2 ** 32) * (i + 1))
  ;[seats[i], seats[other]] = [seats[other], seats[i]]
}

function counts() {
  const sick = Math.round((PEOPLE * data.p) / 100)
  const healthy = PEOPLE - sick
  const found = Math.round((sick * data.se) / 100)
  const alarmed = Math.round(healthy * (1 - data.sp / 100))
  return { sick, healthy, found, alarmed, sure: (100 * found) / (found + alarmed) }
}

const RED = '#dc2626'
const PALE_RED = '#fca5a5'
const AMBER = '#f59e0b'
const GREY = '#d5dde8'

/** One point for each person, drawn larger: thousands of squares would be too many for each picture of the screen. */
const small = document.createElement('canvas')
small.width = 100
small.height = 100
const cells = new ImageData(100, 100)
const points = new Uint32Array(cells.data.buffer)

function crowd({ sick, found, alarmed }) {
  const seen = Math.floor(PEOPLE * progress)
  const colorOf = (person, seat) => {
    const isSick = person < sick
    if (stage > 2 || (stage === 2 && seat < seen)) {
      if (isSick) return person < found ? RED : PALE_RED
      return person - sick < alarmed ? AMBER : GREY
    }
    return isSick && (stage === 2 || (stage === 1 && seat < seen)) ? RED : GREY
  }
  const faded = stage < 3 ? 1 : stage === 3 ? 1 - 0.8 * progress : 0.2
  const shades = {}
  for (const color of [RED, PALE_RED, AMBER, GREY]) {
    const [red, green, blue] = color.match(/\w\w/g).map((part) => Number.parseInt(part, 16))
    const opacity = color === GREY || color === PALE_RED ? faded : 1
    shades[color] = ((255 * opacity) << 24) | (blue << 16) | (green << 8) | red
  }
  for (let seat = 0; seat < PEOPLE; seat++) points[seat] = shades[colorOf(seats[seat], seat)]
  small.getContext('2d').putImageData(cells, 0, 0)
  card(52, 100, 486, 540)
  ctx.imageSmoothingEnabled = false
  ctx.drawImage(small, 70, 118, 450, 450)
  ctx.fillStyle = '#fff'
  for (let i = 1; i <= 100; i++) {
    ctx.fillRect(69.2 + 4.5 * i, 118, 0.8, 450)
    ctx.fillRect(70, 117.2 + 4.5 * i, 450, 0.8)
  }
  const legend = [
    [RED, 'Bệnh, dương tính'],
    [PALE_RED, 'Bệnh, âm tính'],
    [AMBER, 'Khoẻ, dương tính (báo nhầm)'],
    [GREY, 'Khoẻ, âm tính'],
  ]
  legend.forEach(([color, name], i) => {
    const [x, y] = [i < 2 ? 70 : 250, i % 2 ? 624 : 598]
    ctx.fillStyle = color
    ctx.fillRect(x, y - 13, 14, 14)
    T(name, x + 20, y, { size: 17, weight: 600, color: '#334155' })
  })
}

function tree({ sick, healthy, found, alarmed, sure }) {
  const branch = (from, to, label, side) => {
    line([from, to], '#94a3b8', 3)
    const [x, y] = [(from[0] + to[0]) / 2 + side * 12, (from[1] + to[1]) / 2 + 4]
    T(label, x, y, {
      size: 18,
      weight: 600,
      align: side < 0 ? 'right' : 'left',
      color: '#475569',
      outline: true,
    })
  }
  const node = (x, y, name, count, color, isKnown) => {
    ctx.fillStyle = isKnown ? color : '#cbd5e1'
    rr(x - 105, y, 210, 66, 14)
    ctx.fill()
    T(name, x, y + 27, { size: 19, weight: 600, align: 'center', color: '#fff' })
    T(isKnown ? `${FM(count)} người` : '?', x, y + 54, { align: 'center', color: '#fff' })
  }
  card(680, 110, 560, 500)
  T('Sơ đồ cây', 704, 146, { color: '#1e3a8a' })
  branch([960, 210], [820, 270], `${F(data.p)}%`, -1)
  branch([960, 210], [1100, 270], `${F(100 - data.p)}%`, 1)
  branch([820, 330], [820, 400], `dương ${F(data.se)}%`, 1)
  branch([1100, 330], [1100, 400], `dương ${F(100 - data.sp)}%`, -1)
  node(960, 150, 'Tất cả', PEOPLE, '#2563eb', true)
  node(820, 270, 'Bị bệnh', sick, RED, stage > 0)
  node(1100, 270, 'Khoẻ', healthy, '#16a34a', stage > 0)
  node(820, 400, 'Bệnh + dương', found, RED, stage > 1)
  node(1100, 400, 'Khoẻ + dương', alarmed, '#d97706', stage > 1)
  if (stage < 3) return
  const all = FM(found + alarmed)
  T(`Số người dương tính: ${FM(found)} + ${FM(alarmed)} = ${all}`, 960, 500, { align: 'center' })
  T(`P(bệnh | dương tính) = ${FM(found)} / ${all}`, 960, 532, { align: 'center' })
  if (stage < 4) return
  ctx.fillStyle = RED
  rr(730, 548, 460, 52, 16)
  ctx.fill()
  T(`Chỉ ≈ ${F(sure, 1)}% thật sự bị bệnh!`, 960, 584, {
    size: 28,
    weight: 800,
    align: 'center',
    color: '#fff',
  })
}

function draw() {
  begin('XÉT NGHIỆM DƯƠNG TÍNH – CHẮC CHẮN BỊ BỆNH?', '10.000 người đi xét nghiệm. Mỗi ô vuông là một người.')
  const now = counts()
  crowd(now)
  tree(now)
  const [p, se, sp] = [data.p, data.se, data.sp].map((value) => F(value))
  bar(`Tỉ lệ mắc bệnh ${p}%   ·   Độ nhạy ${se}%   ·   Độ đặc hiệu ${sp}%`)
}

/** A later reset ends the run before it. */
let runs = 0

function reset() {
  runs++
  stage = 0
  progress = 0
  draw()
}

window.SIM = {
  params: [
    { id: 'p', label: 'Tỉ lệ mắc bệnh', min: 0.1, max: 30, step: 0.1, value: 1, unit: '%' },
    { id: 'se', label: 'Độ nhạy (bệnh → dương tính)', min: 50, max: 100, step: 1, value: 95, unit: '%' },
    { id: 'sp', label: 'Độ đặc hiệu (khoẻ → âm tính)', min: 50, max: 100, step: 1, value: 90, unit: '%' },
  ],
  set(id, value) {
    data[id] = value
    reset()
  },
  reset,
  async run() {
    reset()
    const run = runs
    for (const [next, ms, pause] of [
      [1, 2600, 500],
      [2, 2600, 600],
      [3, 1500, 400],
    ]) {
      await anim(ms, (part) => {
        if (run !== runs) return
        stage = next
        progress = part
        draw()
      })
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
    if (run !== runs) return
    stage = 4
    draw()
  },
  result() {
    const { sure } = counts()
    return {
      value: sure,
      text: `Xét nghiệm dương tính thì chỉ khoảng ${F(sure, 1)}% thật sự bị bệnh`,
      doan: sure,
    }
  },
}
show(draw)
