import { expect, test, vi } from 'vitest'
import { joinExamPage } from './examPage'
import { page } from './page'

const element = (id: string) => document.getElementById(id) as HTMLSelectElement

test('a page on which exams are put together gets grades 6 to 9 once all of it is there', () => {
  vi.useFakeTimers()
  const refresh = vi.fn()
  page.TSRM_Engine = { refreshTopicCheckboxes: refresh }
  const own = [{ chapterId: 'own', chapterTitle: '', terms: [], level: 'thcs' as const, lessons: [] }]
  page.PEMBRA_KNTT_CURRICULUM = { 7: own }
  document.body.innerHTML = `
    <select id="tsrm-grade-select"><option value="12">12</select>
    <select id="tsrm-term-select"><option>gk1</select>
    <select><option id="tsrm-opt-thpt">THPT</select>`
  joinExamPage()
  expect(refresh).not.toHaveBeenCalled()
  const others = vi.fn(() => ['others'])
  page.PBQ_PRESETS = { defs: {}, list: others }
  vi.advanceTimersByTime(200)
  expect(refresh).toHaveBeenCalledOnce()

  expect(page.PEMBRA_KNTT_CURRICULUM[7]).toBe(own)
  const [, chapter] = page.PEMBRA_KNTT_CURRICULUM[6]
  expect(chapter).toMatchObject({
    chapterTitle: 'Chương II. Tính chia hết trong tập hợp các số tự nhiên',
    terms: ['gk1', 'hk1'],
    lessons: [{ id: 'g6_c2_b8', name: 'Bài 8. Quan hệ chia hết và tính chất' }, {}, {}, {}, {}],
  })

  const first = (...args: [string?, string?]) => (page.PBQ_PRESETS!.list(...args)[0] as { id: string }).id
  expect([first('8', 'hk1'), first('8', 'gk2')]).toEqual(['thcs_tl', 'thcs_gk'])
  expect(page.PBQ_PRESETS.list('11')).toEqual(['others'])

  const grades = element('tsrm-grade-select')
  expect([...grades.options].map(({ value }) => value)).toEqual(['12', '9', '8', '7', '6'])
  for (const [grade, isHidden] of [
    ['6', true],
    ['12', false],
  ] as const) {
    grades.value = grade
    grades.dispatchEvent(new Event('change'))
    expect(element('tsrm-opt-thpt').disabled).toBe(isHidden)
  }
  grades.value = '6'
  expect(first()).toBe('thcs_gk')
  vi.useRealTimers()
})
