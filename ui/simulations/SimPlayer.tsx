import { useEffect, useState } from 'react'
import { CopyPrompt } from '../bank/ai/CopyPrompt'
import { Dialog } from '../common/Dialog'
import { Icon } from '../common/Icon'
import { useStore } from '../common/store'
import { Guesses } from './Guesses'
import { pressSimKey } from './pressSimKey'
import { ReviseSim, SimPanel } from './SimPanel'
import { SimScreen } from './SimScreen'
import type { SimRecord } from './simulation'
import { latexToSpokenVietnamese } from './spoken'
import { namesOf, useGuessing } from './useGuessing'
import { repairPrompt, simAsker } from './work'

/** A simulation that belongs to something else, such as a slide. */
export interface Pin {
  id?: string
  onPin: (sim: SimRecord | null) => void
}

interface SimPlayerProps {
  sim: SimRecord
  pin?: Pin
  /** During a lesson of the co-teacher, who says this. */
  speak?: (text: string) => Promise<unknown>
  onReady?: () => void
  onFault?: (error: string) => void
  onLibrary: () => void
  onClose: () => void
}

/** One simulation before the class: the question, the guesses, the run, and who came nearest. */
export function SimPlayer({ sim, pin, speak, onReady, onFault, onLibrary, onClose }: SimPlayerProps) {
  const guessing = useGuessing(sim)
  const { meta, page, over, toggle, ranking, answer } = guessing
  const { state, result, error } = page
  const ai = useStore(simAsker.store, (asking) => asking)
  const [hasPanel, setHasPanel] = useState(true)

  useEffect(() => {
    if (state === 'ready') onReady?.()
  }, [state, onReady])
  useEffect(() => {
    if (error) onFault?.(error)
  }, [error, onFault])

  const keys = {
    ...guessing.keys,
    escape: speak ? onClose : onLibrary,
    h: () => setHasPanel(!hasPanel),
  }

  const tools = (
    <div className="sim-tools">
      <button
        type="button"
        aria-pressed={over === 'question'}
        title="Hiện câu hỏi đoán (Q)"
        onClick={() => toggle('question')}
      >
        <Icon name="target" size={17} /> Câu hỏi
      </button>
      <button
        type="button"
        aria-pressed={hasPanel}
        title="Ẩn/hiện bảng điều khiển (H)"
        onClick={() => setHasPanel(!hasPanel)}
      >
        <Icon name="tools" size={17} /> Điều khiển
      </button>
      <button type="button" title={speak ? 'Về thư viện' : 'Về thư viện (Esc)'} onClick={onLibrary}>
        <Icon name="library" size={17} /> Thư viện
      </button>
      {pin && <PinButton sim={sim} pin={pin} />}
    </div>
  )

  return (
    <Dialog
      isFull
      title={sim.title}
      className="sim-player"
      tools={tools}
      onClose={onClose}
      onKeyDown={(event) => pressSimKey(event, keys)}
    >
      <SimScreen guessing={guessing} onUncover={() => guessing.setOver(null)}>
        {ai.isRunning && (
          <p role="status">
            <span className="spinner" /> AI đang viết lại, thường 1–3 phút…
          </p>
        )}
        {ai.error && <p className="hint">AI chưa sửa được: {ai.error}</p>}
        <p>
          {sim.builtin
            ? 'Thầy/cô bấm tải lại.'
            : 'Thầy/cô tải lại, hoặc sao chép lời nhắc sửa lỗi, gửi cho AI rồi dán mã mới.'}
        </p>
        <div className="sim-rescue">
          <button type="button" className="primary" onClick={page.openAgain}>
            ↻ Tải lại
          </button>
          {!sim.builtin && <CopyPrompt prompt={repairPrompt(sim, error)} />}
          {!sim.builtin && (
            <button type="button" onClick={onLibrary}>
              Dán mã mới
            </button>
          )}
        </div>
      </SimScreen>
      {hasPanel && (
        <SimPanel guessing={guessing}>
          {speak && (
            <Speeches
              speak={speak}
              speeches={[
                ['Thầy hỏi', meta.cau_hoi_doan && `Cả nhà đoán thử nhé. ${meta.cau_hoi_doan}`],
                [
                  'Thầy chốt',
                  state === 'done' && [result?.text, meta.loi_giai_ngan].filter(Boolean).join('. '),
                ],
                [
                  'Thầy khen các bạn đoán gần nhất',
                  !!ranking?.length &&
                    `Chúc mừng ${namesOf(ranking)} đã đoán gần đúng nhất! Đáp số là ${answer}.`,
                ],
              ]}
            />
          )}
          <Guesses {...guessing.list} />
          {!speak && <ReviseSim sim={sim} />}
        </SimPanel>
      )}
    </Dialog>
  )
}

interface SpeechesProps {
  speak: (text: string) => Promise<unknown>
  /** What each button says; none while there is nothing to say. */
  speeches: readonly [label: string, text: string | false][]
}

function Speeches({ speak, speeches }: SpeechesProps) {
  const [isSpeaking, setSpeaking] = useState(false)
  const say = async (text: string) => {
    setSpeaking(true)
    await speak(latexToSpokenVietnamese(text)).catch(() => {})
    setSpeaking(false)
  }
  return (
    <section>
      {speeches.map(
        ([label, text]) =>
          text && (
            <button key={label} type="button" disabled={isSpeaking} onClick={() => say(text)}>
              <Icon name="microphone" size={17} /> {label}
            </button>
          ),
      )}
    </section>
  )
}

const PinButton = ({ sim, pin: { id, onPin } }: { sim: SimRecord; pin: Pin }) =>
  sim.id === id ? (
    <button
      type="button"
      aria-pressed
      title="Bỏ ghim mô phỏng khỏi trang chiếu này"
      onClick={() => onPin(null)}
    >
      <Icon name="pin" size={17} /> Đã ghim · bỏ
    </button>
  ) : (
    <button
      type="button"
      title="Ghim vào trang chiếu đang chọn: lúc dạy tới trang đó có nút mở đúng mô phỏng này, lưu luôn trong file bài"
      onClick={() => onPin(sim)}
    >
      <Icon name="pin" size={17} /> Ghim vào trang này
    </button>
  )
