import { afterAll, beforeAll, expect } from 'vitest'

const traces = () => [localStorage.length, document.body.childElementCount]

let before: ReturnType<typeof traces>
beforeAll(() => {
  before = traces()
})

/** Tests of plain functions leave nothing behind for those that follow them in their page. */
afterAll(() => {
  expect(traces(), 'This file needs a page of its own: name it ….page.test.ts').toEqual(before)
})
