import { isOwnPicture } from '../common/ownPicture'
import { readPictureFile } from '../common/pictures'
import { platformApi } from '../shell/platformApi'

/** A picture as the service names it, with its data or by an address, as a page can show it; null when it can't be had. */
export async function servicePicture(named: string): Promise<string | null> {
  if (isOwnPicture(named)) return named
  const picture = await platformApi.examPicture(named)
  const read = picture && (await readPictureFile(new Blob([picture.data], { type: picture.type })))
  return read?.src ?? null
}
