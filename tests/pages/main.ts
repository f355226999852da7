import { platformApi } from '../../ui/shell/platformApi'

/** A page that is little but its handle on the shell. */
Object.assign(window, { platformApi, loadModules: () => import('../../ui/bank/modules/syncModules') })
