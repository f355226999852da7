import { BANK } from './bank'
import { OFFICE } from './office'
import { PUPILS } from './pupils'
import { TEACHING } from './teaching'
import { TESTS } from './tests'
import { TEXT } from './text'
import type { HelpTopic } from './topic'

export const HELP_TOPICS: readonly HelpTopic[] = [BANK, TEACHING, TESTS, PUPILS, OFFICE, TEXT].flat()
