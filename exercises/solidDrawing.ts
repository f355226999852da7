import { defaultSolidModel } from '../ui/figures/solids'
import type { Body } from '../ui/figures/solids/body'
import { onCircle } from '../ui/figures/solids/points'
import { renderSolidSvg } from '../ui/figures/solids/solidSvg'
import { between, middle, type Vector } from '../ui/figures/solids/vector'
import type { SolidKind, SolidSpec } from './figureKit'

const PRESETS: Record<SolidKind, string> = {
  box: 'hop',
  cube: 'lap-phuong',
  prism3: 'lang-tru-3',
  pyramid4: 'chop-deu-4',
  pyramid3: 'chop-deu-3',
  cylinder: 'tru',
  cone: 'non',
  sphere: 'cau',
}

/** Where the lengths of a solid are written: side, other side, height, radius, slant height. */
function measures({
  base,
  points,
  rims: [rim],
  ball,
}: Body): Partial<Record<'a' | 'b' | 'h' | 'r' | 'l', Vector>> {
  const corners = [...points.values()]
  if (!rim) {
    const isPrism = corners.length === 2 * base.length
    const [foot, top] = isPrism ? [base[1], corners[base.length + 1]] : [middle(base), corners[0]]
    return { a: middle(base.slice(0, 2)), b: middle(base.slice(1, 3)), h: middle([foot, top]) }
  }
  const edge = onCircle(rim.centre, rim.radius, 0)
  const tip = corners.find((corner) => corner[2] > rim.centre[2]) ?? rim.centre
  return {
    r: between(rim.centre, edge, 0.5),
    ...(!ball && {
      h: between(rim.centre, tip, 0.5),
      l: between(onCircle(rim.centre, rim.radius, 0.5), tip, 0.5),
    }),
  }
}

export function drawSolid(kind: SolidKind, spec: SolidSpec = {}): string {
  const model = defaultSolidModel(PRESETS[kind])
  const names = (spec.labels ?? '').replaceAll('′', "'").match(/[A-Z]'?/g)
  if (names?.length === model.names.length) model.names = names
  if (spec.height === false) model.showHeight = false
  model.widthMm = 70
  return renderSolidSvg(model, (body) => {
    const places = measures(body)
    return (['a', 'b', 'h', 'r', 'l'] as const).flatMap((measure) => {
      const [text, place] = [spec[measure], places[measure]]
      return text && place ? [[`\\text{${text}}`, place] as const] : []
    })
  })
}
