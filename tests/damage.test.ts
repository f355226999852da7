import { readdir, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { startAgain, startProgram } from './harness'
import { importClass } from './importClass'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

test('what a power cut has damaged comes back: the class book after a question, the settings by themselves', async () => {
  let started = await startProgram('dist/web')
  await startAsTeacher(started.page)
  await started.page.keyboard.press('Alt+l')
  await importClass(started.page, 'DS 10A1.csv', 'STT;Họ và tên;Ngày sinh\n1;Lê Thị Hà;3/4/2010\n')
  await started.page.getByText('Đã tạo lớp').waitFor()

  // The next start finds everything: now the copy counts.
  started = await startAgain(started)
  const { userData } = started
  const copies = () => readdir(join(userData, 'databases')).catch(() => [])
  await expect.poll(copies).toContain('names.json')
  started = await startAgain(started)
  await started.close()

  const stores = join(userData, 'engine', 'Default')
  const databases = join(stores, 'IndexedDB')
  const [folder] = (await readdir(databases)).filter((name) => name.endsWith('.leveldb'))
  for (const name of await readdir(join(databases, folder)))
    if (/\.log$|^MANIFEST/.test(name)) await writeFile(join(databases, folder, name), Buffer.alloc(999))
  await rm(join(stores, 'Local Storage'), { recursive: true })

  started = await startProgram('dist/web', { userData })
  await started.page.getByRole('button', { name: 'Khôi phục' }).click()
  await started.program.ended
  expect(started.openedOutside).toEqual(['Tesselo Editor'])

  started = await startProgram('dist/web', { userData })
  // Nobody is asked for the role again.
  await started.page.getByText('Tạo tài liệu mới').waitFor()
  await started.page.keyboard.press('Escape')
  await started.page.keyboard.press('Alt+l')
  await started.page.getByText('· 1 học sinh').waitFor()
})
