import { readyAtOnce } from '../../common/readyAtOnce'

/** Loads the small formula box: what is typed next must not fall into the text. */
export const loadQuickFormula = readyAtOnce(() => import('./QuickFormula'))
