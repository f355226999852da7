import { useLayoutEffect, useRef } from 'react'
import { fitPage, letterRoot } from './pages'

const LARGEST = 1.25
const BESIDE = 24

/** A letter as it will be printed, as large as there is room. */
export function LetterView({ html }: { html: string }) {
  const host = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const sheet = host.current!
    const root = letterRoot(sheet)
    sheet.style.zoom = '1'
    root.innerHTML = html
    const letter = root.firstElementChild as HTMLElement
    fitPage(letter)
    const scale = () => {
      const room = sheet.parentElement!.clientWidth - BESIDE
      sheet.style.zoom = String(Math.min(LARGEST, room / letter.offsetWidth))
    }
    const observer = new ResizeObserver(scale)
    observer.observe(sheet.parentElement!)
    scale()
    return () => observer.disconnect()
  }, [html])
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it
    <section className="letter-view" aria-label="Xem trước thông báo" tabIndex={0}>
      <div ref={host} />
    </section>
  )
}
