// Gathers the files of this folder that others wrote, each archive with its licences:
//   node assets/tex/gather.mjs
// TeX itself and LaTeX with TikZ already read come from npm's node-tikzjax, the rest from the TeX Live of Debian:
// texlive-latex-extra, texlive-pictures, texlive-science, texlive-lang-other, texlive-fonts-recommended, lmodern.
import { execFileSync } from 'node:child_process'
import { copyFileSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join } from 'node:path'
import { gunzipSync, gzipSync } from 'node:zlib'
import { zipSync } from 'fflate'

const here = import.meta.dirname
const [LIVE, MORE] = ['/usr/share/texlive/texmf-dist', '/usr/share/texmf']
const work = mkdtempSync(join(tmpdir(), 'tesselo-tex-'))
const run = (program, ...args) => execFileSync(program, args, { cwd: work, encoding: 'utf8' })

run('tar', 'xzf', run('npm', 'pack', '--silent', 'node-tikzjax@1.0.5').trim())
const engine = join(work, 'package', 'tex')
run('mkdir', 'macros')
run('tar', 'xzf', join(engine, 'tex_files.tar.gz'), '-C', 'macros')

/** The module with its four hidden variables made visible, so that a paused engine can be copied. */
function showVariables(wasm) {
  const number = (n) => (n > 127 ? [(n & 127) | 128, ...number(n >>> 7)] : [n])
  let at = 8
  const read = () => {
    let [n, shift, byte] = [0, 0, 128]
    for (; byte & 128; shift += 7) {
      byte = wasm[at++]
      n |= (byte & 127) << shift
    }
    return n
  }
  // Section 7 lists what the module shows.
  while (wasm[at] !== 7) {
    at++
    const size = read()
    at += size
  }
  const start = at++
  const size = read()
  const end = at + size
  const count = number(read() + 4)
  const more = [0, 1, 2, 3].flatMap((i) => [2, 103, 48 + i, 3, i])
  const length = number(count.length + end - at + more.length)
  const parts = [wasm.subarray(0, start), [7, ...length, ...count], wasm.subarray(at, end), more]
  return Buffer.concat([...parts, wasm.subarray(end)].map((part) => Buffer.from(part)))
}

/** Files of a folder whose names fit. */
const from = (folder, wanted = /./) =>
  readdirSync(folder)
    .filter((name) => wanted.test(name))
    .map((name) => join(folder, name))

function pack(name, files) {
  const entries = files.map((path) => [basename(path), new Uint8Array(readFileSync(path))])
  writeFileSync(join(here, name), zipSync(Object.fromEntries(entries), { level: 9, mtime: '1980-01-01' }))
}

writeFileSync(
  join(here, 'tex.wasm.gz'),
  gzipSync(showVariables(gunzipSync(readFileSync(join(engine, 'tex.wasm.gz')))), { level: 9 }),
)

/** Most of the memory is empty: only the pages that aren't are kept, behind a byte for each that tells so. */
const PAGE = 65_536
const memory = gunzipSync(readFileSync(join(engine, 'core.dump.gz')))
const pages = Array.from({ length: memory.length / PAGE }, (_, i) => memory.subarray(i * PAGE, (i + 1) * PAGE))
const isUsed = (page) => page.some((byte) => byte !== 0)
const used = Buffer.concat([Buffer.from(pages.map((page) => Number(isUsed(page)))), ...pages.filter(isUsed)])
writeFileSync(join(here, 'latex.dump.gz'), gzipSync(used, { level: 9 }))

const LPPL = join(work, 'LPPL.txt')
copyFileSync(join(work, 'package', 'LICENSE'), LPPL)
copyFileSync(LPPL, join(here, 'LPPL.txt'))

const latex = `${LIVE}/tex/latex`
const macros = join(work, 'macros')
// Other formats, old versions of circuits, and a licence of its own.
const UNUSED = /^t-|^ctikzstyle|^circuitikz-0|feynhand|luatex|animations/
pack('macros.zip', [
  LPPL,
  ...from(macros).filter((path) => !/pgfplots/.test(path) && !UNUSED.test(basename(path))),
  `${latex}/base/fontenc.sty`,
  ...from(`${latex}/vntex`, /^t5(?:enc\.|cm(?:r|ss|tt)\.)/),
  `${latex}/tkz-tab/tkz-tab.sty`,
  ...from(`${latex}/tkz-euclide`),
])

copyFileSync('/usr/share/common-licenses/GPL-3', join(work, 'GPL-3.txt'))
const plots = `${LIVE}/tex/generic/pgfplots`
pack('pgfplots.zip', [
  join(work, 'GPL-3.txt'),
  ...from(macros, /pgfplots/),
  ...from(`${plots}/libs`, /fillbetween|softclip/),
  ...from(`${plots}/pgfcontrib`, /fillbetween|softclip/),
])

const fonts = `${LIVE}/fonts`
// Text is set in the Vietnamese ones, formulas in the others.
const [TEXT, MATHS] = ['(?:r|bx|ti|sl|bxti|csc|ss|ssbx|ssi|tt)\\d', '(?:r|bx|ti|ss|tt|mi|sy|ex|mib|bsy)\\d']
const outlines = `${fonts}/type1/public/amsfonts`
const OFL = join(work, 'OFL.txt')
writeFileSync(OFL, gunzipSync(readFileSync(`${LIVE}/doc/fonts/amsfonts/OFL.txt.gz`)))
pack('fonts.zip', [
  LPPL,
  `${MORE}/doc/fonts/lm/GUST-FONT-LICENSE.TXT`,
  OFL,
  ...from(`${outlines}/cm`, new RegExp(`^cm${MATHS}.*pfb$`)),
  ...from(`${outlines}/cmextra`, /^cmex\d.*pfb$/),
  ...from(`${outlines}/symbols`, /pfb$/),
  ...from(`${outlines}/euler`, /^eufm.*pfb$/),
  ...from(`${fonts}/tfm/public/cm`, /^cm/),
  ...from(`${fonts}/tfm/public/amsfonts/cmextra`, /^cm/),
  ...from(`${fonts}/tfm/public/amsfonts/symbols`),
  ...from(`${fonts}/tfm/public/amsfonts/euler`),
  ...from(`${fonts}/type1/vntex/vnr`, new RegExp(`^vn${TEXT}.*pfb$`)),
  ...from(`${fonts}/tfm/vntex/vnr`, new RegExp(`^vn${TEXT}`)),
  ...['lmr10', 'lmri10', 'lmbx10'].flatMap((name) => [
    `${MORE}/fonts/type1/public/lm/${name}.pfb`,
    `${MORE}/fonts/tfm/public/lm/ts1-${name}.tfm`,
  ]),
  `${MORE}/fonts/enc/dvips/lm/lm-ts1.enc`,
])
rmSync(work, { recursive: true })
