/*
 * Feeds made-up service replies through callExamApi and checks what its readers make of them. Each
 * test replaces platformApi.examApi with a spy that answers ok, so the real code of callExamApi
 * and REPLIES does the rest. The spies are restored after each test, so no reply leaks into the
 * next one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { platformApi } from '../shell/platformApi'
import { callExamApi } from './callExamApi'

const KEY = { code: 'A', token: 't' }
const answer = (reply: object) => vi.spyOn(platformApi, 'examApi').mockResolvedValue({ ok: true, ...reply })

afterEach(() => vi.restoreAllMocks())

test('each field of a reply is read by its type, and a pupil who makes no sense costs one row', async () => {
  answer({
    exam: { code: 1234, questions: [{ id: 5, type: 'tln', answer: 7, html: '' }, null] },
    subs: [
      { id: '1', name: 'An', started: 5, answers: null },
      {
        id: 2,
        name: 'Bé',
        cls: 12,
        started: '5',
        submitted: 9,
        score: '7,5',
        max: 10,
        detail: { q: ['x', 1] },
      },
      { id: '3', name: 'Cam', submitted: 9, score: 'bảy', max: 10 },
      'Dần',
    ],
  })
  // Four rows were sent and two are read, hence unread 2: Cam has handed in, so 'bảy' must be a
  // number and isn't, and 'Dần' is no object. An is still writing, so the missing score becomes 0.
  expect(await callExamApi('exam-stats', KEY)).toMatchObject({
    ok: true,
    exam: { code: '1234', state: 'open', questions: [{ id: '5', answer: '7' }] },
    subs: [
      { id: '1', name: 'An', cls: '', score: 0, max: 0, answers: {}, detail: {} },
      { id: '2', cls: '12', started: 5, submitted: 9, score: 7.5, detail: {} },
    ],
    unread: 2,
  })
  // toEqual, unlike toMatchObject, also fails on a surplus key, so this proves that `more` is
  // dropped.
  answer({ code: 1234, token: 5, url: 'https://a.example/1234', more: 1 })
  expect(await callExamApi('exam-create', {} as never)).toEqual({
    ok: true,
    code: '1234',
    token: '5',
    url: 'https://a.example/1234',
  })
  answer({ phase: 'ended', top: [{ id: 1, rank: '1', name: 'An', s10: '9.5' }, { name: 'không mã' }] })
  expect(await callExamApi('thi-board', KEY)).toMatchObject({ top: [{ id: '1', rank: 1, s10: 9.5 }] })
})

test('who has handed in waits for a mark until every essay has been marked', async () => {
  const rubric = {
    parts: [
      { k: 'a', steps: [] },
      { k: 'b', steps: [] },
    ],
  }
  // Only question e is an essay, so its answer and the grades alone decide the result.
  const waitsWith = async (answer_: unknown, essay?: object) => {
    answer({
      exam: {
        questions: [
          { id: 'x', type: 'tn', answer: 'A' },
          { id: 'e', type: 'tl', answer: answer_ },
        ],
      },
      subs: [{ id: '1', submitted: 9, score: 7, max: 7, essay }],
    })
    const reply = await callExamApi('exam-stats', KEY)
    return reply.ok && !!reply.subs[0].waits
  }
  const marked = { p: [1], c: '', src: 'gv' }
  expect(await waitsWith('')).toBe(true)
  expect(await waitsWith(rubric)).toBe(true)
  expect(await waitsWith(rubric, { e: { parts: { a: marked } } })).toBe(true)
  expect(await waitsWith(rubric, { e: { parts: { a: marked, b: marked } } })).toBe(false)
  // No part has a grade of its own here; the bot's entry under `_` stands for them all.
  expect(await waitsWith(rubric, { _: { bot: 'empty' } })).toBe(false)
})

test('a reply without what was asked for is a failure', async () => {
  answer({ code: 'A', subs: 'nobody', exam: {} })
  const replies = await Promise.all([callExamApi('exam-stats', KEY), callExamApi('thi-board', KEY)])
  for (const reply of replies)
    expect(reply).toMatchObject({ ok: false, error: expect.stringContaining('máy chủ') })
})
