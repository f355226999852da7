import { bank } from './commands/bank'
import { classes } from './commands/classes'
import type { Command } from './commands/command'
import { exam } from './commands/exam'
import { format } from './commands/format'
import { live } from './commands/live'
import { online } from './commands/online'
import { sheets } from './commands/sheets'
import { study } from './commands/study'
import { useAppState, useFeatures } from './context'
import { FileMenu } from './FileMenu'
import { CommandButton } from './ribbon/CommandButton'
import { RibbonTabs } from './ribbon/Ribbon'

/** Buttons that lead to a screen of its own, with the class by which others find them. */
const SCREEN_BUTTONS: readonly { className: string; command: Command }[] = [
  { className: 'tb-live', command: live.liveBoard },
  { className: 'tb-present', command: live.slides },
  { className: 'tb-bank', command: bank.open },
  { className: 'tb-classes', command: classes.classBook },
  { className: 'tb-omr', command: sheets.grade },
  { className: 'tb-codes', command: exam.codes },
  { className: 'tb-online', command: online.publish },
  { className: 'tb-study', command: study.practice },
]

export function TopBar() {
  const name = useAppState((state) => state.name)
  const changed = useAppState((state) => state.changed)
  const features = useFeatures()
  return (
    <header className="top-bar">
      <FileMenu />
      <CommandButton command={format.undo} />
      <CommandButton command={format.redo} />
      <RibbonTabs />
      <div className="document-name" title={name}>
        <span>{name}</span>
        {changed && <small>chưa lưu</small>}
      </div>
      {SCREEN_BUTTONS.filter(({ command }) => !command.feature || features[command.feature]).map(
        ({ className, command }) => (
          <CommandButton key={command.id} command={command} look="text" className={className} />
        ),
      )}
    </header>
  )
}
