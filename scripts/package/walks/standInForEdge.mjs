import { execFileSync, spawn } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { join } from 'node:path'
import { NtExecutable, NtExecutableResource } from 'resedit'
import { nodeOf } from '../programFolder.mjs'

/** It hands its arguments, and then the program's talk with its engine, to this side. */
const SCRIPT = `
const { createReadStream, createWriteStream } = require('node:fs')
const engine = require('node:net').connect(Number(process.env.EDGE_PORT), '127.0.0.1')
engine.write(JSON.stringify(process.argv.slice(2)) + '\\n')
createReadStream(null, { fd: 3 }).pipe(engine).pipe(createWriteStream(null, { fd: 4 }))
// To end by itself it would have to wait for the program's next word.
engine.on('error', () => {}).on('close', () => process.kill(process.pid))
`
/** Node runs a script that lies in itself once this ends in 1. */
const FUSE = 'NODE_SEA_FUSE_fce680ab2cc467b6e072b8b5df1996b2:'
const RAW_DATA = 10

/** A program for Windows that takes any arguments: Node with a script inside. */
export function makeEdge(folder, file) {
  const [script, settings, blob] = ['edge.cjs', 'edge.json', 'edge.blob'].map((name) => join(folder, name))
  writeFileSync(script, SCRIPT)
  writeFileSync(settings, JSON.stringify({ main: script, output: blob, disableExperimentalSEAWarning: true }))
  execFileSync(nodeOf('linux'), ['--experimental-sea-config', settings], { stdio: 'ignore' })
  const program = NtExecutable.from(readFileSync(nodeOf('win32')), { ignoreCert: true })
  const resources = NtExecutableResource.from(program)
  const bin = new Uint8Array(readFileSync(blob)).buffer
  resources.entries.push({ type: RAW_DATA, id: 'NODE_SEA_BLOB', lang: 1033, codepage: 1200, bin })
  resources.outputResource(program)
  const bytes = Buffer.from(program.generate())
  bytes.write('1', bytes.indexOf(FUSE) + FUSE.length)
  writeFileSync(file, bytes)
}

/** Starts this computer's Chromium for each Edge that Wine starts, with a profile of ours. */
export async function serveEdge(profile, display) {
  const children = new Set()
  const server = createServer((edge) => {
    edge.on('error', () => {})
    let head = Buffer.alloc(0)
    edge.on('data', function read(chunk) {
      head = Buffer.concat([head, chunk])
      const end = head.indexOf('\n')
      if (end < 0) return
      edge.off('data', read)
      const args = JSON.parse(head.subarray(0, end)).filter((arg) => !arg.startsWith('--user-data-dir='))
      const ours = [`--user-data-dir=${profile}`, '--remote-debugging-port=0', '--no-sandbox']
      const child = spawn('/usr/lib/chromium/chromium', [...args, ...ours, '--disable-dev-shm-usage'], {
        stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
        env: { ...process.env, DISPLAY: display },
      })
      children.add(child)
      const [toEngine, fromEngine] = child.stdio.slice(3)
      toEngine.on('error', () => {})
      toEngine.write(head.subarray(end + 1))
      edge.pipe(toEngine)
      fromEngine.pipe(edge)
      child.on('exit', () => edge.destroy())
    })
  })
  await new Promise((resolve) => server.listen(0, '127.0.0.1', resolve))
  const close = () => {
    server.close()
    for (const child of children) child.kill()
  }
  return { port: server.address().port, close }
}
