import { agree } from '../../common/ask'
import { formatMoment } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { chooseFiles } from '../../shell/fileChooser'
import type { SavedLesson } from '../lessons/lessonStore'
import { hasVoice } from '../lessons/taught'
import { useDesk } from './desk'
import { deleteLesson, exportLesson, importLesson, openLesson } from './library'

async function remove(lesson: SavedLesson): Promise<void> {
  const isSure = await agree({
    title: 'Xóa bài giảng',
    text: `Xóa bài giảng "${lesson.title}"? Lời thầy/cô đã sửa trong bài cũng mất theo.`,
    yes: 'Xóa',
    isLoss: true,
  })
  if (isSure) await deleteLesson(lesson)
}

async function bringIn(): Promise<void> {
  const [file] = await chooseFiles({ accept: '.qorles,.json' })
  if (file) await importLesson(file)
}

/** The lessons that were composed before: taught again they cost nothing. */
export function LessonList({ disabled }: { disabled: boolean }) {
  const saved = useDesk((state) => state.saved)
  return (
    <section className="teacher-card">
      <h3>Bài giảng đã soạn</h3>
      {saved.length ? (
        <ul className="kept-list">
          {saved.map((lesson) => (
            <li key={lesson.id}>
              <button type="button" className="plain" disabled={disabled} onClick={() => openLesson(lesson)}>
                <strong>{lesson.title}</strong>
                <span className="hint">
                  {formatMoment(lesson.at)} · {lesson.lesson.qs.length} câu
                  {hasVoice(lesson) && ' · đã có giọng đọc'}
                </span>
              </button>
              <IconButton
                icon="save"
                title="Xuất bài giảng kèm giọng đọc ra file – gửi đồng nghiệp hoặc chép sang máy khác"
                onClick={() => exportLesson(lesson)}
              />
              <IconButton icon="trash" title="Xóa" disabled={disabled} onClick={() => remove(lesson)} />
            </li>
          ))}
        </ul>
      ) : (
        <p className="hint">Chưa có bài nào. Bài soạn xong tự lưu vào đây, dạy lại không tốn thêm lượt AI.</p>
      )}
      <button type="button" disabled={disabled} onClick={bringIn}>
        <Icon name="open" size={17} /> Nhập bài giảng từ file (.qorles)
      </button>
    </section>
  )
}
