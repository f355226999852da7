import { chooseAndOpen, savePlainly } from '../documents'

import { type Screens, screen } from './screen'

export const loadLiveBoard = () => import('../../live/board/LiveBoard')

export const liveScreens = {
  liveBoard: screen(loadLiveBoard, (app, close) => ({
    document: app,
    onOpen: () => chooseAndOpen(app),
    onSave: () => savePlainly(app),
    onClose: close,
  })),
} satisfies Partial<Screens>
