import { expect, test } from 'vitest'
import { gradePhotos } from '../testing/gradePhotos'

test('photos of filled sheets are read rightly, and never wrongly without a warning', {
  timeout: 120_000,
}, async () => {
  const { answers, wrong, silent, unreadable, faults } = await gradePhotos(24, 1, 3)
  expect({ silent, unreadable }, faults.join('\n')).toEqual({ silent: 0, unreadable: 0 })
  expect(wrong / answers).toBeLessThan(0.005)
})
