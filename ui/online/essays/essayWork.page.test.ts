import { expect, test, vi } from 'vitest'
import { storeWhatIsLeft } from '../../common/closing'

/** The same module once more, as it is in another tab. */
const openTab = (name: string): Promise<typeof import('./essayWork')> =>
  import(/* @vite-ignore */ `./essayWork.ts?${name}`)

const points = (p: number) => ({ q1: { a: { p: [p], c: '', src: 'gv' as const } } })

test('tabs that mark papers of one exam keep each other’s points', async () => {
  const [first, second] = [await openTab('first'), await openTab('second')]
  for (const tab of [first, second]) await tab.readEssayWork()
  const give = ({ essayWork }: typeof first, paper: string, p: number) =>
    essayWork.set({ unsaved: { E: { ...essayWork.get().unsaved.E, [paper]: points(p) } } })
  give(first, 'an', 1)
  give(second, 'bình', 2)
  await storeWhatIsLeft()
  const both = { E: { an: points(1), bình: points(2) } }
  for (const { essayWork } of [first, second])
    await vi.waitFor(() => expect(essayWork.get().unsaved).toEqual(both))

  // What one tab has sent to the service is no longer unsaved in the other.
  first.essayWork.set({ unsaved: { E: { bình: points(2) } } })
  await storeWhatIsLeft()
  await vi.waitFor(() => expect(second.essayWork.get().unsaved).toEqual({ E: { bình: points(2) } }))
  const later = await openTab('later')
  await later.readEssayWork()
  expect(later.essayWork.get().unsaved).toEqual({ E: { bình: points(2) } })
})
