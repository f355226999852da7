import { useDeferredValue, useMemo } from 'react'
import { IconButton } from '../../common/IconButton'
import { activeSheet, useSheetBook } from '../book/sheetBook'
import { chartSvg } from '../charts/chartSvg'
import { boxOf } from '../grid/selection'
import { hiddenRows } from '../operations/visible'
import { engineOf, setDesk, useDesk } from './desk'
import { keepFocus } from './Toolbar'
import { insertChart } from './toDocument'

const TITLES = { bar: 'Biểu đồ cột', line: 'Biểu đồ đường', pie: 'Biểu đồ tròn' }

/** The selection as a chart; it follows both. */
export function ChartPanel() {
  const sheet = useSheetBook(activeSheet)
  const kind = useDesk((desk) => desk.chart)
  const selection = useDeferredValue(useDesk((desk) => desk.selection))
  const computed = useDesk((desk) => desk.computed)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the values
  const svg = useMemo(() => {
    const engine = engineOf(sheet)
    return kind && chartSvg(kind, boxOf(sheet, selection), engine, hiddenRows(engine))
  }, [sheet, kind, selection, computed])
  if (!kind) return null
  return (
    <section className="sheet-chart" aria-label={TITLES[kind]} onMouseDown={keepFocus}>
      <header>
        <b>{TITLES[kind]}</b>
        <small className="hint">(cột đầu: nhãn · hàng đầu: tên chuỗi)</small>
        <button type="button" disabled={!svg} onClick={() => svg && insertChart(svg)}>
          Chèn vào tài liệu
        </button>
        <IconButton icon="close" title="Đóng biểu đồ (Esc)" onClick={() => setDesk({ chart: null })} />
      </header>
      {svg ? (
        // Made by us, every text in it escaped.
        <img src={`data:image/svg+xml;utf8,${encodeURIComponent(svg)}`} alt={TITLES[kind]} />
      ) : (
        <p>Chọn vùng dữ liệu: cột đầu là nhãn, hàng đầu là tên chuỗi.</p>
      )}
    </section>
  )
}
