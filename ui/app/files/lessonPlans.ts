import { tell } from '../../common/ask'
import { fromBase64 } from '../../common/bytes'
import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { htmlToDoc } from '../../editor/document/html'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { isLesson, readLecture } from '../../live/slides/lessonPlan'
import { platformApi } from '../../shell/platformApi'
import { type App, openScreen } from '../app'
import { fileTitle, loadDocument } from './documents'
import { confirmDiscardChanges } from './saving'

const LECTURE_PAGE = { ...DEFAULT_PAGE, fontPt: 13, lineHeight: 1.4 }

/** A lesson plan in Word opens as what its class sees, and as slides. Answers whether it did. */
export async function presentLessonPlan(app: App): Promise<boolean> {
  if (!(await confirmDiscardChanges(app))) return false
  const file = await platformApi.openFile('docx')
  if (!file) return false
  const name = fileTitle(file.path)
  try {
    const reading = import('../../word/read/importDocx')
    notify('Đang đọc giáo án Word…', reading)
    const { importDocx } = await reading
    const { html } = await importDocx(fromBase64(file.binary))
    const nodes = htmlToDoc(cleanHtml(html)).content ?? []
    const lecture = isLesson(nodes) ? readLecture(nodes) : null
    loadDocument(app, {
      content: { type: 'doc', content: lecture?.nodes ?? nodes },
      page: LECTURE_PAGE,
      name,
      changed: true,
    })
    const { activities = 0, removed = 0 } = lecture ?? {}
    const left = removed ? `, bỏ ${removed} đoạn chỉ dành cho giáo viên` : ''
    notify(`Đã chuẩn bị “${name}”: ${activities ? `${activities} hoạt động` : 'bài giảng'}${left}.`)
    openScreen(app, 'slides')
    return true
  } catch (error) {
    await tell(
      'Không đọc được giáo án',
      reasonOf(error, 'Thầy/cô mở file trong Word, lưu lại rồi thử lần nữa.'),
    )
    return false
  }
}
