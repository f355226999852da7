/*
 * Puts an editor with a given document on the page for a test and, as importing it registers an
 * afterEach, clears everything away when the test ends.
 */
import { afterEach } from 'vitest'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE } from '../editor/document/types'
import type { App } from './app'
import { createApp } from './createApp'
import { loadDocument } from './files/documents'

const running: App[] = []

/** The program without its bars, on a document. */
export function testApp(html = '<p></p>'): App {
  const app = createApp()
  app.editor.mount(document.body.appendChild(document.createElement('div')))
  loadDocument(app, { content: htmlToDoc(html), page: DEFAULT_PAGE })
  running.push(app)
  return app
}

afterEach(() => {
  // splice(0) empties the list while handing it over, so no editor is destroyed twice.
  for (const { editor } of running.splice(0)) editor.destroy()
  document.body.replaceChildren()
})
