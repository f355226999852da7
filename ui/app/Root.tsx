import { useEffect } from 'react'
import { Questions } from '../common/ask'
import { Notice } from '../common/notice'
import { UpdateBar } from '../shell/UpdateBar'
import type { App as AppModel } from './app'
import { ContextMenu } from './ContextMenu'
import { AppContext, useAppState } from './context'
import { FindBar } from './FindBar'
import { OpenScreens } from './OpenScreens'
import { Ribbon } from './ribbon/Ribbon'
import { StatusBar } from './StatusBar'
import { start } from './start'
import { TopBar } from './TopBar'
import { Workspace } from './Workspace'

export function Root({ app }: { app: AppModel }) {
  useEffect(() => start(app), [app])
  return (
    <AppContext value={app}>
      <UpdateBar />
      <div className="bars ui">
        <TopBar />
        <Ribbon />
        <FindBar />
      </div>
      <Workspace />
      <div className="bars ui">
        <StatusBar />
      </div>
      <OpenScreens />
      <LetterScreens />
      <ContextMenu />
      <Questions />
      <Notice />
    </AppContext>
  )
}

/** The dialogs of a letter lie over it. */
function LetterScreens() {
  const letter = useAppState((state) => state.letter)
  return (
    letter && (
      <AppContext value={letter}>
        <OpenScreens />
      </AppContext>
    )
  )
}
