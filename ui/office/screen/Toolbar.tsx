import type { MouseEvent, ReactNode } from 'react'
import { Dropdown } from '../../common/Dropdown'
import { Icon, type IconName } from '../../common/Icon'
import { activeSheet, useSheetBook } from '../book/sheetBook'
import type { SheetChartKind } from '../charts/chartSvg'
import { cellAt, type NumberForm } from '../values/sheet'
import { runSheetAction, type SheetAction, style, toggle } from './actions'
import { focusSheet, setDesk, useDesk } from './desk'
import { autoSum, insertFunction } from './results'
import { redo, undo } from './sheetSteps'

interface ToolProps {
  title: string
  icon?: IconName
  children?: ReactNode
  isOn?: boolean
  disabled?: boolean
  onClick: () => unknown
}

/** The focus stays in the sheet. */
export const keepFocus = (event: MouseEvent): void => event.preventDefault()

const Tool = ({ title, icon, children, isOn, disabled, onClick }: ToolProps) => (
  <button
    type="button"
    className="plain"
    title={title}
    aria-pressed={isOn}
    disabled={disabled}
    onMouseDown={keepFocus}
    onClick={onClick}
  >
    {icon && <Icon name={icon} size={18} />}
    {children}
  </button>
)

const Act = ({ action, ...others }: Omit<ToolProps, 'onClick'> & { action: SheetAction }) => (
  <Tool {...others} onClick={() => runSheetAction(action)} />
)

const GROUNDS = [
  ['Xanh nhạt', '#dbeafe'],
  ['Lục nhạt', '#dcfce7'],
  ['Vàng nhạt', '#fef3c7'],
  ['Đỏ nhạt', '#fee2e2'],
  ['Xám', '#e5e7eb'],
  ['Bỏ màu', undefined],
] as const

const FORMS: readonly [NumberForm, string][] = [
  ['gen', 'Tự động'],
  ['num', '1.234'],
  ['num2', '1.234,56'],
  ['vnd', 'Tiền (đ)'],
  ['pct', 'Phần trăm %'],
  ['date', 'Ngày'],
  ['text', 'Chữ'],
]

const FUNCTIONS = 'SUM AVERAGE MAX MIN COUNT COUNTIF SUMIF IF ROUND RANK VLOOKUP IFERROR MEDIAN CONCAT'.split(
  ' ',
)

interface ChoiceProps<Value> {
  button: ReactNode
  title: string
  options: readonly (readonly [value: Value, name: ReactNode])[]
  /** The one that counts now. */
  value?: Value
  onChoose: (value: Value) => void
}

const Choice = <Value,>({ button, title, options, value, onChoose }: ChoiceProps<Value>) => (
  <Dropdown button={button} title={title}>
    {(close) => (
      <div className="sheet-choices">
        {options.map(([each, name], i) => (
          <button
            key={i}
            type="button"
            className="plain"
            aria-pressed={value !== undefined && each === value}
            onClick={() => {
              close()
              onChoose(each)
              focusSheet()
            }}
          >
            {name}
          </button>
        ))}
      </div>
    )}
  </Dropdown>
)

/** What is done most, with the mouse. Everything else is found by typing it. */
export function Toolbar() {
  const sheet = useSheetBook(activeSheet)
  const canUndo = useSheetBook(({ back }) => back.length > 0)
  const canRedo = useSheetBook(({ forth }) => forth.length > 0)
  const { r0, c0 } = useDesk(({ selection }) => selection)
  const chart = useDesk((desk) => desk.chart)
  const look = cellAt(sheet, r0, c0)?.s ?? {}
  const form = look.fmt ?? 'gen'
  const toggleChart = (kind: SheetChartKind) => setDesk({ chart: chart === kind ? null : kind })
  return (
    <div className="sheet-tools" role="toolbar" aria-label="Công cụ bảng tính">
      <Tool title="Đậm (Ctrl+B)" icon="bold" isOn={!!look.b} onClick={() => toggle('b')} />
      <Tool title="Nghiêng (Ctrl+I)" icon="italic" isOn={!!look.i} onClick={() => toggle('i')} />
      <Tool title="Gạch chân (Ctrl+U)" icon="underline" isOn={!!look.u} onClick={() => toggle('u')} />
      <Tool title="Căn trái" icon="left" isOn={look.al === 'left'} onClick={() => style({ al: 'left' })} />
      <Tool
        title="Căn giữa"
        icon="center"
        isOn={look.al === 'center'}
        onClick={() => style({ al: 'center' })}
      />
      <Tool title="Căn phải" icon="right" isOn={look.al === 'right'} onClick={() => style({ al: 'right' })} />
      <Tool title="Kẻ khung ô" icon="table" isOn={!!look.bd} onClick={() => toggle('bd')} />
      <Choice
        title="Tô nền"
        button={
          <>
            <Icon name="ground" size={18} /> Nền
          </>
        }
        options={GROUNDS.map(([name, colour]) => [
          colour,
          <>
            <i className="sheet-swatch" style={{ background: colour }} /> {name}
          </>,
        ])}
        onChoose={(bg) => style({ bg })}
      />
      <Choice
        title="Định dạng số"
        button={<span className="sheet-form">{FORMS.find(([id]) => id === form)?.[1]}</span>}
        options={FORMS}
        value={form}
        onChoose={(fmt) => style({ fmt })}
      />
      <hr />
      <Tool title="Tự động cộng (AutoSum, Alt+=)" icon="sigma" onClick={autoSum}>
        Tổng
      </Tool>
      <Choice
        title="Chèn hàm"
        button="ƒx Hàm"
        options={FUNCTIONS.map((name) => [name, name])}
        onChoose={insertFunction}
      />
      <hr />
      <Act action="rowAbove" title="Chèn hàng phía trên">
        + Hàng
      </Act>
      <Act action="delRow" title="Xóa hàng đang chọn">
        − Hàng
      </Act>
      <Act action="colLeft" title="Chèn cột bên trái">
        + Cột
      </Act>
      <Act action="delCol" title="Xóa cột đang chọn">
        − Cột
      </Act>
      <hr />
      <Act action="sortAsc" title="Sắp xếp tăng dần theo cột đang chọn" icon="sortNames" />
      <Act action="sortDesc" title="Sắp xếp giảm dần" icon="sortNamesBack" />
      <hr />
      <Tool
        title="Biểu đồ cột từ vùng chọn"
        icon="chart"
        isOn={chart === 'bar'}
        onClick={() => toggleChart('bar')}
      />
      <Tool
        title="Biểu đồ đường từ vùng chọn"
        icon="chartLine"
        isOn={chart === 'line'}
        onClick={() => toggleChart('line')}
      />
      <hr />
      <Tool title="Hoàn tác (Ctrl+Z)" icon="undo" disabled={!canUndo} onClick={undo} />
      <Tool title="Làm lại (Ctrl+Y)" icon="redo" disabled={!canRedo} onClick={redo} />
    </div>
  )
}
