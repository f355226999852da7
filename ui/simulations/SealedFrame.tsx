import type { Ref } from 'react'
import { SEALED_ORIGIN } from '../../bridge/sealed'
import { platformApi } from '../shell/platformApi'
import sealedPage from './sealedPage.html?url&no-inline'

/** In a browser the site has one host; there the browser itself keeps the sealed frame apart. */
const address = () => {
  const { href, pathname } = new URL(sealedPage, document.baseURI)
  return platformApi.openLink ? SEALED_ORIGIN + pathname : href
}

interface SealedFrameProps {
  ref: Ref<HTMLIFrameElement>
  title: string
  /** Now it can be sent the page that it becomes. */
  onLoad: () => void
}

/**
 * Shows a page written by others. It reaches neither the network nor the program, and takes neither pointer nor keys,
 * which stay with the room around it.
 */
export const SealedFrame = ({ ref, title, onLoad }: SealedFrameProps) => (
  <iframe
    ref={ref}
    className="sealed-frame"
    title={title}
    src={address()}
    sandbox="allow-scripts"
    tabIndex={-1}
    onLoad={onLoad}
  />
)
