import { platformApi } from '../shell/platformApi'

/** The post of this computer; a browser has none. */
export const mailApi = platformApi.mail ?? null
