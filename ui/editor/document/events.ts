import type { FigureNodeType } from '../../figures/types'

export interface MathEditRequest {
  /** Where the formula stands in the document. */
  pos: number
  latex: string
  display: boolean
}

export interface ModelEditRequest {
  pos: number
  type: FigureNodeType
  data: unknown
  /** The text that the figure was built from. */
  source: string
}

/** What an editor asks of the screen around it, which owns the dialogs. */
interface EditorRequests {
  /** Other questions from the bank in place of this one. */
  'bank:pick': { pos: number; number: number }
  'math:edit': MathEditRequest
  /** A new formula at the caret. */
  'math:quick': { template?: string; typed?: string }
  /** The formula in the line at this position. */
  'math:quick-edit': number
  'model:edit': ModelEditRequest
}

type EditorEvents = { [Name in keyof EditorRequests]: CustomEvent<EditorRequests[Name]> }

declare global {
  interface WindowEventMap extends EditorEvents {}
}

export function request<Name extends keyof EditorRequests>(name: Name, detail: EditorRequests[Name]): void {
  window.dispatchEvent(new CustomEvent(name, { detail }))
}
