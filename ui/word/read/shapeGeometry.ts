import type { XmlElement } from '../../common/xml'
import { child, findAll } from './names'

/** The outline of a shape of width w and height h as SVG path data; null for shapes that are not drawn. */
export function shapeGeometryPath(properties: XmlElement, w: number, h: number): string | null {
  const preset = child(properties, 'a:prstGeom')
  if (preset) return presetPath(preset.attributes.prst ?? '', w, h)
  const custom = child(properties, 'a:custGeom')
  return custom ? customPath(custom, w, h) : null
}

function presetPath(name: string, w: number, h: number): string | null {
  const [midX, midY, edge] = [w / 2, h / 2, 0.25 * Math.min(w, h)]
  switch (name) {
    case 'line':
    case 'straightConnector1':
    case 'bentConnector1':
      return `M0,0 L${w},${h}`
    case 'rect':
    case 'flowChartProcess':
      return `M0,0 H${w} V${h} H0 Z`
    case 'roundRect': {
      const r = 0.17 * Math.min(w, h)
      return `M${r},0 H${w - r} Q${w},0 ${w},${r} V${h - r} Q${w},${h} ${w - r},${h} H${r} Q0,${h} 0,${h - r} V${r} Q0,0 ${r},0 Z`
    }
    case 'ellipse':
    case 'flowChartConnector':
      return `M0,${midY} A${midX},${midY} 0 1 0 ${w},${midY} A${midX},${midY} 0 1 0 0,${midY} Z`
    case 'triangle':
      return `M${midX},0 L${w},${h} L0,${h} Z`
    case 'rtTriangle':
      return `M0,0 L${w},${h} L0,${h} Z`
    case 'parallelogram':
      return `M${edge},0 H${w} L${w - edge},${h} H0 Z`
    case 'trapezoid':
      return `M${edge},0 H${w - edge} L${w},${h} H0 Z`
    case 'diamond':
    case 'flowChartDecision':
      return `M${midX},0 L${w},${midY} L${midX},${h} L0,${midY} Z`
    case 'cube':
      return `M0,${edge} L${edge},0 H${w} V${h - edge} L${w - edge},${h} H0 Z M0,${edge} H${w - edge} L${w},0 M${w - edge},${edge} V${h}`
    case 'can': {
      const arc = (y: number, to: number) => `A${midX},${edge / 2} 0 0 1 ${to},${y}`
      return `M0,${edge / 2} ${arc(edge / 2, w)} V${h - edge / 2} ${arc(h - edge / 2, 0)} Z M${w},${edge / 2} ${arc(edge / 2, 0)}`
    }
    case 'rightArrow':
      return `M0,${0.25 * h} H${0.6 * w} V0 L${w},${midY} L${0.6 * w},${h} V${0.75 * h} H0 Z`
    case 'arc':
      return `M${midX},0 A${midX},${midY} 0 0 1 ${w},${midY}`
    default:
      return /^(curved|bent)Connector/.test(name) ? `M0,0 C${midX},0 ${midX},${h} ${w},${h}` : null
  }
}

const COMMANDS: Record<string, string | undefined> = {
  'a:moveTo': 'M',
  'a:lnTo': 'L',
  'a:cubicBezTo': 'C',
  'a:quadBezTo': 'Q',
  'a:close': 'Z',
}

/** A freehand shape; each of its paths has a coordinate space of its own. */
function customPath(custom: XmlElement, w: number, h: number): string | null {
  let data = ''
  for (const path of findAll(custom, 'a:path')) {
    const scaleX = w / (Number(path.attributes.w) || w)
    const scaleY = h / (Number(path.attributes.h) || h)
    for (const step of path.children) {
      const command = COMMANDS[step.name]
      if (!command) continue
      const points = [...findAll(step, 'a:pt')].map(
        ({ attributes: { x, y } }) => `${round(Number(x) * scaleX)},${round(Number(y) * scaleY)}`,
      )
      data += `${command}${points.join(' ')} `
    }
  }
  const trimmed = data.trim()
  return trimmed ? `M${trimmed.slice(1)}` : null
}

/** Coordinates may name guides instead of numbers. */
const round = (value: number): number => Math.round(value) || 0
