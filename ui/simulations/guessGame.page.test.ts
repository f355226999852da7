import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createGuessGame } from './guessGame'

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
})
afterEach(() => {
  vi.useRealTimers()
})

const seconds = (count: number) => vi.advanceTimersByTimeAsync(1000 * count)

/** What is said takes four seconds. */
function play() {
  const heard: string[] = []
  const happened: string[] = []
  const game = createGuessGame({
    question: 'Tính $x^2$?',
    sec: 10,
    speak(text) {
      heard.push(text)
      return new Promise((resolve) => setTimeout(resolve, 4000))
    },
    run: () => happened.push('run'),
    onDone: () => happened.push('done'),
  })
  return { game, heard, happened, now: () => game.state.get() }
}

test('the class is asked, guesses, sees, and the lesson goes on by itself', async () => {
  const { game, heard, happened, now } = play()
  game.begin()
  await seconds(4)
  expect(now()).toEqual({ phase: 'guess', left: 10 })
  await seconds(9.9)
  expect(now()).toEqual({ phase: 'guess', left: 1 })
  await seconds(0.5)
  expect(happened).toEqual(['run'])
  game.tell({ value: 4, text: 'Được 4' }, 'Lan, Hoa')
  await seconds(6)
  expect(happened).toEqual(['run', 'done'])
  expect(heard).toEqual([
    'Cả nhà xem mô phỏng và đoán thử nhé. Tính x bình phương? Bình luận con số của em đi!',
    'Được 4. Chúc mừng Lan, Hoa đã đoán gần đúng nhất! Giờ mình cùng giải bằng toán nhé.',
  ])
})

test('nothing comes late: a run before its time, a page that fails, a teacher who goes on', async () => {
  const early = play()
  early.game.begin()
  await seconds(1)
  early.game.runNow()
  await seconds(30)
  expect(early.happened).toEqual(['run'])
  early.game.fail()
  await seconds(3)
  expect(early.happened).toEqual(['run', 'done'])

  const left = play()
  left.game.begin()
  left.game.finish()
  await seconds(60)
  expect(left.happened).toEqual(['done'])
})
