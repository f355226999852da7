import { openHtmlAsDocument } from '../documents'
import { type Screens, screen } from './screen'

export const officeScreens = {
  cashBook: screen(
    () => import('../../accounting/cash/CashBook'),
    (app, close) => ({
      async onDocument(html, name) {
        const isOpen = await openHtmlAsDocument(app, html, undefined, name)
        if (isOpen) close()
        return isOpen
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
