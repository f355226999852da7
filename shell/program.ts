import { join } from 'node:path'
import { mainWindow } from '../bridge/main'
import type { Handlers } from '../bridge/request'
import { aiHandlers } from './ai/handlers'
import { autosaveHandlers } from './autosave'
import { copiedHandlers } from './copied'
import { exerciseHandlers } from './exercises/library'
import { fileHandlers } from './files'
import { reloadAfterCrash } from './host/crashes'
import type { Dialogs } from './host/dialogs'
import { engineArgs, startEngine } from './host/engine'
import { printHtml } from './host/printHtml'
import { prepareProfile } from './host/profile'
import { openOutside as openWithSystem } from './host/run'
import { HOST, ORIGIN, startServer } from './host/server'
import { systemDialogs } from './host/systemDialogs'
import { takeMainWindow } from './host/window'
import { importerHandlers } from './importer'
import { createMainWindow } from './mainWindow'
import { printHandlers } from './print'
import { radarHandlers } from './radar/radar'
import { systemProtection } from './secrets'
import { startAgain, startUpdater } from './update'
import { videoStore } from './videos'
import { createExamCall, createPictureCall, serviceAddress } from './webService'

export interface ProgramOptions {
  /** The browser that shows the windows. */
  engine: string
  /** The built user interface. */
  pages: string
  /** The built exercise modules. */
  exercises: string
  userData: string
  file?: string
  /** Tests answer dialogs and watch what is opened outside. */
  dialogs?: Dialogs
  openOutside?(target: string): void
  moreEngineArgs?: string[]
}

export interface Program {
  /** A second start of the program hands over its file. */
  openFile(path: string | undefined): Promise<void>
  /** Settles when the last window is closed. */
  ended: Promise<void>
}

export async function openProgram(options: ProgramOptions): Promise<Program> {
  const { pages, userData, openOutside = openWithSystem } = options
  let pendingFile = options.file
  let pageIsOpen = false
  let restarting = false
  let keyLies = () => {}

  const server = await startServer(pages, new Promise<void>((resolve) => (keyLies = resolve)))
  const profile = join(userData, 'engine')
  await prepareProfile(profile)
  const toServer = `--host-resolver-rules=MAP ${HOST}:80 127.0.0.1:${server.port}`
  const engine = startEngine(options.engine, [
    ...engineArgs(profile),
    toServer,
    `--app=${ORIGIN}/`,
    '--window-size=1400,900',
    ...(options.moreEngineArgs ?? []),
  ])
  const dialogs = options.dialogs ?? systemDialogs(engine.pid)
  const autosave = autosaveHandlers(userData)
  const videoFolder = join(userData, 'videos')
  const videos = videoStore(videoFolder, server.share(videoFolder), async () => autosave.readAutosave())
  const main = createMainWindow({
    dialogs,
    openOutside,
    window: () => window,
    askPageToFinish: () => door.tell(mainWindow.onClosing, null),
    askPageToSave: () => door.tell(mainWindow.onSaveRequest, null),
    clearAutosave: async () => autosave.clearAutosave(),
    onStay() {
      restarting = false
    },
  })

  const handlers: Handlers<typeof mainWindow> = {
    ...main.handlers,
    ...autosave,
    ...videos.handlers,
    ...fileHandlers({
      dialogs,
      openOutside,
      videos,
      takePendingFile() {
        const file = pendingFile
        pendingFile = undefined
        pageIsOpen = true
        return file
      },
    }),
    ...copiedHandlers(userData),
    ...printHandlers({
      dialogs,
      openOutside,
      printWindow: async (footer) => (await window).toPdf({ footer }),
      printHtml: (html, footer, onCopy) => printHtml(options.engine, toServer, html, footer, onCopy),
      tellPrinted: (copies) => door.tell(mainWindow.onPrinted, copies),
      preview: async (pdf) => (await window).preview(pdf),
    }),
    ...aiHandlers(userData, dialogs, systemProtection()),
    ...importerHandlers(engine, server),
    ...radarHandlers(userData, dialogs, (progress) => door.tell(mainWindow.onRadar, progress)),
    ...exerciseHandlers({ engine: options.engine, userData, ownPack: options.exercises }),
    examApi: createExamCall(userData),
    examPicture: createPictureCall(userData),
    examAddress: () => serviceAddress(userData),
    async restartToUpdate() {
      restarting = true
      // As if the user closed it: unsaved work is asked about, and "Hủy" keeps the program.
      await (await window).askToClose()
      return true
    },
  }

  const door = server.openDoor(mainWindow, handlers)
  const window = takeMainWindow(engine, server, door.key, {
    onUnsaved: main.closeWithChanges,
    onLink: main.openLink,
  })
  await window
  keyLies()
  reloadAfterCrash(engine)
  const updater = await startUpdater(import.meta.dirname, (status) => door.tell(mainWindow.onUpdate, status))

  return {
    async openFile(path) {
      await (await window).toFront()
      if (!path) return
      if (!pageIsOpen) {
        pendingFile = path
        return
      }
      const file = await handlers.openPath(path)
      if (file) door.tell(mainWindow.onOpenFile, file)
    },
    ended: engine.ended.then(async () => {
      server.close()
      if ((await updater?.install()) && restarting) startAgain()
    }),
  }
}
