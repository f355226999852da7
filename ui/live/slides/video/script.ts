import { readAiJson } from '../../../common/aiReply'

/** What an opening video is asked for with. */
export interface VideoWish {
  title: string
  grade: string
  idea: string
  style: VideoStyle
  sound: 'voice' | 'music'
  scenes: 1 | 2 | 3
  /** Of the lesson. */
  text: string
}

export const VIDEO_STYLES = {
  anim: {
    name: 'Hoạt hình 3D tươi sáng',
    look: 'bright, colorful 3D animated film look, soft global illumination, expressive stylized characters, playful but clear',
  },
  real: {
    name: 'Quay thật như phim tài liệu',
    look: 'photorealistic documentary footage, natural light, shallow depth of field, handheld but steady, cinematic color grade',
  },
  chalk: {
    name: 'Phấn trắng trên bảng đen',
    look: 'hand-drawn white chalk animation on a dark green blackboard, lines drawing themselves, chalk dust, minimal and elegant',
  },
  paper: {
    name: 'Cắt giấy thủ công',
    look: 'stop-motion paper cut-out animation, layered textured craft paper, warm studio light, tactile and charming',
  },
  scifi: {
    name: 'Khoa học viễn tưởng',
    look: 'sleek sci-fi visualization, glowing holographic geometry, dark background with neon accents, smooth camera moves',
  },
} as const
export type VideoStyle = keyof typeof VIDEO_STYLES

/** Each scene is one clip of this length. */
export const SCENE_SECONDS = 8

export interface VideoScene {
  title: string
  voice: string
  /** For the program that makes the video, in English. */
  prompt: string
}

export interface VideoScript {
  /** What the class is asked afterwards. */
  hook: string
  scenes: VideoScene[]
}

const NO_TEXT = 'No on-screen text, no captions, no subtitles, no logos, no watermarks.'
const opening = (style: VideoStyle) => `${SCENE_SECONDS}-second video, 16:9, ${VIDEO_STYLES[style].look}.`
const READ_CHARS = 3500

const PASTED_FORM = `TRẢ LỜI theo đúng khung sau (tiếng Việt cho phần giải thích, prompt bằng tiếng Anh):
CÂU HỎI GỢI MỞ (giáo viên hỏi sau video): …
CẢNH 1 – <tên cảnh>
Lời dẫn: …
Prompt: …
(lặp lại cho các cảnh còn lại)
Sau đó hỏi tôi có muốn tạo video luôn cảnh 1 không.`

const JSON_FORM = `CHỈ TRẢ VỀ JSON hợp lệ, không giải thích, theo mẫu:
{"hook":"câu hỏi gợi mở bằng tiếng Việt, giáo viên hỏi sau video","scenes":[{"title":"tên cảnh ngắn bằng tiếng Việt","voice":"lời dẫn tiếng Việt, để trống nếu không có","prompt":"full English prompt"}]}`

/** Asks an AI for a script: as JSON, or in a form that a person can read and copy back. */
export function scriptRequest(wish: VideoWish, isPasted: boolean): string {
  const { title, grade, idea, style, sound, scenes, text } = wish
  const { name, look } = VIDEO_STYLES[style]
  const hasVoice = sound === 'voice'
  return `Bạn là đạo diễn video giáo dục và là giáo viên giỏi ở Việt Nam. Hãy thiết kế PHẦN MỞ ĐẦU BẰNG VIDEO cho một tiết dạy mẫu: ấn tượng và đúng sư phạm.

THÔNG TIN BÀI DẠY
- Tên bài: ${title || '(xem nội dung)'}
- Lớp: ${grade || '(đoán từ nội dung)'}
- Ý tưởng của giáo viên: ${idea.trim() || '(chưa có – bạn tự chọn một tình huống thực tế gần gũi với học sinh Việt Nam)'}
- Phong cách hình ảnh: ${name} (${look})
- Âm thanh: ${hasVoice ? 'có lời dẫn tiếng Việt, giọng ấm, rõ, tốc độ vừa' : 'không lời thoại, chỉ nhạc nền và tiếng động'}
- Số cảnh: ${scenes} cảnh, MỖI CẢNH ĐÚNG ${SCENE_SECONDS} GIÂY, các cảnh nối tiếp thành một câu chuyện
- Nội dung bài (trích): ${text.replace(/\s+/g, ' ').trim().slice(0, READ_CHARS) || '(không có)'}

YÊU CẦU SƯ PHẠM
1. Mở bằng một tình huống thật hoặc một điều bất ngờ khiến học sinh tò mò và dẫn tự nhiên tới kiến thức của bài; không dạy lý thuyết, không giải bài tập trong video.
2. Kết video ở một nút thắt, để giáo viên đặt câu hỏi gợi mở ngay sau đó.
3. Bối cảnh, nhân vật, đồ vật Việt Nam; học sinh mặc áo trắng đồng phục.
4. Nội dung chính xác, không gây hiểu sai.

YÊU CẦU KỸ THUẬT CHO PROMPT VIDEO
- Viết bằng tiếng Anh, 70–130 từ, nêu chủ thể, hành động, bối cảnh, góc máy và chuyển động máy, ánh sáng, phong cách, âm thanh.
- Mỗi prompt mở đầu bằng "${opening(style)}"
- ${
    hasVoice
      ? 'Lời dẫn nằm trong prompt: A warm Vietnamese narrator says in Vietnamese: "…", tối đa 16 từ tiếng Việt để vừa 8 giây.'
      : 'Prompt ghi rõ "no dialogue, no voice-over" và tả nhạc, tiếng động.'
  }
- Mỗi prompt kết thúc bằng "${NO_TEXT}" (mô hình video viết sai chữ Việt; chữ và công thức do giáo viên thêm trên trang chiếu).
- Không có người nổi tiếng, nhân vật có bản quyền, thương hiệu.
- Nhân vật và bối cảnh giữ nguyên qua các cảnh; tả lại ngoại hình nhân vật trong từng cảnh.

${isPasted ? PASTED_FORM : JSON_FORM}`
}

/** A script without any AI. */
export function plainScript({ title, idea, style, sound, scenes }: VideoWish): VideoScript {
  const name = title ? `“${title}”` : 'bài học hôm nay'
  const own = idea.trim()
  const drafts: VideoScene[] = [
    {
      title: 'Tình huống mở đầu',
      voice: own
        ? 'Chuyện này em gặp mỗi ngày – nhưng đã bao giờ em tự hỏi vì sao?'
        : `Có một điều bất ngờ ẩn sau ${name}…`,
      prompt: `A Vietnamese high-school girl in a white school uniform ${
        own
          ? `encounters this everyday situation: ${own}.`
          : 'walks through a lively Vietnamese street market and suddenly notices a curious pattern around her.'
      } She stops, tilts her head and looks closely. Slow push-in from a medium shot to a close-up of her curious face, warm morning light.`,
    },
    {
      title: 'Nút thắt',
      voice: 'Nếu là em, em sẽ tính thế nào?',
      prompt: `The same Vietnamese student in a white uniform sits at a wooden classroom desk by a sunny window, sketching ideas about ${name} in her notebook while abstract glowing shapes and arrows float above the page. The camera orbits slowly around her and ends on the notebook, soft daylight, a chalkboard behind.`,
    },
    {
      title: 'Câu hỏi treo',
      voice: 'Câu trả lời nằm ngay trong bài học hôm nay.',
      prompt:
        'The same Vietnamese student looks up at the camera with a confident smile and points at the viewer; classmates in white uniforms gather excitedly around her desk. The camera pulls back to show a bright Vietnamese classroom, the music swells at the end.',
    },
  ]
  const soundOf = (voice: string) =>
    sound === 'voice'
      ? `A warm Vietnamese narrator says in Vietnamese: "${voice}"`
      : 'No dialogue, no voice-over; gentle curious background music with light sound effects.'
  return {
    hook: own
      ? 'Theo các em, trong tình huống vừa xem, ta cần biết điều gì để trả lời?'
      : `Các em đoán xem: điều bất ngờ trong video liên quan gì tới ${name}?`,
    scenes: drafts.slice(0, scenes).map((scene) => ({
      ...scene,
      prompt: `${opening(style)} ${scene.prompt} ${soundOf(scene.voice)} ${NO_TEXT}`,
    })),
  }
}

const LEAST_PROMPT = 20
const asText = (value: unknown) => (typeof value === 'string' ? value : '')

const checked = (hook: string, scenes: VideoScene[]): VideoScript | null => {
  const usable = scenes.filter(({ prompt }) => prompt.length > LEAST_PROMPT)
  return usable.length ? { hook, scenes: usable } : null
}

function readJson(reply: string): VideoScript | null {
  const value = readAiJson(reply)?.value as { hook?: unknown; scenes?: unknown } | undefined
  if (!Array.isArray(value?.scenes)) return null
  const scenes = value.scenes
    .filter((scene) => typeof scene === 'object' && scene !== null)
    .map(({ title, voice, prompt }) => ({
      title: asText(title) || 'Cảnh',
      voice: asText(voice),
      prompt: asText(prompt),
    }))
  return checked(asText(value.hook), scenes)
}

const plain = (text = '') => text.replace(/[*#`]/g, '').trim()

/** "**Prompt (tiếng Anh):** …", up to an empty line */
const VOICE = /Lời dẫn[ *]*(?:\([^)\n]*\))?[ *]*:\s*(.*)/iu
const PROMPT = /Prompt[ *]*(?:\([^)\n]*\))?[ *]*:\s*([\s\S]*?)(?:\n\s*\n|$)/iu

/** The form of a reply that was copied out of a chat. */
function readForm(reply: string): VideoScript | null {
  const hook = /CÂU HỎI GỢI MỞ[^:]*:\s*(.*)/iu.exec(reply)?.[1]
  const [, ...scenes] = reply.split(/(?:^|\n)\s*[*#]*\s*CẢNH\s*\d+\s*[–:-]?/iu)
  return checked(
    plain(hook),
    scenes.map((scene) => ({
      title: plain(scene.split('\n')[0]) || 'Cảnh',
      voice: plain(VOICE.exec(scene)?.[1]),
      prompt: plain(PROMPT.exec(scene)?.[1]),
    })),
  )
}

/** The script in an AI's reply, in whatever form it came; null without one. */
export const readScript = (reply: string): VideoScript | null => readJson(reply) ?? readForm(reply)

const GRADE = /(?:lớp|khối|toán)\s*(1[0-2]|[6-9])(?![a-z\d_])/iu

export const guessGrade = (text: string): string => GRADE.exec(text)?.[1] ?? ''
