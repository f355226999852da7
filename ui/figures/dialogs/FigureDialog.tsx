import { useId, useMemo, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import type { IconName } from '../../common/Icon'
import { Tabs } from '../../common/Tabs'
import { holds } from '../holds'
import { buildFigure, isContradictory, planePlaces, planePoints } from '../plane'
import { renderFigureSvg } from '../render'
import type { FigureKind, FigureModel } from '../types'
import { missingPoints } from '../wording'
import { Drawing } from './Drawing'
import { Examples } from './Examples'
import './figureDialog.css'
import { InsertButtons } from './InsertButtons'

interface Props {
  kind?: FigureKind
  /** The text and the model of the figure to be edited; both empty for a new one. */
  source?: string
  model?: FigureModel | null
  onSubmit: (model: FigureModel, source: string) => void
  onCancel: () => void
}

interface Tab {
  id: FigureKind
  title: string
  icon: IconName
  label: string
  /** What to write when a text gives no figure. */
  advice: string
  examples: string[]
  /** Formulas only: no tone marks are typed. */
  isFormula?: true
}

const TABS: Tab[] = [
  {
    id: 'plane',
    title: 'Hình phẳng',
    icon: 'figure',
    label: 'Đề bài hoặc lời tả hình',
    advice: 'Thầy/cô hãy nêu tên hình và các đỉnh, ví dụ “Tam giác ABC vuông tại A, đường cao AH”.',
    examples: [
      'Tam giác ABC vuông tại A, đường cao AH',
      'Cho tam giác ABC nhọn nội tiếp đường tròn (O). Các đường cao AD, BE, CF cắt nhau tại H.',
      'Cho đường tròn (O; R) và điểm M nằm ngoài đường tròn. Kẻ hai tiếp tuyến MA, MB. OM cắt AB tại H.',
      'Hình thang cân ABCD có AB // CD, hai đường chéo cắt nhau tại O',
    ],
  },
  {
    id: 'oxyz',
    title: 'Oxyz',
    icon: 'axes',
    label: 'Điểm, vectơ, mặt phẳng, mặt cầu',
    advice: 'Thầy/cô hãy ghi tọa độ hoặc phương trình, ví dụ “A(1;0;2), B(0;1;-1)”.',
    examples: [
      'A(1;0;2), B(0;1;-1), C(2;2;0)',
      'Tứ diện ABCD với A(1;0;0), B(0;2;0), C(0;0;3), D(2;2;2)',
      'Mặt phẳng (P): 2x + 3y + 2z - 6 = 0',
      'Mặt cầu (S): (x-1)^2 + (y-2)^2 + (z-1)^2 = 4',
    ],
  },
  {
    id: 'unitCircle',
    isFormula: true,
    title: 'Đường tròn LG',
    icon: 'unitCircle',
    label: 'Các góc',
    advice: 'Thầy/cô hãy ghi số đo góc, ví dụ “π/6, 2π/3” hoặc “30°, 120°”.',
    examples: ['π/6, 2π/3', '-45°', 'π/4 + kπ/2'],
  },
  {
    id: 'region',
    isFormula: true,
    title: 'Miền nghiệm',
    icon: 'region',
    label: 'Các bất phương trình, cách nhau bằng dấu chấm phẩy',
    advice: 'Thầy/cô hãy ghi bất phương trình bậc nhất của x và y, ví dụ “x + y ≤ 4; x ≥ 0; y ≥ 0”.',
    examples: ['x + y ≤ 4; x ≥ 0; y ≥ 0', '2x - y < 3', 'x - 2y ≥ -4; x + y ≤ 5; x ≥ 0; y ≥ 0'],
  },
  {
    id: 'tree',
    isFormula: true,
    title: 'Sơ đồ cây',
    icon: 'tree',
    label: 'Các xác suất',
    advice: 'Thầy/cô hãy ghi xác suất của biến cố, ví dụ “P(A)=0,4; P(B|A)=0,3”.',
    examples: ['P(A)=0,4; P(B|A)=0,3; P(B|\\bar A)=0,6', 'P(A)=1/3; P(B|A)=1/2'],
  },
  {
    id: 'chart',
    title: 'Biểu đồ',
    icon: 'chart',
    label: 'Số liệu: mỗi mục một tên và một số',
    advice: 'Thầy/cô hãy ghi tên và số của ít nhất hai mục, ví dụ “Toán 8; Văn 7; Anh 9”.',
    examples: [
      'Toán 8; Văn 7; Anh 9; Lý 6,5',
      'Biểu đồ quạt tròn: Táo 30%; Cam 25%; Chuối 45%',
      'Biểu đồ đoạn thẳng: Thứ Hai 28; Thứ Ba 30; Thứ Tư 27; Thứ Năm 31',
      '[150;155): 5; [155;160): 12; [160;165): 16; [165;170): 7',
      'Lớp: 6A; 6B; 6C\nNam: 20; 18; 22\nNữ: 15; 17; 14',
    ],
  },
  {
    id: 'geo',
    title: 'Hình THCS',
    icon: 'drafting',
    label: 'Lời tả hình',
    advice: 'Thầy/cô hãy tả góc, đường thẳng hoặc hình, ví dụ “Góc xOy = 60°, tia phân giác Oz”.',
    examples: [
      'Đường thẳng c cắt hai đường thẳng song song a và b tại A và B, góc A1 = 120°',
      'Góc xOy = 60°, tia phân giác Oz',
      'Trục đối xứng của hình chữ nhật',
      'Hình khai triển của hình hộp chữ nhật',
    ],
  },
]

/** What is wrong with the figure of a text, beside its not being there yet. */
function faultOf(kind: FigureKind, text: string, figure: FigureModel | null): string {
  if (kind !== 'plane') return ''
  if (!figure)
    return isContradictory(text)
      ? 'Các số liệu và quan hệ trong lời này không khớp nhau, nên không có hình nào đúng.'
      : ''
  const missing = missingPoints(text, planePoints(figure))
  if (missing.length) return `Chưa đặt được điểm ${missing.join(', ')}. Thầy/cô hãy tả rõ hơn.`
  return holds(text, planePlaces(figure))
    ? ''
    : 'Hình này chưa theo đúng mọi điều trong lời. Thầy/cô hãy xem kỹ trước khi chèn.'
}

/** Draws a figure from words or data while they are typed. */
export default function FigureDialog({
  kind = 'plane',
  source = '',
  model = null,
  onSubmit,
  onCancel,
}: Props) {
  const [open, setOpen] = useState(model?.kind ?? kind)
  const [texts, setTexts] = useState<Partial<Record<FigureKind, string>>>({ [open]: source })
  const textId = useId()
  const tab = TABS.find(({ id }) => id === open)!
  const text = texts[open] ?? ''

  const [figure, drawing, fault] = useMemo(() => {
    // An unchanged text keeps the figure as it was drawn.
    const built =
      model?.kind === open && text === source ? model : text.trim() ? buildFigure(open, text) : null
    const shown = built && model ? { ...built, widthMm: model.widthMm } : built
    return [shown, shown ? renderFigureSvg(shown) : '', faultOf(open, text, shown)]
  }, [model, source, open, text])

  const write = (value: string) => setTexts({ ...texts, [open]: value })

  return (
    <Dialog
      title="Hình phẳng và hình minh họa"
      width={960}
      className="figure-dialog"
      onClose={onCancel}
      footer={
        <InsertButtons
          isEdit={Boolean(model)}
          isReady={Boolean(drawing)}
          onInsert={() => figure && onSubmit(figure, text.trim())}
          onCancel={onCancel}
        />
      }
    >
      <Tabs label="Loại hình" tabs={TABS} open={open} onOpen={setOpen} />
      <div className="panel" role="tabpanel">
        <div className="settings">
          <div className="field">
            <label htmlFor={textId}>{tab.label}</label>
            <textarea
              id={textId}
              data-autofocus
              data-noime={tab.isFormula}
              rows={5}
              value={text}
              placeholder={tab.examples[0]}
              onChange={(event) => write(event.target.value)}
            />
          </div>
          <Examples texts={tab.examples} onChoose={write} />
        </div>
        <div className="stage" aria-live="polite">
          {drawing ? (
            <Drawing svg={drawing} title={text || tab.title} />
          ) : (
            !fault && (
              <p className="hint">{text.trim() ? `Lời này chưa cho hình nào. ${tab.advice}` : tab.advice}</p>
            )
          )}
          {fault && <p className="hint">{fault}</p>}
        </div>
      </div>
    </Dialog>
  )
}
