import { createRoot } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { platformApi } from '../../shell/platformApi'
import { type SavedLesson, saveLesson } from '../lessons/lessonStore'
import type { TaughtLesson } from '../lessons/taught'
import TeacherDialog from './TeacherDialog'
import { setTeacher } from './teacherSettings'

const saved: SavedLesson = {
  id: 'phone',
  title: 'Cực trị',
  at: 1,
  voice: 'Kore',
  mode: 'gemini',
  who: 'co',
  lesson: { title: 'Cực trị', intro: [{ say: 'Chào' }], qs: [], outro: [] },
  qhtml: [],
  chunks: [{ key: 'k', text: 'Chào', idx: [0], segs: [{ t0: 0, t1: 1 }] }],
}

const host = document.body.appendChild(document.createElement('div'))
const root = createRoot(host)
const show = (onTeach: (lesson: TaughtLesson) => void, id: string, n: number) =>
  root.render(
    <TeacherDialog
      questions={[]}
      onTeach={onTeach}
      onRecorder={() => {}}
      autoOpen={{ id, n }}
      onClose={() => {}}
    />,
  )
afterEach(() => root.render(null))

test('a lesson that the phone asks for begins by itself, with its own teacher and voice', async () => {
  await saveLesson(saved)
  const onTeach = vi.fn()
  show(onTeach, 'gone', 1)
  show(onTeach, 'phone', 2)
  await expect.poll(() => onTeach.mock.calls.length).toBe(1)
  expect(onTeach.mock.calls[0][0]).toMatchObject({
    lesson: saved.lesson,
    chunks: saved.chunks,
    choice: { who: 'co', mode: 'gemini', voice: 'Kore' },
  })
})

test('a lesson taught with the voice of Windows begins with it from the phone too', async () => {
  // Only the installed program can ask for other voices.
  Object.assign(platformApi, { aiTts: async () => ({ ok: false, error: 'Chưa có khóa Gemini.' }) })
  await saveLesson({ ...saved, id: 'new', chunks: [] })
  const onTeach = vi.fn()
  show(onTeach, 'new', 3)
  await page.getByRole('button', { name: 'Giọng Windows' }).click()
  await page.getByRole('button', { name: /^Lên lớp cùng/ }).click()
  setTeacher({ mode: 'gemini' })
  show(onTeach, 'new', 4)
  await expect.poll(() => onTeach.mock.calls.length).toBe(2)
  expect(onTeach.mock.calls[1][0].choice).toMatchObject({ mode: 'windows', who: 'co' })
})
