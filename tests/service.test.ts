import { mkdtemp, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { createExamCall } from '../shell/webService'
import { startStandIn } from './service/standIn'

test('an exam is published, answered, marked, corrected and deleted; a wrong token opens nothing', async () => {
  const service = await startStandIn()
  const userData = await mkdtemp(join(tmpdir(), 'tesselo-service-'))
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const call = createExamCall(userData)

  const points = { tn: 0.25, tln: 0.5, ds: [0.1, 0.25, 0.5, 1] }
  const questions = [
    { id: 'a', type: 'tn', html: '<p>1</p>', n: 4, answer: 'B' },
    { id: 'b', type: 'ds', html: '<p>2</p>', n: 4, answer: 'DSDS' },
    { id: 'c', type: 'tln', html: '<p>3</p>', n: 4, answer: '0,5|1/2' },
  ]
  const exam = await call('exam-create', { title: 'Đề 1', settings: { points }, questions })
  await fetch(exam.url, {
    method: 'POST',
    body: JSON.stringify({ pupil: { name: '<b>An</b>' }, answers: { a: 'A', b: 'DSDD', c: '0.5' } }),
  })
  const key = { code: exam.code, token: exam.token }
  // Question a is wrong, b has three judgements of four right and earns 0.5 of 1, and c earns 0.5
  // because 0.5 equals 0,5. That makes 1 of 0.25 + 1 + 0.5.
  expect((await call('exam-stats', key)).subs).toMatchObject([
    { name: '<b>An</b>', score: 1, max: 1.75, detail: { a: [0, 1], b: [0.5, 1], c: [1, 1] } },
  ])
  // Only a is named, so b and c keep their answers; the pupil's A now earns 0.25 more.
  await call('exam-update', { ...key, answers: { a: 'A' } })
  expect((await call('exam-stats', key)).subs[0].score).toBe(1.25)
  expect(await call('exam-stats', { ...key, token: 'x' })).toMatchObject({ ok: false })
  service.mood = () => ({ answer: 'nothing' })
  expect(await call('exam-delete', key)).toMatchObject({ ok: false, offline: true })
  service.close()
})
