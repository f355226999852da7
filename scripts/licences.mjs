import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** The folder of the package that a module belongs to, as "node_modules/react"; undefined for ours. */
export const packageOf = (module) =>
  /\bnode_modules\/(?:.*\/node_modules\/)?(?:@[^/]+\/)?[^/?]+/.exec(module.replaceAll('\\', '/'))?.[0]

/** Who ships no text of its own licence names one of these. */
const COMMON_TEXTS = {
  ISC: (holder) => `Copyright (c) ${holder}

Permission to use, copy, modify, and/or distribute this software for any purpose with or without fee is hereby granted,
provided that the above copyright notice and this permission notice appear in all copies.

THE SOFTWARE IS PROVIDED "AS IS" AND THE AUTHOR DISCLAIMS ALL WARRANTIES WITH REGARD TO THIS SOFTWARE INCLUDING ALL
IMPLIED WARRANTIES OF MERCHANTABILITY AND FITNESS. IN NO EVENT SHALL THE AUTHOR BE LIABLE FOR ANY SPECIAL, DIRECT,
INDIRECT, OR CONSEQUENTIAL DAMAGES OR ANY DAMAGES WHATSOEVER RESULTING FROM LOSS OF USE, DATA OR PROFITS, WHETHER IN AN
ACTION OF CONTRACT, NEGLIGENCE OR OTHER TORTIOUS ACTION, ARISING OUT OF OR IN CONNECTION WITH THE USE OR PERFORMANCE OF
THIS SOFTWARE.`,
}

export const RULE = `\n\n${'='.repeat(80)}\n\n`

const read = (path) => readFileSync(path, 'utf8').replaceAll('\r\n', '\n').trim()

/** Some name only the owner and the repository, others a way that needs a key. */
const addressOf = ({ repository, homepage }) =>
  (repository?.url ?? repository ?? homepage ?? '')
    .replace(/^(?:github:)?([\w-]+\/[\w.-]+)$/, 'https://github.com/$1')
    .replace(/^(?:git\+)?(?:ssh:\/\/git@|git:\/\/)/, 'https://')
    .replace(/^git\+|\.git$/g, '')

function noteOf(folder) {
  const about = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
  const texts = readdirSync(folder)
    .filter((name) => /^(licen[cs]e|copying|notice|ofl)/i.test(name) && !/\.[jt]s$/.test(name))
    .map((name) => read(join(folder, name)))
  const holder = about.author?.name ?? about.author ?? about.name
  const text = texts.join('\n\n') || COMMON_TEXTS[about.license]?.(holder)
  if (!text) throw new Error(`${about.name} tells no licence`)
  return { title: `${about.name} ${about.version}`, licence: about.license, address: addressOf(about), text }
}

/** What comes along besides packages, each with the text of its licence where it doesn't bring that itself. */
const ASSETS = [
  {
    title:
      'libUIOHook, in the files uiohook-napi.node of the installed program, which may be replaced by others',
    licence: 'LGPL-3.0-or-later',
    address:
      'https://github.com/kwhat/libuiohook, and as it was built https://github.com/SnosMe/uiohook-napi',
    text: read('assets/licences/LGPL-3.txt'),
  },
  {
    title: 'Tesselo Serif, which was Liberation Serif',
    licence: 'OFL-1.1',
    address: 'https://github.com/liberationfonts/liberation-fonts',
    text: read('assets/fonts/tesselo-serif/LICENSE.txt'),
  },
  {
    title: 'TeX with LaTeX, TikZ, PGFPlots and their fonts, in the folder "tex" of the installed program',
    licence: 'LPPL-1.3c, GPL-3.0-or-later, OFL-1.1, GUST Font License',
    address: 'https://ctan.org',
    text: `Each archive in that folder holds the licences of what is in it, and all of that as its makers wrote it.\n\n${read('assets/tex/LPPL.txt')}`,
  },
]

/** One text with the licences of all that others wrote; packages with the same one stand together. */
export function licencesOf(folders) {
  const byText = new Map()
  // Packages of another system may not be here.
  const packages = [...new Set(folders)].filter((folder) => folder && existsSync(folder)).sort()
  for (const { text, title, licence, address } of [...packages.map(noteOf), ...ASSETS])
    byText.set(text, [
      ...(byText.get(text) ?? []),
      [title, licence && `(${licence})`, address].filter(Boolean).join(' '),
    ])
  const notes = [...byText].map(([text, heads]) => `${heads.join('\n')}\n\n${text}`)
  return ['Tesselo Editor brings along what these people wrote. Thanks to all of them.', ...notes].join(RULE)
}
