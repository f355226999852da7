import { tell } from '../../common/ask'
import { reasonOf } from '../../common/reason'

/** Tells what couldn't be stored; what was there stays. */
export const orTell = (work: Promise<void>): Promise<boolean> =>
  work.then(
    () => true,
    async (error) => {
      await tell('Chưa lưu được', reasonOf(error, 'Thầy/cô thử lại.'))
      return false
    },
  )
