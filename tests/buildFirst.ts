import { execFileSync } from 'node:child_process'

/** These tests open the built program. Built now, it stays as it is under all of them. */
export default () => execFileSync(process.execPath, ['scripts/build.mjs', '--outdated'], { stdio: 'inherit' })
