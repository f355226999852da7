import { expect, test, vi } from 'vitest'
import { beFirst } from './singleInstance'

test('of several starts at once one is the first, and is handed the files of the others', async () => {
  const userData = `/home/${process.pid}`
  const handedOver = vi.fn(async () => {})
  const starts = ['/đề/Đề 1.mathdoc', '/đề/Đề 2.mathdoc', undefined].map((file) =>
    beFirst(userData, file, handedOver),
  )
  expect((await Promise.all(starts)).sort()).toEqual([false, false, true])
  await vi.waitFor(() => expect(handedOver).toHaveBeenCalledTimes(2))
  expect(await beFirst(userData, '/đề/Đề 3.mathdoc', handedOver)).toBe(false)
  await vi.waitFor(() => expect(handedOver).toHaveBeenLastCalledWith('/đề/Đề 3.mathdoc'))

  // While the first is ending, it takes no file.
  handedOver.mockRejectedValueOnce(new Error('ending'))
  expect(await beFirst(userData, '/đề/Đề 4.mathdoc', handedOver)).toBe(false)
  await vi.waitFor(() => expect(handedOver).toHaveBeenLastCalledWith('/đề/Đề 4.mathdoc'))
  expect(handedOver).toHaveBeenCalledTimes(5)
})
