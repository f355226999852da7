import { readSetting, writeSetting } from '../shell/settings'

const QUIET = 'qor.brainQuiet'

/** Whether the assistant offers its help without being asked. */
export const offersHelp = (): boolean => readSetting(QUIET) !== '1'
export const setOffersHelp = (isOn: boolean): boolean => writeSetting(QUIET, isOn ? '0' : '1')

/** Tells when something was done so many times within a while; then it counts anew. */
function again(times: number, withinMs: number): (now: number) => boolean {
  let moments: number[] = []
  return (now) => {
    moments = [...moments.filter((moment) => now - moment < withinMs), now]
    if (moments.length < times) return false
    moments = []
    return true
  }
}

const SECOND = 1000
const PAUSE = 300 * SECOND

/** Hears of what people do who are lost, and answers what to offer them, at most every five minutes. */
export function lostWatcher(): (deed: 'undo' | 'tab', now: number) => string | null {
  const deeds = { undo: again(7, 15 * SECOND), tab: again(5, 12 * SECOND) }
  let last = Number.NEGATIVE_INFINITY
  return (deed, now) => {
    if (!deeds[deed](now) || now - last < PAUSE || !offersHelp()) return null
    last = now
    return deed === 'undo'
      ? 'Thầy/cô đang hoàn tác nhiều lần. Định làm gì, cứ nói với mình.'
      : 'Thầy/cô đang tìm nút nào? Cứ nói việc cần làm, mình chỉ chỗ.'
  }
}
