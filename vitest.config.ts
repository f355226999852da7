import react from '@vitejs/plugin-react'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findEngine } from './shell/host/findEngine.ts'

/** The shell is tested in Node, the user interface in a real browser: its parsers, canvas and databases are the ones users have. */
export default defineConfig({
  test: {
    projects: [
      {
        test: { name: 'shell', environment: 'node', include: ['shell/**/*.test.ts'] },
      },
      {
        test: {
          name: 'program',
          environment: 'node',
          include: ['tests/**/*.test.ts'],
          testTimeout: 30_000,
          hookTimeout: 60_000,
          fileParallelism: false,
        },
      },
      {
        plugins: [react()],
        test: {
          name: 'ui',
          include: ['{ui,exercises}/**/*.test.{ts,tsx}'],
          setupFiles: ['tests/ownStores.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findEngine() } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
})
