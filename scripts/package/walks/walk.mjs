import assert from 'node:assert/strict'
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { chromium } from 'playwright'
import { SYSTEM_PACKAGES } from '../../build.mjs'
import { SYSTEMS } from '../systems.mjs'
import { startFeed } from './feed.mjs'

const LONGEST_MS = 120_000

const documentOf = (text) => {
  const content = { type: 'doc', content: [{ type: 'paragraph', content: [{ type: 'text', text }] }] }
  return JSON.stringify({ format: 'mathdoc', version: 1, content })
}

async function until(what, isSo) {
  for (const end = Date.now() + LONGEST_MS; Date.now() < end; await wait(50)) if (await isSo()) return
  throw new Error(`Waited in vain for ${what}`)
}

/** The program's window, through the port that its engine has opened for us. */
async function findWindow({ portFile }) {
  await until('the engine', () => existsSync(portFile) && readFileSync(portFile, 'utf8').includes('\n'))
  const [port] = readFileSync(portFile, 'utf8').split('\n')
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`)
  const [context] = browser.contexts()
  await until('the window', () => context.pages().length)
  const [page] = context.pages()
  page.setDefaultTimeout(LONGEST_MS)
  return { page, context, browser }
}

/** Whether all that a package of the system needs has come along shows only when it is loaded. */
function loadPackages({ system, program, runNode, cannotLoad = [] }) {
  const { packages } = SYSTEMS[system]
  const names = SYSTEM_PACKAGES.filter((name) => name in packages && !cannotLoad.includes(name))
  const script = join(program, 'load.mjs')
  writeFileSync(script, names.map((name) => `import '${name}'\n`).join(''))
  runNode(script)
  rmSync(script)
}

/**
 * A teacher's first days with the program. A `computer` has folders for documents and for the program, and knows
 * how its system installs, opens and removes.
 */
export async function walk(computer) {
  const { documents, program, userData, portFile } = computer
  const step = (text) => console.log(`${computer.name}: ${text}`)
  const open = (name, text) => {
    const path = join(documents, name)
    writeFileSync(path, documentOf(text))
    computer.doubleClick(path)
    return performance.now()
  }
  const close = async ({ browser }) => {
    const session = await browser.newBrowserCDPSession()
    rmSync(portFile)
    await session.send('Browser.close').catch(() => {})
  }

  computer.install()
  loadPackages(computer)
  const feed = await startFeed(computer.system, program, documents)
  writeFileSync(join(program, 'update-config.json'), JSON.stringify(feed.settings))
  step('installed, with the packages of its system')

  const clicked = open('Đề số 1.mathdoc', 'Tính đạo hàm của hàm số')
  let window = await findWindow(computer)
  await window.page.getByText('Tính đạo hàm của hàm số').waitFor()
  step(`a document opened after ${Math.round(performance.now() - clicked)} ms`)
  open('Đề số 2.mathdoc', 'Giải phương trình')
  await window.page.getByText('Giải phương trình').waitFor()
  assert.equal(window.context.pages().length, 1)
  step('the next one opened in the same window')
  if (computer.saveAs) {
    await window.page.keyboard.press('F12')
    await computer.saveAs('De moi')
    await until('the saved file', () => existsSync(join(documents, 'De moi.mathdoc')))
    step("the system's own dialog gave it another name")
  }

  const seeVersion = (version) =>
    window.page.locator(`meta[name=version][content="${version}"]`).waitFor({ state: 'attached' })
  const restart = async (version) => {
    await window.page.getByText(`Phiên bản ${version} đã sẵn sàng`).waitFor()
    rmSync(portFile)
    await window.page.getByText('Khởi động lại ngay').click()
    window = await findWindow(computer)
    await seeVersion(version)
  }

  feed.breaksOff = true
  feed.release('99.0.0')
  await close(window)
  open('Đề số 3.mathdoc', 'Cho hình chóp')
  window = await findWindow(computer)
  await window.page.getByText('Chưa tải được bản cập nhật').waitFor()
  feed.breaksOff = false
  await close(window)
  open('Đề số 4.mathdoc', 'Cho hình lăng trụ')
  window = await findWindow(computer)
  await window.page.getByText('Cho hình lăng trụ').waitFor()
  assert.equal(await window.page.locator('meta[name=version]').count(), 0)
  step('an update that broke off left the old version working')

  await restart('99.0.0')
  step('the program started anew as the next version')
  feed.release('99.1.0', { isFaulty: true })
  await close(window)
  open('Đề số 5.mathdoc', 'Cho cấp số cộng')
  window = await findWindow(computer)
  await restart('99.1.0')
  assert.equal(await window.page.getByText('Cho cấp số cộng').count(), 0)
  await close(window)
  feed.release('99.2.0')
  open('Đề số 5.mathdoc', 'Cho cấp số cộng')
  window = await findWindow(computer)
  await window.page.getByText('Cho cấp số cộng').waitFor()
  await seeVersion('99.0.0')
  step('a faulty update showed nothing; the next start opened the version before it')
  await restart('99.2.0')
  step('the mended update arrived')

  await close(window)
  await until('the program to be installed anew', () => {
    try {
      // Windows replaces no program that is still ending.
      computer.install()
    } catch {}
    return !readFileSync(join(program, 'update-config.json'), 'utf8').includes('localhost')
  })
  open('Đề số 6.mathdoc', 'Cho dãy số')
  window = await findWindow(computer)
  await window.page.getByText('Cho dãy số').waitFor()
  assert.equal(await window.page.locator('meta[name=version]').count(), 0)
  step('installed anew it began without the updates')

  await close(window)
  feed.close()
  await until('the removal', async () => {
    await computer.remove()
    return !existsSync(program)
  })
  assert(existsSync(join(documents, 'Đề số 1.mathdoc')) && existsSync(userData))
  step('removed; the documents and what the program kept are still there')
}
