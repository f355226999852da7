import type { BarChartSpec, GeoSpec, PieChartSpec } from '../figureKit'

/** A drawn figure under ruler and protractor. */
export class Measured {
  constructor(readonly spec: GeoSpec & PieChartSpec & BarChartSpec) {}

  private at(name: string): readonly [number, number] {
    return this.spec.points[name]
  }

  way([a, b]: string): [number, number] {
    return [this.at(b)[0] - this.at(a)[0], this.at(b)[1] - this.at(a)[1]]
  }

  length(side: string): number {
    return Math.hypot(...this.way(side))
  }

  /** In degrees, the corner in the middle. */
  angle([a, corner, b]: string): number {
    const [u, v] = [this.way(corner + a), this.way(corner + b)]
    const cosine = (u[0] * v[0] + u[1] * v[1]) / (Math.hypot(...u) * Math.hypot(...v))
    return (Math.acos(cosine) * 180) / Math.PI
  }

  area(corners: string): number {
    const spots = [...corners].map((name) => this.at(name))
    const twice = spots.reduce((sum, [x, y], i) => {
      const [x2, y2] = spots[(i + 1) % spots.length]
      return sum + x * y2 - x2 * y
    }, 0)
    return Math.abs(twice) / 2
  }

  /** What the figure says of itself and isn't so. */
  lies(): string[] {
    const { arcs = [], rightAngles = [], ticks = {}, texts = [] } = this.spec
    const differ = (a: number, b: number) => Math.abs(a - b) > 0.01 * Math.abs(a)
    const sides = texts.flatMap((text) =>
      'seg' in text ? [{ side: text.seg, one: this.length(text.seg) / Number.parseFloat(text.s) }] : [],
    )
    const marked = Object.entries(ticks)
    return [
      ...arcs
        .filter(({ a, label }) => label && differ(this.angle(a), Number.parseFloat(label)))
        .map(({ a }) => a),
      ...rightAngles.filter((angle) => differ(this.angle(angle), 90)),
      ...sides.filter(({ one }) => differ(one, sides[0].one)).map(({ side }) => side),
      ...marked
        .filter(([side, count]) =>
          marked.some(([other, same]) => same === count && differ(this.length(side), this.length(other))),
        )
        .map(([side]) => side),
    ]
  }
}
