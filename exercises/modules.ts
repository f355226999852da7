import { GRADE_6 } from './grade6'
import { GRADE_7 } from './grade7'
import { GRADE_8 } from './grade8'
import { GRADE_9 } from './grade9'

/** Every module of the pack, in the order in which a page lists them. */
export const MODULES = [...GRADE_6, ...GRADE_7, ...GRADE_8, ...GRADE_9]
