import { ai } from './ai'
import { autosave } from './autosave'
import { copied } from './copied'
import { databases } from './databases'
import { exercises } from './exercises'
import { files } from './files'
import { importer } from './importer'
import { print } from './print'
import { radar } from './radar'
import { recorder } from './recorder'
import type { Api } from './request'
import { settings } from './settings'
import { tex } from './tex'
import { update } from './update'
import { videos } from './videos'
import { webService } from './webService'
import { window } from './window'

/** Everything the main window's page may ask of the computer. */
export const mainWindow = {
  ...files,
  ...videos,
  ...copied,
  ...print,
  ...autosave,
  ...webService,
  ...ai,
  ...window,
  ...importer,
  ...radar,
  ...exercises,
  ...update,
  ...settings,
  ...databases,
  ...tex,
  ...recorder,
}

export type MainApi = Api<typeof mainWindow>
