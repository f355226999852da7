import { platformApi } from '../../shell/platformApi'
import type { SheetState } from './Sheet'

const MOST_NAMED = 4
const PACKAGES =
  'amsmath, ex_test, tkz-tab, TikZ, pgfplots, circuitikz, chemfig, mhchem, siunitx, enumitem, geometry'

/** What became of the text. */
export function StatusLine({ sheet }: { sheet?: SheetState }) {
  if (!sheet) return <footer className="studio-status" />
  const { ms, stats, waiting, errors, warnings, openFormula } = sheet
  const named = warnings.map((name) => `\\${name}`)
  return (
    <footer className="studio-status">
      <span>✓ Biên dịch {ms} ms</span>
      {openFormula !== null && (
        <span className="error">
          ⚠ Dòng {openFormula}: công thức thiếu dấu đóng, $ hoặc {'}'}
        </span>
      )}
      <span>
        {stats.questions} câu hỏi · {stats.math} công thức · {stats.figures} hình
      </span>
      {waiting > 0 && <span>Đang vẽ {waiting} hình TikZ…</span>}
      {errors.length > 0 && (
        <span className="error" title={errors.join('\n')}>
          ⚠ {errors.length} hình TikZ lỗi
        </span>
      )}
      {named.length > 0 && (
        <span title={named.join(', ')}>
          Lệnh chưa hỗ trợ: {named.slice(0, MOST_NAMED).join(', ')}
          {named.length > MOST_NAMED && '…'}
        </span>
      )}
      <span className="spacer" />
      <span title={`Gói hỗ trợ: ${PACKAGES}`}>
        Chạy độc lập – không cần MiKTeX{!platformApi.tikz && ' (TikZ cần bản cài)'}
      </span>
    </footer>
  )
}
