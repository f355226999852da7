import { mail } from '../../bridge/mail'
import { type MainApi, mainWindow } from '../../bridge/main'
import type { Api } from '../../bridge/request'
import { askForRoom } from '../common/database'
import { finishBeforeClosing } from '../common/making'
import { browserApi } from './browserApi'
import { connect } from './door'
import { receivePorts } from './importerPorts'
import { keepSettings } from './keepSettings'
import { keepLeastSize } from './leastSize'
import { lendMissing } from './lendMissing'
import { ownWindow, stayOnPage } from './stayOnPage'

type Everywhere = keyof typeof browserApi & keyof MainApi

/**
 * The program's only handle on the computer. What a browser can't do is absent in the web build:
 * test for the method before offering the feature.
 */
export type PlatformApi = Pick<MainApi, Everywhere> &
  Partial<Omit<MainApi, Everywhere>> & {
    /** Asks for one line of text while the page waits; null when cancelled. */
    promptSync(message: string, value?: string): string | null
    /** Letters between colleagues. */
    mail?: Api<typeof mail>
  }

/** Whoever closes the window over one of these would lose what it gives. */
const MAKING = [
  'saveBinary',
  'saveBundle',
  'exportPDF',
  'htmlPdf',
  'capture',
  'aiText',
  'aiTts',
  'aiGtts',
] as const

function finishing(api: MainApi): MainApi {
  const finished: Record<string, unknown> = {}
  for (const name of MAKING) {
    const make = api[name] as (...args: unknown[]) => Promise<unknown>
    finished[name] = (...args: unknown[]) => finishBeforeClosing(make(...args))
  }
  return { ...api, ...finished }
}

function desktopApi(): PlatformApi | null {
  const shell = connect(mainWindow)
  if (!shell) return null
  const { api, also, callNow } = shell
  const letters = also(mail)
  stayOnPage(api.openLink)
  ownWindow(api.openLink)
  keepLeastSize()
  keepSettings(api.keepSettings)
  askForRoom(api.hasRoom)
  return {
    ...finishing(api),
    mail: { ...letters, send: (letter) => finishBeforeClosing(letters.send(letter)) },
    importerOpen(count) {
      receivePorts(true)
      return api.importerOpen(count)
    },
    promptSync: (message, value = '') => callNow(mainWindow.promptText, message, value) as string | null,
  }
}

function webApi(): PlatformApi {
  if (import.meta.env.PROD) navigator.serviceWorker?.register('serviceWorker.js').catch(console.error)
  // A browser that is short of room would throw the class book and the bank away.
  navigator.storage?.persist().catch(console.error)
  lendMissing()
  stayOnPage((address) => window.open(address, '_blank', 'noopener'))
  // The page's own prompt may be replaced by this one.
  const prompt = window.prompt.bind(window)
  return { ...browserApi, promptSync: (message, value = '') => prompt(message, value) }
}

export const platformApi: PlatformApi = desktopApi() ?? webApi()
