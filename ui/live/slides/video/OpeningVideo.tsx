import { useEffect, useState } from 'react'
import { AskWithKey } from '../../../bank/ai/AskWithKey'
import { createAsker } from '../../../bank/ai/asker'
import { ChatLinks } from '../../../bank/ai/CopyPrompt'
import { Dialog } from '../../../common/Dialog'
import { Icon } from '../../../common/Icon'
import { IconButton } from '../../../common/IconButton'
import { notify } from '../../../common/notice'
import { formatSize } from '../../../common/numbers'
import { useStore } from '../../../common/store'
import { aiProvider } from '../../../shell/AiKeyDialog'
import { chooseFiles } from '../../../shell/fileChooser'
import { platformApi } from '../../../shell/platformApi'
import { readJsonSetting, writeJsonSetting } from '../../../shell/settings'
import { Scenes } from './Scenes'
import {
  guessGrade,
  plainScript,
  readScript,
  scriptRequest,
  VIDEO_STYLES,
  type VideoScript,
  type VideoStyle,
  type VideoWish,
} from './script'
import { type TakenVideo, takeVideos } from './takeVideos'
import { WishForm } from './WishForm'
import './openingVideo.css'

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

/** The dialog is longer than its window. */
const toView = (element: Element | null) => element?.scrollIntoView({ block: 'nearest' })

const Fault = ({ text }: { text: string }) =>
  text && (
    <p key={text} ref={toView} className="error" role="alert">
      {text}
    </p>
  )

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
  const [asker] = useState(() =>
    createAsker(() => ({ json: false, pro: true, provider: aiProvider(), temp: 0.7 })),
  )
  const isBusy = useStore(asker.store, ({ isRunning }) => isRunning)
  const [fault, setFault] = useState('')
  const [pasted, setPasted] = useState<string | null>(null)
  const [copied, setCopied] = useState('')
  const [videoFault, setVideoFault] = useState('')
  const [videos, setVideos] = useState<readonly TakenVideo[]>([])

  // An answer that comes when nobody waits for it any more is dropped.
  useEffect(() => asker.stop, [asker])

  const change = (patch: Partial<VideoWish>) => {
    const { style, sound, scenes } = { ...wish, ...patch }
    setWish({ ...wish, ...patch })
    writeJsonSetting(SETTING, { style, audio: sound, scenes })
  }

  const askAi = () =>
    asker.run(
      [],
      () => scriptRequest(wish, false),
      (reply) => {
        const found = readScript(reply)
        if (!found) return { error: 'AI trả lời sai khuôn. Thầy/cô bấm viết lại.' }
        setScript(found)
        return false
      },
    )

  const copy = async (what: string, value: string) => {
    try {
      await navigator.clipboard.writeText(value)
      setCopied(what)
      setTimeout(() => setCopied(''), 1600)
    } catch {
      setFault('Không chép được. Thầy/cô bôi đen rồi bấm Ctrl+C.')
    }
  }

  const readPasted = () => {
    const found = readScript(pasted ?? '')
    setFault(found ? '' : 'Chưa đọc được. Thầy/cô dán nguyên câu trả lời (có các dòng “Prompt: …”).')
    if (!found) return
    setScript(found)
    setPasted(null)
  }

  const choose = async () => {
    const files = await chooseFiles({
      accept: 'video/mp4,video/webm,video/quicktime,.mp4,.webm,.mov',
      multiple: true,
    })
    const taking = takeVideos(files, usedBytes + videos.reduce((sum, { size }) => sum + size, 0))
    notify('Đang lấy video vào bài…', taking)
    const { taken, faults } = await taking
    setVideoFault(faults.join(' '))
    setVideos([...videos, ...taken])
  }

  return (
    <Dialog
      title="Video mở đầu bài dạy"
      width={880}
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
      <WishForm wish={wish} onChange={change} />

      <h3>2. Kịch bản và yêu cầu tạo video</h3>
      <div className="wishes">
        {platformApi.aiText && (
          <AskWithKey
            isExtra
            asker={asker}
            label={script ? 'Viết lại bằng AI' : 'Để AI viết'}
            progress="AI đang viết kịch bản…"
            onStart={askAi}
          />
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
      <Fault text={fault} />
      {pasted !== null && (
        <div className="pasted">
          <p className="hint">
            Thầy/cô gửi yêu cầu vừa chép cho <ChatLinks />, rồi dán câu trả lời vào đây.
          </p>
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
      {script && <Scenes script={script} copied={copied} onChange={setScript} onCopy={copy} />}

      <h3>3. Gắn video vào đầu bài chiếu</h3>
      <div className="panel-tools">
        <button type="button" onClick={choose}>
          <Icon name="open" size={17} /> Chọn video trên máy
        </button>
        <span className="hint">Chọn theo thứ tự cảnh; các video phát nối tiếp.</span>
      </div>
      <Fault text={videoFault} />
      <ol className="videos">
        {videos.map((video, i) => (
          <li key={`${video.src} ${video.address}`} ref={toView}>
            <video src={video.address} preload="metadata" muted />
            <span>
              {i + 1}. {video.name} · {formatSize(video.size)}
            </span>
            <IconButton
              icon="close"
              title="Bỏ"
              onClick={() => setVideos(videos.filter((each) => each !== video))}
            />
          </li>
        ))}
      </ol>
    </Dialog>
  )
}
