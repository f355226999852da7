import type { EditorDoc } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import type { App } from './app'
import { docTitle, fileTitle, suggestedName } from './documents'
import { notify } from './notice'
import { saveWord } from './wordFiles'

export async function exportWord(app: App): Promise<void> {
  notify('Đang tạo tệp Word…')
  const content = app.editor.getJSON() as EditorDoc
  const path = await saveWord(content, app.state.get().page, docTitle(app), suggestedName(app))
  if (path) notify(`Đã xuất Word: “${fileTitle(path)}”.`)
}

export async function exportPdf(app: App): Promise<void> {
  const path = await platformApi.exportPDF({
    suggestedName: suggestedName(app),
    pageNumbers: app.state.get().page.pageNumbers,
  })
  if (path) notify(`Đã xuất PDF: “${fileTitle(path)}”.`)
}

export function printDocument({ state }: App): Promise<boolean> {
  notify('Đang chuẩn bị bản in…')
  return platformApi.print({ pageNumbers: state.get().page.pageNumbers })
}
