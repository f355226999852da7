/*
 * Draws three volume lessons as SVG frames: a card folded into an open box, a tank filling with
 * water, and a disc sector rolled into a cone. A film takes its measures from the quantities
 * helpers, scales them to fit the picture and turns t into progress through ramp windows. No state
 * is kept here between frames, so a frame depends on p, t and isSolved. Computed results show as
 * question marks until isSolved. The order of the shapes matters, since later ones paint over
 * earlier ones.
 */
import { arcPath, CaptionBox, GREEN, INK, ModelLabel, type Point, pathOf, RED } from './drawing'
import type { Film } from './film'
import { ramp, formatModelNumber as say, modelTextParam as text } from './params'
import { box as boxOf, cone as coneOf, tank as tankOf } from './quantities'

const WATER = '#0369a1'

/** Four corners are cut from a card, the sides fold up. */
export const box: Film = (p, t, isSolved) => {
  const unit = text(p, 'unit', 'cm')
  const { a, x, isGiven, volume } = boxOf(p)
  // The slanted card is 2·a·0.866 wide on the screen, so this scale makes it 300 pixels wide, from
  // x = 50 to 350, whatever a is. For a = 12 one unit is about 14.4 pixels.
  const scale = 300 / (1.732 * a)
  // u runs right and down, v left and down, both from 0 to a; the card's middle lands on (200,
  // 215). z is subtracted because y grows downwards in SVG.
  const at = (u: number, v: number, z = 0): Point => [
    200 + (u - v) * 0.866 * scale,
    215 + (u + v - a) * 0.5 * scale - z * scale,
  ]
  // Opacity of the corners. It runs out at t = 1.6, just when the folding starts, so no side rises
  // with its corners still attached.
  const cut = 1 - ramp(t, 1, 1.6)
  const fold = (Math.PI / 2) * ramp(t, 1.6, 3.4)
  // A side turns about its fold line: its outer edge moves inwards by x·(1 − cos) and up by x·sin.
  // With x = 3, lying flat gives 0 and 0, 60° gives 1.5 and 2.6, and upright gives 3 and 3, right
  // above the fold line.
  const [inside, rise, far] = [x * (1 - Math.cos(fold)), x * Math.sin(fold), a - x]
  const corner = (u: number, v: number) =>
    pathOf([at(u, v), at(u + x, v), at(u + x, v + x), at(u, v + x)], true)
  // The two sides at the back come first and the two in front last, because the markup picks the
  // fill by index: the front ones are painted over the others and let the inside shine through.
  // Keep this order.
  const flaps = [
    [at(x, x), at(far, x), at(far, inside, rise), at(x, inside, rise)],
    [at(x, x), at(x, far), at(inside, far, rise), at(inside, x, rise)],
    [at(far, x), at(far, far), at(a - inside, far, rise), at(a - inside, x, rise)],
    [at(x, far), at(far, far), at(far, a - inside, rise), at(x, a - inside, rise)],
  ]
  // 1.4 radians is about 80°. The labels for height and base and the formula wait until the sides
  // stand nearly upright.
  const isFolded = fold > 1.4
  const sa = say(a)
  return (
    <>
      <path
        d={pathOf([at(x, x), at(far, x), at(far, far), at(x, far)], true)}
        fill="#fde68a"
        stroke="#b45309"
        strokeWidth={2}
      />
      {flaps.map((flap, i) => (
        <path
          key={i}
          d={pathOf(flap, true)}
          fill={i < 2 ? '#fcd34d' : '#fbbf24'}
          fillOpacity={i < 2 ? 1 : 0.72}
          stroke="#b45309"
          strokeWidth={2}
          strokeLinejoin="round"
        />
      ))}
      <path
        d={[corner(0, 0), corner(far, 0), corner(0, far), corner(far, far)].join('')}
        fill="#fee2e2"
        stroke={RED}
        strokeWidth={2}
        strokeDasharray="5 4"
        opacity={cut}
      />
      {cut > 0.3 && (
        <ModelLabel at={[200, at(0, 0)[1] - 12]} color={RED}>
          {isGiven ? `cắt ${say(x)}` : 'cắt x'}
        </ModelLabel>
      )}
      {fold < 0.05 && (
        <ModelLabel
          at={[at(a, a / 2)[0] - 20, at(a, a / 2)[1] + 36]}
          anchor="start"
        >{`cạnh ${sa} ${unit}`}</ModelLabel>
      )}
      {isFolded && (
        <>
          <ModelLabel at={[at(far, far)[0] + 8, at(far, far, x / 2)[1] + 4]} anchor="start" color={RED}>
            {isGiven ? `cao x = ${say(x)}` : 'cao x'}
          </ModelLabel>
          <ModelLabel at={[200, at(a, a)[1] + 16]}>{`đáy (${sa} − 2x)²`}</ModelLabel>
        </>
      )}
      <CaptionBox
        lines={[
          {
            text: `V(x) = x·(${sa} − 2x)²${isGiven ? ` = ${isSolved ? `${say(volume)} ${unit}³` : '?'}` : ''}`,
            isHidden: !isFolded,
          },
        ]}
      />
    </>
  )
}

/**
 * Both ends are absolute heights on the screen, so from is the smaller number when the water
 * falls.
 */
const Jet = ({ x, from, to }: { x: number; from: number; to: number }) => (
  <path d={`M${x} ${from}V${to}`} stroke="#38bdf8" strokeWidth={7} strokeLinecap="round" opacity={0.8} />
)

/** Water rises in a tank: a box, a cylinder or a funnel. */
export const tank: Film = (p, t, isSolved) => {
  const unit = text(p, 'unit', 'm')
  const { shape, r, h, a, b, volume, fill } = tankOf(p)
  // A share of the tank's height, not of its volume. With fill = 0.6 it climbs from 0 to 0.6 and
  // stays there after t = 4.
  const level = fill * ramp(t, 0.6, 4)
  // The jet starts a little before the level moves and ends a little after it has settled, so the
  // water never rises without a jet.
  const isFlowing = t > 0.4 && t < 4.1
  const answer = (value: number) => (isSolved ? say(value) : '?')
  const [sr, sh] = [say(r), say(h)]
  const percent = `${say(100 * level, 0)}%`

  if (shape === 'box') {
    // The front takes a and the slanted depth another 0.5·b, so together they stay within 200
    // pixels, and so does the height. For a = 4, b = 2, h = 3 the scale is min(40, 66.7) = 40: 160
    // wide, 120 high, with the back edge 40 to the right and 28 up.
    const scale = Math.min(200 / (a + 0.5 * b), 200 / h)
    const [width, height, back, up] = [a * scale, h * scale, 0.5 * b * scale, 0.35 * b * scale]
    const water = height * level
    // A level parallelogram whose front edge lies at y. It serves both the water surface and the
    // rim, so the two stay parallel.
    const face = (y: number) =>
      pathOf(
        [
          [110, y],
          [110 + width, y],
          [110 + width + back, y - up],
          [110 + back, y - up],
        ],
        true,
      )
    // The jet is painted first, then the water over its lower end, then the edges over both. The
    // dashed lines are the three edges hidden behind the front.
    return (
      <>
        {isFlowing && (
          <Jet x={110 + (width + back) / 2} from={300 - height - up - 40} to={300 - water - up / 2} />
        )}
        <path
          d={`M110 300h${width}l${back} ${-up}v${-water}H${110 + back}l${-back} ${up}z`}
          fill="#7dd3fc"
          fillOpacity={0.75}
        />
        {level > 0.01 && <path d={face(300 - water)} fill="#38bdf8" />}
        <path
          d={`${face(300 - height)}M110 ${300 - height}v${height}h${width}v${-height}m0 ${height}l${back} ${-up}v${-height}`}
          stroke={INK}
          strokeWidth={2.5}
          fill="none"
          strokeLinejoin="round"
        />
        <path
          d={`M110 300l${back} ${-up}v${-height}m0 ${height}h${width}`}
          stroke={INK}
          strokeWidth={1.5}
          strokeDasharray="5 4"
          fill="none"
        />
        <ModelLabel at={[110 + width / 2, 322]}>{`${say(a)} ${unit}`}</ModelLabel>
        <ModelLabel at={[102, 306 - height / 2]} anchor="end">{`${sh} ${unit}`}</ModelLabel>
        <ModelLabel
          at={[118 + width + back / 2, 312 - up / 2]}
          anchor="start"
        >{`${say(b)} ${unit}`}</ModelLabel>
        <CaptionBox
          lines={[
            { text: `V = ${say(a)}·${say(b)}·${sh} = ${answer(volume)} ${unit}³` },
            { text: `đang chứa ${percent} ≈ ${answer(volume * level)} ${unit}³`, color: WATER },
          ]}
        />
      </>
    )
  }

  // From here on a shape that isn't a cone is drawn as a cylinder.
  const isCone = shape === 'cone'
  // Keeps the radius within 110 pixels and the height within 230. For r = 2, h = 6 the scale is
  // min(55, 38.3), so the tank is 230 high and its rim lies at y = 70.
  const scale = Math.min(110 / r, 230 / h)
  const [rx, height] = [r * scale, h * scale]
  const rim = 300 - height
  const surface = 300 - height * level
  // By similar triangles the funnel's water is as wide, in proportion, as it is high: at half the
  // height it has half the radius, and so an eighth of the volume. That is why the caption below
  // gives the level and no contained volume.
  const wide = isCone ? rx * level : rx
  // The outline from the left edge at y down and up again to the right one, left open at the top.
  // The water closes it with z and hides that line under its ellipse. The cylinder's arc has sweep
  // 0, which bends it downwards as the front of the bottom.
  const side = (y: number, width: number) =>
    isCone
      ? `M${200 - width} ${y}L200 300L${200 + width} ${y}`
      : `M${200 - width} ${y}V300a${width} ${0.28 * width} 0 0 0 ${2 * width} 0V${y}`
  return (
    <>
      {isFlowing && <Jet x={200} from={Math.max(8, rim - 50)} to={surface} />}
      {level > 0.01 && (
        <>
          <path d={`${side(surface, wide)}z`} fill="#7dd3fc" fillOpacity={0.75} />
          <ellipse cx={200} cy={surface} rx={wide} ry={0.28 * wide} fill="#38bdf8" />
        </>
      )}
      <path d={side(rim, rx)} stroke={INK} strokeWidth={2.5} fill="none" strokeLinejoin="round" />
      <ellipse cx={200} cy={rim} rx={rx} ry={0.28 * rx} stroke={INK} strokeWidth={2.5} fill="none" />
      <path d={`M200 ${rim}h${rx}`} stroke={RED} strokeWidth={3} />
      <ModelLabel at={[208 + rx, rim + 6]} anchor="start" color={RED}>{`r = ${sr}`}</ModelLabel>
      <ModelLabel at={[192 - rx, 306 - height / 2]} anchor="end">{`h = ${sh}`}</ModelLabel>
      <CaptionBox
        lines={[
          {
            text: isCone
              ? `V = ⅓·π·r²·h = ${answer(volume)} ${unit}³`
              : `V = π·r²·h = π·${sr}²·${sh} ≈ ${answer(volume)} ${unit}³`,
          },
          { text: `mực nước ${percent}`, color: WATER },
        ]}
      />
    </>
  )
}

/** A sector is cut from a disc and rolled up. */
export const cone: Film = (p, t, isSolved) => {
  const unit = text(p, 'unit', 'cm')
  const { R, deg, r, h } = coneOf(p)
  // Half of the sector's angle in radians, hence 360 and not 180: 216° ends at 1.88. The sector
  // opens to both sides of the vertical by this much.
  const half = ((deg * Math.PI) / 360) * ramp(t, 0.3, 1.8)
  const rolled = ramp(t, 1.8, 2.8)
  const centre: Point = [105, 170]
  // The cone grows from 60% to full size while it appears. Its slant side is R, so its height
  // stays below 150 pixels and its radius within 85. For R = 10, r = 6, h = 8 the full scale is
  // 14.2, giving a radius of 85 and a height of 113.
  const scale = Math.min(150 / R, 85 / r) * (0.6 + 0.4 * rolled)
  const [rx, height] = [r * scale, h * scale]
  const base = 70 + height
  // Angles run anticlockwise from the right, so the sine is subtracted. The disc keeps its 82
  // pixels for any R; only the angle tells one sector from another.
  const edge = (angle: number): Point => [105 + 82 * Math.cos(angle), 170 - 82 * Math.sin(angle)]
  const up = Math.PI / 2
  // The arc is appended to this line with its M turned into L. Left as M it would begin a new
  // subpath, and Z would close the arc with a chord instead of going back to the centre.
  const cut = pathOf([centre, edge(up - half)])
  return (
    <>
      <circle
        cx={105}
        cy={170}
        r={82}
        stroke="#94a3b8"
        strokeWidth={2}
        strokeDasharray="6 4"
        fill="#f8fafc"
      />
      <path
        d={`${cut}${arcPath(centre, 82, up - half, up + half).replace('M', 'L')}Z`}
        fill="#fdba74"
        stroke="#c2410c"
        strokeWidth={2.5}
      />
      <ModelLabel at={[105, half > 2.4 ? 215 : 140]} color={GREEN}>{`${say(deg, 0)}°`}</ModelLabel>
      <ModelLabel at={[105, 282]}>{`R = ${say(R)}`}</ModelLabel>
      <g opacity={rolled}>
        <path d="M194 170h30m-9 -8l9 8l-9 8" stroke={INK} strokeWidth={4} fill="none" />
        <path
          d={`M300 70L${300 - rx} ${base}a${rx} ${0.28 * rx} 0 0 0 ${2 * rx} 0z`}
          fill="#fdba74"
          stroke="#c2410c"
          strokeWidth={2.5}
        />
        <path
          d={`M${300 - rx} ${base}a${rx} ${0.28 * rx} 0 0 1 ${2 * rx} 0`}
          stroke="#c2410c"
          strokeDasharray="5 4"
          fill="none"
        />
        <path d={`M300 70V${base}`} stroke={INK} strokeWidth={2} strokeDasharray="5 4" />
        <path d={`M300 ${base}h${rx}`} stroke={RED} strokeWidth={3} />
        <ModelLabel at={[290, base - 14]} anchor="end">
          h
        </ModelLabel>
        <ModelLabel at={[300 + rx / 2, base + 0.28 * rx + 20]} color={RED}>
          r
        </ModelLabel>
      </g>
      <CaptionBox
        lines={[
          { text: `chu vi đáy = độ dài cung: 2πr = 2πR·${say(deg, 0)}/360` },
          {
            text: isSolved
              ? `r = ${say(r)} ${unit},  h = √(R² − r²) ≈ ${say(h)} ${unit}`
              : 'r = ?,  h = √(R² − r²) = ?',
            color: RED,
            isHidden: rolled < 0.9,
          },
        ]}
      />
    </>
  )
}
