import { fileAdvice } from './fileAdvice'
import { type Dialogs, tell } from './host/dialogs'

interface Attempt<Written> {
  /** Where it goes unless that fails; otherwise the user chooses at once. */
  first?: string | null
  choose(): Promise<string | null>
  write(place: string): Promise<Written>
  failure?: string
}

/**
 * Writes where the user wants it. When that fails they are told why, and choose another place: what took minutes to
 * make isn't lost to a full disk. Null when they give up.
 */
export async function writeAnywhere<Written>(
  dialogs: Dialogs,
  { first, choose, write, failure = 'Không ghi được file.' }: Attempt<Written>,
): Promise<Written | null> {
  for (let place = first || (await choose()); place; place = await choose()) {
    try {
      return await write(place)
    } catch (error) {
      const usually = 'Có thể file đang mở trong Word hoặc chương trình khác. Hãy đóng file rồi thử lại.'
      await tell(dialogs, failure, fileAdvice(error, usually))
    }
  }
  return null
}
