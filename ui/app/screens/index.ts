import { classesScreens } from './classes'
import { drawingScreens } from './drawing'
import { examsScreens } from './exams'
import { latexScreens } from './latex'
import { liveScreens } from './live'
import { officeScreens } from './office'
import { onlineScreens } from './online'
import { programScreens } from './program'
import type { Screens } from './screen'
import { sheetsScreens } from './sheets'

/** Every screen and dialog of the program. */
export const SCREENS: Screens = {
  ...programScreens,
  ...drawingScreens,
  ...examsScreens,
  ...classesScreens,
  ...sheetsScreens,
  ...onlineScreens,
  ...liveScreens,
  ...officeScreens,
  ...latexScreens,
}
