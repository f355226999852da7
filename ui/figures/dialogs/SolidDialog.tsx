import { useId, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { NumberInput } from '../../common/NumberInput'
import { TypedInput } from '../../common/TypedInput'
import { holds } from '../holds'
import { renderSolidSvg } from '../render'
import {
  defaultSolidModel,
  parseSolidProblem,
  readSolid,
  SOLID_PRESETS,
  solidPlaces,
  solidPoints,
} from '../solids'
import { renameVertices, solidTitle, vertexText } from '../solids/rename'
import type { SolidModel } from '../types'
import { missingPoints } from '../wording'
import { Examples } from './Examples'
import { TurnableSolid } from './TurnableSolid'
import './solidDialog.css'
import { InsertButtons } from './InsertButtons'

interface Props {
  /** The problem text, and the solid to be edited; both empty for a new one. */
  source?: string
  model?: SolidModel | null
  onSubmit: (model: SolidModel, source: string) => void
  onCancel: () => void
}

const EXAMPLES = [
  'Cho hình chóp S.ABCD có đáy là hình vuông tâm O, SA vuông góc với đáy. Gọi M là trung điểm của SC.',
  "Cho hình lập phương ABCD.A'B'C'D'. Tính khoảng cách từ A đến mặt phẳng (A'BD).",
  'Cho hình nón đỉnh S, thiết diện qua trục là tam giác đều SAB.',
]

/** A regular pyramid stands on its diagonals in every textbook. */
const fromPreset = (id: string, n?: number): SolidModel => ({
  ...defaultSolidModel(id, n),
  showDiagonals: id === 'chop-deu-4',
})

/** Builds a solid from a problem text or a preset, shows it from any side, and inserts it as it is seen. */
export default function SolidDialog({ source = '', model = null, onSubmit, onCancel }: Props) {
  const [text, setText] = useState(source)
  /** What a text without a solid of its own adds to. */
  const [start, setStart] = useState(() => model ?? fromPreset('chop-sa-4'))
  const [solid, setSolid] = useState(() => model ?? parseSolidProblem(source, start) ?? start)
  const textId = useId()
  const presetId = useId()
  const namesId = useId()
  const sidesId = useId()

  const write = (value: string) => {
    setText(value)
    setSolid({ ...(parseSolidProblem(value, start) ?? start), ...(solid.view && { view: solid.view }) })
  }
  const choose = (next: SolidModel) => {
    setStart(next)
    setSolid(next)
  }
  const { view: _, ...unturned } = solid
  const reading = readSolid(text)
  const isNamed = !text.trim() || reading !== null
  const missing = reading ? missingPoints(text, solidPoints(reading.model)) : []
  const drawing = renderSolidSvg(solid)
  /** A switch is offered where it changes the drawing. */
  const matters = (change: Partial<SolidModel>) => renderSolidSvg({ ...solid, ...change }) !== drawing

  return (
    <Dialog
      title="Hình không gian"
      width={860}
      className="solid-dialog"
      onClose={onCancel}
      footer={
        <InsertButtons
          isEdit={Boolean(model)}
          isReady={Boolean(drawing)}
          onInsert={() => onSubmit(solid, text.trim())}
          onCancel={onCancel}
        />
      }
    >
      <div className="settings">
        <div className="field">
          <label htmlFor={textId}>Đề bài: gõ hoặc dán, hình tự dựng theo lời</label>
          <textarea
            id={textId}
            data-autofocus
            value={text}
            placeholder={EXAMPLES[0]}
            onChange={(event) => write(event.target.value)}
          />
        </div>
        {!text && <Examples texts={EXAMPLES} onChoose={write} />}
        {!isNamed && <p className="hint">Đề chưa nêu tên khối hình, nên đang dùng hình chọn bên dưới.</p>}
        {reading && !(reading.agrees && holds(text, solidPlaces(reading.model))) && (
          <p className="hint">Hình chưa theo đúng mọi số đo trong đề. Thầy/cô hãy xem kỹ trước khi chèn.</p>
        )}
        {missing.length > 0 && <p className="hint">Chưa đặt được điểm {missing.join(', ')}.</p>}
        <div className="field">
          <label htmlFor={presetId}>Hình mẫu</label>
          <select
            id={presetId}
            value={solid.preset}
            onChange={(event) => choose(fromPreset(event.target.value))}
          >
            {SOLID_PRESETS.map(({ id, name }) => (
              <option key={id} value={id}>
                {id === solid.preset ? solidTitle(solid) : name}
              </option>
            ))}
          </select>
        </div>
        <div className="row">
          {solid.n && (
            <div className="field">
              <label htmlFor={sidesId}>Số cạnh đáy</label>
              <NumberInput
                id={sidesId}
                least={3}
                most={12}
                value={solid.n}
                onChange={(sides) => choose(fromPreset(solid.preset, sides))}
              />
            </div>
          )}
          <div className="field">
            <label htmlFor={namesId}>Tên các đỉnh</label>
            <TypedInput
              id={namesId}
              data-noime
              value={vertexText(solid)}
              read={(text) =>
                renameVertices(solid, text) ? { value: text } : { fault: 'Mỗi đỉnh cần một tên riêng.' }
              }
              write={String}
              onChange={(names) => setSolid(renameVertices(solid, names)!)}
            />
          </div>
        </div>
        <label className="check">
          <input
            type="checkbox"
            checked={solid.showHeight}
            disabled={!matters({ showHeight: !solid.showHeight })}
            onChange={(event) => setSolid({ ...solid, showHeight: event.target.checked })}
          />
          Vẽ đường cao
        </label>
        <label className="check">
          <input
            type="checkbox"
            checked={solid.showDiagonals}
            disabled={!matters({ showDiagonals: !solid.showDiagonals })}
            onChange={(event) => setSolid({ ...solid, showDiagonals: event.target.checked })}
          />
          Vẽ đường chéo của đáy
        </label>
      </div>
      <div className="stage">
        <TurnableSolid solid={solid} onTurn={(view) => setSolid({ ...solid, view })} />
        <p className="hint">Kéo chuột hoặc bấm phím mũi tên để xoay. Nét khuất tự đổi theo góc nhìn.</p>
        <button type="button" disabled={!solid.view} onClick={() => setSolid(unturned)}>
          Góc nhìn sách giáo khoa
        </button>
      </div>
    </Dialog>
  )
}
