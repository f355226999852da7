import { useEffect, useState } from 'react'
import { platformApi } from '../shell/platformApi'

/** Where the maker's web service lives; empty until that is known. */
export function useServiceAddress(): string {
  const [address, setAddress] = useState('')
  useEffect(() => {
    platformApi.examAddress().then(setAddress, console.error)
  }, [])
  return address
}

/** Whether there is none; false until that is known. */
export function useNoService(): boolean {
  const [isMissing, setMissing] = useState(false)
  useEffect(() => {
    platformApi.examAddress().then((address) => setMissing(!address), console.error)
  }, [])
  return isMissing
}
