/** What the pages of the program draw with: a picture of 1280 × 720, scaled into any window. */
const canvas = document.querySelector('canvas')
const ctx = canvas.getContext('2d')
const FONT = '"Segoe UI", system-ui, sans-serif'
const place = { scale: 1, x: 0, y: 0 }
const picture = { draw() {} }

function fitWindow() {
  const ratio = window.devicePixelRatio || 1
  canvas.width = innerWidth * ratio
  canvas.height = innerHeight * ratio
  place.scale = Math.min(innerWidth / 1280, innerHeight / 720) * ratio
  place.x = (canvas.width - 1280 * place.scale) / 2
  place.y = (canvas.height - 720 * place.scale) / 2
  picture.draw()
}
addEventListener('resize', fitWindow)

function begin(heading, question) {
  ctx.setTransform(1, 0, 0, 1, 0, 0)
  ctx.fillStyle = '#f1f5f9'
  ctx.fillRect(0, 0, canvas.width, canvas.height)
  ctx.setTransform(place.scale, 0, 0, place.scale, place.x, place.y)
  const ground = ctx.createLinearGradient(0, 0, 0, 720)
  ground.addColorStop(0, '#fff')
  ground.addColorStop(1, '#eef4ff')
  ctx.fillStyle = ground
  ctx.fillRect(0, 0, 1280, 720)
  T(heading, 40, 48, { size: 30, weight: 800, color: '#1e3a8a' })
  T(question, 40, 82, { size: 20, weight: 500, color: '#475569' })
}

function T(text, x, y, { size = 22, weight = 700, align = 'left', color = '#0f172a', outline = false } = {}) {
  ctx.font = `${weight} ${size}px ${FONT}`
  ctx.textAlign = align
  if (outline) {
    ctx.strokeStyle = '#fff'
    ctx.lineWidth = 5
    ctx.lineJoin = 'round'
    ctx.strokeText(text, x, y)
  }
  ctx.fillStyle = color
  ctx.fillText(text, x, y)
}

function F(value, decimals = 2) {
  if (!Number.isFinite(value)) return '?'
  const unit = 10 ** decimals
  return String(Math.round(value * unit) / unit).replace('.', ',')
}

const FM = (value) => String(Math.round(value)).replace(/\B(?=(\d{3})+$)/g, '.')

function rr(x, y, width, height, radius) {
  ctx.beginPath()
  ctx.roundRect(x, y, width, height, radius)
}

function shaded(blur, down, fill) {
  ctx.save()
  ctx.shadowColor = 'rgb(15 23 42 / 16%)'
  ctx.shadowBlur = blur * place.scale
  ctx.shadowOffsetY = down * place.scale
  fill()
  ctx.restore()
}

function card(x, y, width, height) {
  ctx.fillStyle = '#fff'
  rr(x, y, width, height, 18)
  shaded(18, 6, () => ctx.fill())
}

function path(points, isClosed = false) {
  ctx.beginPath()
  for (const [x, y] of points) ctx.lineTo(x, y)
  if (isClosed) ctx.closePath()
}

function line(points, color, width, dashes = []) {
  path(points)
  ctx.strokeStyle = color
  ctx.lineWidth = width
  ctx.lineJoin = 'round'
  ctx.setLineDash(dashes)
  ctx.stroke()
  ctx.setLineDash([])
}

function dot(x, y, color) {
  ctx.beginPath()
  ctx.arc(x, y, 9, 0, 7)
  ctx.fillStyle = color
  ctx.fill()
  ctx.strokeStyle = '#fff'
  ctx.lineWidth = 3
  ctx.stroke()
}

const ease = (t) => {
  const part = Math.min(1, Math.max(0, t))
  return part * part * (3 - 2 * part)
}

/** Goes from 0 to 1 in so many milliseconds, a step for each picture of the screen. */
const anim = (ms, step) =>
  new Promise((resolve, reject) => {
    const start = performance.now()
    const next = (now) => {
      try {
        const part = Math.min(1, Math.max(0, now - start) / ms)
        step(part)
        if (part < 1) requestAnimationFrame(next)
        else resolve()
      } catch (error) {
        reject(error)
      }
    }
    requestAnimationFrame(next)
  })

/** The frame of a graph; answers where its values lie. */
function axes(x, y, width, height, [x1, xLabel, columns = 5], [y1, yLabel, rows = 5]) {
  card(x - 60, y - 50, width + 100, height + 110)
  const places = {
    X: (value) => x + (value / x1) * width,
    Y: (value) => y + height - (value / y1) * height,
  }
  const small = { size: 16, weight: 600, color: '#64748b' }
  for (let i = 0; i <= columns; i++) {
    const value = (x1 * i) / columns
    line(
      [
        [places.X(value), y],
        [places.X(value), y + height],
      ],
      '#e2e8f0',
      1,
    )
    T(F(value, 1), places.X(value), y + height + 24, { ...small, align: 'center' })
  }
  for (let i = 0; i <= rows; i++) {
    const value = (y1 * i) / rows
    line(
      [
        [x, places.Y(value)],
        [x + width, places.Y(value)],
      ],
      '#e2e8f0',
      1,
    )
    T(F(value, value >= 100 ? 0 : 1), x - 8, places.Y(value) + 5, { ...small, align: 'right' })
  }
  line(
    [
      [x, y - 10],
      [x, y + height],
      [x + width + 12, y + height],
    ],
    '#334155',
    2.5,
  )
  T(xLabel, x + width + 30, y + height + 50, { size: 20, align: 'right' })
  T(yLabel, x - 50, y - 22, { size: 20 })
  return places
}

function bar(text) {
  ctx.fillStyle = 'rgb(15 23 42 / 88%)'
  rr(40, 652, 1200, 52, 14)
  ctx.fill()
  T(text, 640, 686, { size: 26, align: 'center', color: '#fff' })
}

/** The result, its right edge above the graph. */
function badge(text, color = '#16a34a') {
  ctx.font = `800 30px ${FONT}`
  const width = ctx.measureText(text).width + 44
  ctx.fillStyle = color
  rr(1235 - width, 88, width, 52, 16)
  shaded(20, 4, () => ctx.fill())
  T(text, 1235 - width / 2, 125, { size: 30, weight: 800, align: 'center', color: '#fff' })
}

/** Shows a picture from now on. */
function show(draw) {
  picture.draw = draw
  fitWindow()
}

/** A simulation whose picture follows a clock, from 0 to `end` in so many milliseconds. */
function playClock({ data, params, draw, end, ms, result }) {
  let now = 0
  let isDone = false
  const paint = () => draw(now, isDone)
  const reset = () => {
    now = 0
    isDone = false
    paint()
  }
  window.SIM = {
    params,
    set(id, value) {
      data[id] = value
      reset()
    },
    reset,
    run: () =>
      anim(ms(), (part) => {
        now = end() * part
        isDone = part === 1
        paint()
      }),
    result,
  }
  show(paint)
}

window.drawing = {
  ctx,
  begin,
  T,
  F,
  FM,
  rr,
  card,
  shaded,
  path,
  line,
  dot,
  ease,
  anim,
  axes,
  bar,
  badge,
  show,
  playClock,
}
