/**
 * Joins pages that can't see each other: a shared worker that gives each importer window one end of a
 * channel and the main page the other.
 */
declare const self: { onconnect: (event: MessageEvent) => void }

export type {}

let mainPage: MessagePort | undefined

self.onconnect = ({ ports: [page] }) => {
  if (!page) return
  page.onmessage = ({ data: isMain }: MessageEvent<boolean>) => {
    if (isMain) {
      mainPage = page
      return
    }
    const channel = new MessageChannel()
    page.postMessage(null, [channel.port1])
    mainPage?.postMessage(null, [channel.port2])
  }
}
