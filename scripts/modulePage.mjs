// A page of the real engine in which the program's modules can be used as they are.
import { chromium } from 'playwright'
import { createServer } from 'vite'

export async function openModulePage(engine) {
  const server = await createServer({
    configFile: false,
    logLevel: 'error',
    server: { port: 0, host: '127.0.0.1', watch: null, hmr: false },
  })
  await server.listen()
  const browser = await chromium.launch({ executablePath: engine })
  const page = await browser.newPage()
  // It shows nothing: any file of the project will do.
  await page.goto(`http://127.0.0.1:${server.httpServer.address().port}/package.json`)
  return {
    // As a text, which no tool rewrites on its way.
    call: (module, name, ...args) =>
      page.evaluate(`import('/${module}').then((module) => module.${name}(...${JSON.stringify(args)}))`),
    async close() {
      await browser.close()
      await server.close()
    },
  }
}
