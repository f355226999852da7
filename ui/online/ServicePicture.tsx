import { useEffect, useState } from 'react'
import { Icon } from '../common/Icon'
import { servicePicture } from '../service/servicePicture'

/** A game's picture, and a plain sign where it has none. */
export function ServicePicture({ named, size }: { named: string; size: number }) {
  const [picture, setPicture] = useState<string | null>(null)
  useEffect(() => {
    let isGone = false
    setPicture(null)
    if (named) servicePicture(named).then((found) => isGone || setPicture(found), console.error)
    return () => {
      isGone = true
    }
  }, [named])
  return picture ? <img src={picture} alt="" width={size} height={size} /> : <Icon name="game" size={size} />
}
