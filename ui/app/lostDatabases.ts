import { ask } from '../common/ask'
import { formatMoment } from '../common/dates'
import { platformApi } from '../shell/platformApi'

/** An engine that finds its files damaged begins with empty databases: the shell has a copy of them. */
export async function offerLostDatabases(): Promise<void> {
  const { checkDatabases, restoreDatabases } = platformApi
  if (!checkDatabases) return
  await navigator.storage.persist()
  const list = () => indexedDB.databases()
  // After a damage the first question fails, and the second finds none.
  const names = (await list().catch(list)).flatMap(({ name }) => name ?? [])
  const copied = await checkDatabases(names)
  if (!copied) return keepFilesOpen(names[0])
  await ask({
    title: 'Dữ liệu trên máy bị hỏng',
    text: `Kho đề, sổ lớp và các dữ liệu khác không đọc được nữa, thường là vì máy tắt đột ngột. Phần mềm còn giữ bản sao lúc ${formatMoment(copied)}. Thầy/cô bấm “Khôi phục”: phần mềm sẽ tự đóng, lấy lại dữ liệu rồi mở ra. Những gì làm sau lúc ấy cần làm lại.`,
    buttons: ['Khôi phục'],
    mustAnswer: true,
  })
  await restoreDatabases?.()
}

let kept: IDBDatabase | undefined

/** One file holds all databases. The engine closes it when none is open for a while, and on a full disk can't open it again. */
function keepFilesOpen(name?: string): void {
  if (!name) return
  const opening = indexedDB.open(name)
  opening.onsuccess = () => {
    kept = opening.result
    // A newer version of the program, or whoever deletes it.
    kept.onversionchange = () => kept?.close()
  }
}
