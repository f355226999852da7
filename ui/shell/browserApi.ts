import type { MainApi } from '../../bridge/main'
import { bytesOfOldText, toBase64 } from '../common/bytes'
import { distinctFileNames, fileName, safeFileName } from '../common/fileNames'
import { notify } from '../common/notice'
import {
  isServiceAction,
  NO_SERVICE,
  noReply,
  parseServiceReply,
  servicePath,
  serviceTimeout,
  unreadableReply,
} from '../common/serviceReply'
import { withVideos } from '../common/videoText'
import { readDocumentFile } from './documentFile'
import { chooseFiles, downloadFile } from './fileChooser'
import { webAutosave } from './webAutosave'
import { webMachineCode } from './webMachineCode'
import { readVideo, webVideos } from './webVideos'

/** The foot of each page; whatever stands there keeps the browser's own line with the address away. */
const PAGE_NUMBERS = `content: 'Trang ' counter(page) '/' counter(pages); font: 9.5pt 'Times New Roman', serif;
  vertical-align: top; padding-top: 1.5mm; border-top: 0.3pt solid #888`

/** With all its colours, which browsers leave out unless they are asked for. */
const paperStyle = (hasNumbers: boolean) =>
  `html { print-color-adjust: exact }
  @page { @top-center { content: '' } @bottom-center { ${hasNumbers ? PAGE_NUMBERS : "content: ''"} } }`

interface Printed {
  copy?: string | Uint8Array[]
  pageNumbers?: boolean
  /** What the browser proposes as the name of a PDF file. */
  name?: string
}

const ownPaper = document.createElement('style')
/** It stays until something else is printed: not every browser waits for its dialog. */
const frame = document.createElement('iframe')
frame.sandbox.add('allow-same-origin', 'allow-modals')
frame.style.cssText = 'position:fixed;width:0;height:0;border:0'

/** Prints the window's own page, or other ones together, that no script runs in. */
async function printPage({ copy, pageNumbers = false, name }: Printed): Promise<void> {
  frame.remove()
  const { title } = document
  document.title = name || title.replace(/^• | – Tesselo Editor$/g, '')
  try {
    if (copy) await printCopies(copy, pageNumbers)
    else {
      ownPaper.textContent = paperStyle(pageNumbers)
      document.head.append(ownPaper)
      window.print()
    }
  } finally {
    document.title = title
  }
}

async function printCopies(copy: string | Uint8Array[], hasNumbers: boolean): Promise<void> {
  const decoder = new TextDecoder()
  const [html = '', ...others] = typeof copy === 'string' ? [copy] : copy.map((one) => decoder.decode(one))
  frame.srcdoc = html
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }))
  document.body.append(frame)
  await loaded
  const page = frame.contentDocument!
  page.title = document.title
  page.head.append(Object.assign(page.createElement('style'), { textContent: paperStyle(hasNumbers) }))
  for (const other of others)
    page.body.append(...new DOMParser().parseFromString(other, 'text/html').body.children)
  await Promise.allSettled([...page.fonts].map((font) => font.load()))
  // A page that has just come would be printed later, when the window has its own name again.
  await new Promise((resolve) => setTimeout(resolve))
  frame.contentWindow!.print()
}

/** So long the words can be read before the print dialog covers them. */
const READING_MS = 1500
let isPdfExplained = false

/** A browser writes PDF files in its print dialog alone. */
async function printToPdf(printed: Printed): Promise<null> {
  if (!isPdfExplained) {
    notify('Trong hộp thoại in, thầy/cô chọn máy in “Lưu dưới dạng PDF” để có file PDF.')
    await new Promise((resolve) => setTimeout(resolve, READING_MS))
    isPdfExplained = true
  }
  await printPage(printed)
  return null
}

/** Some browsers leave a key to a page that fills the screen. */
interface LockableKeys {
  keyboard?: { lock(codes: string[]): Promise<void> }
}

/** The file of a document's text, with the videos that it names. */
async function documentFile(text: string): Promise<Blob> {
  const pieces: Blob[] = []
  for await (const piece of withVideos(text, readVideo)) pieces.push(new Blob([piece]))
  return new Blob(pieces)
}

/** A site that has the program alone answers no request of the service, as the first one tells. */
let hasService = true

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
    if (!file) return null
    const content = await file.text()
    const bytes = await bytesOfOldText(content, async () => new Uint8Array(await file.arrayBuffer()))
    return { path: file.name, content, bytes }
  },

  async saveFile({ path, suggestedName, content, isLatex }) {
    const ending = isLatex ? 'tex' : 'mathdoc'
    const name = path ? fileName(path) : `${safeFileName(suggestedName) || 'Tai lieu'}.${ending}`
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
      archive[paths[i] ?? ''] =
        typeof data === 'string' ? new Uint8Array(await (await documentFile(data)).arrayBuffer()) : data
    const { zipFiles } = await import('../common/zip')
    downloadFile(`${dir}.zip`, await zipFiles(archive, new Date()))
    return { dir, paths }
  },

  exportPDF: ({ suggestedName, ...printed }) => printToPdf({ ...printed, name: suggestedName }),
  htmlPdf: ({ html, suggestedName }) => printToPdf({ copy: html, pageNumbers: true, name: suggestedName }),

  async print(printed = {}) {
    await printPage(printed)
    return true
  },

  async fullscreen(on) {
    // A refusal changes nothing that the user has made.
    if (on) {
      await document.documentElement.requestFullscreen().catch(() => {})
      // Escape closes a menu or the lesson, as in a window; held down it still leaves the full screen.
      await (navigator as LockableKeys).keyboard?.lock(['Escape']).catch(() => {})
    } else if (document.fullscreenElement) await document.exitFullscreen().catch(() => {})
    return true
  },

  async examPicture(address) {
    // The service is where the page comes from.
    const isOwn =
      URL.canParse(address, location.href) && new URL(address, location.href).origin === location.origin
    const reply = isOwn ? await fetch(address).catch(() => null) : null
    const picture = reply?.ok ? await reply.blob() : null
    return picture && { type: picture.type, data: new Uint8Array(await picture.arrayBuffer()) }
  },

  examAddress: async () => (hasService ? location.origin : ''),

  async examApi(action, body) {
    if (!isServiceAction(action)) return { ok: false, error: 'Sai chức năng.' }
    try {
      const reply = await fetch(servicePath(action), {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ ...body, mid: webMachineCode() }),
        signal: AbortSignal.timeout(serviceTimeout(action)),
      })
      const answer = parseServiceReply(await reply.text())
      hasService = answer !== null || ![404, 405, 501].includes(reply.status)
      return answer ?? (hasService ? unreadableReply(reply.status) : { ok: false, error: NO_SERVICE })
    } catch (error) {
      return noReply(error)
    }
  },

  ...webAutosave,
  ...webVideos,
} satisfies Partial<MainApi>
