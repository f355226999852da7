import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../common/bench'
import { writeSetting } from '../shell/settings'
import NewDocumentDialog from './NewDocumentDialog'

/** The choice of a template with all its pictures, as it opens for the first time. */
export default (async ({ row }) => {
  writeSetting('qor.role', 'toan')
  const host = document.body.appendChild(document.createElement('div'))
  const dialog = createRoot(host)
  const begun = performance.now()
  dialog.render(createElement(NewDocumentDialog, { onCreate() {} }))
  while (!host.querySelector('.cards')) await new Promise((resolve) => setTimeout(resolve))
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  row('the dialog for a new document, opened and shown', performance.now() - begun, 100)
  dialog.unmount()
  host.remove()
}) satisfies Bench
