import type { MailEntry } from '../../bridge/mail'
import { platformApi } from '../shell/platformApi'

const { mail } = platformApi

/** The post of this computer; a browser has none. */
export const mailApi = mail
  ? {
      ...mail,
      list: async (): Promise<MailEntry[]> => JSON.parse(new TextDecoder().decode(await mail.list())),
    }
  : null
