import { formatNumber } from '../common/numbers'
import { useStore } from '../common/store'
import type { ImeMode } from '../editor/input/ime'
import { otherMethod } from '../editor/input/otherMethod'
import { writeSetting } from '../shell/settings'
import { AssistantOffer } from './AssistantOffer'
import { isFor } from './commands/command'
import { view } from './commands/view'
import { useApp, useAppState, useFeatures } from './context'
import { DocumentName } from './DocumentName'
import { CommandButton } from './ribbon/CommandButton'
import { setZoom } from './zoom'

const ZOOMS = [50, 75, 90, 100, 110, 125, 150, 175, 200, 250, 300]

export function StatusBar() {
  const { state, editor } = useApp()
  const pages = useAppState((s) => s.pagesKnown && s.pageTops.length)
  const words = useAppState((s) => s.words)
  const zoom = useAppState((s) => s.zoom)
  const ime = useAppState((s) => s.ime)
  const isOtherAtWork = useStore(otherMethod, (s) => s.isAtWork) && ime !== 'off'
  const hasAssistant = isFor(view.assistant, useFeatures())
  const chooseIme = (mode: ImeMode) => {
    writeSetting('qor.ime', mode)
    state.set({ ime: mode })
    otherMethod.set({ isAtWork: false })
    editor.view.focus()
  }
  return (
    <footer className="status-bar">
      <span>{pages ? formatNumber(pages) : '…'} trang</span>
      <span>{formatNumber(words)} từ</span>
      <DocumentName bar="status" />
      {hasAssistant && (
        <span className="assistant-place">
          <AssistantOffer />
          <CommandButton command={view.assistant} look="text" />
        </span>
      )}
      <label
        title={
          isOtherAtWork
            ? 'Máy đang chạy bộ gõ khác, nên bộ gõ có sẵn tự nghỉ. Thầy/cô chọn Telex hoặc VNI để dùng lại.'
            : 'Bộ gõ tiếng Việt có sẵn trong phần mềm'
        }
      >
        Bộ gõ
        <select
          value={isOtherAtWork ? 'other' : ime}
          onChange={({ target }) => chooseIme(target.value as ImeMode)}
        >
          {isOtherAtWork && <option value="other">Của máy</option>}
          <option value="telex">Telex</option>
          <option value="vni">VNI</option>
          <option value="off">Tắt</option>
        </select>
      </label>
      <CommandButton command={view.zoomOut} />
      <select
        title="Cỡ trang trên màn hình"
        value={zoom}
        onChange={({ target }) => {
          setZoom(state, Number(target.value))
          editor.view.focus()
        }}
      >
        {(ZOOMS.includes(zoom) ? ZOOMS : [...ZOOMS, zoom].sort((a, b) => a - b)).map((percent) => (
          <option key={percent} value={percent}>
            {percent}%
          </option>
        ))}
      </select>
      <CommandButton command={view.zoomIn} />
    </footer>
  )
}
