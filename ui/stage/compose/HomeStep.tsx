import { Icon } from '../../common/Icon'
import { platformApi } from '../../shell/platformApi'
import { LessonList } from './LessonList'
import { PhoneCard } from './PhoneCard'
import { RecorderCard } from './RecorderCard'

interface HomeStepProps {
  isBusy: boolean
  onNew: () => void
  onSims: () => void
  onRecorder: () => void
}

const FREE = [
  ['Soạn kịch bản bằng Gemini', 'chỉ cần khóa Gemini (bước 2 ở trên)'],
  ['Giọng Gemini (Bắc / Nam)', 'vài bài mỗi ngày; bài đã tạo giọng dùng lại mãi'],
  ['Giọng Windows', 'không cần mạng, không giới hạn – nghe “máy” hơn'],
]

export const HomeStep = ({ isBusy, onNew, onSims, onRecorder }: HomeStepProps) => (
  <div className="teacher-columns">
    <div>
      <section className="teacher-card">
        <h3>Cách dùng – làm theo {platformApi.aiText ? 4 : 3} bước là xong</h3>
        <ol>
          <li>
            <strong>Soạn đề như mọi khi</strong> (Câu 1., Câu 2.…) hoặc mở file Word.
          </li>
          {platformApi.aiText ? (
            <>
              <li>
                <strong>Lấy khóa Gemini – miễn phí, làm 1 lần.</strong> Đó là một dòng chữ của Google cho phép
                phần mềm nhờ AI; bước ② chỉ từng chỗ bấm. Không cần thẻ ngân hàng.
              </li>
              <li>
                <strong>Bấm ① Chọn câu → ② Soạn kịch bản.</strong> AI viết lời giảng, lời giải và câu hỏi
                trong một, hai phút; thầy/cô đọc lại ở ③.
              </li>
            </>
          ) : (
            <li>
              <strong>Bấm ① Chọn câu → ② Soạn kịch bản.</strong> Gửi lời nhắc cho Gemini hoặc ChatGPT trên
              web, dán câu trả lời vào; thầy/cô đọc lại ở ③.
            </li>
          )}
          <li>
            <strong>④ Giọng & lên lớp:</strong> chọn người dạy
            {platformApi.aiTts && ' và giọng, bấm “Tạo giọng đọc”'}, rồi lên lớp.
          </li>
        </ol>
        <button type="button" className="primary" data-autofocus disabled={isBusy} onClick={onNew}>
          <Icon name="plus" size={17} /> Soạn bài mới từ đề đang mở
        </button>
      </section>
      {platformApi.aiText && (
        <section className="teacher-card">
          <h3>Cái gì miễn phí?</h3>
          <dl>
            {FREE.map(([what, note]) => (
              <div key={what}>
                <dt>{what}</dt>
                <dd>{note}</dd>
              </div>
            ))}
          </dl>
        </section>
      )}
      <section className="teacher-card">
        <h3>Phòng mô phỏng</h3>
        <p>
          Gấp hộp, bể nước, xét nghiệm, lãi suất: học sinh đoán một con số, bấm chạy là kết quả lộ ra. AI dựng
          thêm từ đề của thầy/cô; gắn vào câu nào ở bước ③ thì lên lớp tự chạy.
        </p>
        <button type="button" onClick={onSims}>
          <Icon name="science" size={17} /> Mở phòng mô phỏng
        </button>
      </section>
    </div>
    <div>
      <LessonList disabled={isBusy} />
      <PhoneCard />
      {platformApi.recStart && <RecorderCard disabled={isBusy} onOpen={onRecorder} />}
    </div>
  </div>
)
