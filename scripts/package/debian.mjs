import { execFileSync } from 'node:child_process'
import { cpSync, mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { LICENCES } from './programFolder.mjs'

const control = (version) => `Package: tesselo-editor
Version: ${version}
Architecture: amd64
Section: education
Priority: optional
Maintainer: Tesselo Editor
Depends: ${[
  'chromium | google-chrome-stable | microsoft-edge-stable | chromium-browser',
  'zenity, xdg-utils, libc6 (>= 2.28), libstdc++6',
  // The screen and its keys are recorded with these.
  'libdbus-1-3, libx11-6, libxcb1, libxrandr2, libxt6 | libxt6t64, libxtst6',
].join(', ')}
Recommends: ffmpeg, libsecret-tools, chromium-l10n, fonts-noto-core, fonts-noto-mono, fonts-noto-color-emoji
Description: Phần mềm soạn thảo cho nhà trường
 Soạn đề thi, giáo án có công thức, bảng biến thiên, đồ thị và hình không gian;
 mở và ghi file Word; kho đề, trộn đề, chấm phiếu, sổ lớp, dạy học.
`

const ENTRY = `[Desktop Entry]
Type=Application
Name=Tesselo Editor
Comment=Soạn đề thi, giáo án, công thức
Exec=tesselo-editor %f
Icon=tesselo-editor
Categories=Education;Office;WordProcessor;
MimeType=application/x-tesselo-document;application/vnd.openxmlformats-officedocument.wordprocessingml.document;
StartupWMClass=tesselo.localhost
`

const FILE_KIND = `<?xml version="1.0" encoding="UTF-8"?>
<mime-info xmlns="http://www.freedesktop.org/standards/shared-mime-info">
  <mime-type type="application/x-tesselo-document">
    <comment>Tesselo Editor document</comment>
    <comment xml:lang="vi">Tài liệu Tesselo Editor</comment>
    <icon name="tesselo-editor"/>
    <glob pattern="*.mathdoc"/>
  </mime-type>
</mime-info>
`

const START = `#!/bin/sh
exec /usr/lib/tesselo-editor/node /usr/lib/tesselo-editor/program/installed.js "$@"
`

/** The package of a folder that holds the program in `usr/lib/tesselo-editor/program/`. */
export function packDebian(folder, node, out, version) {
  const lay = (path, text, mode = 0o644) => {
    const file = join(folder, path)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, text, { mode })
  }
  lay('DEBIAN/control', control(version))
  lay('usr/bin/tesselo-editor', START, 0o755)
  lay('usr/share/applications/tesselo-editor.desktop', ENTRY)
  lay('usr/share/mime/packages/tesselo-editor.xml', FILE_KIND)
  cpSync('assets/icon.svg', join(folder, 'usr/share/icons/hicolor/scalable/apps/tesselo-editor.svg'))
  cpSync(node, join(folder, 'usr/lib/tesselo-editor/node'))
  const licences = join(folder, 'usr/lib/tesselo-editor/program', LICENCES)
  cpSync(licences, join(folder, 'usr/share/doc/tesselo-editor/copyright'))
  const file = join(out, `tesselo-editor_${version}_amd64.deb`)
  // Whoever packs may have kept his files to himself.
  execFileSync('chmod', ['-R', 'u=rwX,go=rX', folder])
  execFileSync('dpkg-deb', ['--root-owner-group', '-Zxz', '--build', folder, file], { stdio: 'inherit' })
  return file
}
