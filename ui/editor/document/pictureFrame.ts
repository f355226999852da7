import type { NodeViewRendererProps } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import type { EditorView, NodeView } from '@tiptap/pm/view'
import { soundAttributes } from './attributes'
import './pictureFrame.css'

/** What a picture or figure tells the frame around it. */
export interface FrameContent {
  /** Draws the node into the frame; called again whenever its attributes change. */
  draw(node: Node, box: HTMLElement): void
  /** Opens what the node is edited with; a picture has nothing of the kind. */
  edit?(node: Node, pos: number): unknown
}

const MIN_WIDTH = 40
const MIN_HEIGHT = 30

/** The attributes that make a node `factor` times as large as it is shown now. A figure keeps its size in per cent. */
export function resized(
  { attrs }: Node,
  factor: number,
  { offsetWidth, offsetHeight }: Pick<HTMLElement, 'offsetWidth' | 'offsetHeight'>,
): Attributes {
  // Without a size it isn't drawn yet.
  const smallest = offsetHeight && Math.max(MIN_WIDTH / offsetWidth, MIN_HEIGHT / offsetHeight)
  const allowed = Math.max(factor, smallest)
  if ('scale' in attrs) return { scale: Math.round(attrs.scale * allowed) }
  return { width: Math.round(offsetWidth * allowed), height: Math.round(offsetHeight * allowed) }
}

type Attributes = Record<string, string | number>

/** Changes attributes in place, so that the node stays selected; one that would leave its limits stays as it is. */
export function setAttributes(view: EditorView, pos: number, attributes: Attributes): void {
  const { doc, tr } = view.state
  const allowed = soundAttributes(doc.nodeAt(pos)!.type, attributes)
  for (const [name, value] of Object.entries(allowed)) tr.setNodeAttribute(pos, name, value)
  view.dispatch(tr)
}

/** The view of a picture or figure: a box that is moved, scaled and aligned by handles while it is selected. */
export function framedView({ node, view, getPos }: NodeViewRendererProps, content: FrameContent): NodeView {
  const dom = document.createElement('div')
  dom.className = 'model-node'
  const box = dom.appendChild(document.createElement('div'))
  box.className = 'model-box'
  box.ondblclick = () => view.editable && content.edit?.(node, getPos()!)
  let handles: HTMLElement[] = []

  const show = (next: Node) => {
    node = next
    dom.dataset.align = node.attrs.align
    box.style.translate = `${node.attrs.ox}px ${node.attrs.oy}px`
    content.draw(node, box)
  }
  const change = (attributes: Attributes) => setAttributes(view, getPos()!, attributes)
  show(node)

  /** Follows the pointer until it is let go; only then the document changes, so that one undo takes it back. */
  const drag = (event: PointerEvent, attributesAt: (dx: number, dy: number) => Attributes) => {
    event.preventDefault()
    const before = node
    const { clientX, clientY } = event
    const handle = event.currentTarget as HTMLElement
    const zoom = box.currentCSSZoom
    const at = (moved: PointerEvent) =>
      attributesAt((moved.clientX - clientX) / zoom, (moved.clientY - clientY) / zoom)
    const stop = () => {
      handle.onpointermove = handle.onpointerup = handle.onpointercancel = null
      show(before)
    }
    handle.setPointerCapture(event.pointerId)
    handle.onpointermove = (moved) =>
      show(before.type.create({ ...before.attrs, ...soundAttributes(before.type, at(moved)) }))
    handle.onpointercancel = stop
    handle.onpointerup = (moved) => {
      stop()
      if (moved.clientX !== clientX || moved.clientY !== clientY) change(at(moved))
    }
  }

  const corner = (name: string) => {
    const handle = document.createElement('div')
    handle.className = `model-handle ${name}`
    handle.onpointerdown = (event) => {
      const start = node
      const { offsetWidth, offsetHeight } = box
      const outwards = name.endsWith('w') ? -1 : 1
      // A centred picture grows to both sides, so its corner would lag behind the pointer.
      const reach = node.attrs.align === 'center' ? 2 : 1
      drag(event, (dx) =>
        resized(start, 1 + (dx * outwards * reach) / offsetWidth, { offsetWidth, offsetHeight }),
      )
    }
    return handle
  }

  const button = (title: string, icon: string, act: (event: PointerEvent) => void) => {
    const element = document.createElement('button')
    element.type = 'button'
    element.tabIndex = -1
    element.title = title
    element.innerHTML = `<svg viewBox="0 0 16 16"><path d="${icon}"/></svg>`
    element.onpointerdown = (event) => {
      event.preventDefault()
      act(event)
    }
    return element
  }

  const bar = () => {
    const element = document.createElement('div')
    element.className = 'model-bar'
    element.append(
      button(
        'Kéo để dời hình (Alt + phím mũi tên)',
        'M8 1v14M1 8h14M6 3l2-2 2 2M6 13l2 2 2-2M3 6 1 8l2 2M13 6l2 2-2 2',
        (event) => {
          const { ox, oy } = node.attrs
          drag(event, (dx, dy) => ({ ox: Math.round(ox + dx), oy: Math.round(oy + dy) }))
        },
      ),
      button('Sát trái, chữ chạy bên phải (Ctrl+L)', 'M2 3h12M2 7h5v5H2zM10 7h4M10 10h4M2 14h12', () =>
        change({ align: 'left' }),
      ),
      button('Ở giữa (Ctrl+E)', 'M2 2h12M5 5h6v6H5zM2 14h12', () => change({ align: 'center' })),
      button('Sát phải, chữ chạy bên trái (Ctrl+R)', 'M2 3h12M9 7h5v5H9zM2 7h4M2 10h4M2 14h12', () =>
        change({ align: 'right' }),
      ),
    )
    if (content.edit)
      element.append(
        button('Sửa hình (Enter)', 'M11 2l3 3-8 8H3v-3zM9 4l3 3', () => content.edit?.(node, getPos()!)),
      )
    return element
  }

  return {
    dom,
    update(next) {
      if (next.type !== node.type) return false
      if (next !== node) show(next)
      return true
    },
    selectNode() {
      dom.classList.add('ProseMirror-selectednode')
      if (!view.editable) return
      handles = [...['nw', 'ne', 'sw', 'se'].map(corner), bar()]
      box.append(...handles)
    },
    deselectNode() {
      dom.classList.remove('ProseMirror-selectednode')
      for (const handle of handles) handle.remove()
      handles = []
    },
    stopEvent: (event) => handles.some((handle) => handle.contains(event.target as HTMLElement)),
    ignoreMutation: () => true,
  }
}
