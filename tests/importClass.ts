import type { Page } from 'playwright'

/** Brings a class, named by its file, into the open class book. */
export async function importClass(page: Page, name: string, list: string): Promise<void> {
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Nhập từ Excel' }).click(),
  ])
  await chooser.setFiles({ name, mimeType: 'text/csv', buffer: Buffer.from(list) })
  await page.getByText(/Đọc được \d+ học sinh/).waitFor()
  await page.keyboard.press('Enter')
}
