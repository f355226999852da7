/*
 * Checks two rules of callExamApi against a spied platformApi.examApi: missing marks are filled in
 * for a pupil still writing, and a reply lacking its main content becomes a failure.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { platformApi } from '../shell/platformApi'
import { callExamApi } from './callExamApi'

const KEY = { code: 'A', token: 't' }
const answer = (reply: object) => vi.spyOn(platformApi, 'examApi').mockResolvedValue({ ok: true, ...reply })

afterEach(() => vi.restoreAllMocks())

test('who is still writing has no marks yet', async () => {
  answer({ exam: {}, subs: [{ id: '1', name: 'An', started: 5, answers: null }] })
  expect(await callExamApi('exam-stats', KEY)).toMatchObject({
    subs: [{ id: '1', name: 'An', cls: '', score: 0, max: 0, answers: {}, detail: {} }],
  })
})

test('a reply without what was asked for is a failure', async () => {
  // Neither subs nor top is there, and their readers have no fallback, so both throw and
  // callExamApi turns that into an error.
  answer({ code: 'A' })
  const replies = await Promise.all([callExamApi('exam-stats', KEY), callExamApi('thi-board', KEY)])
  for (const reply of replies)
    expect(reply).toMatchObject({ ok: false, error: expect.stringContaining('máy chủ') })
})
