import { escapeHtml } from '../../common/html'
import { type Command, type Commands, rendered } from './command'
import { block, lineHtml, text } from './flow'
import { lengthToCss } from './lengths'

const optionOf = (options: string, name: string): string =>
  new RegExp(`(?:^|,)\\s*${name}\\s*=\\s*([^,]*)`).exec(options)?.[1].trim() ?? ''

/** As wide or high as the source says; otherwise as it is. */
function sizeOf(options: string): string {
  const [width, height, scale] = ['width', 'height', 'scale'].map((name) => optionOf(options, name))
  if (width) return `width:${lengthToCss(width) || '60%'}`
  const high = lengthToCss(height)
  if (high && !high.endsWith('%')) return `height:${high}`
  return Number(scale) > 0 ? `width:${Number((Number(scale) * 60).toFixed(1))}%` : 'max-width:100%'
}

const includegraphics: Command = (reader, { opts: { images }, stats }) => {
  const options = reader.option() ?? ''
  const name = reader.group()?.trim()
  if (name === undefined) return []
  stats.figures++
  const stem = name.replace(/\.(?:png|jpe?g|pdf|eps)$/i, '')
  // Loaded by hand, a picture has no folder.
  const source = images[name] ?? images[stem] ?? images[stem.replace(/^.*\//, '')]
  const size = sizeOf(options)
  if (source) return text(`<img class="tx-img" src="${escapeHtml(source)}" style="${size}">`)
  return text(
    `<span class="tx-imgph" style="${size}">🖼 ${escapeHtml(name)}<small>Bấm “Ảnh” trên thanh công cụ để nạp ảnh này</small></span>`,
  )
}

export const PICTURES: Commands = {
  includegraphics,
  caption: (reader, state) => {
    reader.option()
    const html = lineHtml(rendered(reader, state))
    return html ? block(`<div class="tx-caption">${html}</div>`) : []
  },
  captionof: (reader, state) => {
    reader.group()
    return PICTURES.caption(reader, state, 'caption')
  },
}
