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
    <p className="hint">
      Thầy/cô dán từng đoạn vào công cụ tạo video (như Veo trong Gemini), tải các video về theo thứ tự cảnh,
      rồi chọn chúng ở bước 3. Chưa ưng thì tạo lại: mỗi lần ra một video khác.
    </p>
  </>
)
