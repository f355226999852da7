import react from '@vitejs/plugin-react'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findEngine } from './shell/host/findEngine.ts'

/** Only what hangs runs out of time, however busy the computer is. */
const PATIENCE = {
  testTimeout: 60_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 20_000 } },
  setupFiles: ['tests/patience.ts'],
}

/** The shell is tested in Node, the user interface in a real browser: its parsers, canvas and databases are the ones users have. */
export default defineConfig({
  test: {
    projects: [
      {
        test: { ...PATIENCE, name: 'shell', environment: 'node', include: ['shell/**/*.test.ts'] },
      },
      {
        test: {
          ...PATIENCE,
          name: 'program',
          environment: 'node',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/buildFirst.ts',
          // After the others: each of these has browsers of its own.
          sequence: { groupOrder: 1 },
        },
      },
      {
        plugins: [react()],
        test: {
          ...PATIENCE,
          name: 'ui',
          include: ['{ui,exercises}/**/*.test.{ts,tsx}'],
          setupFiles: [...PATIENCE.setupFiles, 'tests/ownStores.ts'],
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
