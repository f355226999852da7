// The program's own exercise modules, as one script for any page that runs such modules.
import { drawings } from './drawings'
import { joinExamPage } from './examPage'
import { format } from './format'
import { register } from './lessonModule'
import { MODULES } from './modules'
import { page } from './page'

if (!page.__PEMBRA_THCS_LOADED) {
  page.__PEMBRA_THCS_LOADED = true
  joinExamPage()
}
if (page.PEMBRA_ALONE) page.PEMBRA_EXAM_FMT ??= format
page.PEMBRA_THCS_SVG ??= drawings
register(MODULES)
