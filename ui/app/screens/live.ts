import { readyAtOnce } from '../../common/readyAtOnce'
import { roleFeatures } from '../../shell/roles'
import { openScreen } from '../app'
import { docTitle } from '../files/documents'
import { chooseAndOpen } from '../files/opening'
import { savePlainly } from '../files/saving'

import { type Screens, screen } from './screen'

export const loadLiveBoard = readyAtOnce(() => import('../../live/board/LiveBoard'))

export const liveScreens = {
  liveBoard: screen(loadLiveBoard, (app, close) => ({
    document: app,
    onOpen: () => chooseAndOpen(app),
    onSave: () => savePlainly(app),
    onClose: close,
  })),
  slides: screen(
    () => import('../../live/slides/SlideEditor'),
    (app, close, args) => ({
      tool: args?.tool,
      document: app,
      title: docTitle(app),
      hasWheel: roleFeatures(app.state.get().role).exam === true,
      onResults: roleFeatures(app.state.get().role).online
        ? (code) => openScreen(app, 'examResults', { code })
        : undefined,
      onSave: () => savePlainly(app),
      onClose: close,
    }),
  ),
  lessonCheck: screen(
    () => import('../../live/wheel/LessonCheck'),
    (app, close) => ({ document: app, onClose: close }),
  ),
  coTeacher: screen(
    () => import('../../stage/compose/TeacherDialog'),
    (app, close, { questions, autoOpen }) => ({
      questions,
      autoOpen,
      onTeach: (taught) => openScreen(app, 'stage', { taught }),
      onRecorder: () => openScreen(app, 'recorder'),
      onClose: close,
    }),
  ),
  simulations: screen(
    () => import('../../simulations/SimRoom'),
    (_app, close, { questions }) => ({ questions, onClose: close }),
  ),
  recorder: screen(
    () => import('../../recorder/panel/VoreloHD'),
    (_app, close) => ({ onClose: close }),
  ),
  stage: screen(
    () => import('../../stage/show/Stage'),
    (_app, close, { taught }) => ({ taught, onExit: close }),
  ),
} satisfies Partial<Screens>
