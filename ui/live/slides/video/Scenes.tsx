import { GEMINI } from '../../../bank/ai/CopyPrompt'
import { SCENE_SECONDS, type VideoScript } from './script'

interface ScenesProps {
  script: VideoScript
  /** The piece that was copied a moment ago. */
  copied: string
  onChange: (script: VideoScript) => void
  onCopy: (what: string, text: string) => void
}

/** The script, scene by scene, to be changed and taken to where the videos are made. */
export const Scenes = ({ script, copied, onChange, onCopy }: ScenesProps) => (
  <>
    <label className="field">
      Câu hỏi gợi mở sau video (để trống nếu không hỏi)
      <input value={script.hook} onChange={(event) => onChange({ ...script, hook: event.target.value })} />
    </label>
    {script.scenes.map((scene, i) => (
      <div key={i} className="scene">
        <header>
          <strong>
            Cảnh {i + 1} · {scene.title}
          </strong>
          <span className="hint">{SCENE_SECONDS} giây</span>
          <button type="button" onClick={() => onCopy(`scene ${i}`, scene.prompt)}>
            {copied === `scene ${i}` ? 'Đã chép' : 'Chép'}
          </button>
        </header>
        {scene.voice && <p>Lời dẫn: {scene.voice}</p>}
        <textarea
          rows={4}
          value={scene.prompt}
          onChange={(event) =>
            onChange({
              ...script,
              scenes: script.scenes.with(i, { ...scene, prompt: event.target.value }),
            })
          }
        />
      </div>
    ))}
    <ol className="hint">
      <li>
        Mở{' '}
        <a href={GEMINI} target="_blank" rel="noreferrer">
          Gemini
        </a>
        , bấm “Video” (Tạo video bằng Veo) trong ô nhập.
      </li>
      <li>
        Dán đoạn của Cảnh 1, gửi, chờ 1–2 phút rồi bấm “Tải xuống” (.mp4). Làm như vậy với các cảnh sau, rồi
        chọn các video ở bước 3.
      </li>
      <li>
        Chưa ưng thì bấm tạo lại – mỗi lần ra một video khác. Gói Pro có giới hạn số video mỗi ngày, nên làm
        trước buổi dạy.
      </li>
    </ol>
  </>
)
