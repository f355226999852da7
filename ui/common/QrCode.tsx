import { toDataURL } from 'qrcode'
import { useEffect, useState } from 'react'

/** The address as a code for phones, sharp at any size. */
export function QrCode({ url, pixels }: { url: string; pixels: number }) {
  const [picture, setPicture] = useState('')
  useEffect(() => {
    toDataURL(url, { width: pixels, margin: 2 }).then(setPicture, () => setPicture(''))
  }, [url, pixels])
  return picture && <img className="qr-code" src={picture} alt={`Mã QR của ${url}`} />
}

/** An address as people read it. */
export const plainAddress = (url: string): string => url.replace(/^https?:\/\//, '')
