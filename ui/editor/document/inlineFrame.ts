import type { NodeViewRendererProps } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import type { NodeView } from '@tiptap/pm/view'
import { setAttributes } from './pictureFrame'

/** A picture in a line of text, with a handle that makes it larger or smaller while it is selected. */
export function inlineFrame({ node, view, getPos }: NodeViewRendererProps): NodeView {
  const dom = document.createElement('span')
  dom.className = 'inline-frame'
  const image = dom.appendChild(document.createElement('img'))
  image.className = 'inline-img'
  const handle = document.createElement('span')
  handle.className = 'model-handle ne'

  const show = ({ attrs }: Node) => {
    const { src, wMm, hMm, va } = attrs
    if (image.getAttribute('src') !== src) image.src = src ?? ''
    image.style.width = wMm ? `${wMm}mm` : ''
    image.style.height = hMm ? `${hMm}mm` : ''
    dom.style.verticalAlign = va === null ? 'middle' : `${va}mm`
  }
  show(node)

  handle.onpointerdown = (down) => {
    down.preventDefault()
    const { offsetWidth, currentCSSZoom } = image
    const { wMm, hMm } = node.attrs
    const sizeAt = ({ clientX }: PointerEvent) => {
      const factor = Math.max(0.1, 1 + (clientX - down.clientX) / currentCSSZoom / offsetWidth)
      return Object.fromEntries(
        Object.entries({ wMm, hMm }).map(([name, mm]) => [name, Math.round(mm * factor * 10) / 10]),
      )
    }
    handle.setPointerCapture(down.pointerId)
    handle.onpointermove = (moved) => show(node.type.create({ ...node.attrs, ...sizeAt(moved) }))
    handle.onpointercancel = () => show(node)
    handle.onpointerup = (moved) => {
      handle.onpointermove = handle.onpointerup = null
      // Only now the document changes, so that one undo takes it back.
      if (moved.clientX !== down.clientX) setAttributes(view, getPos()!, sizeAt(moved))
    }
  }

  return {
    dom,
    update(next) {
      if (next.type !== node.type) return false
      node = next
      show(node)
      return true
    },
    selectNode() {
      dom.classList.add('ProseMirror-selectednode')
      if (view.editable && node.attrs.wMm && node.attrs.hMm) dom.append(handle)
    },
    deselectNode() {
      dom.classList.remove('ProseMirror-selectednode')
      handle.remove()
    },
    stopEvent: ({ target }) => target === handle,
    ignoreMutation: () => true,
  }
}
