import { expect, test, vi } from 'vitest'
import { importLessonFile, lessonFileName, readLessonFile, writeLessonFile } from './lessonFile'
import {
  deleteSavedLesson,
  getLessonAudio,
  listSavedLessons,
  putLessonAudio,
  type SavedLesson,
  saveLesson,
} from './lessonStore'

const lessonOf = (id: string, at = 1): SavedLesson => ({
  id,
  title: 'Cực trị',
  at,
  voice: 'Puck',
  mode: 'gemini',
  who: 'co',
  lesson: {
    title: 'Cực trị',
    intro: [],
    qs: [{ q: 1, title: '', steps: [{ say: 'Ừm… đợi *chút* nhé' }] }],
    outro: [],
  },
  qhtml: ['<p>Câu 1.</p>'],
  chunks: [{ key: `${id}-k`, text: 'Ừm… đợi *chút* nhé', idx: [0], rate: 8000, segs: [{ t0: 0, t1: 1 }] }],
})

test('lessons come back newest first, each once, and their audio outlives them', async () => {
  for (const [id, at] of [
    ['a', 1],
    ['b', 3],
    ['a', 2],
  ] as const)
    await saveLesson(lessonOf(id, at))
  await putLessonAudio('a-k', 'AQI=', 8000)
  expect((await listSavedLessons()).map(({ id, at }) => `${id}${at}`)).toEqual(['b3', 'a2'])
  await deleteSavedLesson('a')
  await deleteSavedLesson('b')
  expect(await listSavedLessons()).toEqual([])
  expect(await getLessonAudio('a-k')).toEqual({ key: 'a-k', pcm: 'AQI=', rate: 8000 })
})

test('on a full disk only audio makes room that no lesson uses', async () => {
  await saveLesson(lessonOf('used'))
  for (const key of ['used-k', 'old', 'soon']) await putLessonAudio(key, 'AQI=', 8000)
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  await putLessonAudio('new', 'AQI=', 8000, new Set(['soon']))
  put.mockRestore()
  const left = await Promise.all(['used-k', 'old', 'soon', 'new'].map(getLessonAudio))
  expect(left.map((audio) => audio?.key)).toEqual(['used-k', undefined, 'soon', 'new'])
  await deleteSavedLesson('used')
})

test('a lesson goes to another computer with its voice and the very words of the teacher', async () => {
  const lesson = lessonOf('out')
  await putLessonAudio('out-k', 'AQI=', 8000)
  const { file, voiced } = await writeLessonFile(lesson)
  expect(voiced).toBe(1)
  expect(await importLessonFile(file)).toMatchObject({ voiced: 1 })
  const [found] = await listSavedLessons()
  expect(found).toEqual({ ...lesson, at: found.at })

  // Twice it is one lesson; one that was corrected here stays beside it.
  await importLessonFile(file)
  expect(await listSavedLessons()).toHaveLength(1)
  await saveLesson({ ...lesson, lesson: { ...lesson.lesson, title: 'Sửa rồi' } })
  await importLessonFile(file)
  expect((await listSavedLessons()).map((one) => one.lesson.title).sort()).toEqual(['Cực trị', 'Sửa rồi'])
})

test.each([
  '',
  '{}',
  '[1]',
  '{"lesson":{"lesson":{"qs":[]}}}',
  '{"lesson":{"qs":[{"steps":[{"say":"a"}]}]}}',
])('no lesson: %j', (content) => {
  expect(() => readLessonFile(content)).toThrow('File không phải bài giảng của Tesselo Editor')
})

test('what a file from outside brings is made harmless', () => {
  const steps = [{ say: 'a', sim: { id: 'x' }, run: 'evil' }]
  const file = {
    lesson: {
      qhtml: ['<img src=x onerror=alert(1)>', 7],
      mode: 'evil',
      chunks: [{}],
      lesson: { qs: [{ steps }] },
    },
  }
  const { id, qhtml, mode, chunks, lesson } = readLessonFile(JSON.stringify(file))
  expect(id).toMatch(/^\w{10,}$/)
  expect(qhtml.join()).not.toContain('onerror')
  expect([qhtml.length, mode, chunks, lesson.qs[0].steps]).toEqual([2, 'gemini', [], [{ say: 'a' }]])
})

test.each([
  ['Hàm số/Đồ thị?', 'Hàm số Đồ thị'],
  ['', 'bai-giang'],
  ['a'.repeat(100), 'a'.repeat(80)],
])('a file for the lesson "%s"', (title, name) => {
  expect(lessonFileName(title)).toBe(name)
})
