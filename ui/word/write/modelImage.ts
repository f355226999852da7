import { MM_PER_PX } from '../../editor/document/lengths'
import type { EditorNode } from '../../editor/document/types'
import {
  renderFigureSvg,
  renderGraphSvg,
  renderSolidSvg,
  renderVariationTableSvg,
} from '../../figures/render'
import type { FigureModel, GraphModel, SolidModel, VariationTableModel } from '../../figures/types'
import { type PixelSize, svgToPng } from './pictures'

export interface ModelImage {
  png: Uint8Array
  wMm: number
  hMm: number
}

/** The size that a drawing is made in, in its own units. */
function svgViewBoxSize(svg: string): PixelSize {
  const size = /viewBox="[-\d.]+\s+[-\d.]+\s+([\d.]+)\s+([\d.]+)"/.exec(svg)
  return size ? { width: Number(size[1]), height: Number(size[2]) } : { width: 300, height: 200 }
}

const svgWidthMm = (svg: string): number => Number(/width:\s*([\d.]+)mm/.exec(svg)?.[1] ?? 70)

/** Variation tables are drawn for the screen, where their letters are larger than in print. */
const TABLE_SCALE = 0.92

interface Drawing {
  svg: string
  size: PixelSize
  widthMm: number
}

const sized = (svg: string): Drawing | null =>
  svg ? { svg, size: svgViewBoxSize(svg), widthMm: svgWidthMm(svg) } : null

const DRAW: Record<string, (model: unknown) => Drawing | null> = {
  variationTable(model) {
    const { svg, width, height } = renderVariationTableSvg(model as VariationTableModel)
    return { svg, size: { width, height }, widthMm: width * MM_PER_PX * TABLE_SCALE }
  },
  graph: (model) => sized(renderGraphSvg(model as GraphModel, (model as GraphModel).widthMm)),
  solid: (model) => sized(renderSolidSvg(model as SolidModel)),
  figure: (model) => sized(renderFigureSvg(model as FigureModel)),
}

/** A figure node as a picture no wider than `largestMm`; null for other nodes and for models that can't be drawn. */
export async function modelPng(
  { type, attrs = {} }: EditorNode,
  largestMm = Infinity,
): Promise<ModelImage | null> {
  let drawing: Drawing | null
  try {
    drawing = DRAW[type]?.(attrs.data) ?? null
  } catch {
    return null
  }
  if (!drawing) return null
  const { svg, size } = drawing
  const wMm = Math.min((drawing.widthMm * (attrs.scale || 100)) / 100, largestMm)
  return { png: await svgToPng(svg, size.width, size.height), wMm, hMm: (wMm * size.height) / size.width }
}
