import { Icon } from '../../../common/Icon'
import { chooseFiles } from '../../../shell/fileChooser'
import { isLine, SHAPES, Shape } from '../Shape'
import { textStyle } from '../TextBody'
import { HIGHLIGHTS, STICKERS } from '../vocabulary'
import { highlightElement, shapeElement, stickerElement, textPresets } from './presets'
import type { ToolProps } from './toolProps'

export function ShapeTools({ theme, onAdd }: ToolProps) {
  return (
    <>
      <h3>Hình khối</h3>
      <div className="shapes">
        {SHAPES.map(({ id, name }) => (
          <button key={id} type="button" title={name} onClick={() => onAdd(shapeElement(id, theme))}>
            <Shape
              shape={id}
              w={60}
              h={44}
              s={{ fill: '#64748b', ...(isLine(id) && { stroke: '#64748b', sw: 3 }) }}
            />
          </button>
        ))}
      </div>
      <h3>Nhãn dán</h3>
      <div className="stickers">
        {STICKERS.map((emoji) => (
          <button key={emoji} type="button" className="plain" onClick={() => onAdd(stickerElement(emoji))}>
            {emoji}
          </button>
        ))}
      </div>
      <h3>Khung nổi bật</h3>
      {HIGHLIGHTS.map((box) => (
        <button
          key={box.name}
          type="button"
          className="text-preset"
          style={{ background: box.ground, color: box.color }}
          onClick={() => onAdd(highlightElement(box, theme))}
        >
          {box.name}
        </button>
      ))}
    </>
  )
}

export function TextTools({ theme, onAdd }: ToolProps) {
  const presets = textPresets(theme)
  const plain = 3
  return (
    <>
      <h3>Thêm chữ</h3>
      {presets.slice(0, plain).map(({ name, element }) => (
        <button key={name} type="button" className="text-preset" onClick={() => onAdd(element())}>
          {name}
        </button>
      ))}
      <h3>Kiểu chữ có sẵn</h3>
      {presets.slice(plain).map(({ name, element }) => (
        <button
          key={name}
          type="button"
          className="text-preset"
          style={{ ...textStyle(element()), fontSize: 18 }}
          onClick={() => onAdd(element())}
        >
          {name}
        </button>
      ))}
    </>
  )
}

export function PictureTools({ uploads, onUpload, onPicture }: ToolProps) {
  return (
    <>
      <h3>Ảnh của thầy/cô</h3>
      <button
        type="button"
        onClick={async () => onUpload(await chooseFiles({ accept: 'image/*', multiple: true }))}
      >
        <Icon name="image" size={17} /> Tải ảnh lên
      </button>
      <p className="hint">Hoặc kéo thả / dán (Ctrl+V) ảnh vào trang chiếu.</p>
      <div className="uploads">
        {uploads.map((picture) => (
          <button
            key={picture.src}
            type="button"
            title="Thêm ảnh này vào trang"
            onClick={() => onPicture(picture)}
          >
            <img src={picture.src} alt="" />
          </button>
        ))}
      </div>
    </>
  )
}
