import { SCENE_SECONDS, VIDEO_STYLES, type VideoStyle, type VideoWish } from './script'

interface WishFormProps {
  wish: VideoWish
  onChange: (patch: Partial<VideoWish>) => void
}

/** What the video is to be about, and how it looks and sounds. */
export const WishForm = ({ wish, onChange }: WishFormProps) => (
  <>
    <div className="wish">
      <label className="field">
        Tên bài
        <input
          value={wish.title}
          placeholder="Cấp số nhân"
          onChange={(event) => onChange({ title: event.target.value })}
        />
      </label>
      <label className="field">
        Lớp
        <input
          value={wish.grade}
          placeholder="10"
          onChange={(event) => onChange({ grade: event.target.value })}
        />
      </label>
      <label className="field idea">
        Ý tưởng mở đầu (không bắt buộc)
        <textarea
          rows={2}
          value={wish.idea}
          placeholder="Ví dụ: gửi tiết kiệm 10 triệu, lãi kép mỗi tháng – sau 5 năm được bao nhiêu?"
          onChange={(event) => onChange({ idea: event.target.value })}
        />
      </label>
    </div>
    <div className="wishes">
      <label className="check">
        Phong cách
        <select
          value={wish.style}
          onChange={(event) => onChange({ style: event.target.value as VideoStyle })}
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
          onChange={(event) => onChange({ sound: event.target.value as VideoWish['sound'] })}
        >
          <option value="voice">Có lời dẫn tiếng Việt</option>
          <option value="music">Chỉ nhạc nền và tiếng động</option>
        </select>
      </label>
      <label className="check">
        Độ dài
        <select
          value={wish.scenes}
          onChange={(event) => onChange({ scenes: Number(event.target.value) as VideoWish['scenes'] })}
        >
          {[1, 2, 3].map((count) => (
            <option key={count} value={count}>
              {count} cảnh · {count * SCENE_SECONDS} giây
            </option>
          ))}
        </select>
      </label>
    </div>
  </>
)
