import { escapeHtml } from '../../ui/common/html'
import type { StoredExam } from './exams'

/** The plainest page on which a person can answer a published exam. */
export const examPage = ({ title, questions }: StoredExam): string => `<!doctype html>
<html lang="vi"><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<h1>${escapeHtml(title)}</h1>
<form><p><label>Họ tên <input name="name" required></label> <label>Lớp <input name="cls"></label> <label>Mã <input name="scode"></label></p>
${questions.map(({ id, html }) => `<section>${html}<p><label>Trả lời <input name="answer" data-id="${escapeHtml(id)}"></label></p></section>`).join('<hr>')}
<button>Nộp bài</button></form>
<script>
document.forms[0].onsubmit = async (event) => {
  event.preventDefault()
  const form = event.target
  const answers = Object.fromEntries([...form.querySelectorAll('[data-id]')].map((field) => [field.dataset.id, field.value]))
  const pupil = { name: form.elements.name.value, cls: form.elements.cls.value, scode: form.elements.scode.value }
  await fetch(location.href, { method: 'POST', body: JSON.stringify({ pupil, answers }) })
  document.body.textContent = 'Đã nộp bài.'
}
</script></html>`
