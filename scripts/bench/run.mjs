// npm run bench [-- FOLDER-OF-WORD-FILES …] [--only TEXT]
// Measures the program in the real engine and ends with one table of all aims; on a new machine it first installs what
// it needs. With --only it runs what has this text in its name, and tells everything that was measured.
import { ensurePackages, ensurePrograms } from '../packages.mjs'

ensurePrograms()
ensurePackages()
await import('./all.mjs')
