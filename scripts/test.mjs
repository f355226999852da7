// npm test: every test, without a screen; on a new machine it first installs what the tests need.
import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ensurePackages, ensurePrograms } from './packages.mjs'

ensurePrograms()
ensurePackages()

// What killed browsers leave behind goes with it.
const TMPDIR = mkdtempSync(join(tmpdir(), 'tesselo-tests-'))
const REPORT = 'dist/test-report.json'
const args = ['vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile=${REPORT}`]
const { status } = spawnSync('npx', [...args, ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, TMPDIR },
})
rmSync(TMPDIR, { recursive: true, force: true, maxRetries: 3 })
const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(REPORT, 'utf8'))
console.log(`${numPassedTests} passed, ${numFailedTests} failed`)
process.exit(numPassedTests ? (status ?? 1) : 1)
