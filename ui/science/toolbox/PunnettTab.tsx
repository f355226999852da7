import { type FormEvent, useState } from 'react'
import { Drawing } from '../../figures/dialogs/Drawing'
import { PUNNETT_PRESETS } from '../drawings/presets'
import { crossGenotypes } from '../drawings/punnett'
import { type Inserting, insertDrawing } from './inserting'
import { useFocus } from './useFocus'

const ratio = (shares: readonly [text: string, count: number][]) =>
  shares.map(([text, count]) => `${count} ${text}`).join(' : ')

export function PunnettTab(inserting: Inserting) {
  const [parents, setParents] = useState<readonly [string, string]>(['AaBb', 'AaBb'])
  const field = useFocus<HTMLInputElement>()
  const square = crossGenotypes(...parents)

  const submit = (event: FormEvent) => {
    event.preventDefault()
    if (typeof square !== 'string') insertDrawing(inserting, square)
  }
  const genotype = (i: 0 | 1) => (
    <input
      ref={i ? undefined : field}
      className="genotype"
      aria-label={i ? 'Kiểu gen thứ hai' : 'Kiểu gen thứ nhất'}
      data-noime
      autoComplete="off"
      maxLength={20}
      value={parents[i]}
      onChange={({ target }) => setParents(i ? [parents[0], target.value] : [target.value, parents[1]])}
    />
  )

  return (
    <form className="main" onSubmit={submit}>
      <div className="choices">
        P: {genotype(0)} × {genotype(1)}
        {PUNNETT_PRESETS.map((preset) => (
          <button type="button" key={preset.join()} onClick={() => setParents(preset)}>
            {preset.join(' × ')}
          </button>
        ))}
      </div>
      {typeof square !== 'string' ? (
        <>
          <div className="preview">
            <Drawing svg={square.svg} title="Khung Punnett" />
          </div>
          <p>
            <b>Tỉ lệ kiểu gen:</b> {ratio(square.genotypes)} &nbsp; <b>Tỉ lệ kiểu hình:</b>{' '}
            {ratio(square.phenotypes)} (tổng {square.total} tổ hợp; gen trội hoàn toàn, phân li độc lập)
          </p>
          <div className="choices">
            <button type="submit" className="primary" title="Enter">
              Chèn khung Punnett
            </button>
          </div>
        </>
      ) : (
        <p className="error" role="alert">
          {square}
        </p>
      )}
    </form>
  )
}
