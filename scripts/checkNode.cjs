// Node runs this before the scripts themselves, which an older one couldn't even read.
const { engines } = require('../package.json')

const [, major, minor] = /(\d+)\.(\d+)/.exec(engines.node).map(Number)
const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number)
if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
  console.error(
    `Phần mềm cần Node.js ${major}.${minor} trở lên, máy này có ${process.versions.node}. Thầy/cô tải bản mới ở https://nodejs.org rồi chạy lại.`,
  )
  process.exit(1)
}
