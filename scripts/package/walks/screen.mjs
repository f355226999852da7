import { spawn } from 'node:child_process'

/** A screen that nobody sees. */
export async function startScreen() {
  const args = ['-displayfd', '1', '-screen', '0', '1600x1000x24', '-nolisten', 'tcp', '-noreset', '-ac']
  const screen = spawn('Xvfb', args, { stdio: ['ignore', 'pipe', 'ignore'] })
  const number = await new Promise((resolve) => screen.stdout.once('data', resolve))
  return { display: `:${String(number).trim()}`, close: () => screen.kill() }
}
