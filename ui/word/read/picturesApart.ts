import { pictureLimits, TOO_LARGE_PICTURE } from '../../common/ownPicture'
import type { EditorNode } from '../../editor/document/types'

/** Large pictures with the short names that stand for them: a file may show one a thousand times. */
export type PicturesApart = Map<string, string>

const LARGE = 10_000

export function nameApart(apart: PicturesApart | undefined, src: string): string {
  if (!apart || src.length < LARGE) return src
  const name = apart.get(src) ?? `data:image/png;base64,apart${apart.size}`
  apart.set(src, name)
  return name
}

/** The document with its pictures, each of which it holds once. */
export function withPictures<Content extends EditorNode>(document: Content, apart: PicturesApart): Content {
  const limits = pictureLimits()
  const pictures = new Map(
    Array.from(apart, ([src, name]) => [name, limits.allowPicture(src) ? src : TOO_LARGE_PICTURE]),
  )
  const restored = <Part extends EditorNode>(node: Part): Part => {
    const src = pictures.get(node.attrs?.src)
    return {
      ...node,
      ...(src && { attrs: { ...node.attrs, src } }),
      ...(node.content && { content: node.content.map(restored) }),
    }
  }
  return pictures.size ? restored(document) : document
}
