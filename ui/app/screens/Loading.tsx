import { useLayoutEffect } from 'react'
import { holdKeys } from '../../common/heldKeys'

/** Nothing is shown while a screen loads. */
export function Loading() {
  useLayoutEffect(holdKeys, [])
  return null
}
