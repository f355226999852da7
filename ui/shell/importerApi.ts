import { importerWindow } from '../../bridge/importer'
import { askForRoom } from '../common/database'
import { connect } from './door'
import { receivePorts } from './importerPorts'

/** What the page of an importer window may ask of the shell; its port arrives as a window message. */
export const importerApi = connect(importerWindow)?.api
if (importerApi) askForRoom(importerApi.hasRoom)
receivePorts(false)
