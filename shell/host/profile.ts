import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'

/** What a browser offers by itself and a program doesn't: translations, stored passwords and addresses. */
const PREFERENCES = {
  translate: { enabled: false },
  credentials_enable_service: false,
  profile: { password_manager_enabled: false },
  autofill: { profile_enabled: false, credit_card_enabled: false },
}

/** Makes the engine's profile before its first start; later ones keep what the engine has written. */
export async function prepareProfile(folder: string): Promise<void> {
  await mkdir(join(folder, 'Default'), { recursive: true }).catch(() => {
    throw new Error(
      `Chương trình không ghi được vào thư mục ${folder}: thầy/cô kiểm tra quyền ghi của thư mục này rồi chạy lại.`,
    )
  })
  const path = join(folder, 'Default', 'Preferences')
  await writeFile(path, JSON.stringify(PREFERENCES), { flag: 'wx' }).catch(() => {})
}
