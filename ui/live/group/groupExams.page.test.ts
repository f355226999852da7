import { expect, test } from 'vitest'
import { loadOnlineExams, type OnlineExamEntry, saveOnlineExams } from '../../service/onlineExams'
import { addMissingExams, newExam, offeredExams } from './groupExams'

const exam = (code: string, created: number, play?: 'team' | 'solo'): OnlineExamEntry => ({
  code,
  token: '',
  title: `Đề ${code}`,
  url: '',
  created,
  count: 1,
  qmap: [],
  ...(play && { game: { id: 'g', title: 'Trò chơi', icon: '', play } }),
})

test('the lesson’s own exams come first, then team games, then the newest', () => {
  const stored = [exam('A1', 5), exam('B2', 9, 'solo'), exam('C3', 1, 'team')]
  const codes = (sought: string) =>
    offeredExams(stored, [exam('D4', 0), stored[0]], sought).map(({ code }) => code)
  expect(codes('')).toEqual(['A1', 'D4', 'C3', 'B2'])
  expect(codes('de d4')).toEqual(['D4'])
})

test('an activity that waits for a new exam takes no old one', () => {
  saveOnlineExams([exam('A1', 5), exam('B2', 9)])
  const before = new Set(['A1', 'B2'])
  saveOnlineExams([exam('B2', 9)])
  expect(newExam(before)).toBeUndefined()
  saveOnlineExams([exam('B2', 9), exam('C3', 10)])
  expect(newExam(before)?.code).toBe('C3')
})

test('what a lesson brings along may be a colleague’s, what was there is the teacher’s own', () => {
  saveOnlineExams([exam('A1', 5)])
  addMissingExams([exam('A1', 5), exam('B2', 9)])
  expect(loadOnlineExams().map(({ code, from }) => [code, from])).toEqual([
    ['A1', undefined],
    ['B2', 'file'],
  ])
})
