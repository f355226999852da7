import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { mail } from '../bridge/mail'
import { mainWindow } from '../bridge/main'
import type { Handlers } from '../bridge/request'
import { aiHandlers } from './ai/handlers'
import { autosaveHandlers } from './autosave'
import { copiedHandlers } from './copied'
import { databaseCopies, hasRoom } from './databases'
import { exerciseHandlers } from './exercises/library'
import { faultLog } from './faults'
import { fileHandlers } from './files'
import { reloadAfterCrash } from './host/crashes'
import type { Dialogs } from './host/dialogs'
import { createDoors } from './host/doors'
import { type Launched, type LaunchOptions, launch } from './host/launch'
import { printHtml } from './host/printHtml'
import { profileFolder } from './host/profile'
import { openOutside as openWithSystem } from './host/run'
import { systemDialogs } from './host/systemDialogs'
import { takeMainWindow } from './host/window'
import { importerHandlers } from './importer'
import { machineId } from './machineId'
import { mailHandlers } from './mail/handlers'
import { createMainWindow } from './mainWindow'
import { printHandlers } from './print'
import { radarHandlers } from './radar/radar'
import { createRecorder } from './recorder/recorder'
import { allWritten } from './safeWrite'
import { systemProtection } from './secrets'
import { settingsCopy } from './settings'
import { figureHandlers } from './tex/figures'
import { findFeed, startAgain as startThisAgain, startUpdater } from './update'
import { startWasSound } from './versions'
import { videoStore } from './videos'
import { createExamCall, createPictureCall, serviceAddress } from './webService'

export interface ProgramOptions extends LaunchOptions {
  /** The built exercise modules. */
  exercises: string
  /** TeX's files and its built thread. */
  tex: string
  file?: string
  /** Tests answer dialogs and watch what is opened outside. */
  dialogs?: Dialogs
  openOutside?(target: string): void
  startAgain?(): void
  /** Several computers on one: the code that this one goes by. */
  machine?: string
  /** The engine's developer tools may open: only for who works on the program. */
  allowsTools?: boolean
}

export interface Program {
  /** A second start of the program hands over its file. */
  openFile(path: string | undefined): Promise<void>
  /** Settles when the last window is closed. */
  ended: Promise<void>
}

/** Files may be on their way when the window is closed. The next start waits a little longer for the end of this one. */
const LONGEST_WRITE_MS = 9_000

/** Puts the services together around an engine that is just starting. */
export async function openProgram(options: ProgramOptions, launched?: Launched): Promise<Program> {
  const { userData, openOutside = openWithSystem, startAgain = startThisAgain } = options
  const { server, engine, toServer } = launched ?? (await launch(options))
  let pendingFile = options.file
  let restarting = false
  let restoring = false
  /** The user wants none of the open document's changes. */
  let isThrownAway = false

  const openDoor = createDoors(server, faultLog(userData))
  const dialogs = options.dialogs ?? systemDialogs(engine.pid)
  const protection = systemProtection()
  const autosave = autosaveHandlers(userData)
  const settings = settingsCopy(userData)
  const databases = databaseCopies(userData, profileFolder(options.engine, userData))
  const videoFolder = join(userData, 'videos')
  const videos = videoStore(videoFolder, server.share(videoFolder), async () => autosave.readAutosave())
  const main = createMainWindow({
    dialogs,
    openOutside,
    window: () => window,
    askPageToFinish: () => door.tell(mainWindow.onClosing, null),
    askPageToSave: () => door.tell(mainWindow.onSaveRequest, null),
    throwAway() {
      isThrownAway = true
    },
    onStay() {
      restarting = false
    },
  })

  const recorder = createRecorder({
    executable: options.engine,
    toServer,
    engine,
    openDoor,
    userData,
    openOutside,
    window: () => window,
    tell: (state) => void door.tell(mainWindow.onRec, state),
  })

  const room = () => hasRoom(userData)
  const machine = async () => options.machine ?? machineId(userData)
  const examCall = createExamCall(userData, { machine })

  const handlers: Handlers<typeof mainWindow> = {
    ...main.handlers,
    ...autosave,
    ...settings.handlers,
    ...videos.handlers,
    ...fileHandlers({
      dialogs,
      openOutside,
      videos,
      takePendingFile() {
        const file = pendingFile
        pendingFile = undefined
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
    ...aiHandlers(userData, dialogs, protection),
    ...importerHandlers(engine, openDoor, room),
    hasRoom: room,
    ...radarHandlers(userData, dialogs, (progress) => door.tell(mainWindow.onRadar, progress)),
    ...exerciseHandlers({ engine: options.engine, userData, ownPack: options.exercises }),
    ...figureHandlers({ folder: options.tex, userData }),
    ...recorder.handlers,
    checkDatabases: databases.check,
    async restoreDatabases() {
      restoring = true
      // The document that is open, if it has changes, is offered again by its autosave.
      await (await window).close()
      return true
    },
    examApi: examCall,
    examPicture: createPictureCall(userData),
    examAddress: () => serviceAddress(userData),
    async windowIsUp() {
      await startWasSound(import.meta.dirname, true)
      return true
    },
    renewsItself: async () => (await findFeed(import.meta.dirname)) !== undefined,
    async restartToUpdate() {
      restarting = true
      // As if the user closed it: unsaved work is asked about, and "Hủy" keeps the program.
      await (await window).askToClose()
      return true
    },
  }

  const door = openDoor(mainWindow, handlers)
  door.add(
    mail,
    mailHandlers({
      userData,
      protection,
      examCall,
      machineId: machine,
      dialogs,
      openOutside,
      videos,
      onProgress: (progress) => door.tell(mail.onProgress, progress),
    }),
  )
  door.askAhead(mainWindow.pendingFile, mainWindow.readAutosave)
  const window = takeMainWindow(engine, server, door, {
    onUnsaved: main.closeWithChanges,
    onLink: main.openLink,
    lostSettings: settings.lost,
    allowsTools: options.allowsTools,
  })
  await window
  server.letScriptsRun()
  reloadAfterCrash(engine)
  recorder.listen().catch((error) => console.error('recorder', error))
  await startUpdater(import.meta.dirname, (status) => door.tell(mainWindow.onUpdate, status))

  return {
    async openFile(path) {
      const { toFront } = await window
      await toFront()
      const file = path && (await handlers.openPath(path))
      while (file && !door.tell(mainWindow.onOpenFile, file)) {
        // The page is just loading. A window that is gone raises an error.
        await wait(50)
        await toFront()
      }
    },
    ended: engine.ended.then(async () => {
      await recorder.close()
      server.close()
      await Promise.race([allWritten(), wait(LONGEST_WRITE_MS, null, { ref: false })])
      // Only now, since the page stores them until its end.
      if (isThrownAway) await autosave.clearAutosave()
      await (restoring ? databases.restore().catch(console.error) : databases.copy())
      if (restoring || restarting) startAgain()
    }),
  }
}
