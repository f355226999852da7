import { useLayoutEffect } from 'react'
import { dropKeys } from '../../common/layers'

/** Nothing is shown while a screen loads. */
export function Loading() {
  useLayoutEffect(dropKeys, [])
  return null
}
