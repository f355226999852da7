import type { MainApi } from '../../bridge/main'
import { toBase64 } from '../common/bytes'
import { distinctFileNames, safeFileName } from '../common/fileNames'
import {
  isServiceAction,
  noReply,
  parseServiceReply,
  SERVICE_TIMEOUT_MS,
  servicePath,
  unreadableReply,
} from '../common/serviceReply'
import { withVideos } from '../common/videoText'
import { readDocumentFile } from './documentFile'
import { chooseFiles, downloadFile } from './fileChooser'
import { webAutosave } from './webAutosave'
import { webMachineCode } from './webMachineCode'
import { readVideo, webVideos } from './webVideos'

/** Prints the window's own page, or other ones together, that no script runs in. */
async function printPage(copy?: string | Uint8Array[]): Promise<void> {
  if (!copy) return window.print()
  const decoder = new TextDecoder()
  const [html, ...others] = typeof copy === 'string' ? [copy] : copy.map((one) => decoder.decode(one))
  const frame = document.createElement('iframe')
  frame.sandbox.add('allow-same-origin', 'allow-modals')
  frame.style.cssText = 'position:fixed;width:0;height:0;border:0'
  frame.srcdoc = html
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }))
  document.body.append(frame)
  await loaded
  const { body, fonts } = frame.contentDocument!
  for (const other of others)
    body.append(...new DOMParser().parseFromString(other, 'text/html').body.children)
  await Promise.allSettled([...fonts].map((font) => font.load()))
  frame.contentWindow!.print()
  frame.remove()
}

/** The file of a document's text, with the videos that it names. */
async function documentFile(text: string): Promise<Blob> {
  const pieces: Blob[] = []
  for await (const piece of withVideos(text, readVideo)) pieces.push(new Blob([piece]))
  return new Blob(pieces)
}

/** What the web build does by browser means. Everything else of the bridge is absent there. */
export const browserApi = {
  async openFile(kind) {
    const [file] = await chooseFiles({ accept: kind === 'docx' ? '.docx' : '.mathdoc,.docx' })
    if (!file) return null
    const path = file.name
    if (/\.docx$/i.test(path))
      return { path, content: '', binary: toBase64(new Uint8Array(await file.arrayBuffer())) }
    return { path, content: await readDocumentFile(webVideos.addVideo, file), binary: '' }
  },

  async openText({ exts = ['txt'] }) {
    const [file] = await chooseFiles({ accept: exts.map((ext) => `.${ext}`).join() })
    return file ? { path: file.name, content: await file.text() } : null
  },

  async saveFile({ path, suggestedName, content }) {
    const name = path ?? `${safeFileName(suggestedName) || 'Tai lieu'}.mathdoc`
    downloadFile(name, await documentFile(content))
    return { path: name }
  },

  async saveBinary({ suggestedName, ext, data }) {
    const name = `${suggestedName || 'Tai lieu'}.${ext}`
    downloadFile(name, data as Uint8Array<ArrayBuffer>)
    return name
  },

  async saveBundle({ folderName, files }) {
    const dir = safeFileName(folderName) || 'De thi'
    const paths = distinctFileNames(files.map((file) => safeFileName(file.name))).map(
      (name) => `${dir}/${name}`,
    )
    const archive: Record<string, Uint8Array> = {}
    for (const [i, { data }] of files.entries())
      archive[paths[i]] =
        typeof data === 'string' ? new Uint8Array(await (await documentFile(data)).arrayBuffer()) : data
    const { zipFiles } = await import('../common/zip')
    downloadFile(`${dir}.zip`, await zipFiles(archive, new Date()))
    return { dir, paths }
  },

  async exportPDF({ copy }) {
    await printPage(copy)
    return null
  },

  async print({ copy } = {}) {
    await printPage(copy)
    return true
  },

  async htmlPdf({ html }) {
    const page = window.open('', '_blank')
    if (!page) return null
    page.document.write(html)
    page.document.close()
    setTimeout(() => page.print(), 600)
    return null
  },

  async fullscreen(on) {
    // A refusal changes nothing that the user has made.
    if (on) await document.documentElement.requestFullscreen().catch(() => {})
    else if (document.fullscreenElement) await document.exitFullscreen().catch(() => {})
    return true
  },

  async examPicture(address) {
    // The page's policy lets it ask nobody but the service that it comes from.
    const reply = await fetch(address).catch(() => null)
    const picture = reply?.ok ? await reply.blob() : null
    return picture && { type: picture.type, data: new Uint8Array(await picture.arrayBuffer()) }
  },

  examAddress: async () => location.origin,

  async examApi(action, body) {
    if (!isServiceAction(action)) return { ok: false, error: 'Sai chức năng.' }
    try {
      const reply = await fetch(servicePath(action), {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ ...body, mid: webMachineCode() }),
        signal: AbortSignal.timeout(SERVICE_TIMEOUT_MS),
      })
      return parseServiceReply(await reply.text()) ?? unreadableReply(reply.status)
    } catch (error) {
      return noReply(error)
    }
  },

  ...webAutosave,
  ...webVideos,
} satisfies Partial<MainApi>
