import { ENTRIES, GROUNDS, TRANSITIONS } from '../vocabulary'
import type { ToolProps } from './toolProps'

interface ChoicesProps<T> {
  options: readonly (readonly [value: T, name: string])[]
  chosen: T
  onChoose: (value: T) => void
}

const Choices = <T extends string | undefined>({ options, chosen, onChoose }: ChoicesProps<T>) => (
  <div className="effects">
    {options.map(([value, name]) => (
      <button key={name} type="button" aria-pressed={chosen === value} onClick={() => onChoose(value)}>
        {name}
      </button>
    ))}
  </div>
)

export function GroundTools({ slide, theme, onSlide, onAllSlides }: ToolProps) {
  return (
    <>
      <h3>Nền trang</h3>
      <div className="grounds">
        {[['Theo chủ đề', undefined] as const, ...GROUNDS].map(([name, css]) => (
          <button
            key={name}
            type="button"
            aria-pressed={slide.bg === css}
            onClick={() => onSlide({ bg: css })}
          >
            <i style={{ background: css ?? theme.bg }} />
            {name}
          </button>
        ))}
      </div>
      <label className="check">
        Màu tùy chọn
        <input
          type="color"
          value={/^#[\da-f]{6}$/i.test(slide.bg ?? '') ? slide.bg : '#ffffff'}
          onChange={(event) => onSlide({ bg: event.target.value }, 'ground')}
        />
      </label>
      <button type="button" onClick={() => onAllSlides({ bg: slide.bg })}>
        Áp dụng nền này cho mọi trang
      </button>
    </>
  )
}

const ENTRY_CHOICES = [[undefined, 'Không'], ...ENTRIES] as const

/** How the slide comes, and how the chosen element appears on it. */
export function EffectTools({ slide, element, onSlide, onAllSlides, onElement }: ToolProps) {
  const anim = element?.anim
  return (
    <>
      <h3>Chuyển trang</h3>
      <Choices options={TRANSITIONS} chosen={slide.trans} onChoose={(trans) => onSlide({ trans })} />
      <button type="button" onClick={() => onAllSlides({ trans: slide.trans })}>
        Áp dụng cho mọi trang
      </button>
      <h3>Hiệu ứng thành phần</h3>
      {element ? (
        <>
          <Choices
            options={ENTRY_CHOICES}
            chosen={anim?.kind}
            onChoose={(kind) => onElement({ anim: kind && { kind, click: anim?.click ?? false } })}
          />
          {anim && (
            <label className="check">
              <input
                type="checkbox"
                checked={anim.click}
                onChange={(event) => onElement({ anim: { ...anim, click: event.target.checked } })}
              />
              Chỉ hiện khi bấm (che đáp án, gợi ý…)
            </label>
          )}
        </>
      ) : (
        <p className="hint">Chọn một thành phần trên trang để thêm hiệu ứng xuất hiện.</p>
      )}
      <p className="hint">
        Khi trình chiếu, bấm chuột hoặc Space để hiện lần lượt các thành phần “hiện khi bấm”, hết rồi mới sang
        trang.
      </p>
    </>
  )
}
