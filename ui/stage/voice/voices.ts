import type { LessonPace } from '../script/timeline'

export type TeacherId = 'thay' | 'co'

/** By which voice the lesson is spoken; `windows` is the system's own. */
export type VoiceMode = 'gemini' | 'gcloud' | 'windows'

export type Accent = 'bac' | 'nam'

export interface VoiceOption {
  id: string
  name: string
  note: string
}

export const GEMINI_MALE_VOICES: readonly VoiceOption[] = [
  { id: 'Charon', name: 'Charon', note: 'trầm, rõ ràng, truyền cảm' },
  { id: 'Orus', name: 'Orus', note: 'trầm, chắc giọng' },
  { id: 'Puck', name: 'Puck', note: 'vui vẻ, lém lỉnh' },
  { id: 'Fenrir', name: 'Fenrir', note: 'hào hứng, sôi nổi' },
]

export const GEMINI_FEMALE_VOICES: readonly VoiceOption[] = [
  { id: 'Kore', name: 'Kore', note: 'chắc giọng, tự tin' },
  { id: 'Aoede', name: 'Aoede', note: 'thoáng, nhẹ nhàng' },
  { id: 'Leda', name: 'Leda', note: 'trẻ trung' },
  { id: 'Zephyr', name: 'Zephyr', note: 'sáng, vui' },
]

export const GCLOUD_MALE_VOICES: readonly VoiceOption[] = [
  { id: 'vi-VN-Chirp3-HD-Charon', name: 'Charon', note: 'trầm ấm, truyền cảm' },
  { id: 'vi-VN-Chirp3-HD-Orus', name: 'Orus', note: 'trầm, chắc giọng' },
  { id: 'vi-VN-Chirp3-HD-Iapetus', name: 'Iapetus', note: 'rõ ràng, điềm đạm' },
  { id: 'vi-VN-Chirp3-HD-Puck', name: 'Puck', note: 'vui, lém lỉnh' },
  { id: 'vi-VN-Wavenet-D', name: 'WaveNet D', note: 'nam, nhiều lượt miễn phí hơn' },
]

export const GCLOUD_FEMALE_VOICES: readonly VoiceOption[] = [
  { id: 'vi-VN-Chirp3-HD-Kore', name: 'Kore', note: 'ấm, chắc giọng' },
  { id: 'vi-VN-Chirp3-HD-Aoede', name: 'Aoede', note: 'nhẹ nhàng, truyền cảm' },
  { id: 'vi-VN-Chirp3-HD-Leda', name: 'Leda', note: 'trẻ trung, vui' },
  { id: 'vi-VN-Chirp3-HD-Zephyr', name: 'Zephyr', note: 'sáng, rõ ràng' },
  { id: 'vi-VN-Wavenet-A', name: 'WaveNet A', note: 'nữ, nhiều lượt miễn phí hơn' },
]

export const geminiVoices = (who: TeacherId) => (who === 'co' ? GEMINI_FEMALE_VOICES : GEMINI_MALE_VOICES)
export const gcloudVoices = (who: TeacherId) => (who === 'co' ? GCLOUD_FEMALE_VOICES : GCLOUD_MALE_VOICES)

export const TEACHER_STYLE_MALE =
  'Đọc bằng tiếng Việt, giọng thầy giáo nam trầm ấm đeo mặt nạ đang livestream dạy Toán: hài hước, nhiệt tình, tự tin, lên xuống giọng sinh động cho học sinh đỡ buồn ngủ, phát âm rõ ràng, tốc độ vừa phải, nhấn giọng ở chỗ quan trọng. Nghỉ một nhịp ngắn giữa các đoạn.'

const TEACHER_STYLE_FEMALE =
  'Đọc bằng tiếng Việt, giọng cô giáo trẻ đeo mặt nạ đang livestream dạy Toán: hài hước, nhiệt tình, tự tin, phát âm rõ ràng, tốc độ vừa phải, nhấn giọng ở chỗ quan trọng. Nghỉ một nhịp ngắn giữa các đoạn.'

/** All that decides how the lesson sounds. */
export interface VoiceChoice {
  mode: VoiceMode
  who: TeacherId
  /** Of the mode's service. */
  voice: string
  accent: Accent
  pace: LessonPace
}

/** What Gemini is told about the way of speaking. */
export const speechStyle = ({ who, accent, pace }: Pick<VoiceChoice, 'who' | 'accent' | 'pace'>): string =>
  (who === 'co' ? TEACHER_STYLE_FEMALE : TEACHER_STYLE_MALE) +
  (accent === 'nam'
    ? ' Đọc bằng GIỌNG MIỀN NAM (Sài Gòn): phát âm và ngữ điệu miền Nam tự nhiên, thân thiện.'
    : '') +
  (pace === 'cham'
    ? ' Tốc độ CHẬM RÃI như đang giảng bài cho học sinh trung bình: ngắt nghỉ rõ sau mỗi câu, nhấn từng ý quan trọng.'
    : '')

/** Tells recordings of the same words apart. */
export const voiceTag = ({ mode, voice, accent, pace }: VoiceChoice): string =>
  voice + (mode === 'gemini' && accent === 'nam' ? '|nam' : '') + (pace === 'cham' ? '|cham' : '')

/** All tags that recordings of this teacher can have. */
export const tagsOf = (who: TeacherId): { tag: string; perStep: boolean }[] =>
  (['gemini', 'gcloud'] as const).flatMap((mode) =>
    (mode === 'gemini' ? geminiVoices(who) : gcloudVoices(who)).flatMap(({ id: voice }) =>
      (['bac', 'nam'] as const).flatMap((accent) =>
        (['vua', 'cham'] as const).map((pace) => ({
          tag: voiceTag({ mode, who, voice, accent, pace }),
          perStep: mode === 'gcloud',
        })),
      ),
    ),
  )
