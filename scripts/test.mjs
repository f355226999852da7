// npm test: every test, without a screen; on a new machine it first installs what the tests need.
import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { ensurePackages, ensurePrograms } from './packages.mjs'

ensurePrograms()
ensurePackages()

const REPORT = 'dist/test-report.json'
const args = ['vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile=${REPORT}`]
const { status } = spawnSync('npx', [...args, ...process.argv.slice(2)], { stdio: 'inherit' })
const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(REPORT, 'utf8'))
console.log(`${numPassedTests} passed, ${numFailedTests} failed`)
process.exit(numPassedTests ? (status ?? 1) : 1)
