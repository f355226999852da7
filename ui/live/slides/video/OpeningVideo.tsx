import { useState } from 'react'
import { Dialog } from '../../../common/Dialog'
import { Icon } from '../../../common/Icon'
import { formatSize } from '../../../common/numbers'
import { reasonOf } from '../../../common/reason'
import { aiProvider } from '../../../shell/AiKeyDialog'
import { chooseFiles } from '../../../shell/fileChooser'
import { platformApi } from '../../../shell/platformApi'
import { readJsonSetting, writeJsonSetting } from '../../../shell/settings'
import { keepVideo, MOST_VIDEO } from '../media'
import {
  guessGrade,
  plainScript,
  readScript,
  SCENE_SECONDS,
  scriptRequest,
  VIDEO_STYLES,
  type VideoScript,
  type VideoStyle,
  type VideoWish,
} from './script'
import './openingVideo.css'

interface Chosen {
  name: string
  src: string
  size: number
  address: string
}

interface OpeningVideoProps {
  title: string
  text: string
  /** By videos that the deck has already. */
  usedBytes: number
  onInsert: (videos: string[], question: string) => void
  onClose: () => void
}

const SETTING = 'qor.introVideo'
type Habits = Pick<VideoWish, 'style' | 'sound' | 'scenes'>

const readHabits = (): Habits =>
  readJsonSetting(SETTING, (stored) => {
    const { style, audio, scenes } = (stored ?? {}) as Record<string, unknown>
    return {
      style: typeof style === 'string' && style in VIDEO_STYLES ? (style as VideoStyle) : 'anim',
      sound: audio === 'music' ? 'music' : 'voice',
      scenes: scenes === 1 || scenes === 3 ? scenes : 2,
    }
  })

const IS_VIDEO = /\.(?:mp4|webm|mov)$/i

/** Helps to open a lesson with a short video: writes its script, and puts the finished videos before the slides. */
export default function OpeningVideo({ title, text, usedBytes, onInsert, onClose }: OpeningVideoProps) {
  const [wish, setWish] = useState<VideoWish>(() => ({
    title,
    text,
    grade: guessGrade(`${title} ${text.slice(0, 400)}`),
    idea: '',
    ...readHabits(),
  }))
  const [script, setScript] = useState<VideoScript | null>(null)
  const [isBusy, setBusy] = useState(false)
  const [fault, setFault] = useState('')
  const [pasted, setPasted] = useState<string | null>(null)
  const [copied, setCopied] = useState('')
  const [videos, setVideos] = useState<readonly Chosen[]>([])
  const provider = aiProvider()

  const change = (patch: Partial<VideoWish>) => {
    const { style, sound, scenes } = { ...wish, ...patch }
    setWish({ ...wish, ...patch })
    writeJsonSetting(SETTING, { style, audio: sound, scenes })
  }

  const askAi = async () => {
    setFault('')
    setBusy(true)
    const ask = { prompt: scriptRequest(wish, false), json: false, provider, pro: true, temp: 0.7 }
    const reply = await platformApi.aiText!(ask).catch((error) => ({
      ok: false as const,
      error: reasonOf(error, ''),
    }))
    setBusy(false)
    const found = reply.ok ? readScript(reply.text) : null
    if (found) setScript(found)
    else if (reply.ok && reply.text) setFault('AI trả lời sai khuôn. Thầy/cô bấm viết lại.')
    else
      setFault(
        `${(!reply.ok && reply.error) || 'AI không trả lời.'} Thầy/cô có thể dùng cách “Chép yêu cầu” bên cạnh.`,
      )
  }

  const copy = async (what: string, value: string) => {
    try {
      await navigator.clipboard.writeText(value)
      setCopied(what)
      setTimeout(() => setCopied(''), 1600)
    } catch {
      setFault('Không chép được. Thầy/cô bôi đen rồi nhấn Ctrl+C.')
    }
  }

  const readPasted = () => {
    const found = readScript(pasted ?? '')
    setFault(found ? '' : 'Chưa đọc được. Thầy/cô dán nguyên câu trả lời (có các dòng “Prompt: …”).')
    if (!found) return
    setScript(found)
    setPasted(null)
  }

  const choose = async (files: readonly File[]) => {
    const faults: string[] = []
    const added: Chosen[] = []
    let used = usedBytes + videos.reduce((sum, { size }) => sum + size, 0)
    for (const file of files) {
      const { name, size } = file
      if (!file.type.startsWith('video/') && !IS_VIDEO.test(name))
        faults.push(`“${name}” không phải là video.`)
      else if (used + size > MOST_VIDEO)
        faults.push(
          `“${name}” nặng ${formatSize(size)}: một bài chứa được ${formatSize(MOST_VIDEO)} video, còn trống ${formatSize(MOST_VIDEO - used)}.`,
        )
      else
        try {
          const src = await keepVideo(file)
          added.push({ name, size, src, address: URL.createObjectURL(file) })
          used += size
        } catch {
          faults.push(`Không đọc được “${name}”.`)
        }
    }
    setFault(faults.join(' '))
    setVideos([...videos, ...added])
  }

  return (
    <Dialog
      title="Video mở đầu bài dạy"
      width={860}
      className="opening-video"
      onClose={isBusy ? undefined : onClose}
      footer={
        <>
          <span className="hint">
            Video lưu trong tài liệu: mang sang máy khác vẫn chiếu được, không cần mạng.
          </span>
          <span className="spacer" />
          <button type="button" onClick={onClose}>
            Đóng
          </button>
          <button
            type="button"
            className="primary"
            disabled={!videos.length}
            onClick={() =>
              onInsert(
                videos.map(({ src }) => src),
                script?.hook ?? '',
              )
            }
          >
            Thêm vào đầu bài chiếu
          </button>
        </>
      }
    >
      <h3>1. Bài dạy và ý tưởng</h3>
      <div className="wish">
        <label className="field">
          Tên bài
          <input
            value={wish.title}
            placeholder="Cấp số nhân"
            onChange={(event) => change({ title: event.target.value })}
          />
        </label>
        <label className="field">
          Lớp
          <input
            value={wish.grade}
            placeholder="10"
            onChange={(event) => change({ grade: event.target.value })}
          />
        </label>
        <label className="field idea">
          Ý tưởng mở đầu (không bắt buộc)
          <textarea
            rows={2}
            value={wish.idea}
            placeholder="Ví dụ: gửi tiết kiệm 10 triệu, lãi kép mỗi tháng – sau 5 năm được bao nhiêu?"
            onChange={(event) => change({ idea: event.target.value })}
          />
        </label>
      </div>
      <div className="wishes">
        <label className="check">
          Phong cách
          <select
            value={wish.style}
            onChange={(event) => change({ style: event.target.value as VideoStyle })}
          >
            {Object.entries(VIDEO_STYLES).map(([id, { name }]) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        </label>
        <label className="check">
          Âm thanh
          <select
            value={wish.sound}
            onChange={(event) => change({ sound: event.target.value as VideoWish['sound'] })}
          >
            <option value="voice">Có lời dẫn tiếng Việt</option>
            <option value="music">Chỉ nhạc nền và tiếng động</option>
          </select>
        </label>
        <label className="check">
          Độ dài
          <select
            value={wish.scenes}
            onChange={(event) => change({ scenes: Number(event.target.value) as VideoWish['scenes'] })}
          >
            {[1, 2, 3].map((count) => (
              <option key={count} value={count}>
                {count} cảnh · {count * SCENE_SECONDS} giây
              </option>
            ))}
          </select>
        </label>
      </div>

      <h3>2. Kịch bản và yêu cầu tạo video</h3>
      <div className="wishes">
        {platformApi.aiText && (
          <button type="button" disabled={isBusy} onClick={askAi}>
            {isBusy ? <span className="spinner" /> : <Icon name="ai" size={17} />}
            {isBusy ? 'AI đang viết kịch bản…' : script ? 'Viết lại bằng AI' : 'Để AI viết'}
          </button>
        )}
        <button type="button" onClick={() => copy('request', scriptRequest(wish, true))}>
          <Icon name="copy" size={17} />{' '}
          {copied === 'request' ? 'Đã chép' : 'Chép yêu cầu để hỏi AI trên mạng'}
        </button>
        <button type="button" onClick={() => setPasted(pasted === null ? '' : null)}>
          <Icon name="paste" size={17} /> Dán câu trả lời
        </button>
        {!script && (
          <button type="button" onClick={() => setScript(plainScript(wish))}>
            <Icon name="lesson" size={17} /> Dùng khung có sẵn
          </button>
        )}
      </div>
      {pasted !== null && (
        <div className="pasted">
          <textarea
            rows={5}
            value={pasted}
            placeholder="Dán nguyên câu trả lời của AI vào đây…"
            onChange={(event) => setPasted(event.target.value)}
          />
          <button type="button" disabled={!pasted.trim()} onClick={readPasted}>
            Đọc kịch bản
          </button>
        </div>
      )}
      {script && (
        <>
          <label className="field">
            Câu hỏi gợi mở sau video (để trống nếu không hỏi)
            <input
              value={script.hook}
              onChange={(event) => setScript({ ...script, hook: event.target.value })}
            />
          </label>
          {script.scenes.map((scene, i) => (
            <div key={i} className="scene">
              <header>
                <strong>
                  Cảnh {i + 1} · {scene.title}
                </strong>
                <span className="hint">{SCENE_SECONDS} giây</span>
                <button type="button" onClick={() => copy(`scene ${i}`, scene.prompt)}>
                  {copied === `scene ${i}` ? 'Đã chép' : 'Chép'}
                </button>
              </header>
              {scene.voice && <p>Lời dẫn: {scene.voice}</p>}
              <textarea
                rows={4}
                value={scene.prompt}
                onChange={(event) =>
                  setScript({
                    ...script,
                    scenes: script.scenes.with(i, { ...scene, prompt: event.target.value }),
                  })
                }
              />
            </div>
          ))}
          <p className="hint">
            Thầy/cô dán từng đoạn vào công cụ tạo video (như Veo trong Gemini), tải các video về theo thứ tự
            cảnh, rồi chọn chúng ở bước 3. Chưa ưng thì tạo lại: mỗi lần ra một video khác.
          </p>
        </>
      )}

      <h3>3. Gắn video vào đầu bài chiếu</h3>
      <button
        type="button"
        onClick={async () =>
          choose(
            await chooseFiles({
              accept: 'video/mp4,video/webm,video/quicktime,.mp4,.webm,.mov',
              multiple: true,
            }),
          )
        }
      >
        <Icon name="open" size={17} /> Chọn video trên máy
      </button>
      <span className="hint"> Chọn theo thứ tự cảnh; các video phát nối tiếp.</span>
      {fault && (
        <p className="error" role="alert">
          {fault}
        </p>
      )}
      <ol className="videos">
        {videos.map((video, i) => (
          <li key={`${video.src} ${video.address}`}>
            <video src={video.address} preload="metadata" muted />
            <span>
              {i + 1}. {video.name} · {formatSize(video.size)}
            </span>
            <button
              type="button"
              className="plain"
              title="Bỏ"
              onClick={() => setVideos(videos.filter((each) => each !== video))}
            >
              <Icon name="close" size={16} />
            </button>
          </li>
        ))}
      </ol>
    </Dialog>
  )
}
