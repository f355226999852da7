import { useMemo } from 'react'
import { Choice } from '../../common/Choice'
import { Icon } from '../../common/Icon'
import { platformApi } from '../../shell/platformApi'
import { silentSteps, type TaughtLesson } from '../lessons/taught'
import { teacherName } from '../script/prompt'
import { estimateLessonMinutes } from '../script/timeline'
import { chunksOfTeacher, chunksOfVoice } from '../voice/chunks'
import { useSystemVoice } from '../voice/useSystemVoice'
import { gcloudVoices, geminiVoices, type VoiceOption, voiceTag } from '../voice/voices'
import { makeVoice } from './aiWork'
import { putLesson, setFault, useDesk, useLesson } from './desk'
import { useKeys } from './keys'
import { taughtLesson } from './library'
import { GoogleKey } from './ProviderKeys'
import { WHO } from './QuestionStep'
import { StopButton } from './StopButton'
import { setTeacher, type TeacherSettings, useTeacher, voiceChoice } from './teacherSettings'

interface VoiceStepProps {
  onTeach?: (lesson: TaughtLesson) => void
}

const named = (voices: readonly VoiceOption[]) =>
  voices.map(
    ({ id, name, note }) =>
      [
        id,
        <span key={id}>
          {name} <small>{note}</small>
        </span>,
      ] as const,
  )

const MODES = {
  gemini:
    'Dùng luôn khóa Gemini ở bước ②. Giọng có cảm xúc, lên xuống tự nhiên. Khóa miễn phí tạo được vài bài mỗi ngày, bài đã tạo lưu lại dùng mãi.',
  windows: 'Miễn phí, không cần mạng, không giới hạn. Lên xuống giọng theo câu, nghe “máy” hơn.',
  gcloud: 'Miễn phí 1 triệu ký tự mỗi tháng. Phải bật API, tạo khóa riêng hoặc file tài khoản dịch vụ.',
}

const CharacterCard = ({ who, look, mask }: TeacherSettings) => (
  <section className="teacher-card">
    <h3>Nhân vật lên sóng</h3>
    <Choice label="Người dạy" options={WHO} chosen={who} onChoose={(who) => setTeacher({ who })} />
    <Choice
      label="Hình dáng"
      options={[
        ['3d', 'Nhân vật 3D ngồi bàn'],
        ['mascot', 'Hình vẽ (máy yếu)'],
      ]}
      chosen={look}
      onChoose={(look) => setTeacher({ look })}
    />
    <label className="check">
      <input type="checkbox" checked={mask} onChange={() => setTeacher({ mask: !mask })} />
      Đeo mặt nạ Pembra
    </label>
  </section>
)

const TeachingCard = ({ name }: { name: string }) => (
  <section className="teacher-card">
    <h3>Lên lớp thế nào?</h3>
    <ol>
      <li>
        Bấm <strong>Lên lớp</strong> – sân khấu mở toàn màn hình.
      </li>
      <li>
        Bấm <kbd>Space</kbd> – {name} bắt đầu dạy; bấm lần nữa để dừng, rồi dạy tiếp.
      </li>
      <li>
        <kbd>→</kbd> <kbd>←</kbd> bước sau, bước trước · <kbd>S</kbd> bỏ đếm ngược · <kbd>C</kbd> phụ đề ·{' '}
        <kbd>Esc</kbd> thoát.
      </li>
    </ol>
    <p className="hint">
      Màn hình luôn ghi “Trợ giảng AI” – Facebook/TikTok yêu cầu nội dung AI phải được ghi rõ.
    </p>
  </section>
)

/** Who reads the lesson, and how. */
function VoiceChoices({ settings, isBusy }: { settings: TeacherSettings; isBusy: boolean }) {
  const { who, accent, mode, gemini, gcloud } = settings
  return (
    <>
      {platformApi.aiTts && (
        <Choice
          label="Cách đọc"
          options={[
            ['gemini', 'Giọng Gemini'],
            ['windows', 'Giọng Windows'],
            ['gcloud', 'Giọng Google Cloud'],
          ]}
          chosen={mode}
          disabled={isBusy}
          onChoose={(mode) => {
            setTeacher({ mode })
            setFault('')
          }}
        />
      )}
      <p className="hint">
        {MODES[mode]}
        {mode === 'windows' && who === 'thay' && ' Windows chỉ có giọng nữ, đã hạ trầm.'}
      </p>
      {mode === 'gemini' && (
        <>
          <Choice
            label="Vùng miền"
            options={[
              ['bac', 'Giọng Bắc'],
              ['nam', 'Giọng miền Nam'],
            ]}
            chosen={accent}
            disabled={isBusy}
            onChoose={(accent) => setTeacher({ accent })}
          />
          <Choice
            label="Giọng"
            options={named(geminiVoices(who))}
            chosen={gemini}
            disabled={isBusy}
            onChoose={(gemini) => setTeacher({ gemini })}
          />
        </>
      )}
      {mode !== 'gemini' && accent === 'nam' && (
        <p className="hint">
          Giọng miền Nam chỉ có ở Giọng Gemini – giọng Windows và Google Cloud đọc giọng Bắc.
        </p>
      )}
      {mode === 'gcloud' && (
        <>
          <Choice
            label="Giọng"
            options={named(gcloudVoices(who))}
            chosen={gcloud}
            disabled={isBusy}
            onChoose={(gcloud) => setTeacher({ gcloud })}
          />
          <GoogleKey />
        </>
      )}
    </>
  )
}

interface VoiceNotesProps {
  /** The steps that have no voice yet. */
  silent: number
  isPartly: boolean
  mode: TeacherSettings['mode']
}

/** What a teacher should know of the voices before the lesson. */
function VoiceNotes({ silent, isPartly, mode }: VoiceNotesProps) {
  const hasSystemVoice = useSystemVoice()
  const isVoiced = !silent
  return (
    <>
      {isPartly && (
        <p className="hint">
          {silent} bước chưa có giọng: lên lớp ngay thì máy đọc những bước đó bằng Giọng Windows.
        </p>
      )}
      {(!isVoiced || mode === 'windows') && !hasSystemVoice && (
        <p className="hint">
          Máy này chưa cài giọng đọc tiếng Việt: bước chưa có giọng sẽ không nghe thấy hoặc đọc sai, chỉ có
          chữ trên bảng. Trong Windows: Cài đặt › Thời gian & ngôn ngữ › Giọng nói › Thêm giọng nói.
        </p>
      )}
      {(isVoiced || mode !== 'windows') && (
        <p className="hint">
          {isVoiced
            ? 'Bài này đã có giọng, lưu trong máy – dạy lại, quay lại không tốn thêm lượt.'
            : 'Giọng tạo xong được lưu trong máy; sửa câu nào chỉ phải tạo lại câu đó.'}
        </p>
      )}
    </>
  )
}

export function VoiceStep({ onTeach }: VoiceStepProps) {
  const saved = useLesson()
  const chosen = useTeacher()
  const chunks = useMemo(() => chunksOfTeacher(saved.chunks, chosen.who), [saved.chunks, chosen.who])
  const silent = useMemo(() => silentSteps({ lesson: saved.lesson, chunks }), [saved.lesson, chunks])
  const isVoiced = !silent
  // In a browser no service can be asked: there the system's voice reads what has none yet.
  const settings = platformApi.aiTts || isVoiced ? chosen : { ...chosen, mode: 'windows' as const }
  const keys = useKeys()
  const busy = useDesk((state) => state.busy)
  const progress = useDesk((state) => state.progress)
  const share = useDesk((state) => state.share)
  const { who, mode, pace, wait } = settings
  const choice = voiceChoice(settings)
  const { lesson } = saved

  const isAsChosen = chunksOfVoice(chunks, voiceTag(choice), mode === 'gcloud').length === chunks.length
  const isReady = mode === 'windows' || isVoiced
  // One corrected word and no network: the other steps keep their recordings.
  const isPartly = !isReady && chunks.length > 0
  const canMake = mode !== 'windows' && !(isVoiced && isAsChosen)
  const hasKey = !!keys.gemini || (mode === 'gcloud' && !!keys.google)
  const minutes = estimateLessonMinutes(lesson, pace)
  const name = teacherName(who)

  const teach = () => {
    // The next time, perhaps from the phone, it is read in the same way. Other voices tell it as they are made.
    if (chosen.mode === 'windows' && (saved.mode !== mode || saved.who !== who))
      putLesson({ ...saved, mode, who })
    onTeach?.({ ...taughtLesson(saved), choice })
  }

  return (
    <div className="teacher-columns">
      <div>
        <CharacterCard {...settings} />
        {onTeach && <TeachingCard name={name} />}
      </div>
      <section className="teacher-card">
        <h3>Giọng của {name}</h3>
        <VoiceChoices settings={settings} isBusy={!!busy} />
        {canMake && !hasKey && platformApi.aiTts && (
          <p className="hint">
            Chưa có khóa – dán khóa ở bước ② (hoặc ô khóa Google Cloud ở trên), hay chọn Giọng Windows: không
            cần khóa.
          </p>
        )}
        {busy === 'voice' && (
          <p role="status" className="teacher-progress">
            <progress value={share} /> {progress} <StopButton />
          </p>
        )}
        <div className="teacher-buttons">
          {canMake && platformApi.aiTts && (
            <button
              type="button"
              className={isReady ? '' : 'primary teacher-big'}
              disabled={!!busy || !hasKey}
              onClick={makeVoice}
            >
              <Icon name="microphone" size={18} />
              {isVoiced
                ? 'Tạo lại bằng giọng này'
                : `Tạo giọng đọc (≈ ${minutes} phút giảng${wait && lesson.wait ? ` + ${wait} phút chờ` : ''})`}
            </button>
          )}
          {(isReady || isPartly) && onTeach && (
            <button
              type="button"
              className={isReady ? 'primary teacher-big' : ''}
              disabled={!!busy}
              onClick={teach}
            >
              <Icon name="play" size={18} /> Lên lớp cùng {name}
            </button>
          )}
        </div>
        <VoiceNotes silent={silent} isPartly={isPartly} mode={mode} />
      </section>
    </div>
  )
}
